import { recordsOf } from '@/api/client/reply'
import type { Coupon } from '@/api/marketing/coupon'
import { useEvent } from '@/composables/useEvent'
import { globalBus } from '@/utils/event_hub'
import { listOf, toNumber } from '@/utils/values'

/** The shopper's copies of an issue that are still to use. */
export const unusedCopies = (issue: Pick<Coupon, 'used'>) =>
  recordsOf(issue.used).filter((copy) => copy.status === '未使用')

export const hasUnusedCopy = (issue: Pick<Coupon, 'used'>): boolean => unusedCopies(issue).length > 0

/** A page of issues, each with its `unused` set: for the `rows` of a paged list, which counts the gaps. */
export const withUnused = (issues: Coupon[] | undefined): Coupon[] =>
  listOf(issues).map((issue) => issue && { ...issue, unused: hasUnusedCopy(issue) })

/** Sets `unused` on the row whose coupon another page announces with "updateCoupon". */
export function followReceivedCoupons(list: { rows: Coupon[] }): void {
  useEvent(globalBus, 'updateCoupon', ({ id }) => {
    const received = list.rows.find((issue) => toNumber(issue.id) === toNumber(id))
    if (received) received.unused = true
  })
}
