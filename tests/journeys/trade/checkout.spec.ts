/*
 * Follows a checkout from product or link to the order at the cashier, checking the total on
 * screen, the bodies sent and the order stored. A preview ('order/confirm') yields a key, a
 * computation prices the choices made under it, and 'order/create' turns them into an order; many
 * tests fail, hold or reorder these three replies. They rely on one rule: what is submitted must
 * be what was last shown, so a change that arrives meanwhile calls for another tap. Shop state is
 * altered either before `open`, for the page to start with, or after it, to make what the page
 * knows out of date.
 */
import { addresses } from '#demo/account/addresses/state'
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { CAKE_FORM } from '#demo/catalogue/goods/forms'
import { GOODS, productById, skuOf, storeProductId } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { heldCoupons } from '#demo/marketing/coupons/state'
import { checkoutSettings, previews } from '#demo/trade/checkout/state'
import { orderByNumber, orders } from '#demo/trade/orders/state'
import type { OrderConfirmInfo } from '@/api/trade/checkout'
import { pasteAddress } from '../../support/address'
import type { App } from '../../support/app'
import { checkoutOf } from '../../support/checkout'
import { hold, stopClock } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { openProduct } from '../../support/product'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

/**
 * Anchored at the start but open at the end, so whatever follows these paths is accepted too.
 */
const CREATE = /^order\/create/
const COMPUTE = /^order\/computed/
const CAKE = storeProductId(GOODS.storeDelivery, 1)
/** The shopper's coupons: 5 off 59 on everything, 6 off 39 on produce. */
const HELD = { everything: 101, produce: 102 }

/**
 * Holds the amount and the number of pieces in one text, so one assertion checks both.
 */
const total = (app: App) => app.screen.locator('.bottom-bar').getByRole('status')
const submit = (app: App) => app.button('提交订单')
const shopper = (shop: Shop) => userById(shop, ACCOUNTS.shopper.uid)

/**
 * Waits for the price summary and for the replies still on their way, so that a fault or hold set
 * afterwards meets the next request and not one from the loading. The buyer is the shopper unless
 * `buying` names another.
 */
async function open(app: App, ...[products, buying]: [number[], Parameters<typeof checkoutOf>[2]?]) {
  await app.open(checkoutOf(app.shop, products, buying), { as: buying?.as ?? 'shopper' })
  await expect(app.text('商品总价')).toBeVisible()
  await app.settled()
}

/**
 * Ends a successful submit: waits for the cashier, takes the order number from its link and
 * returns the shop's own order for comparison.
 */
async function orderAtCashier(app: App) {
  const query = await app.expectRoute(ROUTES.cashier)
  expect(query.from_type).toBe('order')
  return orderByNumber(app.shop, query.order_id!)
}

test('buying at once: quantity, the best coupon and points make one order', async ({ app, shop }) => {
  const sku = skuOf(productById(shop, GOODS.plain))
  // Remembered as a number, since `sku` is live and its stock falls with the order.
  const stock = sku.stock
  await openProduct(app, GOODS.plain, { as: 'shopper' })
  await app.button(/购买$/).click()
  await app.button('确定').click()
  // One piece costs 26.80 and postage is 8.00.
  await expect(total(app)).toHaveText('应付合计￥34.80共1件')

  await app.button('增加数量').click()
  await expect(app.button(/^优惠券/)).toContainText('新鲜果蔬满39减6')
  // Twice 26.80 is 53.60, which reaches the 39 the produce coupon asks for: 53.60 + 8.00 - 6.00 =
  // 55.60. The points then take off another 12.80.
  await expect(total(app)).toHaveText('应付合计￥55.60共2件')
  await app.checkbox('积分抵扣').click()
  await expect(total(app)).toHaveText('应付合计￥42.80共2件')
  await expect(app.checkbox('积分抵扣')).toHaveText('剩余积分0')
  await app.textbox('留言').fill('放门口')

  shop.spoil(CREATE, { refuse: '系统繁忙', times: 1 })
  await submit(app).click()
  await app.expectToast('系统繁忙')
  // The refusal must leave the page ready for another try, and the two quick taps must make one
  // order between them.
  await app.doubleTap(submit(app))
  expect(await orderAtCashier(app)).toMatchObject({ pay_price: '42.80', mark: '放门口', paid: 0 })

  const delivery = { addressId: 1, shipping_type: 1, is_store_delivery_type: 0, store_id: 0 }
  const choices = { ...delivery, couponId: HELD.produce, useVoucher: 0, payType: 'weixin' }
  // The first entry came from the product page. The second replaces the quantity under the same
  // key, so `cartNum` is the full 2 and not the step of 1.
  expect(shop.sent('cart/add').slice(1)).toEqual([
    {
      cartNum: 2,
      new: 1,
      uniqueId: sku.unique,
      productId: GOODS.plain,
      key: 'now101',
      is_set: 1,
      store_id: 0,
    },
  ])
  // The first preview goes out with `couponId` 0; the best coupon is chosen afterwards and appears
  // in the computation and the order.
  expect(shop.sent('order/confirm')[0]).toEqual({
    ...{ ...delivery, cartId: 'now101', new: 1 },
    ...{ couponId: 0, luckRecordId: '' },
  })
  expect(shop.sent(COMPUTE).at(-1)).toEqual({ ...choices, useIntegral: 1 })
  // Skips the refused attempt. Points go out as 1 in the computation but as true here, so the two
  // bodies cannot share that field.
  expect(shop.sent(CREATE).slice(1)).toEqual([
    {
      ...{ ...choices, useIntegral: true, new: 1, report: 0, pinkId: 0, invoice_id: '' },
      ...{ real_name: '林小满', phone: ACCOUNTS.shopper.phone, mark: '放门口', custom_form: [[]] },
      ...{ bargainId: 0, combinationId: 0, discountId: 0, seckill_id: 0, collate_code_id: 0 },
      ...{ formId: '', from: '', estimate_time: '', quitUrl: '/pages/trade/order_details/index' },
    },
  ])
  // Two pieces and the points are taken once, which shows that the refused attempt and the second
  // tap cost nothing.
  expect([sku.stock, shopper(shop).integral]).toEqual([stock - 2, 0])
  expect(heldCoupons(shop, ACCOUNTS.shopper.uid).find(({ id }) => id === HELD.produce)?.used).toBe(true)
})

