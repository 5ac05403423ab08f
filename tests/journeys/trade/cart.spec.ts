/*
 * Tests the shopping cart in two situations: as a page that sends its visitor home after 600 ms,
 * and as a working cart held open by `keepCartOpen`. Taps on rows, zones and edit mode change the
 * selection, and each change is followed to the 'cart/compute' request that prices it and to the
 * query handed to the checkout. Seeded cart lines, stocks and coupons are altered through the
 * shop's live state, in places before the page loads them and in places while it is open. Clocks
 * are controlled wherever a delay decides the outcome.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS, productById } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { COUPONS, coupons } from '#demo/marketing/coupons/state'
import { cartLines, cartOf } from '#demo/trade/cart/state'
import type { App } from '../../support/app'
import { keepCartOpen, putInCart } from '../../support/cart'
import { hold, stopClock } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

// The seeded lines: 11 oranges, 12 steak and 14 apples (to choose again) are retail,
// 13 noodles and 16 a store's bread are wholesale, and 15 is sold out.

async function openCart(app: App) {
  // Has to come before the page opens, since the cart would otherwise leave for home after 600 ms,
  // in the middle of a test.
  await keepCartOpen(app.page)
  await app.open(ROUTES.cart, { as: 'shopper' })
  await expect(app.button(/查看详情/)).toBeVisible()
}

/**
 * Finds a row by part of its text, so the name given must occur in a single row.
 */
const row = (app: App, name: string) => app.screen.locator('.swipe-row', { hasText: name })
const inRow = (app: App, name: string, button: string) => row(app, name).getByRole('button', { name: button })
/**
 * Status 1 asks for the lines that can be bought and 0 for the invalid ones. The recorded query
 * holds strings, hence the conversion.
 */
const listLoads = (shop: Shop, status: number) =>
  shop.sent('cart/list').filter((query) => Number(query.status) === status)
/**
 * Polls the latest pricing, because the request follows a change with some delay and earlier ones
 * stay in the record.
 */
const expectPriced = (shop: Shop, cartId: string) =>
  expect.poll(() => shop.sent('cart/compute').at(-1)).toEqual({ cartId })

test.describe('the retired cart', () => {
  // With the clock stopped, the 600 ms pass only as far as `runFor` moves them.
  test.beforeEach(({ page }) => stopClock(page))

  test('asks nothing for a guest, and leaves for home after 600 ms', async ({ app, page, shop }) => {
    await app.open(ROUTES.cart)
    await expect(app.text('暂无商品，去加点别的吧～')).toBeVisible()
    await app.expectToast('已改为单品直接购买')
    expect(await app.stored('form_type_cart')).toBe(1)
    // Stops one millisecond short. Settling then gives a premature departure time to show before
    // the route is checked, and the last millisecond completes the 600.
    await page.clock.runFor(599)
    await app.settled()
    await app.expectRoute(ROUTES.cart)
    expect(shop.sent(/^(cart|address|store|product)/)).toEqual([])
    await page.clock.runFor(1)
    await app.expectRoute(ROUTES.home)
  })

  test('closes the checkout that was opened from it', async ({ app, page }) => {
    await app.open(ROUTES.cart, { as: 'shopper' })
    await app.button('去结算(5)').click()
    await app.expectRoute(ROUTES.checkout)
    // The cart's timer still runs beneath the checkout, and when it ends the checkout is left as
    // well.
    await page.clock.runFor(600)
    await app.expectRoute(ROUTES.home)
  })

  test('still prices a list that arrives after it has closed', async ({ app, page, shop }) => {
    const answer = hold(shop, 'cart/list')
    await app.open(ROUTES.cart, { as: 'shopper', storage: { user_latitude: 30.2, user_longitude: 120.1 } })
    await expect
      .poll(() => listLoads(shop, 1))
      .toEqual([{ page: '1', limit: '20', status: '1', latitude: '30.2', longitude: '120.1', store_id: '' }])
    // The cart is gone before its list is answered, yet the pricing below must still be sent, with
    // 14 and 15 left out.
    await page.clock.runFor(600)
    await app.expectRoute(ROUTES.home)
    answer()
    await expectPriced(shop, '11,12,13,16')
  })
})

