/*
 * Takes payments made at a counter, where the user types in the amount. The price quote and the
 * order's price check share memberPrice, so a quoted price sent back unchanged passes. An order is
 * stored in offlineOrders and handed to pay at once, whose settle callback marks that same object
 * as paid.
 */
import Big from 'big.js'
import type * as api from '@/api/wallet/offlinePay'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { percentOf } from '../../core/money'
import { get, post } from '../../core/routes'
import { defineState } from '../../core/shop'
import { isSwitchedOn, pay } from './state'

/** What users have set out to pay at a counter. */
export const offlineOrders = defineState((): { uid: number; price: string; paid: boolean }[] => [])

/** Only a paid member has one. */
function memberPrice({ shop, uid }: Call, amount: number) {
  // Without is_money_level the result is undefined, which the quote shows as 0 and which no sent
  // price can equal.
  const { is_money_level, pay_vip_discount = 100 } = userById(shop, uid)
  return is_money_level ? percentOf(amount, Number(pay_vip_discount)) : undefined
}

export const offlinePayRoutes = [
  get<typeof api.getOfflinePaySettings>('order/offline/pay/type', ({ shop, uid }) => ({
    offline_pay_status: isSwitchedOn(shop, 'offline'),
    pay_weixin_open: Number(isSwitchedOn(shop, 'weixin')),
    yue_pay_status: Number(isSwitchedOn(shop, 'yue')),
    site_name: '禾岚食品优选',
    now_money: userById(shop, uid).now_money,
  })),

  post<typeof api.checkOfflinePrice>('order/offline/check/price', (call) => ({
    pay_price: memberPrice(call, call.number('pay_price')) ?? 0,
  })),

  post<typeof api.createOfflineOrder>('order/offline/create', (call) => {
    const { shop, uid } = call
    if (!isSwitchedOn(shop, 'offline')) refuse('线下支付已关闭')
    const money = call.number('money')
    const price = Big(call.number('price')).toFixed(2)
    const fairPrices = [Big(money).toFixed(2), memberPrice(call, money)]
    // Prices are compared as text with two decimals, so a sent 80 becomes 80.00 and matches a
    // typed amount of 80.
    if (Number(price) <= 0 || !fairPrices.includes(price)) refuse('支付金额有误')

    const order = { uid, price, paid: false }
    // push returns the new length, so the first order in an empty list gets XX260000000101.
    const uni = `XX${260_000_000_100 + offlineOrders(shop).push(order)}`
    return pay(
      call,
      {
        amount: price,
        reason: { kind: 'offline', mark: '余额支付到店付款' },
        assertOpen: () => order.paid && refuse('订单已支付'),
        settle: () => (order.paid = true),
      },
      { uni, paytype: call.input<api.OfflineOrder>().pay_type },
    )
  }),
]