test('a first address is added on the way, and the checkout returns with all its keys', async ({ app }) => {
  // The ampersand in the last value tests the encoding: unencoded, it would split the parameter on
  // the way to the address form and back.
  const query = { noCoupon: '1', report: '0', invoice_id: '7', luckRecordId: 'a&b' }
  await open(app, [CAKE], { as: 'newcomer', num: 2, query })
  await app.button('设置收货地址').click()
  const keys = { ...query, new: '1', store_id: '1', store_name: '禾岚西湖文三店', delivery_type: '3' }
  expect(await app.expectRoute(ROUTES.addressForm)).toMatchObject(keys)

  await pasteAddress(app)
  await app.button('立即保存').click()
  expect(await app.expectRoute(ROUTES.checkout)).toMatchObject(keys)

  await app.textbox('祝福语').fill('生日快乐')
  // `noCoupon` came along in the link, so the coupon row stays away after the return.
  await expect(app.button(/^优惠券/)).toBeHidden()
  await app.settled()
  await submit(app).click()
  expect(await orderAtCashier(app)).toMatchObject({ real_name: '王小麦', pay_price: '136.00' })
  expect(app.shop.sent(CREATE)[0]).toMatchObject({ invoice_id: '7', shipping_type: 3, store_id: 1 })
})

test("a store's order is topped up to its minimum, and its form filled in", async ({ app, shop }) => {
  const drawer = app.page.getByRole('dialog', { name: '凑单商品' })
  const row = (name: RegExp) => drawer.getByRole('article', { name })
  // The cake costs 68.00 and the notice asks for 31 more, so the minimum is 99.
  await open(app, [CAKE])
  await app.button(/还差31元起送/).click()

  await drawer.getByRole('tab', { name: '20元以下' }).click()
  await expect(row(/红富士/)).toBeHidden()
  await row(/番茄/).getByRole('button', { name: '加入购物车' }).click()
  // The tomatoes cost 16.80: 31 - 16.80 = 14.20. The bread below costs the same.
  await expect(drawer).toContainText('还差14.2元起送')
  // Makes the reply to the removal carry a cart id of 1. That id must not reach the preview, whose
  // `cartId` is checked further down. The hook is cleared before the next item is added, so only
  // the removal is affected.
  shop.reshape = (data, path) => (path === 'v2/set_cart_num' ? { cartId: '1' } : data)
  await row(/番茄/).getByRole('button', { name: '减少数量' }).click()
  await expect(drawer).toContainText('还差31元起送')
  shop.reshape = undefined
  await row(/吐司/).getByRole('button', { name: '加入购物车' }).click()
  await expect(drawer).toContainText('还差14.2元起送')
  // The list was requested with the missing 31 and with the range of the tab, 0 to 20.
  expect(shop.sent('order/group/product').at(-1)).toEqual({
    ...{ store_id: '1', shipping_type: '3', is_store_delivery_type: '2', poorDeliveryPrice: '31' },
    ...{ is_recommend: '0', min_price: '0', max_price: '20' },
  })

  await drawer.getByRole('tab', { name: '20-40元' }).click()
  await row(/酸奶/).getByRole('button', { name: '选择规格' }).click()
  await app.page.getByRole('dialog', { name: '选择规格' }).getByText('蓝莓').click()
  await app.button('确定').click()
  await expect(drawer).toContainText('已满起送价')
  await expect(row(/酸奶/).getByRole('button', { name: '选择规格' })).toHaveText('1')
  await drawer.getByRole('button', { name: '关闭' }).click()
  await app.settled()
  // 68.00 + 16.80 + 34.80 makes 119.60, less the 5.00 coupon. Unticking the coupon later brings
  // back the full 119.60.
  await expect(total(app)).toHaveText('应付合计￥114.60共3件')
  // The add-ons are previewed together with the goods the checkout was opened for, whose key comes
  // first.
  expect(shop.sent('order/confirm').at(-1)?.cartId).toBe('now101,now103,104')

  // A required field is still empty, so this tap must end in a toast and not in an order.
  await submit(app).click()
  await app.expectToast('请填写祝福语')
  await app.textbox('祝福语').fill('生日快乐')
  await app.checkbox('贺卡').click()
  // Dropping the coupon previews anew, yet keeps the form and picks no other.
  await app.button(/^优惠券/).click()
  await app.checkbox('全场满59减5').click()
  await expect(total(app)).toHaveText('应付合计￥119.60共3件')
  await submit(app).click()

  const order = await orderAtCashier(app)
  expect(order).toMatchObject({ pay_price: '119.60', coupon_id: 0, store_id: 1 })
  // The untouched second field keeps its preset, and the ticked card joins the preset candle,
  // separated by a comma.
  expect(order.custom_form?.[0]?.slice(0, 3)).toMatchObject([
    { value: '生日快乐' },
    { value: '少糖' },
    { value: '蜡烛,贺卡' },
  ])
})

