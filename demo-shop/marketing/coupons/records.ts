/*
 * Turns coupon issues and held copies into the records the client receives, and decides whether a
 * user may take an issue. `terms` builds the part both kinds of record share; `issueRecord` and
 * `heldRecord` then add dates and state for one user. Nothing here changes the shop's state.
 */
import type { Coupon } from '@/api/marketing/coupon'
import { userById } from '../../account/users/state'
import { CATEGORIES } from '../../catalogue/goods/table'
import { DAY, dateText, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { heldCoupons, isOffered, isUsable, type CouponIssue, type HeldCoupon } from './state'

const day = (seconds: number) => dateText(seconds, 'YYYY/MM/DD')

/**
 * Matches by object identity: `issue` must be the object from the shop's state, as a clone would
 * match no copy. Used and expired copies count too.
 */
const copiesOf = (shop: Shop, uid: number, issue: CouponIssue) =>
  heldCoupons(shop, uid).filter((coupon) => coupon.issue === issue)

/** Why a user (0 for a guest) cannot take a coupon; empty when nothing stands in the way. */
export function obstacleTo(shop: Shop, uid: number, issue: CouponIssue): string {
  // An issue that is only handed out gets the same answer as one that has run out.
  if (!isOffered(issue) || issue.remaining <= 0) return '优惠券已领完'
  if (copiesOf(shop, uid, issue).length) return '已领取过该优惠券'
  // The test of `uid` comes first so that a guest's 0 is never looked up as a user.
  if (issue.category === 2 && !(uid && userById(shop, uid).is_money_level)) return '请先开通付费会员'
  return ''
}

function terms({
  id,
  coupon_title,
  coupon_type,
  coupon_price,
  use_min_price,
  ...issue
}: CouponIssue): Coupon {
  // Gives the targets only for the issue's own scope, so one list fills three fields. With type 2
  // and two goods, `product_id` holds both ids joined by a comma, while `category_id` and
  // `brand_id` become 0, because Number('') is 0.
  const target = (scope: number) => (issue.type === scope ? issue.targets.join(',') : '')
  const category = CATEGORIES.find((node) => node.id === Number(target(1)))
  return {
    id,
    coupon_title,
    title: coupon_title,
    coupon_type,
    coupon_price,
    use_min_price,
    type: issue.type,
    applicable_type: issue.type,
    category: issue.category,
    category_id: Number(target(1)),
    category_type: category ? 1 : 2,
    category_name: category?.name ?? '',
    product_id: target(2),
    brand_id: Number(target(3)),
    coupon_time: issue.coupon_time,
    rule: '每笔订单限用一张，不抵扣运费。\n订单取消后，未过期的优惠券将退回账户。',
  }
}

/**
 * A used coupon stays used after its end time; only an unused one can read as expired.
 */
export const statusOf = (coupon: HeldCoupon) =>
  isUsable(coupon) ? '未使用' : coupon.used ? '已使用' : '已过期'

/** An issue as a user (0 for a guest) sees it. */
export function issueRecord(shop: Shop, uid: number, issue: CouponIssue): Coupon {
  const copies = copiesOf(shop, uid, issue)
  return {
    ...terms(issue),
    start_time: day(now() - 7 * DAY),
    end_time: day(now() + issue.daysLeft * DAY),
    is_use: copies.length ? 1 : issue.remaining > 0 ? 0 : 2,
    used: copies.map((copy) => ({ id: copy.id, status: statusOf(copy), end_time: day(copy.endTime) })),
  }
}

/**
 * `id` must follow the spread: it replaces the issue's id with the copy's own, and the issue's id
 * moves to `cid`.
 */
export const heldRecord = (coupon: HeldCoupon): Coupon => ({
  ...terms(coupon.issue),
  id: coupon.id,
  cid: coupon.issue.id,
  add_time: day(coupon.addTime),
  start_time: day(coupon.addTime),
  end_time: day(coupon.endTime),
})
