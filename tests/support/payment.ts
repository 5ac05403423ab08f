import { now } from '#demo/core/clock'
import type { Shop } from '#demo/core/shop'
import { lottery } from '#demo/marketing/lottery/state'
import { startReport } from '#demo/partners/reports/steps'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { confirmProviderPayment } from '#demo/trade/payment/state'
import type { App } from './app'
import { ROUTES } from './routes'
import { expect } from './test'

export const cashierOf = (number: string, kind = 'order') =>
  `${ROUTES.cashier}?order_id=${number}&from_type=${kind}`
export const resultOf = (number: string) => `${ROUTES.payResult}?order_id=${number}&type=3`

/** The result page of an order with gifts that has just been paid, and whose draw will win this prize. */
export function freshResult(shop: Shop, prizeId = 0) {
  orderByNumber(shop, ORDERS.withGifts).times.pay = now()
  lottery(shop).riggedPrize = prizeId
  return resultOf(ORDERS.withGifts)
}

export function reportResult(shop: Shop) {
  const order = Object.assign(orderByNumber(shop, ORDERS.unpaid), { pay_price: '1000' })
  return resultOf(startReport(shop, order).order_id)
}

/** Pays on the open cashier, and presses a button of the demo provider's sheet. */
export async function pay(app: App, providerSays?: string) {
  await expect(app.text('支付剩余时间')).toBeVisible()
  await app.button('确认付款').click()
  if (providerSays) await app.button(providerSays).click()
}

/** Chooses WeChat on the open cashier, and pays there. */
export async function payInWeChat(app: App, providerSays = '模拟成功') {
  await app.screen.getByRole('radio', { name: '微信支付' }).click()
  await pay(app, providerSays)
}

/** Holds back what the provider tells the shop. The returned function delivers its last notice. */
export async function holdNotices({ page, shop }: App): Promise<() => void> {
  let notice = ''
  await page.route('**/demo/payments', (route) => {
    notice = route.request().postData()!
    return route.fulfill({ headers: { 'access-control-allow-origin': '*' } })
  })
  return () => confirmProviderPayment(shop, notice)
}

/** Presses the board's button and waits for the highlight to stop. */
export async function draw(app: App) {
  await app.button(/^抽奖/).click()
  await app.page.getByRole('dialog', { name: '抽奖结果' }).waitFor()
}