test("the form's pickers and pictures reach the order", async ({ app, page }) => {
  // The pickers are confirmed as they open, so the date and time in the order come from the clock.
  // A fixed time makes them predictable while timers keep running.
  await page.clock.setFixedTime('2027-03-08 09:05')
  await open(app, [CAKE], { num: 2 })
  await app.textbox('祝福语').fill('生日快乐')
  for (const name of [/场合/, /方便收货/]) {
    await app.button(name).click()
    await expect(app.dialog.locator('.van-picker')).toBeVisible()
    await app.button('确定').click()
    // Wait until the drawer has closed, or `app.dialog` could still find it when the next picker
    // opens.
    await expect(app.dialog).toBeHidden()
  }
  await addPictures(app, 1)
  // `scrollIntoView` may move any ancestor that can scroll. The bar must stay in view, so the page
  // itself must not shift sideways.
  await app.button('删除图片1').evaluate((mark) => mark.scrollIntoView({ inline: 'start' }))
  await expect(app.screen.locator('.bottom-bar')).toBeInViewport({ ratio: 0.99 })

  await submit(app).click()
  // Fields that were left alone arrive as empty strings, and the picture field as a list of its
  // own.
  expect((await orderAtCashier(app)).custom_form?.[0]?.map(({ value }) => value)).toEqual([
    ...['生日快乐', '少糖', '蜡烛', '生日', '', '2027-03-08', '09:05 - 09:05', ''],
    [expect.stringContaining('/uploads/')],
  ])
})

test('an address from the list goes to the checkout that asked, which is not left behind', async ({
  app,
  shop,
}) => {
  await openProduct(app, GOODS.plain, { as: 'shopper' })
  await app.button(/购买$/).click()
  await app.button('确定').click()
  await app.textbox('留言').fill('放门口')
  // Goes from the address drawer to the full list. It is used twice, the second time from the
  // checkout the first choice returned to.
  const choose = async (name: RegExp) => {
    await app.button(name).click()
    await app.button('选择其它地址').click()
    await app.expectRoute(ROUTES.addressList)
  }
  await choose(/林小满/)
  await app.text('林建国').click()
  expect(await app.expectRoute(ROUTES.checkout)).toMatchObject({ addressId: '2', is_address: '1' })
  await choose(/林建国/)
  await app.button('新增收货地址').click()
  await pasteAddress(app)
  await app.button('立即保存').click()
  await app.expectRoute(ROUTES.checkout)
  await expect(app.button(/王小麦/)).toBeVisible()
  // The note was typed before both detours, so it has to survive two changes of address and the
  // saving of a new one.
  await expect(app.textbox('留言')).toHaveValue('放门口')

  await app.settled()
  await submit(app).click()
  expect(await orderAtCashier(app)).toMatchObject({ real_name: '王小麦', mark: '放门口' })
  // A single step back reaches the product, which shows that the address detours did not pile up
  // checkouts in the history.
  await app.back()
  await app.expectRoute(ROUTES.product)
  expect(shop.sent(CREATE)).toHaveLength(1)
})

test('without a default address, a saved one can be chosen', async ({ app, shop }) => {
  // Changed on the live addresses before the checkout opens, so that it finds none to start with.
  for (const address of addresses(shop)) address.is_default = 0
  await open(app, [GOODS.plain])
  await app.button('设置收货地址').click()
  await app.dialog.getByRole('radio', { name: /林建国/ }).click()
  await app.settled()
  await submit(app).click()
  expect(await orderAtCashier(app)).toMatchObject({ real_name: '林建国' })
})

test('a change that could not be previewed is asked for again', async ({ app, shop }) => {
  await open(app, [GOODS.noodles])
  shop.spoil('order/confirm', { refuse: '系统繁忙', times: 1 })
  await app.button('增加数量').click()
  await app.expectToast('系统繁忙')
  // The old preview no longer fits the quantity on screen, so ordering is blocked until the notice
  // has been tapped and the preview renewed.
  await expect(submit(app)).toBeDisabled()
  await app.button(/订单信息更新失败/).click()
  // Twice 19.90 plus 8.00 postage.
  await expect(total(app)).toHaveText('应付合计￥47.80共2件')
  await submit(app).click()
  await orderAtCashier(app)
})

