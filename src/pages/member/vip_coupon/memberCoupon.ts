import type { Coupon } from '@/api/marketing/coupon'
import { isPositive } from '@/utils/money'
import { isOn, listOf, toNumber } from '@/utils/values'

/** What a row of the members' coupons says and offers. */
export function memberCoupon(coupon: Coupon) {
  const { use_min_price, coupon_time, start_use_time, end_use_time } = coupon
  const copiesLeft = toNumber(coupon.quantity_count) - listOf(coupon.used).length
  const offer = coupon.unused ? 'use' : isOn(coupon.is_claimed) || copiesLeft > 0 ? 'receive' : 'none'
  return {
    offer,
    spent: offer === 'none' && copiesLeft === 0,
    // This list knows no brands: they read as chosen goods.
    scope: Math.min(toNumber(coupon.applicable_type), 2),
    threshold: isPositive(use_min_price) ? `满${toNumber(use_min_price)}元可用` : '无门槛券',
    validity: toNumber(coupon_time)
      ? `领取后${coupon_time}天内有效`
      : `${start_use_time ?? ''}-${end_use_time ?? ''}`,
  }
}
