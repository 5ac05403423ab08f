import { recordsOf } from '@/api/client/reply'
import type { EstimateCoupon, PriceDeduction, Promotion } from '@/api/goods'
import type { Coupon } from '@/api/marketing/coupon'
import { discountRate } from '@/features/coupon/couponTexts'
import { isPositive } from '@/utils/money'
import { phrase } from '@/utils/texts'
import { toNumber } from '@/utils/values'

export interface ComputedPrice {
  deduction: PriceDeduction
  coupon: EstimateCoupon | null
}

const GIFT_PROMOTION = 4

export const givesGifts = (promotion: Promotion) => toNumber(promotion.promotions_type) === GIFT_PROMOTION

/** Of several gift promotions, the last one counts. */
export const giftPromotion = (discount: readonly Promotion[]) => discount.filter(givesGifts).pop()

/** The pieces of gift goods in all promotions, and the coupons of the gift promotion. */
export const giveNum = (discount: readonly Promotion[]) =>
  discount
    .flatMap((promotion) => recordsOf(promotion.giveProducts))
    .reduce(
      (sum, gift) => sum + toNumber(gift.once_num),
      recordsOf(giftPromotion(discount)?.giveCoupon).length,
    )

/** The estimate's `coupon_price` is the amount saved; the rate of a discount is known only to the coupon. */
function couponCaption({ deduction, coupon }: ComputedPrice, listed: readonly Coupon[]): string {
  const threshold = deduction.coupon_use_min_price
  if (!isPositive(threshold)) return '无门槛券'
  const kind = toNumber(coupon?.coupon_type)
  if (kind === 1) return phrase`满${threshold}减${deduction.coupon_price}`

  const sameCoupon = ({ id }: Coupon) => toNumber(id) === toNumber(coupon?.id)
  const coupon_price = coupon?.coupon_price ?? listed.find(sameCoupon)?.coupon_price ?? 0
  return kind === 2 && isPositive(coupon_price) ? `满${threshold}享${discountRate({ coupon_price })}折` : ''
}

/** What is taken off the sale price, in the order shown. */
export function savings(computedPrice: ComputedPrice, listed: readonly Coupon[]) {
  const { first_order_price, vip_price, promotions_price, coupon_price } = computedPrice.deduction
  return [
    { amount: first_order_price, caption: '首单优惠' },
    { amount: vip_price, caption: '会员优惠' },
    { amount: promotions_price, caption: '活动优惠' },
    { amount: coupon_price, caption: couponCaption(computedPrice, listed) },
  ].filter(({ amount }) => isPositive(amount))
}
