import { recordOrNull } from '@/api/client/reply'
import type { CouponExchangeResult, ExchangedCoupon } from '@/api/marketing/couponExchange'
import type { Query } from '@/platform/query'
import { toNumber } from '@/utils/values'

interface Asked {
  item: ExchangedCoupon
  qty: number
  cost: number
}

/** The result page's query. What the reply leaves out is taken from what was asked. */
export function resultQuery(reply: CouponExchangeResult, { item, qty, cost }: Asked) {
  const coupon = recordOrNull(reply.coupon) ?? item
  return {
    order_no: reply.order_no ?? '',
    qty: toNumber(reply.qty) || qty,
    spent: toNumber(reply.spent, cost),
    remain: toNumber(reply.remain),
    from: reply.valid_from ?? '',
    to: reply.valid_to ?? '',
    title: coupon.title ?? '',
    face: coupon.face_text ?? '',
    type_text: coupon.coupon_type_text ?? '',
    scope: coupon.scope_text ?? '',
    done_time: reply.done_time ?? '',
    pid: toNumber(coupon.product_id),
  }
}

/** The face on the result's ticket, which draws the sign of an amount itself. */
export function resultFace({ face = '', type_text }: Query) {
  const amount = type_text !== '折扣券'
  return { amount, face: amount ? face.replace(/^[¥￥]\s*/, '') : face }
}
