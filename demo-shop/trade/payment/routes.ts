/*
 * Serves the cashier for orders of goods: the channels, what is due, the payment itself and the
 * rewards afterwards. pay chooses the channel and moves the money, while the callbacks given to it
 * check the order and record the outcome.
 */
import type * as api from '@/api/trade/payment'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import { boughtLines } from '../orders/order'
import { payDeadline } from '../orders/records'
import { assertUnpaid, ownOrder, settleOrder } from '../orders/state'
import { pay, payChannels } from './state'

/**
 * Looks among the caller's own orders, so a uni from another user's order does not open it.
 */
const askedOrder = (call: Call) => ownOrder(call.shop, call.uid, call.text('uni'))

export const paymentRoutes = [
  get<typeof api.getPayChannels>('pay/status', (call) => payChannels(call.shop)),

  get<typeof api.getCashierInfo>('order/cashier/:uni/order', (call) => {
    const order = askedOrder(call)
    return {
      now_money: userById(call.shop, call.uid).now_money,
      pay_price: order.pay_price,
      invalid_time: payDeadline(order),
      cart_info: boughtLines(order),
    }
  }),

  post<typeof api.payOrder>('order/pay', (call) => {
    const order = askedOrder(call)
    // Paying with points needs an order that has a price in points; a pay_integral of 0 is
    // refused.
    if (call.text('paytype') === 'integral' && !order.pay_integral) refuse('该订单不支持积分支付')
    return pay(call, {
      amount: order.pay_price,
      // pay calls this on the request and again before settling. A provider's confirmation comes
      // later, so the order is looked up afresh and the points are compared with what the user
      // holds by then.
      assertOpen() {
        assertUnpaid(askedOrder(call))
        if (order.pay_integral > userById(call.shop, order.uid).integral) refuse('积分不足')
      },
      settle: (payType, parts) => settleOrder(call.shop, order.order_id, payType, parts),
      awaitOffline: () => (order.pay_type = 'offline'),
    })
  }),

  post<typeof api.getOrderRewards>('order/prize/:uni', (call) => {
    const order = askedOrder(call)
    // An unpaid order has earned nothing yet, so the lists are empty.
    if (!order.paid) return { coupons: [], gift: [], integral: 0 }
    return {
      coupons: order.giftCoupons.map(({ coupon_price, use_min_price }) => ({ coupon_price, use_min_price })),
      gift: order.cartInfo
        .filter((line) => line.cart_type)
        .map(({ productInfo }) => ({ store_name: productInfo.store_name })),
      integral: order.give_integral,
    }
  }),
]
