/*
 * Answers the visitor's own coupon pages: how many copies they hold in each state, and the copies
 * of one state, narrowed by scope or nearness of expiry. Both routes sort copies through
 * `copiesIn`, so the counts agree with the unfiltered lists.
 */
import type { getCouponsNum, getUserCoupons } from '@/api/marketing/myCoupons'
import { DAY, now } from '../../core/clock'
import { get } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { heldRecord } from './records'
import { heldCoupons, isUsable, type HeldCoupon } from './state'

const EXPIRING = -1

/** `status` is 0 to use, 1 used, 2 expired. */
const copiesIn = (shop: Shop, uid: number, status: number) =>
  heldCoupons(shop, uid).filter((coupon) => status === (isUsable(coupon) ? 0 : coupon.used ? 1 : 2))

/**
 * An empty `type` lets everything through; '0' is not empty and keeps only the coupons for all
 * goods.
 */
const fits = (coupon: HeldCoupon, type: string) =>
  Number(type) === EXPIRING ? coupon.endTime < now() + 7 * DAY : !type || coupon.issue.type === Number(type)

export const myCouponRoutes = [
  get<typeof getCouponsNum>('coupons/user/num', ({ shop, visitor }) => {
    const [not_used, used, expired] = [0, 1, 2].map((status) => copiesIn(shop, visitor, status).length)
    return { not_used, used, expired }
  }),

  get<typeof getUserCoupons>('coupons/user/:status', (call) => {
    const copies = copiesIn(call.shop, call.uid, call.number('status'))
    // Grants are appended to the held list, so reversing puts the latest first. `filter` has made
    // a new array, so the shop's own list keeps its order.
    return call.page(copies.filter((coupon) => fits(coupon, call.text('type'))).reverse()).map(heldRecord)
  }),
]
