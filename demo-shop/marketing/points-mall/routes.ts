/*
 * Serves the points mall: the balance, the coupons on sale, their details, the exchange itself and
 * the user's past exchanges. Reading goes through the record builders; only the exchange changes
 * state, by way of `buyCoupons`. A guest gets a balance of 0 on the index, without a user lookup.
 */
import type * as api from '@/api/marketing/couponExchange'
import type { getPointsMallIndex, getSignStatus } from '@/api/marketing/pointsMall'
import { userById } from '../../account/users/state'
import { dateText, dayText } from '../../core/clock'
import { get, post } from '../../core/routes'
import { exchangeRecord, offerDetail, offerRow } from './records'
import { buyCoupons, couponExchanges, offerById } from './state'

export const pointsMallRoutes = [
  get<typeof getPointsMallIndex>('store_integral/index', ({ shop, visitor }) => ({
    integral: visitor && userById(shop, visitor).integral,
  })),

  get<typeof getSignStatus>('sign/status', () => ({ sign_status: 1 })),

  get<typeof api.getCouponExchangeList>('coupon_exchange/list', (call) => ({
    list: call.page(couponExchanges(call.shop).offers).map(offerRow),
    my_integral: userById(call.shop, call.uid).integral,
  })),

  get<typeof api.getCouponExchangeDetail>('coupon_exchange/detail/:id', (call) =>
    offerDetail(call.shop, call.uid, offerById(call.shop, call.number('id'))),
  ),

  post<typeof api.exchangeCoupon>('coupon_exchange/exchange', (call) => {
    const qty = call.number('qty')
    // However many copies are bought, this is the last one's record, and its id and times stand
    // for the whole exchange. An id of 7 makes the order number end in 000007.
    const { id, offer, copy } = buyCoupons(call.shop, call.uid, call.number('id'), qty)
    // Built after the purchase, so the stock and the balance returned as `remain` are those left
    // over.
    const coupon = offerDetail(call.shop, call.uid, offer)
    return {
      order_no: `DH${dateText(copy.addTime, 'YYYYMMDD')}${String(id).padStart(6, '0')}`,
      qty,
      spent: offer.integral * qty,
      remain: coupon.my_integral,
      valid_from: dayText(copy.addTime),
      valid_to: dayText(copy.endTime),
      done_time: dateText(copy.addTime),
      coupon,
    }
  }),

  get<typeof api.getCouponExchangeRecords>('coupon_exchange/records', (call) => {
    const { uid } = call
    // An exchange has no user field of its own; the owner is read from the copy. The records are
    // newest first, and filtering keeps that order.
    const mine = couponExchanges(call.shop).records.filter(({ copy }) => copy.uid === uid)
    return { list: call.page(mine).map(exchangeRecord) }
  }),
]