test('a checkout and its cashier pass over gaps in their lists', async ({ app, shop }) => {
  // The reviver puts a null in front of every list in a reply, nested ones included, since
  // `JSON.parse` visits the innermost values first. Totals, coupons and payment methods must come
  // through that.
  shop.reshape = (data) =>
    JSON.parse(JSON.stringify(data), (_, value) => (Array.isArray(value) ? [null, ...value] : value))
  await open(app, [GOODS.plain], { num: 3 })
  await expect(app.button(/^优惠券/)).toContainText('新鲜果蔬满39减6')
  await submit(app).click()
  await orderAtCashier(app)
  await expect(app.text('微信支付')).toBeVisible()
})

test('a coupon that was used elsewhere gives way to the next one', async ({ app, shop }) => {
  await open(app, [GOODS.plain], { num: 3 })
  // Used up behind the page's back. The page still has it chosen, and the next preview is the
  // first to hear of it.
  heldCoupons(shop, ACCOUNTS.shopper.uid).find(({ id }) => id === HELD.produce)!.used = true
  await app.button('减少数量').click()
  await app.expectToast('优惠券不可用')
  await app.button(/订单信息更新失败/).click()
  // Two pieces come to 53.60, short of the 59 that the other coupon needs, so none is chosen in
  // its place.
  await expect(app.button(/^优惠券/)).toContainText('请选择')
  await app.settled()
  await submit(app).click()
  expect(await orderAtCashier(app)).toMatchObject({ coupon_id: 0 })
})

test('a choice whose row has gone does not go with the order', async ({ app, shop }) => {
  shopper(shop).voucher_balance = '50.00'
  await open(app, [GOODS.plain], { num: 3 })
  await expect(app.button(/^优惠券/)).toContainText('新鲜果蔬满39减6')
  // Chosen while the row is there, so a 1 would be sent if the choice outlived it.
  await app.checkbox('购物红包抵扣').click()
  shop.reshape = (data, path) => {
    const { priceGroup, ...rest } = data as OrderConfirmInfo
    if (path !== 'order/confirm') return data
    // The next preview withdraws the red packet and brings a first-order discount, after which the
    // coupon row disappears as well. Replies on other paths pass unchanged.
    return { ...rest, voucher_status: 0, priceGroup: { ...priceGroup, firstOrderPrice: 5, couponPrice: 6 } }
  }
  await app.button('增加数量').click()
  await expect(app.text('新人首单优惠')).toBeVisible()
  await app.settled()
  await expect(app.button(/^优惠券/)).toBeHidden()
  await submit(app).click()
  await orderAtCashier(app)
  expect(shop.sent(CREATE)).toMatchObject([{ couponId: 0, useVoucher: 0 }])
})

test('when no answer comes, an order is neither made nor paid twice', async ({ app, shop }) => {
  await open(app, [GOODS.plain])
  shop.spoil(CREATE, { lost: true, times: 1 })
  await submit(app).click()
  await app.expectToast('系统错误')
  // With nothing changed since the lost answer, the shop recognises the repeat and refuses it. The
  // page then offers the way to the order list.
  await submit(app).click()
  await app.expectToast('订单已生成，请勿重复提交')
  await app.button(/查看订单/).click()
  await app.expectRoute(ROUTES.orderList)

  // A change brings a new key, with which the server would make a second order.
  await open(app, [GOODS.noodles])
  // `sent` keeps what the first half of the test recorded, so the later counts are taken relative
  // to this one.
  const created = shop.sent(CREATE).length
  shop.spoil(CREATE, { offline: true, times: 1 })
  await submit(app).click()
  await expect.poll(() => shop.sent(CREATE)).toHaveLength(created + 1)
  await app.button('增加数量').click()
  await expect(total(app)).toHaveText('应付合计￥47.80共2件')
  await submit(app).click()
  await expect(app.dialog).toContainText('请先到我的订单中查看')
  await app.button('取消').click()
  await app.settled()
  // Declining the warning must send nothing. Only the explicit choice to submit anyway, after the
  // next tap, makes the request.
  expect(shop.sent(CREATE)).toHaveLength(created + 1)
  await submit(app).click()
  await app.button('仍要提交').click()
  await orderAtCashier(app)

  shopper(shop).integral = 1000
  await open(app, [GOODS.pointsItem], { query: { is_integral: 1 } })
  shop.spoil('order/pay', { lost: true, times: 1 })
  // The payment goes through but its answer is lost, and the first look at the order fails too.
  // The next tap has to find the order already paid.
  shop.spoil(/^order\/detail/, { refuse: '系统繁忙', times: 1 })
  await submit(app).click()
  await app.expectToast('系统错误')
  await submit(app).click()
  await app.expectRoute(ROUTES.payResult)
  await expect(app.text('订单支付成功')).toBeVisible()
  // 1000 - 500: the points are taken once despite two taps.
  expect(shopper(shop).integral).toBe(500)
})

