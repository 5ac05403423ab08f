/*
 * Drives the after-sales screens of the demo shop, from asking for a refund to sending goods back,
 * withdrawing, asking again and handing a record to customer service. The tests act through `app`,
 * then compare three things: the route reached, the requests that `shop.sent` recorded, and the
 * live order or sale objects. Those objects are fetched before the action and read again after it,
 * so an old value has to be copied first. Steps that belong to the merchant are made directly on
 * the state between two screen steps, while `spoil` and `hold` make replies fail, vanish or wait.
 */
import Big from 'big.js'
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { acceptReturn, openSale, refundSale, refuseSale, saleIn, STAGE } from '#demo/trade/after-sales/state'
import { orderByNumber, ORDERS, type Order } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const BATCH = 'pages/trade/goods_return_list/index'
const as = 'shopper'

const cards = (app: App) => app.screen.getByRole('link', { name: /^售后单/ })
/**
 * A string name matches part of the accessible name, so the number is enough to find a card whose
 * label goes on after it.
 */
const card = (app: App, number: string) => app.screen.getByRole('link', { name: `售后单${number}` })
const step = (app: App) => app.screen.locator('[aria-current=step]')
const confirm = (app: App) => app.dialog.getByRole('button', { name: '确定' }).click()
/**
 * Enters the form by a plain link, without the lines that the batch page would pass on. `more` is
 * appended as it stands, so it has to begin with an ampersand and be encoded already.
 */
const openForm = (app: App, { id, order_id }: Order, more = '') =>
  app.open(`${ROUTES.refundForm}?id=${id}&orderId=${order_id}${more}`, { as })

async function choose(app: App, row: RegExp, entry: string) {
  await app.button(row).click()
  await app.dialog.getByRole('radio', { name: entry }).click()
  await confirm(app)
}

/**
 * The wheel's entries are plain text, not radios as in `choose`. The match has to be exact because
 * an entry can be as short as '2', which would also be found inside longer texts.
 */
async function turnWheel(app: App, row: RegExp, entry: string) {
  await app.button(row).click()
  await app.dialog.getByText(entry, { exact: true }).click()
  await confirm(app)
}

/**
 * Waiting for the picture's delete button keeps a following submit from overtaking the upload.
 */
async function upload(app: App) {
  await addPictures(app, 1, '上传凭证')
  await expect(app.button('删除图片1')).toBeVisible()
}

