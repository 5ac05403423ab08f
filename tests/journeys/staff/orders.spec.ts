/*
 * Drives the staff order screens in a browser against a demo shop, from pricing and offline
 * payment through shipping, courier dispatch and filtering to write-off and after-sales remarks. A
 * test puts the shop's state in place, opens a route in a staff role, acts through the visible
 * labels, and then checks the screen together with the requests that `shop` recorded. `shop.spoil`
 * makes matching requests fail and `hold` keeps their answers back, so both have to be set before
 * the tap that sends the request. Request counts matter as much as toasts, since they show that a
 * repeated tap or a lost answer did not repeat a step.
 */
import dayjs from 'dayjs'
import { staffOrderRow } from '#demo/staff/orders/records'
import { erp, handlingOf } from '#demo/staff/orders/state'
import { saleIn } from '#demo/trade/after-sales/state'
import { orderByNumber, ORDERS, shipOrder } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold, stopClock } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { asStaff, STAFF_ROUTES } from '../../support/staff'
import { awaitingCourier, ORDER_ROUTES, shippingPage } from '../../support/staffOrders'
import { expect, test } from '../../support/test'
import { useUp, WRITE_OFF_ROUTES } from '../../support/writeOff'

const { details, shipping, logistics } = ORDER_ROUTES
/**
 * Both express shipping of a whole order and dispatch to a courier go through this request, so a
 * count taken with this pattern covers the two together. Split shipments have a pattern of their
 * own and are not counted here.
 */
const SHIP_WHOLE = /^admin\/order\/delivery\/keep\//
const SHIP_PART = /order\/split_delivery\//

/**
 * Without `exact`, a string name matches as a substring, so a number contained in another order's
 * number would find both rows.
 */
const row = (app: App, number: string) => app.screen.getByRole('article', { name: number })
const tapIn = (app: App, number: string, name: string) =>
  row(app, number).getByRole('button', { name }).click()
/**
 * Exact matching keeps '订单包裹1' from also finding '订单包裹10', and keeps a radio whose label is part
 * of another's from matching both.
 */
const region = (app: App, name: string) => app.screen.getByRole('region', { name, exact: true })
const choose = (app: App, name: string) => app.screen.getByRole('radio', { name, exact: true }).click()

test('an unpaid order gets a new price and a remark, and is paid offline', async ({ app, shop }) => {
  const { order_id } = orderByNumber(shop, ORDERS.unpaid)
  await app.open(ROUTES.centre, { as: 'admin' })
  await app.tap('平台工作台', '订单管理')
  await tapIn(app, order_id, '一键改价')
  // Three decimals must be stopped in the form itself. The request check further down would show
  // this price if it had been sent.
  await app.textbox('修改价格').fill('9.999')
  await app.tap('确定')
  await app.expectToast('请输入正确的金额')

  shop.spoil('admin/order/price', { refuse: '订单已锁定', times: 1 })
  await app.textbox('修改价格').fill('9.9')
  await app.tap('确定')
  await app.expectToast('改价失败')
  // The dialog is opened anew after the refusal, and the price is deliberately not typed again:
  // the second request must still carry 9.9.
  await tapIn(app, order_id, '一键改价')
  await app.doubleTap(app.button('确定'))
  await app.expectToast('改价成功')
  // Two requests are the refused one and a single one from the double tap.
  expect(shop.sent('admin/order/price')).toEqual(Array(2).fill({ order_id, price: '9.9' }))
  await expect(row(app, order_id)).toContainText('￥9.90')

  await tapIn(app, order_id, '订单备注')
  await app.tap('确定')
  await app.expectToast('请输入备注')
  await app.field('请填写备注信息...').fill('到店付现金')
  await app.tap('确定')
  await app.expectToast('备注成功')

  shop.spoil('admin/order/offline', { refuse: '请稍后再试', times: 1 })
  await tapIn(app, order_id, '确认付款')
  await app.tap('确认')
  await app.expectToast('请稍后再试')
  // Unlike the price dialog, this one has to stay open after a refusal, so the confirm button is
  // tapped again directly. The double tap may add one request, which makes two with the refused
  // one.
  await app.doubleTap(app.button('确认'))
  await app.expectToast('已确认付款')
  expect(shop.sent('admin/order/offline')).toHaveLength(2)

  await app.tab('待发货').click()
  await app.screen.getByRole('link', { name: order_id }).click()
  expect(await app.expectRoute(details)).toEqual({ id: order_id, types: '1', storeNum: '1' })
  await expect(app.button('到店付现金')).toBeVisible()
  await expect(region(app, '下单用户')).toContainText('小满')

  // The new price has to reach the shopper, while the remark is for staff and must not appear on
  // the shopper's page.
  await app.open(`${ROUTES.order}?order_id=${order_id}`, { as: 'shopper' })
  await expect(app.screen).toContainText('9.90')
  await expect(app.screen).not.toContainText('到店付现金')
})

