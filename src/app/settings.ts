import { loadBasicConfig } from '@/services/basicConfig'
import { loadFooterTexts } from '@/services/footerTexts'
import { loadTheme } from '@/services/theme'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'

const warn = (text: string) => (error: unknown) => console.warn(text, error)

/** Starts the five loads of a launch. None waits for another, and each fails alone. */
export function loadSettings(): void {
  const store = useAppStore()
  loadBasicConfig().catch(warn('[App] 获取基础配置失败:'))
  loadFooterTexts().catch(toastFailure)
  void loadTheme()
  store.getDiyProduct().catch(warn('[App] 获取商品详情失败:'))
  store.getBrokerage().catch(warn('[App] 获取佣金配置失败:'))
}
