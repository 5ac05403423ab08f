/*
 * Follows orders through the shopper's list and details pages: paying, cancelling, receiving,
 * reviewing, after-sales, invoices and delivery in packages. A test brings an order of the demo
 * shop into the state it needs, drives the pages through `app`, then checks the route with its
 * query, the requests sent and often the order itself. Since `shop` holds live records, a change
 * made halfway stands for something that happened while the page was open, and shows once the page
 * asks again. Held answers and a stopped clock fix the order of events where a late answer could
 * do harm.
 */
import { DESIGN } from '#demo/content/designs/ids'
import { openSale, refundSale, saleIn } from '#demo/trade/after-sales/state'
import { shipPieces } from '#demo/staff/orders/shipping'
import { BY_EXPRESS, boughtLines, type Order } from '#demo/trade/orders/order'
import { orderRecord } from '#demo/trade/orders/records'
import { orderByNumber, ORDERS, settleOrder, shipOrder } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { publishDesign } from '#demo/content/designs/state'
import { hold, stopClock } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const as = 'shopper'

/**
 * `more` is appended as it is, so it has to begin with `&` and be encoded already.
 */
const openOrder = (app: App, number: string, more = '') =>
  app.open(`${ROUTES.order}?order_id=${number}${more}`, { as })
const cards = (app: App) => app.screen.getByRole('link', { name: /^订单HL/ })
/**
 * A name given as a string matches any part of the label, so the number of a whole order also
 * finds cards of its packages, such as the one ending in `_1`.
 */
const card = (app: App, number: string) => app.screen.getByRole('link', { name: `订单${number}` })
/**
 * Reduces an order to pairs of product and quantity, so that two orders for the same goods compare
 * as equal although their line ids differ.
 */
const goodsOf = (order: Order) => boughtLines(order).map((line) => [line.product_id, line.cart_num])
const heading = (app: App, name: string) => app.screen.getByRole('heading', { name, exact: true })

test('an unpaid order is found by tab and search, cancelled and deleted', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.unpaid)
  const keyword = order.cartInfo[0]!.productInfo.store_name.slice(0, 3)
  // The stored history holds a duplicate on purpose. After the search it must read keyword, then
  // 米: the term searched moves to the front and the repeated one is dropped.
  await app.open(ROUTES.orderList, {
    as,
    storage: { form_type_cart: 1, orderHistoryList: ['米', keyword, '米'] },
  })
  await expect(cards(app)).toHaveCount(Object.keys(ORDERS).length)
  await expect(app.tab('待收货/核销')).toHaveText(/核销\s*7/)
  // The page uses up this stored value, so it must be gone once the list is drawn.
  expect(await app.stored('form_type_cart')).toBeNull()

  await app.tab('待付款').click()
  await expect(cards(app)).toHaveCount(1)
  await app.search(keyword)
  await expect(cards(app)).toHaveCount(1)
  // The search keeps the status of the open tab and starts from page 1. Query values arrive as
  // strings, hence the quotes around the numbers.
  expect(shop.sent('order/list').at(-1)).toEqual({
    status: '0',
    type: '',
    page: '1',
    limit: '20',
    search: keyword,
    order_view_type: '',
  })
  // The counts on the tabs depend on the keyword and not on the tab, so they are asked for on
  // opening and after the search, but not on the change of tab.
  await expect
    .poll(() => shop.sent('order/data'))
    .toEqual([
      { type: '', search: '' },
      { type: '', search: keyword },
    ])
  await expect.poll(() => app.stored('orderHistoryList')).toEqual([keyword, '米'])

  await cards(app).getByText(keyword).click()
  await app.button('取消订单').click()
  await app.button('确定').click()
  await expect(heading(app, '已取消')).toBeVisible()
  await expect(app.button('重新购买')).toBeVisible()
  expect(shop.sent('order/cancel')).toEqual([{ id: ORDERS.unpaid }])

  await app.button('删除订单').click()
  await app.doubleTap(app.button('确定'))
  await app.expectRoute(ROUTES.orderList)
  // Other orders remain in the shop. The list is empty because it comes back with the tab and the
  // keyword that matched the deleted order alone.
  await expect(app.text('暂无订单信息～')).toBeVisible()
  await expect(app.screen.locator('img[src$="noSearch.gif"]')).toBeVisible()
  expect(shop.sent('order/del')).toEqual([{ uni: ORDERS.unpaid }])
  expect(order.removed).toBe(true)
})