test('an order leaves in two packages, one by express and the rest without logistics', async ({
  app,
  shop,
}) => {
  const order = orderByNumber(shop, ORDERS.toShip)
  const [beef, broccoli] = order.cartInfo
  await app.open(`${STAFF_ROUTES.orders}?types=1`, asStaff('admin'))
  await tapIn(app, order.order_id, '发送货')
  // Route parameters are strings, hence the `String` around the numeric id. `toEqual` also fails
  // on an extra parameter, so this pins down what the shipping form is given.
  expect(await app.expectRoute(shipping)).toEqual({
    ...{ id: order.order_id, listId: String(order.id), totalNum: '3', orderStatus: '2' },
    ...{ comeType: '1', productType: '0', storeNum: '1', store_id: '0' },
  })
  await app.settled()
  await app.textbox('快递单号').fill('QH20260001')
  await app.screen.getByRole('switch', { name: '分单发货' }).click()
  await app.tap('确认提交')
  await app.expectToast('请选择发货商品')
  await app.checkbox(beef!.productInfo.store_name).click()
  shop.spoil(SHIP_PART, { refuse: '面单余额不足', times: 1 })
  // No `times` here, so re-reading the order keeps failing until `heal` is called. The staff must
  // still see why the shipment was refused, not the error of a reload.
  const heal = shop.spoil(/order\/(detail|split_cart_info)/, { refuse: '系统繁忙' })
  await app.tap('确认提交')
  await app.expectToast('面单余额不足')
  heal()
  // Nothing is filled in again after the refusal, so the waybill number and the ticked goods must
  // have survived it.
  await app.doubleTap(app.button('确认提交'))
  await app.expectToast('发货成功')
  // Taps once more after the success, before the route has been checked. The count of split
  // requests below shows that this sends nothing.
  await app.tapAgain('确认提交')
  expect(await app.expectRoute(STAFF_ROUTES.orders)).toEqual({ types: '1' })
  // Going back returns to the form, which must have moved on: the beef is no longer offered, and
  // the used waybill number is cleared, so submitting asks for a new one.
  await app.back()
  await app.settled()
  await expect(app.checkbox(beef!.productInfo.store_name)).toBeHidden()
  await app.tap('确认提交')
  await app.expectToast('请填写快递单号')
  // One refused request and one accepted. The attempt without goods, the double tap, the later tap
  // and the attempt without a number add none.
  expect(shop.sent(SHIP_PART)).toHaveLength(2)
  // The form was entered from the list, so this second step back reaches the list again, where the
  // order's link is.
  await app.back()

  // From the details, an order that has left in part opens with the chooser on.
  await app.screen.getByRole('link', { name: order.order_id }).click()
  await app.expectRoute(details)
  await app.tap('发送货')
  await expect(app.screen.getByRole('checkbox')).toHaveCount(1)
  await app.settled()
  await app.checkbox(broccoli!.productInfo.store_name).click()
  await choose(app, '无需物流')
  await app.textbox('备注').fill('顾客自取')
  await app.tap('确认提交')
  expect(await app.expectRoute(details)).toEqual({ id: order.order_id, storeNum: '1' })
  // `toEqual` rules out waybill fields for goods that leave without logistics. The quantity 2 was
  // never typed: ticking the broccoli takes all that remains of it.
  expect(shop.sent(SHIP_PART).at(-1)).toEqual({
    type: 3,
    fictitious_content: '顾客自取',
    cart_ids: [{ cart_id: broccoli!.id, cart_num: 2 }],
  })
  expect(order.status).toBe(1)

  await expect(region(app, '订单包裹2')).toContainText('x 2')
  await region(app, '订单包裹1').getByRole('link').click()
  // A parcel has a number of its own, the order's number with `_1` for the first, and the
  // logistics page is asked for that number rather than the order's.
  await expect(region(app, '订单信息')).toContainText(`${order.order_id}_1`)
  await app.tap('查看物流')
  expect(await app.expectRoute(logistics)).toEqual({ orderId: `${order.order_id}_1` })
  await expect(region(app, '快递信息')).toContainText('QH20260001')
  await expect(app.text('商家已发货，快递员已揽收')).toBeVisible()
})

