/*
 * Flattens the checkout's state into the body that creates the order, read at the moment of the
 * call.
 */
import type { OrderCreateRequest } from '@/api/trade/checkout'
import type { Checkout } from './useCheckout'
import { PAY_TYPE } from './usePrices'

/** The order as the shopper has settled it. */
export function orderRequest(checkout: Checkout): OrderCreateRequest {
  const { params, entries, prices, form } = checkout
  const { isReport } = checkout.report
  const order = checkout.order.value
  // The spread brings shipping_type, is_store_delivery_type, store_id and addressId, the same
  // values the preview was asked with. Under isReport points and voucher go out as 0 whatever
  // prices holds, and effectiveCouponId() does likewise for the coupon.
  return {
    ...checkout.whereTo(),
    new: params.news,
    pinkId: params.pinkId,
    invoice_id: params.invChecked,
    report: Number(isReport),

    couponId: checkout.effectiveCouponId(),
    useIntegral: isReport ? 0 : prices.useIntegral,
    useVoucher: isReport ? 0 : Number(prices.useVoucher),

    bargainId: order.BargainId,
    combinationId: order.combinationId,
    discountId: order.discountId,
    seckill_id: order.seckillId,

    custom_form: form.confirm.value,
    real_name: entries.contacts,
    phone: entries.contactsTel,
    mark: entries.mark,

    payType: PAY_TYPE,
    quitUrl: '/pages/trade/order_details/index',
    collate_code_id: 0,
    formId: '',
    from: '',
    estimate_time: '',
  }
}