test('a selection spans the zones, and its first line decides the delivery', async ({ app, shop }) => {
  // Empties the live array in place. With no coupon held, the button offers to receive one on the
  // way to the checkout.
  coupons(shop).held.length = 0
  await openCart(app)
  await expect(app.checkbox('全选')).toBeChecked()
  await expect(app.checkbox('红富士')).toBeDisabled()

  await app.checkbox('全选').click()
  await expect(app.text('合计: ￥0', { exact: true })).toBeVisible()
  await expect(app.button(/查看详情/)).toBeHidden()
  await app.button('领券结算(0)').click()
  await app.expectToast('请选择产品')
  // An empty selection is shown as 0 without asking, so the request made on opening remains the
  // only one.
  expect(shop.sent('cart/compute')).toHaveLength(1)

  await app.tab('批发 2').click()
  await expect(app.text('批发区共2件')).toBeVisible()
  await app.checkbox('吐司').click()
  await expect(app.button('去结算(1)')).toBeVisible()
  await app.tab('零售 4').click()
  await app.checkbox('全选').click()
  // The noodles, 13, stay out: the box for all ticks the lines of the zone in view, and the bread
  // was ticked by hand in the other one.
  await expectPriced(shop, '11,12,16')

  // The ampersand, percent, equals and hash signs would break the link to the checkout if the
  // title were not encoded.
  const title = '满39减6 & 100%=划算#1'
  coupons(shop).issues.find(({ id }) => id === COUPONS.produce)!.coupon_title = title
  await app.checkbox('牛排').click()
  await app.settled()
  shop.spoil('coupon/receive', { refuse: '已领完', times: 1 })
  await app.button('领券结算(3)').click()
  await app.expectToast('已领完')
  await app.doubleTap(app.button('领券结算(3)'))
  // The bread was ticked before the oranges, so 16 leads and its store, 1, is handed on. The steak
  // was unticked just before.
  expect(await app.expectRoute(ROUTES.checkout)).toMatchObject({
    cartId: '16,11',
    couponId: String(coupons(shop).held[0]?.id),
    couponTitle: title,
    store_id: '1',
    delivery_type: expect.any(String),
  })
  // One refused attempt and one for the double tap.
  expect(shop.sent('coupon/receive')).toHaveLength(2)
})

test('coupons are received, the savings explained, and a held coupon handed on', async ({ app, shop }) => {
  await openCart(app)
  await app.button('优惠券').click()
  await expect(app.dialog).toContainText('囤货满299减40')
  await expect(app.dialog).not.toContainText('海鲜尝鲜券')
  await app.dialog.getByRole('tab', { name: '商品券' }).click()
  await expect(app.dialog).toContainText('海鲜尝鲜券')
  await app.button('立即领取').click()
  await expect(app.page.getByRole('dialog')).toHaveCount(0)
  expect(shop.sent('v2/coupons')).toEqual([
    { page: '1', limit: '20', product_id: '', relation_id: '0' },
    { page: '1', limit: '20', product_id: '', type: '2' },
  ])

  await app.button('已优惠: ￥13.16 查看详情').click()
  // The two deductions make up the amount on the button: 6.00 + 7.16 = 13.16.
  await expect(app.dialog).toContainText('商品总价￥187.30新鲜果蔬满39减6-￥6.00优惠活动-￥7.16')
  await expect(app.button('立即开通')).toBeHidden()
  await app.button('去结算(5)').click()
  expect(await app.expectRoute(ROUTES.checkout)).toEqual({
    cartId: '11,12,13,16',
    couponId: '102',
    couponTitle: '新鲜果蔬满39减6',
    store_id: '0',
  })
})

test('quantities keep to the limit and the stock, and keep the selection', async ({ app, shop }) => {
  const honey = putInCart(shop, GOODS.limitOfTwo, 2)
  // A stock of 2 lets the noodles go from 1 to 2 and no further.
  productById(shop, GOODS.noodles).skus[0]!.stock = 2
  await app.page.clock.install()
  await openCart(app)
  // Unticked so that the pricing after the taps can show whether a change of quantity ticks it
  // again.
  await app.checkbox('牛排').click()
  const honeyField = row(app, '蜜').getByRole('textbox')
  const tap = async (name: string, button: string) => {
    await inRow(app, name, button).click()
    await app.settled()
    // Past the pause within which a second tap is dropped.
    await app.page.clock.fastForward(300)
  }

  // The noodles start at 1, so the minus does nothing, the first plus gives 2 and the second meets
  // the stock. With the oranges going down to 1, four taps send just two requests.
  await tap('挂面', '减少数量')
  await tap('挂面', '增加数量')
  await tap('挂面', '增加数量')
  await tap('脐橙', '减少数量')
  await expect(app.checkbox('牛排')).not.toBeChecked()
  await expectPriced(shop, `11,13,16,${honey.id}`)

  await inRow(app, '蜜', '增加数量').click()
  await app.expectToast('购物车数量不能大于限购数量')
  await honeyField.fill('0')
  await app.expectToast('购物车数量最小为1')
  // Brought back to the limit of 2, which the line already has, so no request for the honey
  // appears below.
  await honeyField.fill('9')
  await expect(honeyField).toHaveValue('2')

  // A typed number is sent and refused by the shop, unlike the plus button, which stopped at the
  // stock without asking.
  await row(app, '挂面').getByRole('textbox').fill('30')
  await app.expectToast('该商品库存不足30')
  expect(shop.sent('cart/num')).toEqual([
    { id: 13, number: 2, type: 1 },
    { id: 11, number: 1, type: 1 },
    { id: 13, number: 30, type: 1 },
  ])
})