// The same journey for a retail order and a store's purchase. They differ in the button and in the
// list that the message must name.
for (const [buyer, product, button, list] of [
  ['shopper', GOODS.plain, '提交订单', '我的订单'],
  ['storeOwner', GOODS.reportGoods, '提交进货单', '收单/进货'],
] as const)
  test(`a ${buyer} who has left before the answer is lost hears where the order may be`, async ({
    app,
    page,
    shop,
  }) => {
    await page.clock.install()
    await open(app, [product], { as: buyer })
    // The answer is held until the buyer is back home and then lost, so the message has to appear
    // although the checkout is no longer on screen.
    const lose = hold(shop, CREATE, { lost: true })
    await app.tap(button)
    await expect.poll(() => shop.sent(CREATE)).toHaveLength(1)
    await page.clock.runFor(10_000)
    await app.back()
    await app.expectRoute(ROUTES.home)
    lose()
    await app.expectToast(`系统错误，订单可能已生成，请先到${list}中查看`)
  })

test('a points order is paid from the checkout, and a failed payment orders nothing twice', async ({
  app,
  shop,
}) => {
  // One point short of the 500 the item costs, so the submit ends in a toast.
  shopper(shop).integral = 499
  await open(app, [GOODS.pointsItem], { query: { is_integral: 1 } })
  await expect(total(app)).toHaveText('应付积分500积分')
  await submit(app).click()
  await app.expectToast('您的积分不足以抵扣本单积分金额')

  shopper(shop).integral = 600
  await open(app, [GOODS.pointsItem], { query: { is_integral: 1 } })
  shop.spoil('order/pay', { data: { status: 'PAY_ERROR' }, times: 1 })
  await submit(app).click()
  await expect.poll(() => shop.sent('order/pay')).toHaveLength(1)
  // The failed payment shows the message that came with the reply, here the plain 'ok'.
  await app.expectToast('ok')
  // The order exists by now. Locking the address and the note keeps the page from showing
  // something the order does not contain.
  for (const control of [app.button(/林小满/), app.textbox('留言')]) await expect(control).toBeDisabled()
  await app.doubleTap(submit(app))

  const { order_id, type } = await app.expectRoute(ROUTES.payResult)
  await expect(app.text('订单支付成功')).toBeVisible()
  const payment = { uni: order_id, paytype: 'integral', from: 'routine' }
  // One creation for both attempts, and no report check at all for a points order.
  expect([type, shop.sent(CREATE).length, shop.sent('report/flow').length]).toEqual(['3', 1, 0])
  expect(shop.sent('order/pay')).toEqual([payment, payment])
  // 600 - 500 leaves 100: the failed payment took nothing.
  expect([orderByNumber(shop, order_id!).paid, shopper(shop).integral]).toEqual([1, 100])
})

test("a store's purchase is a report without deductions, unless the link says otherwise", async ({
  app,
  shop,
}) => {
  // A store owner's goods would count as a report. The 0 in the link overrides that, and the
  // deductions are offered.
  await open(app, [GOODS.reportGoods], { as: 'storeOwner', query: { report: 0 } })
  await expect(submit(app)).toBeEnabled()
  await expect(app.checkbox('积分抵扣')).toBeVisible()

  await open(app, [GOODS.reportGoods, GOODS.plain], { as: 'storeOwner' })
  await expect(app.text('（禾岚食品总部 · 公司）')).toBeVisible()
  await expect(app.text(/积分抵扣|个包裹/)).toHaveCount(0)
  await app.button('提交进货单').click()
  expect(await app.expectRoute(ROUTES.purchaseHub)).toEqual({
    side: 'purchase',
    submitted: '1',
  })
  // The deductions are sent as 0 as well, not merely hidden on the page.
  expect(shop.sent(CREATE)).toMatchObject([{ report: 1, couponId: 0, useIntegral: 0, useVoucher: 0 }])
  // The newest order stands first in the shop's list.
  expect(orders(shop)[0]).toMatchObject({ type: 13, pay_price: '96.70' })
  await app.tap('去进货')
  await expect(app.text(orders(shop)[0]!.order_id)).toBeVisible()
})

for (const [how, fault] of [
  ['fails', { refuse: '系统繁忙' }],
  ['comes without amounts', { data: { result: [] } }],
] as const) {
  test(`nothing is ordered while the computation ${how}, and a tap asks for it again`, async ({
    app,
    shop,
  }) => {
    // The fault stays until `mend` is called, so the first tap fails again like the loading did.
    const mend = shop.spoil(COMPUTE, fault)
    await open(app, [GOODS.pointsItem], { query: { is_integral: 1 } })
    await expect(total(app)).toHaveText('金额待计算')
    await submit(app).click()
    await app.settled()
    mend()
    // This tap only fetches the amount. Nothing may be ordered until the buyer has seen the 500
    // points and tapped once more.
    await submit(app).click()
    await expect(total(app)).toHaveText('应付积分500积分')
    await app.settled()
    expect(shop.sent(CREATE)).toEqual([])
    await submit(app).click()
    await app.expectRoute(ROUTES.payResult)
  })
}

