import { ORDER_TYPE } from '#demo/checkout/state'
import type { Shop } from '#demo/core/shop'
import { lottery } from '#demo/lottery/state'
import { orderByNumber, ORDERS } from '#demo/orders/state'
import type { App } from './app'

export const CASHIER = 'pages/trade/cashier/index'
export const PAY_RESULT = 'pages/trade/order_pay_status/index'

export const cashierOf = (number: string, kind = 'order') =>
  `/${CASHIER}?order_id=${number}&from_type=${kind}`
export const resultOf = (number: string) => `/${PAY_RESULT}?order_id=${number}&type=3`

/** The result page of an order with gifts that has just been paid, and whose draw will win this prize. */
export function freshResult(shop: Shop, prizeId = 0) {
  orderByNumber(shop, ORDERS.withGifts).times.pay = Math.floor(Date.now() / 1000)
  lottery(shop).riggedPrize = prizeId
  return resultOf(ORDERS.withGifts)
}

export function reportResult(shop: Shop) {
  const report = { type: ORDER_TYPE.report, pay_type: 'report', pay_price: '1000' }
  return resultOf(Object.assign(orderByNumber(shop, ORDERS.unpaid), report).order_id)
}

/** Presses the board's button and waits for the highlight to stop. */
export async function draw(app: App) {
  await app.button(/^抽奖/).click()
  await app.page.getByRole('dialog', { name: '抽奖结果' }).waitFor({ timeout: 20_000 })
}