test('some lines are returned, sent back and refunded', async ({ app, shop }) => {
  // `Object.assign` writes into the shop's own order and returns it, so `order` stays live. The
  // payment kind is set before the page loads, and the refund is looked for in the user's balance
  // at the end.
  const order = Object.assign(orderByNumber(shop, ORDERS.shipped), { pay_type: 'yue' })
  const [apples, , nuts] = order.cartInfo
  const user = userById(shop, ACCOUNTS.shopper.uid)
  // Copied now, because `user` is live and its `now_money` changes with the refund.
  const balance = user.now_money
  await app.open(`${ROUTES.order}?order_id=${order.order_id}`, { as })
  await app.button('更多').click()
  await app.button('批量售后').click()
  await app.expectRoute(BATCH)
  await app.button('申请售后').click()
  await app.expectToast('请先选择退货商品')

  const boxes = app.screen.getByRole('checkbox')
  // Three lines and, in last place, the box for all of them. Ticking that one and then unticking
  // the second line leaves lines one and three, and the box for all must turn off again.
  await expect(boxes).toHaveCount(4)
  await boxes.last().click()
  await boxes.nth(1).click()
  await expect(boxes.last()).not.toBeChecked()
  await app.button(/减少/).first().click()
  await app.button('申请售后').click()
  await app.expectRoute(ROUTES.refundForm)
  await expect(app.screen.getByLabel('售后商品')).toBeVisible()

  // The fourth reason's place must not become the type when that drawer is merely confirmed.
  await choose(app, /^申请原因/, '商品质量问题')
  await app.button(/^售后类型/).click()
  await expect(app.dialog.getByRole('radio')).toHaveCount(2)
  await confirm(app)
  // Confirming without a pick took the first type, refund only. The return is therefore picked by
  // hand next, and it is what goes out as `refund_type` 2.
  await expect(app.button(/^售后类型/)).toContainText('仅退款(无需退货)')
  await choose(app, /^售后类型/, '退货退款(快递退回)')
  await app.screen.getByPlaceholder('请填写备注说明').fill('有磕碰')
  await upload(app)
  await app.doubleTap(app.button('申请退款'))
  expect(await app.expectRoute(ROUTES.refundList)).toEqual({ isT: '1' })
  // Can be read only after the route has changed, since the sale does not exist until the request
  // has been handled.
  const sale = order.afterSales[0]!
  // Comparing the whole list also proves that the double tap sent one request. Just the picture's
  // address is matched loosely, as the upload decides its name.
  expect(shop.sent(`order/refund/apply/${order.id}`)).toEqual([
    {
      text: '商品质量问题',
      refund_reason_wap_explain: '有磕碰',
      refund_reason_wap_img: expect.stringContaining('/uploads/'),
      refund_type: 2,
      uni: order.order_id,
      cart_ids: [apples, nuts].map((line) => ({ cart_id: line!.id, cart_num: 1 })),
      refund_price: Number(sale.amount),
    },
  ])
  // The second line was unticked, so none of its pieces may be marked as being refunded.
  expect(order.cartInfo.slice(0, 3).map((line) => line.refund_num)).toEqual([1, 0, 1])

  // Accepted before the card is opened, so that the details load a sale whose goods may be sent
  // back.
  acceptReturn(shop, sale.order_id)
  await card(app, sale.order_id).click()
  await expect(step(app)).toHaveText('商家审核')
  await app.button('退回商品').click()
  // Tried without a tracking number first. The single entry expected for 'order/refund/express'
  // below shows that this tap sent nothing and that the later double tap sent one request.
  await app.button('提交').click()
  await app.expectToast('请输入快递单号')
  await turnWheel(app, /^物流公司/, '远山快递')
  await app.screen.getByPlaceholder('请输入退货的物流单号').fill('YS1001')
  await app.doubleTap(app.button('提交'))
  await app.expectRoute(ROUTES.refundList)
  expect(shop.sent('order/refund/express')).toEqual([
    {
      id: sale.id,
      refund_express: 'YS1001',
      refund_express_name: '远山快递',
      refund_explain: '',
      refund_img: '',
    },
  ])
  await card(app, sale.order_id).getByRole('button', { name: '返件信息' }).click()
  await expect(app.text(/买家已寄出/)).toBeVisible()

  // The refund happens while another page is in front. Going back twice ends on the details, which
  // last showed the merchant's check and must now show the new stage.
  refundSale(shop, sale.order_id)
  await app.back()
  await app.back()
  await expect(step(app)).toHaveText('退款完成')
  // Big adds the decimals exactly, where floating point would turn 0.1 + 0.2 into
  // 0.30000000000000004. `toBe` on the result of `toFixed(2)` also requires the balance to be a
  // string with two decimals.
  expect(user.now_money).toBe(Big(balance).plus(sale.amount).toFixed(2))
  await app.button('删除订单').click()
  await confirm(app)
  await app.expectRoute(ROUTES.refundList)
  // A deleted record is marked on the sale object, which the test still holds.
  expect(sale.removed).toBe(true)
})

test('receipt waits for a withdrawal, and a refused request is submitted again', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.shipped)
  // Opens a sale for one piece of the line at `place` directly on the order, so the test can start
  // with requests already made.
  const request = (place: number) =>
    openSale(order, [{ cart_id: order.cartInfo[place]!.id, cart_num: 1 }], {})
  const [pending, refused] = [request(0), request(1)]
  // One request is refused and the other left pending, so the receipt below has to lead to the
  // pending one.
  refuseSale(shop, refused.order_id)
  await app.open(`${ROUTES.order}?order_id=${order.order_id}`, { as })
  await app.button('确认收货').click()
  await app.button('去撤销').click()
  expect(await app.expectRoute(ROUTES.refund)).toEqual({ order_id: pending.order_id, isReturen: '1' })

  // The first confirm is refused and leaves its dialog open, which is why the second confirm needs
  // no new tap on the withdraw button.
  shop.spoil(/refund\/cancel/, { refuse: '请稍后再试', times: 1 })
  await app.button('撤销售后').click()
  // Set after the page has loaded its details, so it hits a later read of them. The withdrawal
  // must reach the list all the same.
  shop.spoil(/refund\/detail/, { refuse: '系统繁忙', times: 1 })
  await confirm(app)
  await app.expectToast('请稍后再试')
  await confirm(app)
  await app.expectRoute(ROUTES.refundList)
  // The order's `refund` list is empty although the refused request still exists, so a refusal
  // does not count as a running refund.
  expect([pending.withdrawn, order.refund]).toEqual([true, []])

  await app.tab('申请记录').click()
  await expect(card(app, refused.order_id)).not.toContainText('需退款')
  await app.doubleTap(card(app, refused.order_id).getByRole('button', { name: '再次申请' }))
  // Asking again moves the view to the pending tab, where the same number must turn up as a
  // request under way.
  await expect(app.tab('待处理')).toHaveAttribute('aria-selected', 'true')
  await expect(card(app, refused.order_id)).toContainText('需退款')
  expect(shop.sent(/refund\/again/)).toHaveLength(1)
  expect(refused.stage).toBe(STAGE.underReview)

  await card(app, refused.order_id).getByRole('button', { name: '撤销售后' }).click()
  await confirm(app)
  await expect.poll(() => refused.withdrawn).toBe(true)
  await expect(card(app, refused.order_id)).toHaveCount(0)
})