for (const [kind, product, buying, change] of [
  ['a points order', GOODS.pointsItem, { query: { is_integral: 1 } }, { integral: 600 }],
  ['a purchase report', GOODS.reportGoods, { as: 'storeOwner' }, { price: '1288.00' }],
] as const)
  test(`${kind} takes no more than the checkout shows`, async ({ app, shop }) => {
    // Enough for the raised price of 600. It matters to the points order alone, since the report
    // is bought by another user.
    userById(shop, ACCOUNTS.shopper.uid).integral = 1000
    await open(app, [product], buying)
    await expect(total(app)).toHaveText(/应付/)
    // The price changes after the total was shown, so the page learns of it no earlier than on
    // submitting.
    Object.assign(skuOf(productById(shop, product)), change)
    await app.tap(/^提交/)
    await app.expectToast('订单已更新，请确认后再次提交')
    // One pattern serves both runs: 600 points for the first and the new amount, with its
    // thousands separator, for the second.
    await expect(total(app)).toHaveText(/600积分|1,288/)
    expect(shop.sent(CREATE)).toEqual([])
    await app.tap(/^提交/)
    await expect.poll(() => shop.sent(CREATE)).toHaveLength(1)
  })

test('a checkout whose key the shop has forgotten gets a new one, and keeps what was entered', async ({
  app,
  shop,
}) => {
  await open(app, [CAKE], { num: 2 })
  await app.textbox('祝福语').fill('生日快乐')
  await app.button(/^优惠券/).click()
  await app.checkbox('全场满59减5').click()
  await expect(total(app)).toHaveText('应付合计￥136.00共2件')
  // The shop drops its previews, so the key on the page is worthless. Here the computation finds
  // out; after the second clearing further down, the creation does.
  previews(shop).clear()
  await app.checkbox('积分抵扣').click()
  await app.expectToast('订单已过期，请刷新当前页面')
  await app.tap(/重新计算/)
  await expect(app.text('订单金额计算失败')).toBeHidden()
  await app.settled()

  previews(shop).clear()
  await submit(app).click()
  await app.expectToast('订单已过期，请刷新当前页面')
  await submit(app).click()
  const { coupon_id, custom_form } = await orderAtCashier(app)
  // The coupon was unticked by hand. A new key must not choose one again, nor empty the form.
  expect([coupon_id, custom_form?.[0]?.[0]?.value]).toEqual([0, '生日快乐'])

  // The first try may have made an order.
  await open(app, [GOODS.noodles])
  previews(shop).clear()
  shop.spoil(CREATE, { offline: true, times: 1 })
  await submit(app).click()
  await app.expectToast('系统错误')
  // The failed connection leaves open whether an order was made. Once the old key is refused as
  // expired, a new one could make a second order, so the last tap has to be confirmed.
  await submit(app).click()
  await app.expectToast('订单已过期，请刷新当前页面')
  await app.tap('提交订单', '仍要提交')
  await orderAtCashier(app)
})

test('a link without coupons applies none, not even its own', async ({ app, shop }) => {
  await open(app, [GOODS.plain], { num: 3, query: { noCoupon: 1, couponId: HELD.everything } })
  await submit(app).click()
  // Three pieces and postage without deduction: 3 × 26.80 + 8.00 = 88.40.
  expect(await orderAtCashier(app)).toMatchObject({ pay_price: '88.40' })
  expect(shop.sent(CREATE)).toMatchObject([{ couponId: 0 }])
})