test('while a page loads, tabs wait and a keyword of the history overtakes it', async ({ app, shop }) => {
  // Has to be in place before the page opens, so that the first request is the one kept waiting.
  const answer = hold(shop, 'order/list')
  await app.open(ROUTES.orderList, { as, storage: { orderHistoryList: [ORDERS.done] } })
  await expect.poll(() => shop.sent('order/list')).toHaveLength(1)
  await app.tab('待发货').click()
  // The tap on the other tab came while the first page was still pending, so it must have changed
  // nothing.
  await expect(app.tab('全部')).toHaveAttribute('aria-selected', 'true')

  await app.screen.getByRole('searchbox').click()
  await app.button(ORDERS.done).click()
  // The search is answered while the first request is still held. Its single card shows that it
  // did not have to queue behind the older one.
  await expect(cards(app)).toHaveCount(1)
  // The overtaken answer arrives now, and the full list in it must not replace the result of the
  // search. Settling first gives it time to do so.
  answer()
  await app.settled()
  await expect(cards(app)).toHaveCount(1)
  expect(shop.sent('order/data')).toHaveLength(1)

  await app.screen.getByRole('searchbox').click()
  await app.button('删除历史搜索').click()
  expect(await app.stored('orderHistoryList')).toEqual([])
})

test('the next page keeps to the keyword of the first, and is asked for again after a failure', async ({
  app,
  shop,
}) => {
  // Twenty records fill a page at the limit of 20, so the list has reason to expect another. Two
  // such answers serve the opening and the search.
  const firstPage = Array.from({ length: 20 }, (_, i) => ({ order_id: `HL${i}`, _status: { _type: 1 } }))
  shop.spoil('order/list', { data: firstPage, times: 2 })
  await app.open(ROUTES.orderList, { as })
  await expect(cards(app)).toHaveCount(20)
  await app.search('米')
  await expect(cards(app)).toHaveCount(20)
  // Typed without the focus, which would open the search history over the list.
  await app.screen.getByRole('searchbox').evaluate((field: HTMLInputElement) => {
    field.value = '粉'
    field.dispatchEvent(new Event('input'))
  })

  // The rule set last answers first: page 2 is refused once, and the lasting empty answer is met
  // by the second try.
  shop.spoil('order/list', { data: [] })
  shop.spoil('order/list', { refuse: '请稍后再试', times: 1 })
  await app.scroll()
  await expect.poll(() => shop.sent('order/list')).toHaveLength(3)
  // A failure while scrolling stays silent and leaves a button to try again.
  await app.expectNoToast()
  await app.button('加载更多').click()
  await expect(app.text('没有更多内容啦~')).toBeVisible()
  // Each entry joins page and keyword. The 粉 typed into the field was not submitted, so page 2
  // must still carry 米, or it would mix the results of two searches.
  expect(shop.sent('order/list').map(({ page, search }) => `${page}${search}`)).toEqual([
    '1',
    '1米',
    '2米',
    '2米',
  ])
})

