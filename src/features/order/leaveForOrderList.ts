import { replacePage, usePage } from '@/platform/navigation'
import { replaceWith, useTipAndLeave } from '@/services/tips'
import { isPlainObject, toNumber } from '@/utils/values'
import { ORDER_LIST } from './orderPages'

/** What a details page does when its load fails. It is replaced, since going back to it would only fail again. */
export function useLeaveForOrderList() {
  const tipAndLeave = useTipAndLeave()
  const page = usePage()
  return (rejection: unknown) => {
    if (!page.shown.value) return
    if (isPlainObject(rejection) && toNumber(rejection.status) === 403) replacePage(ORDER_LIST)
    else void tipAndLeave(rejection, replaceWith(ORDER_LIST))
  }
}