test.describe('replies out of order', () => {
  // The check turns the owner's order into a report without a coupon and lets the shopper's take
  // its best coupon. In both cases the page differs from what the first tap saw.
  for (const [as, product, sent] of [
    ['storeOwner', GOODS.reportGoods, { report: 1, couponId: 0 }],
    ['shopper', GOODS.plain, { report: 0, couponId: HELD.produce }],
  ] as const) {
    test(`a ${as}'s order waits for the report check, and for a second tap on what that changed`, async ({
      app,
      shop,
    }) => {
      const release = hold(shop, 'report/flow')
      // Opened without the helper, as the tap has to fall before the report check is answered.
      await app.open(checkoutOf(shop, [product], { as, num: 2 }), { as })
      await submit(app).click()
      release()
      await app.expectToast('订单已更新，请确认后再次提交')
      expect(shop.sent(CREATE)).toEqual([])
      await app.tap(/^提交(订单|进货单)$/)
      await expect.poll(() => shop.sent(CREATE)).toMatchObject([sent])
    })
  }

  test('the wait ends: an order does without the coupon list, but not without its amount', async ({
    app,
    page,
    shop,
  }) => {
    // Submits and lets the waiting time run out on the stopped clock, so no real seconds pass.
    const outwait = async () => {
      await submit(app).click()
      await page.clock.runFor(8000)
    }
    await open(app, [GOODS.noodles])
    const releaseList = hold(shop, /^coupons\/order/)
    const releasePrice = hold(shop, COMPUTE)
    // Computations made while loading are counted first, so the poll below recognises the one that
    // the new quantity causes.
    const priced = shop.sent(COMPUTE).length
    await app.button('增加数量').click()
    await expect.poll(() => shop.sent(COMPUTE)).toHaveLength(priced + 1)
    await stopClock(page)
    await outwait()
    await app.expectToast('网络较慢，请稍后再提交')
    expect(shop.sent(CREATE)).toEqual([])

    releasePrice()
    await expect(total(app)).toHaveText('应付合计￥47.80共2件')
    await outwait()
    // The coupon list is still held. The order goes without a coupon, whereas the missing amount
    // above stopped it.
    await expect.poll(() => shop.sent(CREATE)).toMatchObject([{ couponId: 0 }])
    releaseList()
  })

  test('an old preview or price never replaces a newer one', async ({ app, shop }) => {
    await open(app, [GOODS.noodles], { as: 'distributor' })
    // The first computation is held while the points are switched on and off again, so its reply
    // describes a choice that has been undone.
    const releasePrice = hold(shop, COMPUTE)
    const priced = shop.sent(COMPUTE).length
    await app.checkbox('积分抵扣').click()
    await expect.poll(() => shop.sent(COMPUTE)).toHaveLength(priced + 1)
    await app.checkbox('积分抵扣').click()

    // The reply to the second preview is both late and empty, with a key of its own. If it
    // replaced the third, the goods and the total would be lost.
    const releasePreview = hold(shop, 'order/confirm', { data: { orderKey: 'old', cartInfo: [] } })
    await app.button('增加数量').click()
    await expect.poll(() => shop.sent('order/confirm')).toHaveLength(2)
    await app.button('增加数量').click()
    await expect(total(app)).toHaveText('应付合计￥63.70共3件')
    // Both outdated replies arrive after the newest total is on screen. Settling before the
    // repeated check gives them time to do damage.
    releasePrice()
    releasePreview()
    await app.settled()

    await expect(total(app)).toHaveText('应付合计￥63.70共3件')
    await submit(app).click()
    expect(await orderAtCashier(app)).toMatchObject({ pay_price: '63.70' })
  })

  test('submitting needs a key, and waits for the key of the last change', async ({ app, shop }) => {
    const releaseFirst = hold(shop, 'order/confirm')
    await app.open(checkoutOf(shop, [GOODS.noodles]), { as: 'shopper' })
    await expect.poll(() => shop.sent('order/confirm')).toHaveLength(1)
    await expect(submit(app)).toBeDisabled()
    releaseFirst()

    await expect(total(app)).toHaveText('应付合计￥27.90共1件')
    // The new quantity is still being stored when the buyer submits, so the tap has to wait and
    // then stop at what has changed.
    const releaseChange = hold(shop, 'cart/add')
    await app.textbox('数量').fill('3')
    await submit(app).click()
    releaseChange()
    await app.expectToast('订单已更新，请确认后再次提交')
    await submit(app).click()
    // Three pieces cost 59.70, just over the 59 the general coupon needs: 59.70 + 8.00 - 5.00 =
    // 62.70.
    expect(await orderAtCashier(app)).toMatchObject({ pay_price: '62.70', coupon_id: HELD.everything })
  })

  test('submitting waits for an add-on, and stops when its preview resets the form', async ({
    app,
    shop,
  }) => {
    const [greeting] = CAKE_FORM.fields
    // Reduces the product's form to its first field, with an empty form title and the field's own
    // title hidden.
    productById(shop, CAKE).form = { title: '', fields: [{ ...greeting!, titleShow: { val: false } }] }
    await open(app, [CAKE])
    await app.textbox('祝福语').fill('生日快乐')
    await app.button(/去凑单/).click()
    const release = hold(shop, 'v2/set_cart_num')
    await app.dialog.getByRole('article', { name: /番茄/ }).getByRole('button').click()
    // Tapped while the add-on is still being stored. The preview that follows empties the
    // greeting, so going on would send an order without it.
    await submit(app).click()
    release()
    await app.expectToast('订单已更新，请重新填写表单')
    expect(shop.sent(CREATE)).toEqual([])
  })

  test("the link's coupon outlasts a slow report check", async ({ app, shop }) => {
    const release = hold(shop, 'report/flow')
    await app.open(checkoutOf(shop, [GOODS.plain], { num: 3, query: { couponId: HELD.everything } }), {
      as: 'shopper',
    })
    // No coupon is applied while the check is out. Afterwards the link's 5.00 must win over the
    // produce coupon, which would take off 6.00.
    await expect(total(app)).toHaveText('应付合计￥88.40共3件')
    release()
    await expect(app.button(/^优惠券/)).toContainText('全场满59减5')
    await expect(total(app)).toHaveText('应付合计￥83.40共3件')
  })

  test('the form is built when a coupon overtakes the first preview', async ({ app, shop }) => {
    const releaseCheck = hold(shop, 'report/flow')
    const releasePreview = hold(shop, 'order/confirm')
    await app.open(checkoutOf(shop, [CAKE]), { as: 'shopper' })
    await expect.poll(() => shop.sent('order/confirm')).toHaveLength(1)
    releaseCheck()
    // The first preview is still held, so the form can only come from the one that choosing a
    // coupon brings about.
    await expect(app.textbox('祝福语')).toBeVisible()
    releasePreview()
  })
})