test('a guest who declines to sign on sees the empty list', async ({ app, shop }) => {
  // Opened without `as`, so nobody is signed on. Going back from the login page must show the
  // empty list without sending a single order request.
  await app.open(ROUTES.orderList)
  await app.expectRoute(ROUTES.login)
  await app.back()
  await expect(app.text('暂无订单信息～')).toBeVisible()
  expect(shop.sent(/^order\//)).toEqual([])
})

test('the status bar of a card leads to the review, the refund or the details', async ({ app, shop }) => {
  // This is the number of the after-sales record, not of the order, and the status bar has to lead
  // to it.
  const { order_id } = openSale(orderByNumber(shop, ORDERS.toShip), [], {})
  refundSale(shop, order_id)
  // The order is marked as refunded without an after-sales record, so there is no number to open
  // and the bar can only explain itself.
  orderByNumber(shop, ORDERS.withGifts).refund_status = 2
  const unique = orderByNumber(shop, ORDERS.toReview).cartInfo[0]!.unique
  const tapBar = (number: string) => card(app, number).getByRole('button').last().click()
  await app.open(ROUTES.orderList, { as })

  await tapBar(ORDERS.withGifts)
  await app.expectToast('缺少退款订单号无法查看订单详情')
  // An order with one line to review leads straight to the form for that line, while one with
  // several leads to the order, where the shopper picks.
  for (const [number, route, query] of [
    [ORDERS.toReview, ROUTES.reviewForm, { unique, uni: ORDERS.toReview }],
    [ORDERS.toReviewSeveral, ROUTES.order, { order_id: ORDERS.toReviewSeveral }],
    [ORDERS.toShip, ROUTES.refund, { order_id, isReturen: '1' }],
  ] as const) {
    await app.open(ROUTES.orderList)
    await tapBar(number)
    expect(await app.expectRoute(route)).toEqual(query)
  }
  // Still on the page the last row of the table led to, so the refund row has to stay last.
  await expect(app.screen.locator('[aria-current=step]')).toHaveText('退款完成')
})

test('a shipped order is traced, received, reviewed and bought again', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.shipped)
  await openOrder(app, ORDERS.shipped)
  await app.button('查看物流').click()
  await expect(app.text('青禾速运 QH7310052846')).toBeVisible()
  await expect(app.text('猜你喜欢')).toBeVisible()
  // The older steps of the delivery are folded away until the button below asks for them.
  await expect(app.text('快递员已揽收')).toBeHidden()
  await app.button('查看更多物流信息').click()
  await expect(app.text('快递员已揽收')).toBeVisible()
  await app.back()

  shop.spoil('order/take', { refuse: '请稍后再试', times: 1 })
  await app.button('确认收货').click()
  await app.button('确定').click()
  await app.expectToast('请稍后再试')
  // The refusal leaves the question open, so it can be confirmed again directly. The two requests
  // expected below are the refused one and one for the double tap; a third would mean that both
  // taps counted.
  await app.doubleTap(app.button('确定'))
  await expect(heading(app, '待评价')).toBeVisible()
  expect(shop.sent('order/take')).toEqual([{ uni: ORDERS.shipped }, { uni: ORDERS.shipped }])

  await app.button('立即评价').first().click()
  const unique = order.cartInfo[0]!.sku_unique
  expect(await app.expectRoute(ROUTES.reviewForm)).toEqual({
    unique,
    uni: ORDERS.shipped,
  })
  // 中评 is sent as a `reply_score` of 2 and three stars for delivery as 3. The two scores left
  // untouched go out as 5.
  await app.screen.getByRole('radio', { name: '中评' }).click()
  await app.screen.getByRole('radiogroup', { name: '物流服务' }).getByRole('radio', { name: '3星' }).click()
  await app.screen.getByRole('textbox').fill('很脆，就是个头小了点')
  await addPictures(app, 1)
  await expect(app.button('删除图片1')).toBeVisible()
  await app.doubleTap(app.button('提交'))
  await app.expectToast('感谢您的评价!')
  await app.expectRoute(ROUTES.order)
  // One of the three lines has been reviewed, and the other two keep their buttons.
  await expect(app.button('立即评价')).toHaveCount(2)
  expect(shop.sent('order/comment')).toEqual([
    {
      ...{ unique, order_id: ORDERS.shipped, comment: '很脆，就是个头小了点' },
      ...{ reply_score: 2, product_score: 5, service_score: 5, delivery_score: 3 },
      pics: [shop.url('/uploads/attach/1')],
    },
  ])

  await app.text(order.cartInfo[0]!.productInfo.store_name).click()
  await app.screen.getByRole('link', { name: '全部评价' }).getByText('好评率').click()
  await app.tab('中评(2)').click()
  const review = app.screen.getByRole('link', { name: /很脆/ })
  await expect(review.locator('img[src$="attach/1"]')).toBeVisible()
  await app.doubleTap(review.getByRole('button', { name: '点赞' }))
  await expect(review.getByRole('button', { pressed: true })).toHaveText('1')
  // A second request could take the like back, so the double tap may send only one.
  expect(shop.sent(/praise/)).toHaveLength(1)

  await review.getByText('很脆').click()
  await expect(app.screen.getByRole('button', { pressed: true })).toHaveText('1')
  await app.button('说说你的看法吧～').click()
  await app.dialog.getByRole('textbox').fill('放了两天更甜')
  await app.doubleTap(app.button('发送'))
  await expect(heading(app, '1条回复')).toBeVisible()
  await expect(app.screen.getByRole('article').getByText('放了两天更甜')).toHaveCount(1)

  await openOrder(app, ORDERS.shipped)
  await app.button('再次购买').click()
  const checkout = await app.expectRoute(ROUTES.checkout)
  expect(checkout).toMatchObject({ new: '1', store_id: '0', delivery_type: '1' })
  // Buying again puts each of the three lines into the cart anew. The ids are new, so the finished
  // order is compared by goods and quantities.
  expect(checkout.cartId?.split(',')).toHaveLength(3)
  await app.settled()
  await app.button('提交订单').click()
  const again = orderByNumber(shop, (await app.expectRoute(ROUTES.cashier)).order_id!)
  expect(goodsOf(again)).toEqual(goodsOf(order))
})

