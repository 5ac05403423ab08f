/*
 * Walks a shopper or a guest through the activity product page, from opening its address to the
 * checkout, the cashier, the chat or the home page. A test first shapes the shop's state and its
 * replies, then taps through `app`, and finally compares what `shop.sent` recorded with what the
 * taps should have caused. Replies are held or spoiled before the tap that asks for them;
 * otherwise the answer could arrive before the situation under test exists.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { GOODS, productById } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { quotaOf } from '#demo/marketing/activities/entries'
import { ORDER_TYPE } from '#demo/trade/checkout/state'
import { orderByNumber } from '#demo/trade/orders/state'
import { activityOf, entryId, runFlashSale } from '../../support/activities'
import type { App, OpenOptions } from '../../support/app'
import { gate, hold } from '../../support/gates'
import { pay } from '../../support/payment'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

/**
 * Matches a request path that starts with one of the five prefixes and has `detail/` further on,
 * such as `seckill/detail/3`. It counts how often a page loaded its product.
 */
const DETAILS = /^(seckill|combination|store_integral|product|marketing).*detail\//
/**
 * Spread first into an expected cart request, so that the one id in use overrides its empty entry
 * and the others must still be sent empty.
 */
const NO_ACTIVITY = { secKillId: '', combinationId: '', storeIntegralId: '', newcomerId: '' }

const uniqueOf = (shop: Shop, productId: number, sku: number) =>
  productById(shop, productId).skus[sku]?.unique
const priceCard = (app: App) => app.screen.locator('.price-card')

/**
 * Waiting for the favourite button and then for quiet means that the requests of the first load
 * are over before a test acts. The default signs the shopper in only when the argument is left
 * out; a guest is opened by passing `{}`.
 */
async function openActivity(app: App, address: string, options: OpenOptions = { as: 'shopper' }) {
  await app.open(address, options)
  await app.button('收藏').waitFor()
  await app.settled()
}

test('the last unit of a flash sale is paid at the sale price, once, and then it is sold out', async ({
  app,
  shop,
}) => {
  const id = entryId(shop, 'milk')
  const address = runFlashSale(shop, 'milk')
  const uniqueId = uniqueOf(shop, GOODS.milk, 1)
  // With one unit left, a quantity of two must be refused, and the purchase of one must leave the
  // variant sold out.
  quotaOf(shop, ORDER_TYPE.flashSale, GOODS.milk, uniqueId).left = 1
  userById(shop, ACCOUNTS.shopper.uid).now_money = '500.00'
  await openActivity(app, address)
  expect(shop.sent(`seckill/detail/${id}`)).toEqual([{ time_id: '1' }])
  expect(shop.sent('store_list')).toMatchObject([{ product_id: id, type: '1' }])

  await app.doubleTap(app.button('立即购买'))
  await app.dialog.getByText('低脂').click()
  await expect(priceCard(app)).toContainText(/秒杀价\s*￥42\.30\s*￥52\.90/)
  await app.tap('增加数量', '确定')
  await app.expectToast('活动商品限量不足')

  // Keeps the request open while the button is tapped again. With an immediate reply the page
  // could be gone before the extra taps land.
  const release = hold(shop, 'cart/add')
  await app.tap('减少数量')
  await app.doubleTap(app.button('确定'))
  await app.tapAgain('确定')
  release()
  const query = await app.expectRoute(ROUTES.checkout)
  expect(query).toMatchObject({ new: '1', delivery_type: '1', store_id: '0', product_id: id })
  const line = { ...NO_ACTIVITY, secKillId: id, productId: GOODS.milk, uniqueId, new: 1 }
  const delivery = { store_id: 0, delivery_type: '1', addressId: Number(query.addressId) }
  // Two requests in all: the one for 2 units that the quota refused, then the one for 1 unit. The
  // double tap and the further tap add none.
  expect(shop.sent('cart/add')).toEqual([2, 1].map((cartNum) => ({ ...line, ...delivery, cartNum })))

  await app.settled()
  await app.tap('提交订单')
  const { order_id = '' } = await app.expectRoute(ROUTES.cashier)
  await pay(app)
  await app.expectRoute(ROUTES.payResult)
  // One unit at the sale price gives 42.30, not the 52.90 that the price card shows beside it.
  expect(orderByNumber(shop, order_id)).toMatchObject({
    paid: 1,
    seckill_id: Number(id),
    total_price: '42.30',
  })

  // The same address is loaded afresh, now that the order has used up the quota. Buying alone
  // leaves the sale, so the route carries the product's id and not that of the sale entry.
  await openActivity(app, address)
  await app.tap('查看低脂')
  await expect(app.button('已售罄')).toBeDisabled()
  await app.tap('单独购买')
  expect(await app.expectRoute(ROUTES.product)).toEqual({ id: String(GOODS.milk) })
})

