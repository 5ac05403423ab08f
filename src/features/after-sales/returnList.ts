import { pageUrl } from '@/platform/navigation'
import { useTips } from '@/services/tips'

export const RETURN_LIST = '/pages/mine/user_return_list/index'

/** Ends a form that was sent: its toast, then the after-sales list in its place. */
export function useLeaveForReturnList() {
  const Tips = useTips()
  return (title: string) =>
    Tips({ title, icon: 'success' }, { tab: 5, url: pageUrl(RETURN_LIST, { isT: 1 }) })
}
