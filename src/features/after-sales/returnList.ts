import { pageUrl } from '@/platform/navigation'
import { replaceWith, useTipAndLeave } from '@/services/tips'

export const RETURN_LIST = '/pages/mine/user_return_list/index'

/** Ends a form that was sent: its toast, then the after-sales list in its place. */
export function useLeaveForReturnList() {
  const tipAndLeave = useTipAndLeave()
  return (title: string) =>
    tipAndLeave({ title, icon: 'success' }, replaceWith(pageUrl(RETURN_LIST, { isT: 1 })))
}
