/*
 * Sells coupons for points. `buyCoupons` finds the offer, asks `denialOf`, books the points and
 * then grants the copies one by one, recording each. Offers refer to the very issues kept in the
 * coupon state, so stock is counted there and shared with every other way of granting them.
 */
import { userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { nextId } from '../../core/lists'
import { defineState, type Shop } from '../../core/shop'
import { book } from '../../money/ledgers/state'
import { COUPONS, grantCoupon, issueById, type CouponIssue, type HeldCoupon } from '../coupons/state'

/** A coupon on sale for points. */
export interface CouponOffer {
  id: number
  issue: CouponIssue
  /**
   * The points that one copy costs.
   */
  integral: number
  sales: number
  /** The most that one exchange may take. */
  most: number
}

/** One copy that was bought. */
export interface CouponExchange {
  id: number
  offer: CouponOffer
  /**
   * The same object as in the user's held coupons, so its state stays current here.
   */
  copy: HeldCoupon
}

/**
 * Ids of the offers, a separate series from the issue ids in `COUPONS`.
 */
export const COUPON_OFFERS = { small: 1, discount: 2, salmon: 3, large: 4 }

export const couponExchanges = defineState((shop: Shop) => {
  const offer = (
    id: number,
    issueId: number,
    integral: number,
    sales: number,
    most: number,
  ): CouponOffer => ({
    id,
    issue: issueById(shop, issueId),
    integral,
    sales,
    most,
  })
  return {
    offers: [
      offer(COUPON_OFFERS.small, COUPONS.pointsSmall, 200, 1862, 3),
      offer(COUPON_OFFERS.discount, COUPONS.pointsDiscount, 500, 734, 5),
      offer(COUPON_OFFERS.salmon, COUPONS.pointsSalmon, 800, 215, 1),
      offer(COUPON_OFFERS.large, COUPONS.pointsLarge, 2000, 96, 2),
    ],
    /** Newest first. */
    records: [] as CouponExchange[],
  }
})

export const offerById = (shop: Shop, id: number): CouponOffer =>
  couponExchanges(shop).offers.find((offer) => offer.id === id) ?? refuse('该优惠券已下架')

/** Why a user cannot buy so many copies; empty when nothing stands in the way. */
export function denialOf(shop: Shop, uid: number, offer: CouponOffer, count = 1): string {
  if (offer.issue.remaining < count) return '该优惠券库存不足'
  if (count < 1 || count > offer.most) return `单次可兑换 1 至 ${offer.most} 张`
  // Two copies at 500 points for a user with 700 give 1000 - 700 = 300 points short; zero or less
  // means the balance suffices.
  const lack = offer.integral * count - userById(shop, uid).integral
  return lack > 0 ? `积分不足，还差 ${lack} 分` : ''
}

/** Takes the points and gives the user the copies. */
export function buyCoupons(shop: Shop, uid: number, offerId: number, count: number): CouponExchange {
  const offer = offerById(shop, offerId)
  const denial = denialOf(shop, uid, offer, count)
  // Everything is checked before the first change, so a refused exchange costs no points and
  // leaves the stock alone.
  if (denial) refuse(denial)
  const mark = `积分兑换${offer.issue.coupon_title}`
  // Booked once for the whole exchange: three copies at 200 points make a single entry of -600.
  book(shop, uid, 'points', -offer.integral * count, { kind: 'exchange', mark })
  offer.sales++
  const { records } = couponExchanges(shop)
  const issueCopy = () => {
    const record = { id: nextId(records), offer, copy: grantCoupon(shop, uid, offer.issue) }
    // Added at the front to keep the newest first, and before the next copy asks `nextId` for an
    // id from the same list.
    records.unshift(record)
    return record
  }
  // Issues all but the last copy, which the return below issues and hands back. A count of 3 runs
  // the loop twice; a count of 1 skips it.
  for (let bought = 1; bought < count; bought++) issueCopy()
  return issueCopy()
}