test('buying again opens no checkout over the page that the user has gone to', async ({
  app,
  page,
  shop,
}) => {
  publishDesign(shop, DESIGN.home, [])
  await openOrder(app, ORDERS.done)
  const release = hold(shop, 'order/again')
  // Stopped before the tap, so that no timer of the page runs until the test moves the clock.
  await stopClock(page)
  await app.tap('再次购买')
  await app.back()
  // The first step back leaves the order in place. Only the second one, after ten seconds on the
  // page's clock, reaches the home page.
  await app.expectRoute(ROUTES.order)
  await page.clock.runFor(10_000)
  await page.clock.resume()
  await app.back()
  await app.expectRoute(ROUTES.home)
  // The answer to buying again comes only now, when the shopper is elsewhere, and must not pull
  // them to the checkout.
  release()
  await app.settled()
  await app.expectRoute(ROUTES.home)
})

test('pending after-sales stand in the way of receipt, and the buttons return once they end', async ({
  app,
  shop,
}) => {
  const order = orderByNumber(shop, ORDERS.shipped)
  const sale = openSale(order, [{ cart_id: order.cartInfo[0]!.id, cart_num: 1 }], {})
  // The after-sales status on the order is what hides the button for receipt, so it is set
  // together with the record.
  order.refund_status = 1
  await openOrder(app, ORDERS.shipped)
  await expect(heading(app, '待收货')).toBeVisible()
  await expect(app.button('确认收货')).toBeHidden()

  await app.button('联系客服').click()
  expect(await app.expectRoute(ROUTES.chat)).toEqual({
    orderId: ORDERS.shipped,
    isReturen: '0',
  })
  await app.settled()
  // Clears the status but leaves the record open. The buttons return when the page is shown again,
  // yet confirming receipt must still find the pending record and offer to withdraw it.
  order.refund_status = 0
  await app.back()
  await app.settled()

  await app.button('申请售后').first().click()
  expect(await app.expectRoute(ROUTES.refundForm)).toEqual({
    orderId: ORDERS.shipped,
    id: String(order.id),
    cartIds: JSON.stringify([{ cart_id: order.cartInfo[0]!.id, cart_num: 1 }]),
    productType: '0',
    store_id: '0',
  })
  await app.back()
  await app.settled()

  await app.button('确认收货').click()
  await app.button('去撤销').click()
  expect(await app.expectRoute(ROUTES.refund)).toEqual({
    order_id: sale.order_id,
    isReturen: '1',
  })
  await expect(app.button('撤销售后')).toBeVisible()
  // The question about the pending record comes before any request for receipt.
  expect(shop.sent('order/take')).toEqual([])
})

