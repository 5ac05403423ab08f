import { recordsOf } from '@/api/client/reply'
import type { NewcomerOffer } from '@/api/marketing/activity'
import { isAmountCoupon } from '@/features/coupon/couponTexts'
import { sumMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'
import type { Settings } from '../../settings'

export const NEW_CUSTOMER_PAGE = '/pages/activity/new_customer/index'

/** The options of `checkboxInfo`. */
const SECTION = { points: 0, coupons: 1, goods: 2 }

/** The sections to draw, or nothing when new users get nothing at all. */
export function shownOffer(reply: NewcomerOffer | undefined, settings: Settings) {
  const couponList = recordsOf(reply?.newcomer_coupon)
  const productList = recordsOf(reply?.newcomer_products)
  const points = toNumber(reply?.newcomer_integral)
  if (!couponList.length && !productList.length && !points) return undefined

  const shows = (section: number) => settings.checked('checkboxInfo', section)
  return {
    points: shows(SECTION.points) ? points : undefined,
    couponList: shows(SECTION.coupons) ? couponList : [],
    productList: shows(SECTION.goods) ? productList : [],
    // A discount's figure is a percentage, not money.
    total: sumMoney(couponList.filter(isAmountCoupon).map((coupon) => coupon.coupon_price)),
  }
}

export type ShownOffer = NonNullable<ReturnType<typeof shownOffer>>

/** The designed look of the coupons; empty while they follow the theme. */
export function couponTone(settings: Settings) {
  const designed = (value: string) => (settings.choice('toneCouponConfig') ? value : '')
  return {
    color: (key: string) => designed(settings.color(key)),
    gradient: (key: string, reversed = false) => designed(settings.gradient(key, 90, { reversed })),
    length: (key: string) => designed(settings.length(key)),
  }
}