test('nothing ships before the order has loaded, with another company’s waybill, or twice', async ({
  app,
  shop,
}) => {
  // The form waits for two answers, the order and the delivery settings. Holding them separately
  // lets the test submit with both outstanding, and again when the order is there but the settings
  // are not.
  const release = hold(shop, /delivery\/gain/)
  const releaseSettings = hold(shop, /delivery_info/)
  await app.open(shippingPage(shop), asStaff('admin'))
  await app.textbox('快递单号').fill('QH20260001')
  await app.tap('确认提交')
  await app.expectToast('正在加载中')
  release()
  // Whether the shop's own staff deliver is not known yet.
  await choose(app, '送货')
  await expect(app.screen).toContainText('林小满')
  await app.tap('确认提交')
  await app.expectToast('正在加载中')
  releaseSettings()
  await choose(app, '发货')

  // The empty company list comes once. Leaving the choice and returning to it must ask again
  // rather than keep the empty result, and the number typed before the order had loaded must still
  // be there.
  shop.spoil('logistics', { data: [], times: 1 })
  await choose(app, '电子面单打印')
  await expect(app.text('暂无可用的快递公司')).toBeVisible()
  await choose(app, '手动填写')
  await expect(app.textbox('快递单号')).toHaveValue('QH20260001')
  await choose(app, '电子面单打印')
  await app.settled()
  await expect(app.button(/^电子面单 一联面单/)).toBeVisible()
  // This failure hits the first company picked, which is left without a waybill template, so the
  // submit has to stop in the form.
  shop.spoil('admin/order/export_temp', { refuse: '服务繁忙', times: 1 })
  const pick = async (company: string) => {
    await app.button(/^快递公司/).click()
    await app.dialog.getByText(company).click()
    await app.tap('确定')
  }
  await pick('鲜达冷链')
  await app.tap('确认提交')
  await app.expectToast('请选择电子面单')
  // Every attempt so far was stopped before a shipping request went out.
  expect(shop.sent(SHIP_WHOLE)).toEqual([])

  await pick('青禾速运')
  await expect(app.button('预览')).toBeVisible()
  await app.tap('确认提交')
  await app.expectRoute(STAFF_ROUTES.orders)
  await app.back()
  await app.settled()
  await app.tap('确认提交')
  await app.expectToast('该订单无需再发货')
  // One element in the list means that the submit after going back sent nothing. The template was
  // not picked by the test, so the form must have filled it in for the second company.
  expect(shop.sent(SHIP_WHOLE)).toMatchObject([{ delivery_code: 'qinghe', express_temp_id: 'qinghe-1' }])
})

