/*
 * Plays the lottery wheel and the review lottery up to the claimed prize, including refused draws
 * and replies that fail or come late. The outcome is fixed through `riggedPrize` or a spoiled draw
 * reply before the draw, so dialog, rotation and checkout can be compared with known values. Goods
 * run on from the prize dialog or the records into the cart and the checkout, tied to their
 * lottery record by `luckRecordId`.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { grantDraw, LOTTERIES, lottery, PRIZES } from '#demo/marketing/lottery/state'
import { orderByNumber, ORDERS, orders } from '#demo/trade/orders/state'
import { hold } from '../../support/gates'
import { draw } from '../../support/payment'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const as = 'shopper'
const RELOAD = 'v2/lottery/info/4'

/**
 * Has to run before the page opens, as it grants the draw and rigs the prize that the returned
 * address will then find.
 */
function reviewDraw(shop: Shop, prizeId: number) {
  grantDraw(shop, ACCOUNTS.shopper.uid, LOTTERIES.review)
  lottery(shop).riggedPrize = prizeId
  return `${ROUTES.reviewLottery}?type=4&order_id=${ORDERS.done}`
}

test('the wheel wins goods, which are claimed from the records through the checkout', async ({
  app,
  shop,
}) => {
  lottery(shop).riggedPrize = PRIZES.goods
  await app.open(ROUTES.wheel, { as })
  await expect(app.text('你获得 3次 抽奖机会')).toBeVisible()
  await app.doubleTap(app.button('抽奖'))
  // 2812.5 degrees are seven full turns (2520) plus 292.5, the angle at which the wheel comes to
  // rest for this prize.
  await expect(app.screen.getByRole('list', { name: '转盘' })).toHaveAttribute('style', /rotate\(2812.5deg\)/)
  // A dispatched event skips Playwright's wait for a clickable button, so it arrives while the
  // wheel is still turning. It must not cause a second draw.
  await app.button('抽奖').dispatchEvent('click')
  await expect(app.dialog).toContainText('徐香猕猴桃', { timeout: 20_000 })
  await app.tap('立即领取')
  await expect(app.text('你获得 2次 抽奖机会')).toBeVisible()
  // One draw in spite of three clicks. Taking the prize on the wheel adds nothing to the cart;
  // that is left to the records.
  expect([shop.sent('v2/lottery'), shop.sent('cart/add')]).toEqual([[{ id: LOTTERIES.wheel, type: '1' }], []])

  await app.open(ROUTES.prizes)
  const button = app.screen.getByRole('article', { name: '猕猴桃一份' }).getByRole('button')
  await app.doubleTap(button)
  await expect(app.dialog).toContainText('商城配送')
  await app.settled()
  // Refuses only the first attempt. The popup must stay usable, since the same button is tapped
  // again right after.
  shop.spoil('cart/add', { refuse: '库存不足', times: 1 })
  await app.tap('确定')
  await app.expectToast('库存不足,请联系客服')
  await app.doubleTap(app.button('确定'))
  const query = await app.expectRoute(ROUTES.checkout)
  // Comparing the list of keys also fixes their order in the address and rules out extra ones.
  expect(Object.keys(query)).toEqual([
    'new',
    'luckRecordId',
    'cartId',
    'addressId',
    'store_id',
    'delivery_type',
  ])
  expect(shop.sent(`v2/get_attr/${GOODS.kiwi}/0`)).toEqual([{ lottery_record_id: '1' }])
  const body = {
    ...{ cartNum: 1, new: 1, is_new: 1, luckRecordId: 1, productId: GOODS.kiwi },
    ...{ store_id: 0, delivery_type: '1', addressId: Number(query.addressId) },
    uniqueId: lottery(shop).records[0]?.prize.unique,
  }
  // The refused attempt and the successful one carry the same body, and the double tap adds no
  // third.
  expect(shop.sent('cart/add')).toEqual([body, body])

  await app.settled()
  await app.tap('提交订单')
  await app.expectRoute(ROUTES.cashier)
  await app.open(ROUTES.prizes)
  // A locator is looked up anew at each use, so this finds the button on the reopened page, where
  // it now leads to the order.
  await expect(button).toHaveText('去查看')
  await button.click()
  expect(await app.expectRoute(ROUTES.order)).toEqual({ order_id: `${orders(shop)[0]?.id}` })
})