test('the quantity of a single line is picked, whatever the link says', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.withForm)
  // The last parameter decodes to `[{broken`, which is not JSON. The form has to pass over it, as
  // the empty `cart_ids` in the recorded request shows.
  await openForm(app, order, '&store_id=1&cartIds=%5B%7Bbroken')
  await expect(app.button(/^退货件数/)).toHaveText(/1/)
  await expect(app.button(/^售后类型/)).toHaveCount(0)
  await turnWheel(app, /^退货件数/, '2')
  // Two pieces are the whole order, so the refund shown equals the full price paid.
  await expect(app.text(`-￥${order.pay_price}`)).toBeVisible()
  await app.button('申请退款').click()
  await app.expectRoute(ROUTES.refundList)
  // The id comes from the link, hence a string here although the order holds it in another form.
  expect(shop.sent('order/refund/cart_info')).toEqual([{ id: String(order.id), cart_ids: [] }])
  expect(shop.sent(/refund\/apply/)).toMatchObject([
    { refund_type: 1, refund_price: Number(order.pay_price), cart_ids: [{ cart_num: 2 }] },
  ])
  expect(order.refund_status).toBe(1)
})

test('the list is searched, and a slow reply never fills another tab', async ({ app, shop }) => {
  await app.open(ROUTES.refundList, { as })
  await expect(cards(app)).toHaveCount(4)
  await app.search('榴莲')
  await expect(app.text('暂无退款订单～')).toBeVisible()
  await expect(app.screen.getByRole('searchbox')).toHaveCount(0)

  const release = hold(shop, 'order/refund/list')
  await app.tab('申请记录').click()
  // Wait until the third request is recorded, so that the held reply belongs to this tab and not
  // to the next one.
  await expect.poll(() => shop.sent('order/refund/list')).toHaveLength(3)
  await app.tab('已退款').click()
  await expect(cards(app)).toHaveCount(1)
  release()
  // The count is already 1 before the release, so without this wait the check below would pass
  // before the late reply had a chance to add its cards.
  await app.settled()
  await expect(cards(app)).toHaveCount(1)
  const asked = (refund_type: string, search = '') => ({
    type: '-3',
    page: '1',
    limit: '20',
    refund_type,
    search,
  })
  // The fourth request has an empty search: the word typed on the first tab is not carried to the
  // others.
  expect(shop.sent('order/refund/list')).toEqual([asked('5'), asked('5', '榴莲'), asked(''), asked('4')])
})

test('a return in store needs no tracking number', async ({ app, shop }) => {
  const sale = saleIn(shop, 'toBring')
  await app.open(`${ROUTES.sendBack}?orderId=${sale.order_id}`, { as })
  await upload(app)
  await expect(app.text('物流单号')).toHaveCount(0)
  await app.button('提交').click()
  await app.expectRoute(ROUTES.refundList)
  expect(sale.parcel).toMatchObject({ company: '青禾速运', number: '', pictures: [expect.any(String)] })
})

test('details that cannot be loaded give way to the order list', async ({ app, shop }) => {
  await app.open(ROUTES.refundList, { as })
  // Spoiled once the list is open. Going back from the order list must then reach this list and
  // not the details that failed.
  shop.spoil(/refund\/detail/, { refuse: '售后订单不存在' })
  await cards(app).first().click()
  await app.expectToast('售后订单不存在')
  await app.expectRoute(ROUTES.orderList)
  await app.back()
  await app.expectRoute(ROUTES.refundList)
})

test("another user's record gives way to the order list without a word", async ({ app, page }) => {
  // Answered in the browser, so no such record has to exist in the shop. `fulfill` sends HTTP 200
  // by default, so the 403 stands in the body alone, and its message must not be shown.
  await page.route('**/refund/detail/*', (route) => route.fulfill({ json: { status: 403, msg: '无权查看' } }))
  await app.open(`${ROUTES.refund}?order_id=SH1`, { as })
  await app.expectRoute(ROUTES.orderList)
  await app.expectNoToast()
})

test('from the user centre a record is found and handed to customer service', async ({ app, shop }) => {
  const { order_id } = saleIn(shop, 'toSend')
  await app.open(ROUTES.centre, { as })
  await expect(app.button(/售后\/退款/)).toContainText('4')
  await app.button(/售后\/退款/).click()
  await card(app, order_id).getByText('每日坚果').click()
  await app.button('联系客服').click()
  expect(await app.expectRoute(ROUTES.chat)).toEqual({
    orderId: order_id,
    isReturen: '1',
  })
  await app.button('发送客服').click()
  await expect(app.button(new RegExp(order_id))).toContainText('每日坚果')
})