test('a store’s order is dispatched, reassigned and confirmed as delivered', async ({ app, shop, page }) => {
  const order = awaitingCourier(shop)
  const { order_id } = order
  await app.open(`${STAFF_ROUTES.orders}?types=1`, asStaff('storeOwner'))
  await tapIn(app, order_id, '派单')
  await expect(app.button(/^孙立夏/)).toBeVisible()
  await app.dialog.getByRole('searchbox').fill('小川')
  await app.dialog.getByRole('searchbox').press('Enter')
  await expect(app.button(/^孙立夏/)).toBeHidden()

  // With the clock stopped, the dispatched row cannot disappear by a timer, so the later taps
  // really meet a row and a dialog that are still about to go.
  await stopClock(page)
  await app.doubleTap(app.button(/^赵小川/))
  await app.expectToast('派单成功')
  await app.tapAgain('赵小川')
  await app.settled()
  expect(shop.sent(SHIP_WHOLE)).toEqual([
    {
      type: 2,
      delivery_type: 1,
      sh_delivery_name: '赵小川',
      sh_delivery_id: '13900000021',
      sh_delivery_uid: 7,
    },
  ])
  // The order no longer belongs in this tab, but its row stays for a moment after the success.
  // Running the clock for two seconds must remove it.
  await expect(row(app, order_id)).toBeVisible()
  await page.clock.runFor(2000)
  await expect(row(app, order_id)).toBeHidden()
  await page.clock.resume()

  await app.tab('全部').click()
  await tapIn(app, order_id, '改派')
  // Submitting an empty search makes sure that the earlier filter for 小川 does not hide the two
  // couriers tapped next.
  await app.dialog.getByRole('searchbox').fill('')
  await app.dialog.getByRole('searchbox').press('Enter')
  shop.spoil(/reassign/, { refuse: '配送员休息中', times: 1 })
  await app.tap(/^钱白露/)
  // The refused reassignment is expected to show no toast and to leave the dialog open, as the
  // next courier is tapped without opening it again.
  await app.expectNoToast()
  await app.tap(/^孙立夏/)
  await app.expectToast('改派成功')
  // `order` is the shop's own record, taken before the page was opened, so the change made by the
  // request shows in it.
  expect(order.delivery_name).toBe('孙立夏')

  // Counted before the confirmation to show that the row gets its new state in place, without
  // loading the list again.
  const loads = shop.sent('store/order/list').length
  await tapIn(app, order_id, '确认送达')
  await app.doubleTap(app.button('确认'))
  await expect(row(app, order_id)).toContainText('待评价')
  expect(shop.sent('admin/order/confirm/delivery')).toEqual([{ order_id }])
  expect(shop.sent('store/order/list')).toHaveLength(loads)
  // The store's list has no filter by platform source, whereas the administrator's list sends
  // `plat_type` from the first request.
  expect(shop.sent('store/order/list')[0]).not.toHaveProperty('plat_type')

  await app.screen.getByRole('link', { name: order_id }).click()
  await expect(region(app, '配送信息')).toContainText('送达时间')
})

test('the list sends its filters, and pages on after a failure', async ({ app, shop }) => {
  const asked = () => shop.sent('admin/order/list').at(-1)
  const filter = async (section: string, name: string) => {
    await app.tap('筛选')
    await region(app, section).getByRole('button', { name }).click()
    await app.settled()
  }
  await app.open(STAFF_ROUTES.orders, asStaff('admin'))
  await expect(row(app, ORDERS.toShip)).toBeVisible()
  expect(asked()).toEqual({
    page: '1',
    limit: '10',
    status: '',
    keyword: '',
    data: '',
    type: '',
    pay_type: '',
    plat_type: '0',
  })

  await filter('按订单来源', '全部')
  shop.spoil('admin/order/list', { refuse: '服务繁忙', times: 1 })
  await app.scroll()
  await app.expectToast('服务繁忙')
  // Returning to the top makes the next scroll a new arrival at the end. The failed page must then
  // be asked for again and not skipped, or the cancelled order would never turn up.
  await app.scroll(0)
  await app.settled()
  await app.scroll()
  await expect(row(app, ORDERS.cancelled)).toBeVisible()

  await filter('按下单时间', '三天内')
  await filter('按订单来源', '供应商订单')
  await expect(app.screen.getByRole('article')).toHaveCount(1)
  await app.tap('提醒发货')
  await app.expectToast('已提醒供应商发货')
  // The range 三天内 was chosen before the clock moved. It has to be worked out when the list is
  // asked: chosen on one day and sent on the next, it must end at 23:59:59 of the later day.
  const tomorrow = dayjs().add(1, 'day')
  await app.page.clock.setFixedTime(tomorrow.toDate())
  await filter('按支付方式', '支付宝支付')
  await expect(app.text('暂无订单～')).toBeVisible()
  expect(asked()).toMatchObject({
    page: '1',
    pay_type: '4',
    plat_type: '2',
    data: expect.stringContaining(` 00:00:00-${tomorrow.format('YYYY/MM/DD')} 23:59:59`),
  })
})

