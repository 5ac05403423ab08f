import { isLoginRejection } from '@/api/envelope'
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
import { errorText } from '@/utils/errorText'
import { isPlainObject } from '@/utils/values'

export interface TipOptions extends Omit<ToastOptions, 'title'> {
  /** A text, or a rejection as it was caught. */
  title: unknown
  /** Called once the toast is shown. */
  success?: () => void
}

/** `tab` 1 and 2 open `url`, 3 goes back `url` pages, 4 relaunches with `url` and 5 replaces the page with it. */
export type FollowUp =
  (() => unknown) | PageUrl | { tab: 1 | 2 | 4 | 5; url: PageUrl } | { tab: 3; url?: number }

/** How long the toast can be read before its follow-up runs, in ms. */
const FOLLOW_UP_DELAY = 1000

const isOptions = (message: unknown): message is TipOptions => isPlainObject(message) && 'title' in message

function navigate(followUp: Exclude<FollowUp, () => unknown>) {
  if (typeof followUp === 'string') return visitPage(followUp)
  if (followUp.tab === 3) return goBack(followUp.url)
  if (followUp.tab === 4) return relaunch(followUp.url)
  if (followUp.tab === 5) return replacePage(followUp.url) || switchTab(followUp.url)
  return visitPage(followUp.url)
}

/**
 * Shows a text, a rejection or a `TipOptions` record as a toast, and then runs the follow-up.
 * Await it inside `useAction` to keep the action locked until the page has been left.
 */
export const Tips = (message: unknown, followUp?: FollowUp) => showTip(message, followUp, topPage.value)

/**
 * `Tips` for the outcome of a write. The user may leave before the reply arrives,
 * and the follow-up then does not close or replace the page that they went to.
 */
export function useTips(): typeof Tips {
  const page = usePage()
  return (message, followUp) => showTip(message, followUp, page)
}

async function showTip(message: unknown, followUp: FollowUp | undefined, page: Page | undefined) {
  const { title, success, ...look }: TipOptions = isOptions(message) ? message : { title: message }
  // An exception is a fault of ours or a malformed reply; the user only hears that something failed.
  if (title instanceof Error) console.warn('[Tips]', title)
  showToast({ ...look, title: errorText(title, title ? undefined : '') })
  success?.()
  // A missing login has opened the sign-on page, which the follow-up must not close or cover.
  if (!followUp || isLoginRejection(title)) return

  await new Promise((resolve) => setTimeout(resolve, FOLLOW_UP_DELAY))
  if (typeof followUp === 'function') await followUp()
  else if (topPage.value === page) navigate(followUp)
}

/** For `.catch(toastFailure)`: shows why a call failed. */
export const toastFailure = (rejection: unknown, fallback?: string): void =>
  void Tips(fallback ? errorText(rejection, fallback) : rejection)
