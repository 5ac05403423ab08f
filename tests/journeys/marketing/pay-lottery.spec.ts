/*
 * Draws on the lottery of the payment result page, reached by paying an order or opened directly.
 * The draw replies are rigged or spoiled one at a time, so a single page can go through a refusal
 * and several odd prizes in turn. A claim then ends in the checkout, in an error or at the prize
 * records, and going back must leave the user where they came from.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { lottery, PRIZES } from '#demo/marketing/lottery/state'
import { ORDERS, orders } from '#demo/trade/orders/state'
import { cashierOf, draw, freshResult, pay, resultOf } from '../../support/payment'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const as = 'shopper'
const RECORDS = ROUTES.prizes

test('an order is paid and draws goods, which are checked out against their record', async ({
  app,
  shop,
}) => {
  lottery(shop).riggedPrize = PRIZES.goods
  await app.open(cashierOf(ORDERS.unpaid), { as })
  await pay(app)
  await expect(app.text('订单支付成功')).toBeVisible()
  await app.doubleTap(app.button('抽奖 剩余 1 次机会'))
  await expect(app.dialog).toContainText('徐香猕猴桃', { timeout: 20_000 })
  // The marked cell must agree with the prize in the dialog, so the board stopped where the draw
  // said.
  await expect(app.screen.locator('[aria-current=true]')).toHaveText('猕猴桃一份')
  await app.doubleTap(app.button('立即领取'))

  expect(await app.expectRoute(ROUTES.checkout)).toMatchObject({
    new: '1',
    luckRecordId: '1',
    product_id: `${GOODS.kiwi}`,
  })
  expect(shop.sent('v2/lottery')).toEqual([{ id: 1 }])
  // `toEqual` allows no further fields, so this body goes out without a store or an address, and
  // only once despite the double tap.
  expect(shop.sent('cart/add')).toEqual([
    { cartNum: 1, new: 1, is_new: 1, productId: GOODS.kiwi, uniqueId: expect.any(String), luckRecordId: 1 },
  ])
  await app.settled()
  // The lottery was loaded once up to here; the draw and the claim did not ask for it again.
  expect(shop.sent('v2/lottery/info/3')).toHaveLength(1)
  await app.button('提交订单').click()
  await app.expectRoute(ROUTES.cashier)
  // The prize costs nothing, and the lottery record now points at the order that was made from it.
  expect(orders(shop)[0]).toMatchObject({ total_price: '0.00', id: lottery(shop).records[0]?.oid })
  await app.back()
  await expect(app.text('剩余 0 次机会')).toBeVisible()
})

test('a refused draw frees the board, and a prize without a cell is shown at once', async ({ app, shop }) => {
  await app.open(freshResult(shop), { as })
  shop.spoil('v2/lottery', { refuse: '活动太火爆', times: 1 })
  await app.button(/^抽奖/).click()
  await app.expectToast('活动太火爆')

  // Id 99 matches no cell, so no cell may be marked, yet the dialog must still open.
  shop.spoil('v2/lottery', { data: { id: 99, type: 1, name: '再接再厉' }, times: 1 })
  await draw(app)
  await expect(app.screen.locator('[aria-current=true]')).toHaveCount(0)
  await app.button('我知道了').click()

  // Goods whose type comes as a string and whose record 5 the shop does not accept, so the claim
  // ends in a message and the page stays usable.
  shop.spoil('v2/lottery', {
    data: { id: 99, type: '6', product_id: GOODS.kiwi, lottery_record_id: 5 },
    times: 1,
  })
  await draw(app)
  await app.button('立即领取').click()
  await app.expectToast('中奖记录不存在,请联系客服')

  // A prize with neither name nor prompt. Even closing its dialog leads to the records.
  shop.spoil('v2/lottery', { data: { id: 99, type: 4 } })
  await draw(app)
  await app.button('关闭').click()
  await app.expectRoute(RECORDS)
})

test('after the deadline any cell leads home', async ({ app, shop }) => {
  await app.open(resultOf(ORDERS.done), { as })
  await app.text('谢谢参与').click()
  await app.expectToast('您抽奖的有效时间已到期')
  await app.expectRoute(ROUTES.home)
  expect(shop.sent('v2/lottery')).toEqual([])
})

test('a lottery that leads to the records lets the user come back', async ({ app, shop }) => {
  shop.spoil(/^v2\/lottery\/info/, { data: { lottery: { id: 1, type: 6, prize: [] } } })
  await app.open(freshResult(shop), { as })
  await app.expectRoute(RECORDS)
  await app.back()
  // Coming back could load the lottery again and be sent on once more. Only after things have
  // settled does the route show that the user is not caught in a loop.
  await app.settled()
  await app.expectRoute(ROUTES.payResult)
})
