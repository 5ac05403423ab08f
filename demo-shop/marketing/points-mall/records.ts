/*
 * Turns the coupons sold for points, and the copies bought, into the records and ready-made texts
 * that the client shows. `offerDetail` extends the list row with stock, limits and the user's
 * balance, while `exchangeRecord` follows one bought copy.
 */
import type {
  CouponExchangeDetail,
  CouponExchangeItem,
  CouponExchangeRecord,
} from '@/api/marketing/couponExchange'
import { userById } from '../../account/users/state'
import { dayText, minuteText } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { statusOf } from '../coupons/records'
import type { CouponIssue } from '../coupons/state'
import { denialOf, type CouponExchange, type CouponOffer } from './state'

/**
 * The position is the status code sent to the client. The words must equal those of `statusOf`, or
 * `indexOf` yields -1.
 */
const STATUSES = ['未使用', '已使用', '已过期']

const isAmount = (issue: CouponIssue) => issue.coupon_type === 1

/**
 * Number drops the trailing zeros: an amount of '3.00' becomes '3'. A discount holds the
 * percentage left to pay and is shown in tenths, so '90.00' becomes '9折' and 85 would give '8.5折'.
 */
const faceOf = (issue: CouponIssue) =>
  isAmount(issue) ? String(Number(issue.coupon_price)) : `${Number(issue.coupon_price) / 10}折`

export const offerRow = ({ id, issue, integral, sales }: CouponOffer): CouponExchangeItem => ({
  id,
  title: issue.coupon_title,
  coupon_type: issue.coupon_type,
  face_value: faceOf(issue),
  threshold_text: Number(issue.use_min_price) ? `满${Number(issue.use_min_price)}元可用` : '无门槛',
  integral,
  sales,
})

export function offerDetail(shop: Shop, uid: number, offer: CouponOffer): CouponExchangeDetail {
  const { issue } = offer
  // Asked for a single copy, so `can_exchange` says that one can be bought, not that `max_qty` can
  // be afforded.
  const deny_reason = denialOf(shop, uid, offer)
  return {
    ...offerRow(offer),
    coupon_type_text: isAmount(issue) ? '满减券' : '折扣券',
    face_text: (isAmount(issue) ? '¥' : '') + faceOf(issue),
    scope_text: issue.type ? '指定商品可用' : '全场通用',
    valid_text: `兑换后${issue.coupon_time}天内有效`,
    stock_text: `${issue.remaining} 张`,
    product_id: issue.targets[0] ?? 0,
    can_exchange: Number(!deny_reason),
    deny_reason,
    max_qty: Math.min(offer.most, issue.remaining),
    my_integral: userById(shop, uid).integral,
  }
}

/**
 * Status is worked out from the held copy at each call, so using the coupon or letting it expire
 * shows up here. `integral` is the price of this one copy.
 */
export const exchangeRecord = ({ id, offer, copy }: CouponExchange): CouponExchangeRecord => ({
  id,
  coupon_title: offer.issue.coupon_title,
  coupon_type: offer.issue.coupon_type,
  coupon_price: faceOf(offer.issue),
  status: STATUSES.indexOf(statusOf(copy)),
  status_text: statusOf(copy),
  valid_text: `有效期至 ${dayText(copy.endTime)}`,
  integral: offer.integral,
  add_time_str: minuteText(copy.addTime),
})