test('under the ERP lock prices, payments and shipping are blocked, while remarks work', async ({
  app,
  shop,
}) => {
  erp(shop).open = true
  await app.open(STAFF_ROUTES.orders, asStaff('admin'))
  await app.settled()
  await tapIn(app, ORDERS.toShip, '发送货')
  await tapIn(app, ORDERS.unpaid, '一键改价')
  await tapIn(app, ORDERS.unpaid, '确认付款')
  // Confirming is tapped first and must do nothing under the lock; cancelling then closes the
  // dialog.
  await app.tap('确认', '取消')
  await app.screen.getByRole('link', { name: ORDERS.toShip }).click()
  await app.expectRoute(details)
  await app.settled()
  // The first two taps must open nothing, or they would get in the way of the remark.
  await app.tap('发送货', '立即退款', /^订单未备注/)
  await app.field('请填写备注信息...').fill('已转ERP')
  // Checked before the remark is saved, since saving may show a toast of its own.
  await app.expectNoToast()
  await app.tap('确定')
  await expect(app.button('已转ERP')).toBeVisible()
  // A single load means that the new remark appears without reading the details again.
  expect(shop.sent(/order\/detail\//)).toHaveLength(1)
  expect(shop.sent('admin/order/offline')).toEqual([])
})

test('the details send nothing from buttons that a reload is about to take away', async ({ app, shop }) => {
  const order = awaitingCourier(shop)
  handlingOf(shop, order).mayReissue = true
  await app.open(`${details}?id=${order.order_id}&storeNum=0`, asStaff('storeOwner'))
  await app.settled()
  // Set after the first load, so it catches the reload that follows the reissue. Until `release`,
  // the old button is still on screen and can be tapped.
  const release = hold(shop, /^store\/order\/detail\//)
  await app.tap('重新发单')
  await app.expectToast('重新发单成功')
  await app.tapAgain('重新发单')
  release()
  await expect(app.button('重新发单')).toBeHidden()
  expect(shop.sent(/reissue_order/)).toEqual([{ store_id: '1' }])

  // The dispatch succeeds but the reload after it fails, so the page still offers 派单. Tapping it
  // must report loading and end with 改派, not open a second dispatch.
  shop.spoil(/^store\/order\/detail\//, { refuse: '系统繁忙', times: 1 })
  await app.tap('派单', /^赵小川/)
  await app.expectToast('派单成功')
  await app.settled()
  await app.tap('派单')
  await app.expectToast('正在加载中')
  await expect(app.button('改派')).toBeVisible()
  await expect(app.dialog, 'no second dispatch').toBeHidden()
})

test('a second tap does not reach the order that has moved up', async ({ app, shop, page }) => {
  const next = awaitingCourier(shop)
  const first = orderByNumber(shop, ORDERS.toShip)
  // Moves the order to the same store as `next`, so that the store owner sees both rows with the
  // button.
  Object.assign(first, { store_id: next.store_id, store_delivery_type: 2 })
  for (const order of [first, next]) handlingOf(shop, order).mayReissue = true
  await app.open(`${STAFF_ROUTES.orders}?types=1`, asStaff('storeOwner'))
  const offers = app.button('重新发单')
  await expect(offers).toHaveCount(2)
  // Changed behind the page's back: the first row still offers a reissue that the shop no longer
  // needs. When that row goes, the other order's button takes its place under the finger.
  handlingOf(shop, first).mayReissue = false
  shipOrder(shop, first.order_id)
  await stopClock(page)
  await offers.first().click()
  await app.expectToast('该订单无需重新发单')
  await app.tapAgain('重新发单')
  await app.settled()
  expect(shop.sent(/reissue_order/)).toHaveLength(1)
})

test('a step whose answer was lost is seen to be done, and is not repeated', async ({ app, shop }) => {
  const { order_id } = awaitingCourier(shop)
  // The shop carries the step out but its answer never arrives. The two uses are the courier
  // dispatch here and the whole shipment at the end of the test.
  shop.spoil(SHIP_WHOLE, { lost: true, times: 2 })
  await app.open(STAFF_ROUTES.orders, asStaff('storeOwner'))
  await tapIn(app, order_id, '派单')
  await app.tap(/^赵小川/)
  await expect(row(app, order_id)).toContainText('改派')
  await expect(app.dialog).toBeHidden()

  await app.open(shippingPage(shop), asStaff('admin'))
  await app.settled()
  await app.textbox('快递单号').fill('QH20260001')
  const split = app.screen.getByRole('switch', { name: '分单发货' })
  const [beef] = orderByNumber(shop, ORDERS.toShip).cartInfo
  await split.click()
  await app.checkbox(beef!.productInfo.store_name).click()
  shop.spoil(SHIP_PART, { lost: true, times: 1 })
  await app.tap('确认提交')
  // The next parcel has a number of its own.
  await expect(app.textbox('快递单号')).toHaveValue('')
  await expect(app.checkbox(beef!.productInfo.store_name)).toBeHidden()
  await app.settled()

  // A partly shipped order has the chooser on already, so this click turns it off and the rest
  // goes out as a whole shipment.
  await split.click()
  await app.textbox('快递单号').fill('QH20260002')
  await app.tap('确认提交')
  await expect(app.text('该订单无需再发货')).toBeVisible()
  await app.tap('确认提交')
  await app.settled()
  // One dispatch and one shipment. The last tap must not add a third.
  expect(shop.sent(SHIP_WHOLE)).toHaveLength(2)
})

test('an offline order is cancelled from its details, which can also be read-only', async ({ app, shop }) => {
  const order = Object.assign(orderByNumber(shop, ORDERS.unpaid), { pay_type: 'offline' })
  await app.open(`${details}?id=${order.order_id}&goname=look`, asStaff('admin'))
  await expect(region(app, '订单信息')).toContainText('未支付')
  // With `goname=look` neither the remark nor the payment actions may be offered.
  await expect(app.screen).not.toContainText(/备注|支付剩余/)

  await app.open(`${details}?id=${order.order_id}`)
  await app.tap('复制')
  // Name and phone are joined without a space, and the address follows after one. Polling allows
  // for the copy finishing after the tap.
  await expect.poll(() => app.copied()).toBe(`${order.real_name}${order.user_phone} ${order.user_address}`)
  await app.tap('取消订单', '确定')
  await app.expectToast('操作成功')
  await expect(app.text('已取消，订单交易取消～')).toBeVisible()
  expect(staffOrderRow(shop, order)._status).toBe(-1)
})

test('a card that is used in part leads from the list to its write-off and its records', async ({
  app,
  shop,
}) => {
  const { id, order_id } = useUp(
    shop,
    Object.assign(orderByNumber(shop, ORDERS.cardItem), { store_id: 1 }),
    [1],
  )
  await app.open(`${STAFF_ROUTES.orders}?types=10`, asStaff('storeOwner'))
  await expect(row(app, order_id)).toContainText('部分核销')
  await tapIn(app, order_id, '订单核销')
  expect(await app.expectRoute(WRITE_OFF_ROUTES.cardItem)).toMatchObject({
    auth: '4',
    id: String(id),
    storeNum: '0',
  })
  await expect(app.screen).toContainText(order_id)
  await app.back()

  await app.screen.getByRole('link', { name: order_id }).click()
  await app.tap('核销记录')
  expect(await app.expectRoute(WRITE_OFF_ROUTES.records)).toEqual({ id: String(id) })
  // Waiting first gives a failing request the time to show its toast, which the next line would
  // otherwise miss.
  await app.settled()
  await app.expectNoToast()
})

test('the after-sales view reads and remarks the after-sales record', async ({ app, shop }) => {
  const { order_id } = saleIn(shop, 'underReview')
  await app.open(`${details}?id=${order_id}&types=-3`, asStaff('admin'))
  await app.tap('订单备注')
  await app.field('请填写备注信息...').fill('已电话联系')
  await app.tap('确定')
  await expect(app.button('已电话联系')).toBeVisible()
  // Remarks from this view go to the after-sales record, not to the order, although the button and
  // the dialog are the same.
  expect(shop.sent('admin/refund_order/remark')).toEqual([{ order_id, remark: '已电话联系' }])
})