test('an order that fails to load, or is deleted, gives its place to the list', async ({ app }) => {
  await openOrder(app, 'HL0')
  await app.expectToast('订单不存在')
  await app.expectRoute(ROUTES.orderList)
  // A hidden page would be counted too, so zero means that the order was removed, not just covered
  // by the list. Otherwise going back would return to an order that cannot be shown.
  await expect(app.page.locator(`[data-route="${ROUTES.order}"]`)).toHaveCount(0)

  await openOrder(app, ORDERS.done)
  await app.button('删除订单').click()
  await app.button('确定').click()
  await app.expectRoute(ROUTES.orderList)
  await expect(app.page.locator(`[data-route="${ROUTES.order}"]`)).toHaveCount(0)
})

test('an order that is still loading shows its indicator on no other page', async ({ app, page, shop }) => {
  await app.open(ROUTES.orderList, { as })
  // Set after the list has loaded, and released at the very end, so the order is still loading
  // during both checks of the indicator.
  const answer = hold(shop, /^order\/detail/)
  await card(app, ORDERS.toShip).click()
  const indicator = page.getByRole('status').filter({ hasText: '正在加载中' })
  await expect(indicator).toBeVisible()
  await app.back()
  await expect(cards(app).first()).toBeVisible()
  await expect(indicator).toBeHidden()
  answer()
})

test('a forbidden order gives its place to the list without a word', async ({ app, page }) => {
  // The 403 stands in the body, while the response itself goes out with the default status of 200.
  // The page therefore has to read the code from the body, and unlike a missing order this one
  // raises no toast.
  await page.route('**/api/order/detail/*', (route) =>
    route.fulfill({ json: { status: 403, msg: '无权查看' } }),
  )
  await openOrder(app, ORDERS.done)
  await app.expectRoute(ROUTES.orderList)
  await app.expectNoToast()
  await expect(page.locator(`[data-route="${ROUTES.order}"]`)).toHaveCount(0)
})

test('an after-sales number opens its record, and the chat about it', async ({ app, shop }) => {
  const { order_id } = saleIn(shop, 'underReview')
  // `isReturen=1` tells the page that the number belongs to an after-sales record. Without order
  // details being requested, none of the buttons for an order may appear.
  await openOrder(app, order_id, '&isReturen=1')
  await expect(app.text(order_id)).toBeVisible()
  await expect(app.button(/申请售后|删除订单|确认收货|取消订单/)).toHaveCount(0)
  expect(shop.sent(/^order\/detail/)).toEqual([])
  await app.button('联系客服').click()
  expect(await app.expectRoute(ROUTES.chat)).toEqual({
    orderId: order_id,
    isReturen: '1',
  })
})

