import { asPageUrl, goBack, HOME, openPage, visitPage } from '@/platform/navigation'
import { isWebAddress } from '@/platform/outside'

/** Follows a link designed on the server: a route of the app or an http(s) address, nothing else. */
export function JumpPath(link: string | null | undefined): boolean {
  const target = String(link ?? '').trim()
  if (isWebAddress(target)) return openPage('/pages/member/web_view/index', { url: target })
  const url = asPageUrl(target)
  return url !== null && visitPage(url)
}

/** Goes back one page; from the only page, to `fallback` when that is a route, else home. */
export const back = (fallback?: string): void => goBack(1, asPageUrl(fallback) ?? HOME)

export const backPage = (): void => back()
