/*
 * Follows a courier from the workbench through proof of delivery, statistics and write-off by
 * scan, checked against the simulated shop. Orders are found by their number in the shop's state,
 * and the requests in shop.sent show what was really asked. Faults and held answers are set before
 * the tap they are meant for, because they catch the next matching request.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { staffOrderDetail } from '#demo/staff/orders/records'
import { findStaff } from '#demo/staff/state'
import { verifyCodeOf } from '#demo/trade/orders/order'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { scan } from '../../support/scanner'
import { expect, test } from '../../support/test'
import { WRITE_OFF_ROUTES as PAGES } from '../../support/writeOff'

const CONFIRM = 'admin/order/confirm/delivery'
const DAYS = 'store/delivery/data'

const figures = (app: App) => app.screen.getByRole('region', { name: '配送统计' }).getByRole('definition')
const openOrder = (app: App) => app.screen.getByRole('link', { name: ORDERS.byCourier }).click()

test('a courier confirms a delivery with its proof, once, and is back home', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.byCourier)
  await app.open(ROUTES.centre, { as: 'courier' })
  await app.tap('配送工作台')
  await expect(app.text('赵小川')).toBeVisible()
  await openOrder(app)
  await app.expectRoute(PAGES.delivery)
  await app.tap('确认送达')
  await app.textbox('送达凭证').fill('  ')
  await app.tap('提交')
  await app.expectToast('请上传送达凭证')

  await app.textbox('送达凭证').fill(' 放在门口')
  await addPictures(app, 1, '上传凭证')
  await expect(app.button('删除图片1')).toBeVisible()
  shop.spoil(CONFIRM, { refuse: '系统繁忙', times: 1 })
  await app.tap('提交')
  await app.expectToast('系统繁忙')
  const answer = hold(shop, CONFIRM)
  await app.doubleTap(app.button('提交'))
  answer()
  await app.expectToast('已确认送达')
  // This tap comes after the success, on a page about to close. Like the second half of the double
  // tap, it must add nothing to the two requests checked below, the refused one and the confirmed
  // one.
  await app.tapAgain('提交')
  await app.expectRoute(PAGES.courierHome)
  const proof = {
    order_id: order.order_id,
    delivery_id: String(findStaff(shop, ACCOUNTS.courier.uid)?.id),
    delivery_voucher: ' 放在门口',
    delivery_voucher_img: [expect.any(String)],
  }
  expect(shop.sent(CONFIRM)).toEqual([proof, proof])

  await app.tap('数据统计')
  await expect(figures(app)).toHaveText(['0', '1', order.pay_price])
  await app.tap('订单列表')
  await app.tab('已配送(2)').click()
  await openOrder(app)
  await expect(app.text('放在门口')).toBeVisible()
  await expect(app.button('查看图片1')).toBeVisible()
  await expect(app.button('确认送达')).toBeHidden()

  // Opened by its address the proof page still shows its form, but the order has already been
  // delivered. The attempt ends in a toast without a request: the count stays at 2.
  await app.open(`${PAGES.deliveryProof}?order_id=${order.order_id}`)
  await app.textbox('送达凭证').fill('再次送达')
  await app.tap('提交')
  await app.expectToast('该订单不在配送中，无需确认送达')
  expect(shop.sent(CONFIRM)).toHaveLength(2)
})

test('an order without a position says so, and a gift without a spec has no price', async ({ app, shop }) => {
  const detail = staffOrderDetail(shop, orderByNumber(shop, ORDERS.byCourier))
  const gift = {
    cart_type: 1,
    cart_num: 1,
    productInfo: { store_name: '试吃装', price: '7.77', attrInfo: [] },
  }
  // A real order's detail is altered in two places: no latitude, and a gift with an empty
  // attrInfo.
  shop.spoil(/^admin\/order\/detail/, { data: { ...detail, latitude: '', cartInfo: [gift] } })
  await app.open(`${PAGES.delivery}?order_id=${detail.order_id}`, { as: 'courier' })
  await expect(app.text('[赠品]试吃装')).toBeVisible()
  await app.tap('查看位置')
  await app.expectToast('缺少经纬度信息无法查看地图！')
  await app.tap('确认送达')
  await app.expectRoute(PAGES.deliveryProof)
  // The pattern spans the whole region, so the gift's 7.77 would fail it.
  await expect(app.screen.getByRole('region', { name: '商品' })).toHaveText(/^试吃装\s*x1$/)
})

test('the statistics follow store and period, and a failed page is asked for again', async ({
  app,
  shop,
}) => {
  const rows = app.screen.locator('tbody tr')
  await app.open(PAGES.courierHome, { as: 'courier' })
  await expect(app.text('赵小川')).toBeVisible()
  shop.spoil('store/delivery/statistics', { refuse: '服务繁忙', times: 1 })
  await app.tap('数据统计')
  await expect(app.text('暂无数据')).toBeVisible()
  // Dashes stand for figures that are not known; zeros would claim a day without deliveries.
  await expect(figures(app)).toHaveText(['--', '--', '--'])
  await app.tap('全部')
  await app.dialog.getByText('禾岚西湖文三店').click()
  await app.tap('确定')
  await expect.poll(() => shop.sent(DAYS).map(({ store_id }) => store_id)).toEqual(['0', '1'])

  const late = hold(shop, DAYS)
  await app.tab('昨日').click()
  await expect.poll(() => shop.sent(DAYS)).toHaveLength(3)
  // Fifteen rows equal the limit sent with the request, so the list takes the page as full and
  // asks for another on scrolling.
  const fullPage = Array.from({ length: 15 }, (_, day) => ({
    time: `05-${day + 1}`,
    count: 1,
    price: '9.00',
  }))
  // Laid only after the third request is out, so that this answer goes to 本月 and the late one to
  // 昨日.
  shop.spoil(DAYS, { data: fullPage, times: 1 })
  await app.tab('本月').click()
  await expect(rows).toHaveCount(15)
  late()
  await app.settled()
  await expect(rows).toHaveCount(15)

  shop.spoil(DAYS, { offline: true })
  await app.scroll()
  await expect.poll(() => shop.sent(DAYS).at(-1)?.page).toBe('2')
  await app.settled()
  await expect(figures(app)).toHaveCount(3)
  // An empty entry is skipped: 15 rows and one usable one make 16. The request below repeats page
  // 2, since a failed page does not move the count on.
  shop.spoil(DAYS, { data: [null, fullPage[0]] })
  await app.tapAgain('加载更多')
  await expect(rows).toHaveCount(16)
  expect(shop.sent(DAYS).at(-1)).toEqual({ page: '2', limit: '15', store_id: '1', data: 'month' })
})

test('a courier writes off a scanned order and returns to the fresh list', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.byCourier)
  await app.open(PAGES.courierHome, { as: 'courier' })
  await app.tap('扫码核销')
  await scan(app, 'A1')
  await app.expectToast('请输入正确的核销码')
  await app.tap('扫码核销')
  await scan(app, verifyCodeOf(order))
  expect(await app.expectRoute(PAGES.orders)).toMatchObject({ from: 'delivery', auth: '2' })
  await openOrder(app)
  await app.button('增加数量').first().click()
  // After the return the tab shows 待配送(0), so the list was read again after the write-off rather
  // than kept from before.
  await app.tap('一键核销(3)', '确认', '返回配送员')
  await expect(app.tab('待配送(0)')).toBeVisible()
})
