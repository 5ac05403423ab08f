import { recordOrNull } from '@/api/client/reply'
import { getCopyright } from '@/api/content/site'
import { storage } from '@/platform/storage'

/** Fetches and stores what the screens show at their foot. Rejects when the call fails. */
export async function loadFooterTexts(): Promise<void> {
  const footer = recordOrNull((await getCopyright()).data)
  storage.set('wechatStatus', footer?.wechat_status)
  storage.set('record_No', footer?.record_No || '')
  storage.set('copyNameInfo', footer?.copyrightContext)
  storage.set('copyImageInfo', footer?.copyrightImage)
}