test('a picker left open renews an invoice that was refused meanwhile', async ({ app, shop }) => {
  await openOrder(app, ORDERS.toShip, '&invoice=1')
  await app.button('添加新的抬头').click()
  await app.expectRoute(ROUTES.invoiceForm)
  // The invoice turns up as refused while the shopper is on the title form, after the picker was
  // opened for an order to be invoiced for the first time.
  Object.assign(orderByNumber(shop, ORDERS.toShip), { invoice: { id: 77, is_invoice: -1 } })
  await app.back()
  await app.settled()
  await app.dialog.getByRole('radio').first().click()
  await app.button('确认提交').click()
  await app.expectToast('申请成功')
  // The picker must go by the present state: it renews record 77 and does not ask for a first
  // invoice, which would go to the other path.
  expect(shop.sent('v2/order/make_once_invoice')).toEqual([{ invoice_id: expect.any(String), id: 77 }])
  expect(shop.sent('v2/order/make_up_invoice')).toEqual([])
})

test('a fresh order guards its code and the chat, which opens when the check fails', async ({
  app,
  shop,
}) => {
  // Changed before the page opens, as the buttons for the code and the store belong to this way of
  // delivery.
  orderByNumber(shop, ORDERS.unpaid).shipping_type = 2
  await openOrder(app, ORDERS.unpaid)
  await app.button('出示核销码').click()
  await app.expectToast('请支付后查看核销码')
  await app.button('导航至门店').click()
  await app.expectToast('缺少经纬度信息无法查看地图！')
  await app.button('联系客服').click()
  await app.expectToast('订单产生 1 小时后才能联系客服')

  // The check on the chat refused a fresh order above. When the check itself cannot be reached,
  // the shopper is let through and not locked out of help.
  shop.spoil(/kefu_check/, { offline: true })
  await app.button('联系客服').click()
  await app.expectRoute(ROUTES.chat)
  await app.back()
  await app.button('立即支付').click()
  expect(await app.expectRoute(ROUTES.cashier)).toEqual({
    order_id: ORDERS.unpaid,
    from_type: 'order',
  })
})

test('the invoice picker opens by the query, as long as the order can ask for one', async ({ app, shop }) => {
  // Only the first request for titles fails, so the reload button inside the picker can bring them
  // in.
  shop.spoil('v2/invoice', { refuse: '系统繁忙', times: 1 })
  await openOrder(app, ORDERS.toShip, '&invoice=1')
  await app.dialog.getByRole('button', { name: '重新加载' }).click()
  await app.dialog.getByRole('radio').first().waitFor()
  // The titles are on screen by now but none is chosen, so the confirmation has to ask for one.
  await app.button('确认提交').click()
  await app.expectToast('请选择发票抬头')
  await app.dialog.getByRole('radio').first().click()
  await app.doubleTap(app.button('确认提交'))
  await app.expectToast('申请成功')
  await app.settled()
  await expect(app.button('确认提交')).toBeHidden()
  // Splits the first request from the rest, which must be empty after a double tap. The default
  // `{}` lets the checks below report a missing request instead of failing here.
  const [{ invoice_id } = {}, ...again] = shop.sent('v2/order/make_up_invoice')
  expect(again).toEqual([])
  expect(orderByNumber(shop, ORDERS.toShip).invoice).toBeTruthy()

  settleOrder(shop, ORDERS.unpaid)
  shipOrder(shop, ORDERS.unpaid)
  await openOrder(app, ORDERS.unpaid, '&invoice=1')
  // The order is paid and shipped now, so the same query must leave the picker shut. Settling
  // first keeps the check from passing before the picker had a chance to open.
  await app.settled()
  await expect(app.button('确认提交')).toBeHidden()

  // A title number in the query opens the picker even for this order, with that title already
  // chosen.
  await openOrder(app, ORDERS.unpaid, `&invoice_id=${invoice_id}`)
  await expect(app.dialog.getByRole('radio').first()).toBeChecked()
})

