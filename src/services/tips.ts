import { isLoginRejection } from '@/api/client/envelope'
import { showToast, type ToastOptions } from '@/platform/feedback'
import {
  goBack,
  relaunch,
  replacePage,
  switchTab,
  topPage,
  usePage,
  visitPage,
  type Page,
  type PageUrl,
} from '@/platform/navigation'
import { errorText, isUnanswered } from '@/utils/errorText'
import { isPlainObject } from '@/utils/values'

export interface TipOptions extends Omit<ToastOptions, 'title'> {
  /** A text, or a rejection as it was caught. */
  title: unknown
  /** Called once the toast is shown. */
  success?: () => void
  /** How long the toast can be read before its follow-up runs, in ms; by default a second. */
  delay?: number
}

/**
 * Where a toast leads: an address to open, or `BACK`, `backBy`, `replaceWith` or `relaunchWith`.
 * A `tab` of 1 or 2 opens `url` too.
 */
export type Destination = PageUrl | { tab: 1 | 2 | 4 | 5; url: PageUrl } | { tab: 3; url?: number }
export type FollowUp = Destination | (() => unknown)

export const BACK: Destination = { tab: 3 }
export const backBy = (pages: number): Destination => ({ tab: 3, url: pages })
export const relaunchWith = (url: PageUrl): Destination => ({ tab: 4, url })
export const replaceWith = (url: PageUrl): Destination => ({ tab: 5, url })

const isOptions = (message: unknown): message is TipOptions => isPlainObject(message) && 'title' in message

function navigate(followUp: Destination) {
  if (typeof followUp === 'string') return visitPage(followUp)
  if (followUp.tab === 3) return goBack(followUp.url)
  if (followUp.tab === 4) return relaunch(followUp.url)
  if (followUp.tab === 5) return replacePage(followUp.url) || switchTab(followUp.url)
  return visitPage(followUp.url)
}

/**
 * Shows a text, a rejection or a `TipOptions` record as a toast, and then runs the follow-up.
 * A page that is to be left after its toast calls `useTipAndLeave` instead.
 */
export const Tips = (message: unknown, followUp?: FollowUp) => showTip(message, followUp, topPage.value)

/**
 * A toast, and then the way out of this page. A user who has gone elsewhere meanwhile stays there.
 * Await it inside `useAction` to keep the action locked until the page has been left.
 */
export function useTipAndLeave() {
  const page = usePage()
  return (message: unknown, followUp: FollowUp) => showTip(message, followUp, page)
}

async function showTip(message: unknown, followUp: FollowUp | undefined, page: Page | undefined) {
  const tip: TipOptions = isOptions(message) ? message : { title: message }
  const { title, success, delay = 1000, ...look } = tip
  // An exception is a fault of ours or a malformed reply; the user only hears that something failed.
  if (title instanceof Error) console.warn('[Tips]', title)
  showToast({ ...look, title: errorText(title, title ? undefined : '') })
  success?.()
  // A missing login has opened the sign-on page, which the follow-up must not close or cover.
  if (!followUp || isLoginRejection(title)) return

  await new Promise((resolve) => setTimeout(resolve, delay))
  if (typeof followUp === 'function') await followUp()
  else if (page?.isOnTop) navigate(followUp)
}

/** For `.catch(toastFailure)`: shows why a call failed. */
export const toastFailure = (rejection: unknown, fallback?: string): void =>
  void Tips(fallback ? errorText(rejection, fallback) : rejection)

/** For the `onError` of a write that a second tap would repeat: without an answer, it may have worked. */
export const hintIfUnanswered = (hint: string) => (rejection: unknown) =>
  void Tips(isUnanswered(rejection) ? `${errorText(rejection)}，${hint}` : rejection)