test('no refund is asked for while its goods or reasons are loading, have failed or are missing', async ({
  app,
  shop,
}) => {
  const PREVIEW = 'order/refund/cart_info'
  shop.spoil(PREVIEW, { data: { cartInfo: [null] }, times: 1 })
  // The held refusal answers the first request and the list with a null the second, so the loop
  // meets the two toasts in that order. The tap before `release` falls while the goods are
  // loading, and each tap after a failure loads them again.
  const release = hold(shop, PREVIEW, { refuse: '系统繁忙' })
  await openForm(app, orderByNumber(shop, ORDERS.shipped))
  await app.tap('申请退款')
  release()
  for (const failure of ['系统繁忙', '系统错误']) {
    await app.expectToast(failure)
    await app.tap('申请退款')
  }
  await expect(app.screen.getByLabel('售后商品')).toBeVisible()

  const heal = shop.spoil('order/refund/reason', { offline: true })
  await openForm(app, orderByNumber(shop, ORDERS.shipped))
  await expect(app.screen.getByLabel('售后商品')).toBeVisible()
  // Let the offline request fail before healing, or the reasons might load by themselves and the
  // tap below would prove nothing.
  await app.settled()
  heal()
  await app.tap('申请退款')
  await expect(app.button(/^申请原因/)).toBeVisible()
  expect(shop.sent(/^order\/refund\/apply/)).toEqual([])

  // A shop may refuse to name any.
  shop.spoil('order/refund/reason', { refuse: '暂无数据' })
  await openForm(app, orderByNumber(shop, ORDERS.shipped))
  await expect(app.screen.getByLabel('售后商品')).toBeVisible()
  await app.settled()
  await app.tap('申请退款')
  // A refusal counts as an answer, unlike the lost connection above, so the form may now be sent
  // without a reason.
  await expect.poll(() => shop.sent(/^order\/refund\/apply/)).toHaveLength(1)
})

test('a refund whose answer is lost is asked for once, and an order cancelled without one shows it', async ({
  app,
  shop,
}) => {
  const order = orderByNumber(shop, ORDERS.toShip)
  await openForm(app, order)
  await expect(app.screen.getByLabel('售后商品')).toBeVisible()
  await app.settled()
  shop.spoil(/^order\/refund\/apply/, { lost: true, times: 1 })
  await app.button('申请退款').click()
  await app.expectToast('系统错误，申请可能已提交，请先到售后列表查看')
  await app.settled()
  // The first request did reach the shop, though its answer was lost. This tap must not add a
  // second sale.
  await app.button('申请退款').click()
  await app.settled()
  expect(order.afterSales).toHaveLength(1)

  const ofTwoPieces = orderByNumber(shop, ORDERS.withForm)
  await openForm(app, ofTwoPieces)
  await app.settled()
  shop.spoil(/^order\/refund\/apply/, { lost: true, times: 1 })
  await app.button('申请退款').click()
  await app.expectToast('系统错误，申请可能已提交，请先到售后列表查看')
  await app.settled()
  await app.button('申请退款').click()
  // One of two pieces is asked for, so the other could still be refunded. The form cannot tell a
  // repeat from a new request and asks first.
  await expect(app.dialog).toContainText('可能已经提交')
  expect(ofTwoPieces.afterSales).toHaveLength(1)

  const ofFourPieces = orderByNumber(shop, ORDERS.deliveredWithProof)
  await openForm(app, ofFourPieces)
  await turnWheel(app, /^退货件数/, '3')
  shop.spoil(/^order\/refund\/apply/, { lost: true, times: 1 })
  await app.tap('申请退款')
  // Three of four pieces went with the lost request, so the reloaded form offers the one that is
  // left. Confirming the warning then makes a second sale, hence `[[3], [1]]`.
  await expect(app.screen).toContainText(/退货件数\s*1/)
  await app.settled()
  await app.tap('申请退款', '仍要提交')
  await app.expectRoute(ROUTES.refundList)
  expect(ofFourPieces.afterSales.map(({ pieces }) => Object.values(pieces))).toEqual([[3], [1]])

  shop.spoil('order/cancel', { lost: true, times: 1 })
  await app.open(`${ROUTES.order}?order_id=${ORDERS.unpaid}`, { as })
  await app.button('取消订单').click()
  await confirm(app)
  // The cancellation took effect though its answer was lost, so the page has to show the order's
  // real state and drop the pay button.
  await expect(app.screen.getByRole('heading', { name: '已取消' })).toBeVisible()
  await expect(app.button('立即支付')).toHaveCount(0)
})