test('all card codes are copied at once', async ({ app, shop }) => {
  orderByNumber(shop, ORDERS.virtualCards).virtual_info = [
    { card_no: 'A1', card_pwd: '11' },
    { card_no: 'B2', card_pwd: '22' },
  ]
  await openOrder(app, ORDERS.virtualCards)
  await app.button('复制全部').click()
  await app.expectToast('复制成功')
  // The pairs are numbered from 1 and joined by a comma, so card A1 with password 11 comes first.
  expect(await app.copied()).toBe('卡号1: A1  密码1:11,卡号2: B2  密码2:22')
})

test('an order with gaps in its lists is drawn, and a refund of "0.00" is none', async ({ app, shop }) => {
  const record = orderRecord(shop, orderByNumber(shop, ORDERS.shipped))
  const [line] = record.cartInfo
  const labelled = { ...line, productInfo: { ...line?.productInfo, store_label: [null] } }
  // Puts `null` where the lists normally hold records, so reading a field of an entry without a
  // check would stop the page from being drawn.
  const gaps = { cartInfo: [null, labelled], promotions_detail: [null], give_coupon: [null] }
  // `'0.00'` is a string that is not empty and so counts as true. The amount has to be read as a
  // number for the refund line to stay away.
  const data = { ...record, ...gaps, refunded_price: '0.00' }
  shop.spoil('order/list', { data: [data] })
  shop.spoil(/^order\/detail/, { data })
  await app.open(ROUTES.orderList, { as })
  await card(app, ORDERS.shipped).click()
  await expect(app.text('订单编号')).toBeVisible()
  await expect(app.text('退款金额')).toBeHidden()
})

test('an order that leaves in two packages is followed and received package by package', async ({
  app,
  shop,
}) => {
  const order = orderByNumber(shop, ORDERS.toShip)
  const [beef] = order.cartInfo
  // Starts from the list and ends on the package's own page, so the caller has to go back before
  // the next one. Receipt is sent under the number of the package.
  const receive = async (number: string) => {
    await card(app, number).click()
    await app.tap('确认收货', '确定')
    await app.expectToast('操作成功')
    await expect(heading(app, '待评价')).toBeVisible()
    expect(shop.sent('order/take').at(-1)).toEqual({ uni: number })
  }

  await app.open(`${ROUTES.orderList}?status=1`, { as })
  await card(app, order.order_id).click()
  await expect(heading(app, '待发货')).toBeVisible()
  // Sends one piece of the first line while the order is open, so the card must show the partial
  // delivery on return without the list being opened anew.
  shipPieces(shop, order, BY_EXPRESS, [{ cart_id: beef!.id, cart_num: 1 }])
  await app.back()
  await expect(card(app, order.order_id)).toContainText('部分发货')

  await app.tab('待收货/核销').click()
  await card(app, `${order.order_id}_1`).click()
  // The package shows its own contents, and the second line of the order has not been sent yet.
  await expect(app.screen).not.toContainText(order.cartInfo[1]!.productInfo.store_name)
  await app.tap('查看物流')
  await expect(app.text(BY_EXPRESS.delivery_id!)).toBeVisible()
  await expect(app.text('商家已发货，快递员已揽收')).toBeVisible()
  await app.back()
  await app.back()
  await receive(`${order.order_id}_1`)
  // One package received does not move the whole order on while other goods are still to be sent.
  expect(order.status).toBe(0)

  // Without a list of pieces, everything that is left goes out and becomes package `_2`. Its
  // receipt completes the order, whose status turns from 0 to 2.
  shipPieces(shop, order, BY_EXPRESS)
  await app.back()
  await expect(card(app, `${order.order_id}_1`)).toBeHidden()
  await receive(`${order.order_id}_2`)
  expect(order.status).toBe(2)

  await openOrder(app, order.order_id)
  await expect(heading(app, '待评价')).toBeVisible()
  // The goods are reviewed package by package, so the order as a whole shows the heading but
  // offers no button.
  await expect(app.button('立即评价')).toBeHidden()
  await openOrder(app, `${order.order_id}_1`)
  await expect(app.button('立即评价')).toBeVisible()
})
