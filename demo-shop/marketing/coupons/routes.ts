/*
 * Lists the coupons on offer, shows one in detail, lets a user take one and hands out those of the
 * home page's popups. Lists are filtered, sorted and cut to a page before `issueRecord` adds the
 * visitor's own view. A tap goes through `obstacleTo` before `grantCoupon`, whereas the popups
 * grant directly.
 */
import type { getCoupons, getNewUserCoupons, getTodayCoupons, receiveCoupon } from '@/api/marketing/coupon'
import type { getCouponsDetail } from '@/api/marketing/couponDetails'
import { productById } from '../../catalogue/goods/state'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import { defineState } from '../../core/shop'
import { issueRecord, obstacleTo } from './records'
import {
  couponCovers,
  coupons,
  grantCoupon,
  heldCoupons,
  isOffered,
  issueById,
  openIssues,
  type CouponIssue,
} from './state'

/** The issues that the home page's two popups hand out. None at first, so that no popup covers the page. */
export const couponPopups = defineState(() => ({ today: [] as number[], newUser: [] as number[] }))

const records = (call: Call, issues: CouponIssue[]) =>
  issues.map((issue) => issueRecord(call.shop, call.visitor, issue))

/** A popup's coupons go into the account as they are shown, once each. */
function handOut(call: Call, ids: number[]) {
  const { shop, visitor } = call
  // Collected before anything is granted, so `fresh` holds just the issues new to this user. On
  // the next call they are held and the list is empty. A guest is granted nothing and goes on
  // seeing them.
  const held = heldCoupons(shop, visitor).map((coupon) => coupon.issue)
  const fresh = coupons(shop).issues.filter((issue) => ids.includes(issue.id) && !held.includes(issue))
  if (visitor) fresh.forEach((issue) => grantCoupon(shop, visitor, issue))
  // Built after the grants, so a user's records already show the coupons as taken.
  return { list: records(call, fresh), image: '' }
}

const EXPIRING = '-1'

/**
 * Anything but -1 and 0 to 3, an empty text included, sets no filter. With '-1', an issue that can
 * be taken for 3 more days passes and one with 30 does not.
 */
const fits = (issue: CouponIssue, type: string) =>
  type === EXPIRING ? issue.daysLeft <= 7 : !/^[0-3]$/.test(type) || issue.type === Number(type)

/** By `priceOrder` or else `timeOrder`, in which a later issue has the higher id. */
function sorted(call: Call, issues: CouponIssue[]) {
  const direction = (call.text('priceOrder') || call.text('timeOrder')) === 'desc' ? -1 : 1
  // Prices are texts such as '15.00', so they are compared as numbers; as text, '15.00' would come
  // before '5.00'. `priceOrder` wins when both orders are given, and with neither the ids ascend.
  const key = (issue: CouponIssue) => (call.text('priceOrder') ? Number(issue.coupon_price) : issue.id)
  return [...issues].sort((a, b) => direction * (key(a) - key(b)))
}

export const couponRoutes = [
  get<typeof getCoupons>('v2/coupons', (call) => {
    // A product id of 0 skips the lookup and leaves `product` falsy, so no issue is filtered out.
    const product = call.number('product_id') && productById(call.shop, call.number('product_id'))
    const issues = openIssues(call.shop).filter((issue) => !product || couponCovers(issue, product))
    const ofScope = (scope: number) => issues.filter((issue) => issue.type === scope)
    // Counted before the filter by `type`, so the four numbers stay the same whichever scope is
    // being listed. The position in the array is the scope.
    const count = [0, 1, 2, 3].map((scope) => ofScope(scope).length)
    const list = issues.filter((issue) => fits(issue, call.text('type')))
    return { list: records(call, call.page(sorted(call, list))), count }
  }),

  get<typeof getCouponsDetail>('v2/coupons/detail/:id', (call) => {
    const issue = issueById(call.shop, call.number('id'))
    const record = issueRecord(call.shop, call.visitor, issue)
    const copies = record.used?.length ?? 0
    // The most copies that one user can come to hold.
    return { ...record, is_claimed: 0, quantity_count: isOffered(issue) ? copies || 1 : copies }
  }),

  post<typeof receiveCoupon>('coupon/receive', (call) => {
    const issue = issueById(call.shop, call.number('couponId'))
    const obstacle = obstacleTo(call.shop, call.uid, issue)
    // `refuse` does not return, which keeps the grant below from running.
    if (obstacle) refuse(obstacle)
    call.msg = '领取成功'
    return { id: grantCoupon(call.shop, call.uid, issue).id }
  }),

  get<typeof getTodayCoupons>('v2/get_today_coupon', (call) => handOut(call, couponPopups(call.shop).today)),

  get<typeof getNewUserCoupons>('v2/new_coupon', (call) => {
    // Must be read before `handOut`, whose grants would make the user a coupon holder and turn
    // this false for the very popup being shown.
    const show = heldCoupons(call.shop, call.visitor).length === 0
    return { show, ...handOut(call, show ? couponPopups(call.shop).newUser : []) }
  }),
]