// `goods` is set for the kinds whose entry has an id of its own; the others are opened with the
// product's id. `key` names the cart field in which that id must travel.
for (const { type, goods, button, key, product, price } of [
  { type: 3, goods: 'nuts', button: '立即开团', key: 'combinationId', product: GOODS.nuts, price: '59.90' },
  { type: 4, button: '立即兑换', key: 'storeIntegralId', product: GOODS.pointsItem, price: '500' },
  { type: 6, button: '立即购买', key: 'productId', product: GOODS.crab, price: '298.00' },
  { type: 7, goods: 'egg', button: '立即购买', key: 'newcomerId', product: GOODS.egg, price: '9.80' },
] as const) {
  test(`kind ${type} goes to the checkout as ${key}, and is as it was on the way back`, async ({
    app,
    shop,
  }) => {
    const id = goods ? entryId(shop, goods) : String(product)
    await openActivity(app, activityOf(type, id))
    await expect(app.screen.locator('.price-card, .info-card').first()).toContainText(price)
    await app.tap('收藏')
    await app.settled()
    await app.tap(button, '确定')
    expect(await app.expectRoute(ROUTES.checkout)).toMatchObject({ product_id: String(product) })
    await expect(app.screen).toContainText(price)
    // The computed key comes last and wins. For kind 6 it is `productId`, which replaces the
    // number with the string in `id`, so the string form is expected there; the four activity ids
    // stay empty.
    expect(shop.sent('cart/add')).toMatchObject([
      { productId: product, ...NO_ACTIVITY, [key]: id, cartNum: 1 },
    ])
    // A favourite belongs to the product, so even an entry with its own id must send the product's
    // id.
    expect(shop.sent(/^collect/).map((sent) => Number(sent.id))).toEqual([product])

    await app.back()
    await app.settled()
    await expect(app.dialog).toBeHidden()
    // Still one detail request after coming back, so the page was kept and not loaded a second
    // time.
    expect(shop.sent(DETAILS)).toHaveLength(1)
  })
}

test('a pick-up waits for its store, and a reply after leaving opens no checkout', async ({
  app,
  page,
  shop,
}) => {
  // The fake clock has to be in place before the page opens, or the page's timers would run on
  // real time.
  await page.clock.install()
  productById(shop, GOODS.bread).delivery_type = ['3', '2']
  // The cart request needs a store id, so it can go out only once this list has arrived. Holding
  // the list lets the confirmation come first.
  const releaseStores = hold(shop, 'store_list')
  const releaseCart = hold(shop, 'cart/add')
  await app.open(runFlashSale(shop, 'bread'), { as: 'shopper', storage: { refuseLocation: true } })
  await app.tap('立即购买', '确定')
  releaseStores()
  await expect
    .poll(() => shop.sent('cart/add'))
    .toMatchObject([{ delivery_type: '2', store_id: 1, uniqueId: '' }])

  // Fires the timers due within ten seconds while the cart reply is still held, so the user leaves
  // in the middle of a slow request.
  await page.clock.runFor(10_000)
  await app.back()
  await app.expectRoute(ROUTES.home)
  releaseCart()
  await app.settled()
  // The second look at the route counts: only after the released reply has been dealt with can a
  // late jump to the checkout show itself.
  await app.expectRoute(ROUTES.home)
})

test('the stores of a pick-up have no list yet, and the service is asked about the product', async ({
  app,
  shop,
}) => {
  productById(shop, GOODS.bread).delivery_type = ['3', '2']
  await openActivity(app, runFlashSale(shop, 'bread'))
  await app.tap(/^门店/)
  await app.expectToast('门店列表暂未开放')
  await app.tap('客服')
  expect(await app.expectRoute(ROUTES.chat)).toEqual({ productId: String(GOODS.bread) })
})

