import type { Page } from '@/platform/navigation'
import { shareToWeChat } from '@/platform/providers'
import { APP_NAME } from '@/utils/config'
import { serverUrl } from '@/utils/serverUrl'

/** Sends a page to a WeChat friend, as the card that it gives through `onShare`. Rejects like any provider call. */
export function sharePage(page: Page): Promise<boolean> {
  const { title, path, desc, imageUrl } = page.shareCard()
  return shareToWeChat({
    title: title || APP_NAME,
    href: serverUrl(path),
    summary: desc,
    imageUrl: serverUrl(imageUrl),
  })
}
