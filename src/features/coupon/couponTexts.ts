import type { Numeric } from '@/api/client/types'
import type { Coupon } from '@/api/marketing/coupon'
import { $h, isPositive } from '@/utils/money'
import { phrase } from '@/utils/texts'
import { isFilled, toNumber } from '@/utils/values'

export type CouponValue = Pick<Coupon, 'coupon_type' | 'coupon_price'>
export type CouponTerms = CouponValue & Pick<Coupon, 'use_min_price'>

/** Indexed by scope. */
export const SCOPE_LABELS = ['通用券', '品类券', '商品券', '品牌券'] as const

/** An amount off, as opposed to a discount. */
export const isAmountCoupon = (coupon: Pick<Coupon, 'coupon_type'>) => toNumber(coupon.coupon_type) === 1

export const isMemberCoupon = (coupon: Pick<Coupon, 'category'>) => toNumber(coupon.category) === 2

/** The figure before "折": 85 gives 8.5, 90.00 gives 9. */
export const discountRate = (coupon: Pick<Coupon, 'coupon_price'>) => $h.Div(coupon.coupon_price, 10)

/** "满99.00元可用", or "满99.00可用" with an empty `unit`. The amount stays as the server wrote it. */
export const thresholdText = ({ use_min_price }: Pick<Coupon, 'use_min_price'>, unit: '元' | '' = '元') =>
  isPositive(use_min_price) ? `满${use_min_price}${unit}可用` : '无门槛券'

/** The label of a scope; an unknown one has the `fallback`. */
export const scopeLabel = (scope: Numeric | null | undefined, fallback = ''): string =>
  SCOPE_LABELS[toNumber(scope, -1)] ?? fallback

/** The scope in full, as the coupon lists write it. An unknown one reads as chosen goods. */
export const scopeTitle = (scope: Numeric | null | undefined): string =>
  scopeLabel(scope, '商品券').replace('券', '优惠券')

export function validityText({
  coupon_time,
  start_time,
  end_time,
}: Pick<Coupon, 'coupon_time' | 'start_time' | 'end_time'>): string {
  if (toNumber(coupon_time)) return `领取后${coupon_time}天内可用`
  return `${isFilled(start_time) ? `${start_time}-` : ''}${isFilled(end_time) ? end_time : ''}`
}

/** The whole offer in a few words, for a chip: "满100减10", "无门槛立打8.5折". */
export function offerText(coupon: CouponTerms): string {
  const condition = isPositive(coupon.use_min_price) ? `满${coupon.use_min_price}` : '无门槛立'
  return (
    condition + (isAmountCoupon(coupon) ? phrase`减${coupon.coupon_price}` : `打${discountRate(coupon)}折`)
  )
}
