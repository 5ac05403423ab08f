/*
 * Books a new user's welcome points and money and grants one copy of each welcome coupon. The
 * amounts and coupon ids are shared with the newcomers' page.
 */
import type { Shop } from '../../core/shop'
import { book } from '../../money/ledgers/state'
import { NEWCOMER_POINTS } from '../activities/state'
import { COUPONS, grantCoupon, issueById } from '../coupons/state'

const { newcomer, gift, brand, bigOrder, everything, produce, salmon } = COUPONS

export const GIFT_COUPONS = [newcomer, gift, brand, bigOrder, everything, produce, salmon]
export const GIFT_MONEY = '5.00'

/** Hands over what the newcomers' page promises. */
export function grantNewcomerGifts(shop: Shop, uid: number): void {
  book(shop, uid, 'points', NEWCOMER_POINTS, { kind: 'gift', mark: '新人注册赠送积分' })
  book(shop, uid, 'balance', GIFT_MONEY, { kind: 'gift', mark: '新人注册赠送余额' })
  // Does not ask `obstacleTo`, which would turn down the newcomer and gift issues because users
  // cannot take those themselves. A second call would grant everything again.
  for (const id of GIFT_COUPONS) grantCoupon(shop, uid, issueById(shop, id))
}