test('a red packet pays for goods but not for postage', async ({ app, shop }) => {
  shopper(shop).voucher_balance = '50.00'
  await open(app, [GOODS.plain])
  await app.checkbox('购物红包抵扣').click()
  // The packet holds 50.00 but covers just the 26.80 for the goods, which leaves the postage of
  // 8.00. Points are then no longer offered.
  await expect(total(app)).toHaveText('应付合计￥8.00共1件')
  await expect(app.checkbox('积分抵扣')).toBeDisabled()
  await expect(app.checkbox('购物红包抵扣')).toBeEnabled()
  await submit(app).click()
  expect(await orderAtCashier(app)).toMatchObject({ pay_price: '8.00', voucher_price: '26.80' })
  expect(shop.sent(CREATE)).toMatchObject([{ useVoucher: 1, useIntegral: false }])
})

test("the quantity on screen is always the order's", async ({ app, shop }) => {
  const quantity = app.textbox('数量')
  await open(app, [GOODS.limitOfTwo], { as: 'distributor' })
  // Both values are passing states of typing and must not be sent. Leaving the field brings the 1
  // back.
  for (const text of ['', '0']) await quantity.fill(text)
  await quantity.blur()
  await expect(quantity).toHaveValue('1')

  await quantity.fill('9')
  await app.expectToast('购物车数量不能大于限购数量')
  await expect(quantity).toHaveValue('2')
  await expect(total(app)).toHaveText('应付合计￥136.00共2件')
  await app.settled()
  // A second excess has to be corrected as well, although the quantity is already at the limit of
  // 2 and nothing new is sent.
  await quantity.fill('8')
  await app.expectToast('购物车数量不能大于限购数量')
  await expect(quantity).toHaveValue('2')
  expect(shop.sent('cart/add')).toEqual([
    { cartNum: 2, new: 1, uniqueId: 'p29s1', productId: GOODS.limitOfTwo, key: 'now101', is_set: 1 },
  ])

  await app.button('增加数量').click()
  await app.expectToast('该商品单次限购2件')
  await expect(quantity).toHaveValue('2')
})

test('a preview keeps the contact that was typed, and fills in the rest', async ({ app, shop }) => {
  await open(app, [GOODS.reservation])
  await app.textbox('联系人').fill('王小麦')
  // Changed in the shop after the page has loaded. The new preview may refresh the untouched phone
  // field but must leave the typed name alone.
  shopper(shop).phone = '13700000000'
  await app.button(/林小满/).click()
  await app.text('林建国').click()
  await expect(app.textbox('联系电话')).toHaveValue('13700000000')
  await expect(app.textbox('联系人')).toHaveValue('王小麦')
})

test('an address out of range blocks the order, and an outdated one leads to its form', async ({
  app,
  shop,
}) => {
  await open(app, [CAKE])
  await app.button(/林小满/).click()
  await app.screen.getByRole('radio', { name: /林建国/ }).click()
  await expect(app.text('当前地址不在配送范围内')).toBeVisible()
  await expect(app.text('去凑单')).toBeHidden()
  // Choosing an address within range is the way out, so the notice about topping up the order must
  // not distract from it.
  await expect(submit(app)).toBeDisabled()

  // Marks address 1 as outdated on the live settings just before it is chosen again. Unlike the
  // address out of range, it leaves the submit button enabled and leads to its form.
  checkoutSettings(shop).outdatedAddresses.push(1)
  await app.button(/林建国/).click()
  await app.screen.getByRole('radio', { name: /林小满/ }).click()
  await expect(app.text('当前地址功能已更新，请重新修改')).toBeVisible()
  await expect(submit(app)).toBeEnabled()
  await app.button('确定').click()
  expect(await app.expectRoute(ROUTES.addressForm)).toMatchObject({ id: '1', store_id: '1' })
})

test('a checkout that cannot start says why', async ({ app, shop }) => {
  await app.open(ROUTES.checkout, { as: 'shopper' })
  await app.expectToast('请选择要购买的商品')
  await app.expectRoute(ROUTES.home)
  // A link without goods is turned away before any preview or report check is asked for.
  expect(shop.sent(/^order\/|^report\//)).toEqual([])

  shop.spoil('address/default', { refuse: '地址读取失败', times: 1 })
  await app.open(checkoutOf(shop, [GOODS.plain], { num: 2 }), { as: 'shopper' })
  await app.expectToast('地址读取失败')
  await app.settled()
  // The preview depends on the address, so a failed read must stop it and wait for the reload
  // button.
  expect(shop.sent('order/confirm')).toEqual([])
  await app.button('重新加载').click()
  await expect(submit(app)).toBeEnabled()
})