test('a referred guest signs on for a group, and hears that joining is closed', async ({ app, shop }) => {
  // The empty options open the page as a guest, and the `spid` in the address must survive the
  // detour through the login, where it is expected as `spread_spid`.
  await openActivity(app, activityOf(3, entryId(shop, 'nuts'), '&spid=9'), {})
  await app.button('去拼团').first().click()
  await signOn(app, ACCOUNTS.newcomer)
  await app.expectRoute(ROUTES.activity)
  // The first tap only led to the login. The action is not resumed by itself, so it is tapped
  // again.
  await app.button('去拼团').first().click()
  await app.expectToast('该功能已下线')
  expect(shop.sent('login')).toMatchObject([{ spread_spid: '9' }])
})

// One link lacks a type, one has type 2, and one adds a `scene` to an id and a type. None of them
// may reach a detail request.
for (const query of ['id=901', 'id=901&type=2', 'id=901&type=1&scene=x']) {
  test(`the link ${query} asks for nothing and leads away`, async ({ app, shop }) => {
    await app.open(`${ROUTES.activity}?${query}`)
    await app.expectToast('缺少参数')
    await app.expectRoute(ROUTES.home)
    expect(shop.sent(DETAILS)).toEqual([])
  })
}

test('the sheet shares the link, and previews and saves the poster once there is one', async ({
  app,
  page,
  shop,
}) => {
  const address = runFlashSale(shop, 'strawberry')
  await openActivity(app, address)
  // Holds back the background picture, so that no poster exists yet when preview and save are
  // tapped. The route must be set before the sheet is opened.
  const background = gate()
  await page.route('**/posterbackgd.png', (route) => background.delay.then(() => route.continue()))
  await app.tap('分享商品', '预览发图')
  await app.expectToast('您的海报尚未生成')
  await app.tap('保存海报')
  await app.expectToast('保存失败')
  await app.tap('取消')
  background.open()
  await app.settled()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await app.tap('分享商品', '分享朋友圈')
  await expect(app.dialog).toContainText(shop.url(`/${address}`))
  await app.tap('模拟成功')
  await app.expectToast('分享成功')
  // An image that has not loaded has a natural height of 0, so 1300 shows that the poster was
  // really produced.
  await expect(page.getByAltText('商品海报')).toHaveJSProperty('naturalHeight', 1300)
  await app.tap('保存海报')
  await app.expectToast('保存成功')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('the poster of points goods names the points', async ({ app, page }) => {
  await openActivity(app, activityOf(4, GOODS.pointsHoney))
  // Text drawn on a canvas cannot be found in the DOM, so it is recorded on its way there. The
  // handle points at the live array, so texts pushed after this call are still seen when
  // `jsonValue` reads it.
  const drawn = await page.evaluateHandle(() => {
    const texts: string[] = []
    // The original function is kept, because calling the prototype's method from inside the
    // replacement would recurse without end.
    const { fillText } = CanvasRenderingContext2D.prototype
    CanvasRenderingContext2D.prototype.fillText = function (text, ...place) {
      texts.push(text)
      fillText.call(this, text, ...place)
    }
    return texts
  })
  await app.tap('分享商品')
  await page.getByAltText('商品海报').waitFor()
  expect((await drawn.jsonValue()).join(' ')).toMatch(/\d+ 积分/)
})

test("without a code of its own the poster asks for the server's, and the sheet outlives its failure", async ({
  app,
  page,
  shop,
}) => {
  const id = entryId(shop, 'strawberry')
  await openActivity(app, activityOf(1, id))
  // Without a drawing context the page cannot make a code itself and has to ask the server, whose
  // reply is then spoiled with empty data.
  await page.evaluate(() => (HTMLCanvasElement.prototype.getContext = () => null))
  shop.spoil(/^get_qrcode/, { data: [] })
  await app.tap('分享商品')
  await app.expectToast('海报二维码生成失败！')
  // The time differs from run to run, so only its shape of ten digits is compared.
  expect(shop.sent(`get_qrcode/1/${id}`)).toEqual([{ time: expect.stringMatching(/^\d{10}$/), status: '1' }])
  await app.tap('分享给好友', '模拟失败')
  await app.expectToast('分享失败')
})