test('a line gets another spec, starting from its own while that has stock', async ({ app, shop }) => {
  const apples = productById(shop, GOODS.manySkus).skus
  await openCart(app)
  await app.button('重选').click()
  await app.dialog.getByText('10斤装').click()
  await app.dialog.getByRole('button', { name: '增加数量' }).click()
  shop.spoil('v2/reset_cart', { refuse: '请稍后再试', times: 1 })
  await app.button('确定').click()
  await app.expectToast('请稍后再试')
  await app.button('确定').click()
  await app.expectToast('添加购物车成功')
  await expect(app.checkbox('红富士')).toBeChecked()
  // `apples[1]` is the spec picked in the dialog, and 2 the quantity raised there. The repeated
  // confirm must send both again after the refusal.
  const sent = { store_id: 0, id: 14, product_id: GOODS.manySkus, num: 2, unique: apples[1]?.unique }
  expect(shop.sent('v2/reset_cart').at(-1)).toEqual(sent)

  await expect(app.page.getByRole('dialog')).toHaveCount(0)
  await app.button('中果,10斤装').click()
  await app.button('确定').click()
  // Opened again and confirmed untouched, the dialog offers the line's own spec, but a quantity of
  // 1 and not the 2 chosen before.
  await expect.poll(() => shop.sent('v2/reset_cart').at(-1)).toEqual({ ...sent, num: 1 })
})

test('lines are collected and deleted, one by one and in edit mode', async ({ app, shop }) => {
  await openCart(app)
  await inRow(app, '脐橙', '收藏').click()
  await app.expectToast('收藏成功')
  expect(shop.sent('collect/all')).toEqual([{ id: GOODS.onPromotion, category: 'product' }])
  await inRow(app, '吐司', '删除').click()
  await expect(app.tab('批发 1')).toBeVisible()

  await app.button('管理').click()
  // Edit mode takes over the current selection, but the apples can be ticked here and are not yet,
  // so the box for all is off.
  await expect(app.checkbox('全选')).not.toBeChecked()
  await app.checkbox('红富士').click()
  await app.button('取消').click()
  await expect(app.checkbox('红富士')).not.toBeChecked()
  await expect(app.checkbox('全选')).toBeChecked()

  await app.button('管理').click()
  // The taps untick the oranges and the steak and tick the apples. With the noodles still ticked,
  // 13 and 14 are left to collect and delete.
  for (const name of ['脐橙', '牛排', '红富士']) await app.checkbox(name).click()
  await app.button('收藏商品').click()
  await expect.poll(() => shop.sent('collect/all')[1]?.id).toBe(`${GOODS.noodles},${GOODS.manySkus}`)
  await app.screen.locator('footer').getByRole('button', { name: '删除' }).click()
  await app.tab('批发 0').click()
  await expect(app.text('批发区暂无商品')).toBeVisible()
  await app.button('去看零售区').click()

  await app.button('一键清空').click()
  await app.expectToast('清除成功')
  await expect(app.text(/失效商品/)).toBeHidden()
  // One deletion from the row, one from edit mode and one that clears the sold-out line.
  expect(shop.sent('cart/del').map(({ ids }) => ids)).toEqual(['16', '13,14', '15'])
  expect(cartOf(shop, ACCOUNTS.shopper.uid).map(({ id }) => id)).toEqual([11, 12])
})

test('a reload keeps a full page of invalid lines', async ({ app, shop }) => {
  const soldOut = cartLines(shop).find(({ id }) => id === 15)!
  // Nineteen copies with ids 50 to 68 join the seeded line and make 20, exactly the page size of
  // the list request.
  cartLines(shop).push(...Array.from({ length: 19 }, (_, i) => ({ ...soldOut, id: 50 + i })))
  await openCart(app)
  await expect(app.text('失效商品(20)')).toBeVisible()
  await inRow(app, '脐橙', '增加数量').click()
  // The reload has to ask for page 1 again. Going on to page 2 would lose the lines already shown.
  await expect.poll(() => listLoads(shop, 0).map(({ page }) => page)).toEqual(['1', '1'])

  // Recommendations are not asked for until the page is scrolled.
  expect(shop.sent('product/hot')).toEqual([])
  await app.scroll()
  await expect(app.text('精选好物')).toBeVisible()
})

test('a failed list can be tried again, and an unpriced selection settles without a coupon', async ({
  app,
  shop,
}) => {
  shop.spoil('cart/list', { refuse: '系统繁忙', times: 1 })
  shop.spoil('cart/compute', { data: null })
  await keepCartOpen(app.page)
  await app.open(ROUTES.cart, { as: 'shopper' })
  await app.expectToast('系统繁忙')
  await app.button('重新加载').click()
  // Without a price there is no coupon to receive, so the button leads straight to the checkout
  // even though it offers one.
  await app.button('领券结算(5)').click()
  expect(await app.expectRoute(ROUTES.checkout)).toEqual({
    cartId: '11,12,13,16',
    delivery_type: '1',
    store_id: '0',
  })
  expect(shop.sent('coupon/receive')).toEqual([])
})
