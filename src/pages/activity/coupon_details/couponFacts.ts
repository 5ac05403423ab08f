import type { Coupon } from '@/api/marketing/coupon'
import { hasUnusedCopy, unusedCopies } from '@/features/coupon/heldCopies'
import { isFilled, isOn, listOf, toNumber } from '@/utils/values'

const afterReceiving = ({ coupon_time }: Coupon) =>
  toNumber(coupon_time) ? `领取后${coupon_time}天内有效` : ''

/** The end of the copy `usedId`, or else of the first copy still to use; without one, the terms. */
export function validityTag(coupon: Coupon, usedId: number): string {
  const copies = unusedCopies(coupon)
  const copy = copies.find(({ id }) => toNumber(id) === usedId) ?? copies[0]
  if (copy) return `有效期至：${copy.end_time ?? ''}`
  return afterReceiving(coupon) || `有效期至：${coupon.end_use_time ?? ''}`
}

export const threshold = ({ use_min_price }: Coupon) =>
  toNumber(use_min_price) ? `满${toNumber(use_min_price)}可用` : '无门槛'

export const receivePeriod = ({ start_time, end_time }: Coupon) =>
  isFilled(start_time) ? `${start_time}-${end_time ?? ''}` : '不限时'

export const usePeriod = (coupon: Coupon) =>
  afterReceiving(coupon) || `在${coupon.start_use_time ?? ''}-${coupon.end_use_time ?? ''}内可以使用`

/** What the footer holds. A page opened `from` somewhere never offers to receive. */
export function footerOf(coupon: Coupon, from: string): 'use' | 'receive' | 'empty' | 'none' {
  if (hasUnusedCopy(coupon)) return 'use'
  const receivable =
    isOn(coupon.is_claimed) || toNumber(coupon.quantity_count, NaN) !== listOf(coupon.used).length
  if (!receivable) return 'none'
  return from ? 'empty' : 'receive'
}
