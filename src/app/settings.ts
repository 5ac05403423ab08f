import { recordOf, recordOrNull } from '@/api/reply'
import { getCopyright, getLogoConfig } from '@/api/site'
import { storage } from '@/platform/storage'
import { loadTheme } from '@/services/theme'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'

async function loadBasicConfig() {
  storage.set('BASIC_CONFIG', recordOf(await getLogoConfig()))
}

async function loadFooter() {
  const footer = recordOrNull((await getCopyright()).data)
  storage.set('wechatStatus', footer?.wechat_status)
  storage.set('record_No', footer?.record_No || '')
  storage.set('copyNameInfo', footer?.copyrightContext)
  storage.set('copyImageInfo', footer?.copyrightImage)
}

const warn = (text: string) => (error: unknown) => console.warn(text, error)

/** Starts the five loads of a launch. None waits for another, and each fails alone. */
export function loadSettings(): void {
  const store = useAppStore()
  loadBasicConfig().catch(warn('[App] 获取基础配置失败:'))
  loadFooter().catch(toastFailure)
  void loadTheme()
  store.getDiyProduct().catch(warn('[App] 获取商品详情失败:'))
  store.getBrokerage().catch(warn('[App] 获取佣金配置失败:'))
}