test('a refused draw frees the wheel, and a prize without a sector is shown without a spin', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.wheel, { as })
  await expect(app.text('活动奖品')).toBeVisible()
  await app.tap('抽奖规则')
  await app.screen.locator('.dimming').click({ position: { x: 10, y: 10 } })
  await app.tap('我知道了')

  // The lasting reply is set first and the single refusal on top of it. The first draw therefore
  // meets the refusal, and the second gets prize 99, which has no sector.
  shop.spoil('v2/lottery', { data: { id: 99, type: 4, prompt: '5元红包' } })
  shop.spoil('v2/lottery', { refuse: '抽奖次数已用完', times: 1 })
  await app.tap('抽奖')
  await app.expectToast('抽奖次数已用完')
  await app.tap('抽奖')
  await expect(app.dialog).toContainText('5元红包')
  await expect(app.screen.getByRole('list', { name: '转盘' })).toHaveAttribute('style', /rotate\(0deg\)/)
  await app.tap('立即领取')
  await app.expectRoute(ROUTES.prizes)
})

test('the last review of an order earns a draw on the grid', async ({ app, shop }) => {
  // All lines but the first are marked as reviewed, so submitting this one completes the order and
  // earns the draw.
  const [last, ...reviewed] = orderByNumber(shop, ORDERS.toReview).cartInfo
  for (const line of reviewed) line.is_reply = 1
  lottery(shop).riggedPrize = PRIZES.points
  await app.open(`${ROUTES.reviewForm}?unique=${last?.unique}&uni=${ORDERS.toReview}`, { as })
  await app.screen.getByRole('textbox').fill('很新鲜')
  await app.tap('提交')
  await draw(app)
  await app.tap('立即领取')
  await expect(app.text('剩余 0 次机会')).toBeVisible()
  expect(shop.sent('v2/lottery')).toEqual([{ id: LOTTERIES.review }])
  // Asked for once with the lottery's id and once without it.
  expect([`${RELOAD}/${LOTTERIES.review}`, RELOAD].map((path) => shop.sent(path).length)).toEqual([1, 1])
})

test('a failed reload does not come between goods and their checkout', async ({ app, shop }) => {
  await app.open(reviewDraw(shop, PRIZES.goods), { as })
  await draw(app)
  // Spoiled only after the draw, so the page itself could load and just the reload fails.
  shop.spoil(RELOAD, { refuse: '活动已结束' })
  const added = hold(shop, 'cart/add')
  // The wait is set up before the tap, because a reply that came earlier than the listener would
  // be missed.
  const refused = app.page.waitForResponse(
    (reply) => reply.url().endsWith(RELOAD) && reply.request().method() === 'GET',
  )
  await app.tap('立即领取')
  await (await refused).finished()
  // The cart reply is released only when the refusal has fully arrived, which fixes the order of
  // the two.
  added()
  await app.expectRoute(ROUTES.checkout)
  await app.settled()
  expect(await app.expectRoute(ROUTES.checkout)).toMatchObject({ luckRecordId: '1' })
})

test('a review lottery that cannot be loaded gives way to the order', async ({ app, shop }) => {
  shop.spoil(/^v2\/lottery\/info/, { refuse: '活动已结束' })
  // The prize id plays no part here, as every request for the lottery's details is refused.
  await app.open(reviewDraw(shop, 0), { as })
  expect(await app.expectRoute(ROUTES.order)).toEqual({ order_id: ORDERS.done })
})
