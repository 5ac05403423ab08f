import { replacePage, usePage } from '@/platform/navigation'
import { replaceWith, toastFailure, useTipAndLeave } from '@/services/tips'
import { isUnanswered } from '@/utils/errorText'
import { isPlainObject, toNumber } from '@/utils/values'
import { ORDER_LIST } from './orderPages'

/**
 * What a details page does when its load fails. It is replaced, since going back to it would only fail again.
 * A broken connection is no reason to leave what is already on screen.
 */
export function useLeaveForOrderList(isLoaded: () => boolean) {
  const tipAndLeave = useTipAndLeave()
  const page = usePage()
  return (rejection: unknown) => {
    if (!page.shown.value) return
    if (isLoaded() && isUnanswered(rejection)) return toastFailure(rejection)
    if (isPlainObject(rejection) && toNumber(rejection.status) === 403) replacePage(ORDER_LIST)
    else void tipAndLeave(rejection, replaceWith(ORDER_LIST))
  }
}
