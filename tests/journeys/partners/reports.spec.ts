/*
 * Takes reported orders through checkout, collection, rejection, refund and receipt, and compares
 * the pages with the shop's records and its log of requests. Where two stores are involved, the
 * test signs on as each in turn or changes the order directly on the shop. Spoiled replies stand
 * in for failures and odd data, and the function that spoil returns ends them; hold keeps a reply
 * back until its own function is called. Several tests depend on the order of these calls, since a
 * gate or a spoiled reply has to be in place before the request it is meant for.
 */
import { ACCOUNTS, revokeTokens } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { partner } from '#demo/partners/reports/partners'
import { flowLevel, STATUS, statusOf, type ReportedOrder } from '#demo/partners/reports/record'
import { cancelReport, receivableBy, reportIn, reports } from '#demo/partners/reports/state'
import type { App } from '../../support/app'
import { checkoutOf } from '../../support/checkout'
import { hold, stopClock } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { enterAccount, signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const { lowerStore, middleStore } = ACCOUNTS

const card = (app: App, { order_id }: ReportedOrder) => app.screen.getByLabel(`订单${order_id}`)
const action = (app: App, order: ReportedOrder, name: string | RegExp) =>
  card(app, order).getByRole('button', { name })
const total = (app: App) => app.screen.getByRole('region', { name: '待收货款合计' })
/**
 * Builds the address of the lower store's open orders, with sums as a link would carry them. The
 * diff of 9.9 matters to the test with a full page, which expects to see it again.
 */
const receivables = (shop: Shop) =>
  `${ROUTES.collectDetail}?store_id=${partner(shop, lowerStore.uid).store_id}&amount=1,234.5&diff=9.9`

async function openHub(app: App, as: 'lowerStore' | 'middleStore') {
  await app.open(ROUTES.purchaseHub, { as })
  await app.settled()
}

test('a purchase is checked out, collected by the upper store and shown with its profit', async ({
  app,
  shop,
}) => {
  await app.open(checkoutOf(shop, [GOODS.reportGoods], { as: 'lowerStore', num: 20 }), { as: 'lowerStore' })
  await expect(app.text('（麦香小铺 · 小批发商）')).toBeVisible()
  await app.settled()
  await app.tap('提交进货单')
  await app.expectToast('进货单已提交，等待收款方确认')
  await expect(app.text('5 笔订单待处理')).toBeVisible()
  // The report just submitted is taken from the front of the list.
  const order = reports(shop)[0]!
  expect(order.report.legs[0]).toMatchObject({ payee: middleStore.uid, amount: '1398.00' })
  await app.tap('去进货')
  await action(app, order, '单笔进货').click()
  await app.tap('确定')
  await expect(action(app, order, '已提交·待确认')).toBeVisible()

  await openHub(app, 'middleStore')
  await expect(total(app)).toContainText(/零售差价 ¥185.10.*¥3,516.80.*待收 3 笔/)
  await app.tap('去收单')
  expect(await app.expectRoute(ROUTES.collectDetail)).toMatchObject({ amount: '3,516.80', count: '3' })

  shop.spoil(`report/receive/${order.id}`, { refuse: '系统繁忙', times: 1 })
  await action(app, order, '单笔收单').click()
  await app.tap('确定')
  await app.expectToast('系统繁忙')

  // The first try was refused and collected nothing. While this one is held, the batch button is
  // tapped as well, and it must not open a dialog beside the running single collection.
  const release = hold(shop, `report/receive/${order.id}`)
  await app.doubleTap(action(app, order, '单笔收单'))
  await app.tap('确定')
  await app.tapAgain('一键收单')
  await expect(app.dialog).toHaveCount(0)
  release()
  await app.expectToast('收单成功')
  // One order of ¥1,398.00 has left the sums: 3,516.80 − 1,398.00 = 2,118.80. Its profit is
  // 1,398.00 − 1,324.42 = 73.58, so the price difference falls from 185.10 to 111.52. The history
  // shows the same three figures.
  await expect(total(app)).toContainText(/零售差价 ¥111.52.*¥2,118.80.*待收 2 笔/)
  // The pattern counts writes only. The loads receive_list and receive_detail begin alike but do
  // not match it.
  expect([shop.sent(/^report\/receive(\/|_all)/).length, statusOf(order)]).toEqual([2, STATUS.climbing])

  await app.back()
  await expect(app.tab('收单（2）')).toBeVisible()
  await app.tap('历史收单数据')
  await app.field('搜索订单号').fill(order.order_id)
  await app.tap('搜索')
  await expect(app.screen.getByRole('link')).toContainText(/¥1,398.00.*¥1,324.42.*¥73.58.*1 条历史收单订单/)
  await app.screen.getByRole('link').click()
  await expect(card(app, order)).toContainText(/收 ¥1,398.00.*进 ¥1,324.42.*利 ¥73.58/)
})

test('a rejected report is found by its buyer and resubmitted', async ({ app, shop }) => {
  const order = reportIn(shop, 'submitted')
  await app.open(receivables(shop), { as: 'middleStore' })
  await action(app, order, '驳回').click()
  // A reason of blanks is turned down before anything is sent, so the log below starts with the
  // refused try. The double tap that follows adds one request, and both carry the trimmed reason.
  await app.textbox('驳回理由').fill('  ')
  await app.tap('确认驳回')
  await app.expectToast('请填写驳回理由')
  shop.spoil(/^report\/reject\//, { refuse: '系统繁忙', times: 1 })
  await app.textbox('驳回理由').fill(' 数量填错 ')
  await app.tap('确认驳回')
  await app.expectToast('系统繁忙')
  await app.doubleTap(app.button('确认驳回'))
  await expect(card(app, order)).toHaveCount(0)
  expect(shop.sent(/^report\/reject\//)).toEqual([{ reason: '数量填错' }, { reason: '数量填错' }])

  await openHub(app, 'lowerStore')
  await app.tap(/有 2 笔报单被驳回/)
  await expect(card(app, order)).toContainText(/麦香小铺.*数量填错/)
  await action(app, order, '查看订单').click()
  await app.expectRoute(ROUTES.reportList)
  // An array given to toHaveText fixes the number of elements too, so the list opened from the
  // order must show this one order and nothing else.
  await expect(app.screen.getByRole('link')).toHaveText([/已驳回/])
  await app.back()
  await app.expectRoute(ROUTES.purchaseHub)
  await app.settled()

  await app.doubleTap(action(app, order, '重新提交'))
  await expect(app.dialog).toContainText('重新提交给「麦香小铺」确认？')
  // Everything under report/ fails from here on, but the spoil set after it answers the
  // resubmission first. The user must see that refusal alone: when the reload behind it fails as
  // well, no second toast may appear.
  const heal = shop.spoil(/^report\//, { refuse: '系统繁忙' })
  shop.spoil(/^report\/resubmit\//, { refuse: '收款方已停业', times: 1 })
  await app.tap('确定')
  await app.expectToast('收款方已停业')
  await app.expectNoToast()
  // Ends the general failure, so that the second try and the load after it reach the shop.
  heal()
  await action(app, order, '重新提交').click()
  await app.tap('确定')
  await expect(app.tab('驳回订单（1）')).toBeVisible()
  await app.tab('进货（4）').click()
  await expect(app.button(/有 1 笔报单被驳回/)).toBeVisible()
  // The shop still holds the same record: resubmitting puts the rejected order back among the
  // middle store's receivables and makes no new one.
  expect(receivableBy(shop, middleStore.uid)).toContain(order)
})

test('a batch tells which order was cancelled meanwhile', async ({ app, shop }) => {
  const [cancelled, kept] = [reportIn(shop, 'submitted'), reportIn(shop, 'submittedEarly')]
  await app.open(receivables(shop), { as: 'middleStore' })
  await app.doubleTap(app.button('一键收单'))
  // Cancelled while the dialog is open, so the batch still names both orders. The shop has to
  // answer for each one, and the page has to say which of them failed and why.
  cancelReport(shop, cancelled)
  await app.tap('确定')
  await expect(app.dialog).toContainText(new RegExp(`1 成功.*1 失败.*${cancelled.order_id}.*订单已取消`))
  await app.tap('我知道了')
  await expect(app.text('当前没有待收订单')).toBeVisible()
  await expect(total(app)).toContainText('零售差价 ¥0.00')
  expect(shop.sent('report/receive_all')).toEqual([{ order_ids: [cancelled.id, kept.id] }])
  // The cancelled order stays at level 0, while the kept one has had its first payment confirmed
  // and stands at 1.
  expect([cancelled, kept].map(flowLevel)).toEqual([0, 1])
})

for (const [name, path] of [
  ['单笔收单', /^report\/receive\//],
  ['一键收单', 'report/receive_all'],
] as const)
  test(`"${name}" collects once, however often it is tapped`, async ({ app, shop }) => {
    const order = reportIn(shop, 'submitted')
    await app.open(receivables(shop), { as: 'middleStore' })
    await expect(card(app, order)).toBeVisible()
    // Two gates split the collection in two phases: the write itself, and the reload after it,
    // during which the page still shows the collected order.
    const [answer, reload] = [hold(shop, path), hold(shop, 'report/receive_detail')]
    // Each order has its own button for a single collection, so the first is taken. The batch has
    // one button, for which this changes nothing.
    await app.doubleTap(app.button(name).first())
    await app.doubleTap(app.button('确定'))
    await expect(app.dialog).toHaveCount(0)
    await app.tapAgain(name)
    await expect(app.dialog).toHaveCount(0)

    // Nothing more can be collected until the list has been loaded anew.
    answer()
    // The first load and the reload make two. Waiting for the second shows that the write has been
    // answered and the page is now busy with loading.
    await expect.poll(() => shop.sent('report/receive_detail')).toHaveLength(2)
    // Once this class is gone, the write no longer blocks the tap. The toast that follows
    // therefore comes from the running load.
    await expect(app.screen).not.toHaveClass(/writing/)
    await app.tapAgain(name)
    await app.expectToast('正在加载中')
    reload()
    await expect(card(app, order)).toHaveCount(0)
    await expect(app.button('确定')).toHaveCount(0)
    expect([shop.sent(/^report\/receive(\/|_all)/).length, flowLevel(order)]).toEqual([1, 1])
  })

/** Goes back while a write runs, as soon as that is allowed. */
async function leaveWriting(app: App) {
  // Needs a clock installed earlier in the test. Ten seconds of page time pass at once, which gets
  // past the wait before leaving is allowed, and resuming lets the timers run on as usual for the
  // steps that follow.
  await app.page.clock.runFor(10_000)
  await app.page.clock.resume()
  await app.back()
}

test('a collection that ends after the user has gone back renews the sums there', async ({ app, shop }) => {
  await app.page.clock.install()
  await openHub(app, 'middleStore')
  await app.tap('去收单')
  await expect(card(app, reportIn(shop, 'submitted'))).toBeVisible()
  const collect = hold(shop, 'report/receive_all')
  await app.tap('一键收单', '确定')
  await expect(app.dialog).toHaveCount(0)

  // The load of the return stays out, so the new one must not share it.
  const outdated = hold(shop, 'report/receive_list')
  await leaveWriting(app)
  // The first load of the hub and the one started by the return make two. The second is held, so
  // the old sum of two orders still stands when the collection ends.
  await expect.poll(() => shop.sent('report/receive_list')).toHaveLength(2)
  await expect(total(app)).toContainText('待收 2 笔')
  collect()
  await expect(total(app)).toContainText('待收 0 笔')
  await app.expectToast('一键收单成功 2 笔')
  outdated()
})

test('a purchase that ends after the user has gone back is no longer owed there', async ({ app, shop }) => {
  await app.page.clock.install()
  await app.open(ROUTES.purchaseList, { as: 'lowerStore' })
  await app.tap(/查看全部/)
  await app.expectRoute(ROUTES.purchaseDetail)
  const purchase = hold(shop, 'report/purchase_all')
  await app.tap('一键进货')
  // The wait is set up before going back, because a reply that came earlier would be missed. The
  // list must have loaded while the purchase was still open, so that its zero at the end can only
  // follow from the purchase.
  const reloaded = app.page.waitForResponse(/report\/purchase_info/)
  await leaveWriting(app)
  await reloaded
  await app.expectRoute(ROUTES.purchaseList)
  purchase()
  await expect(app.text('待提交 0 笔')).toBeVisible()
})

test("a full page of orders keeps the link's price difference", async ({ app, shop }) => {
  // Fifty rows of 1.00 would add up to 50.00, yet the page must show the link's 9.9. A list that
  // fills its page may go on, so its rows cannot be relied on for a total.
  const list = Array.from({ length: 50 }, (_, id) => ({ id, order_no: `A${id}`, diff: '1.00' }))
  await app.open(receivables(shop), { as: 'middleStore' })
  await app.settled()
  // Set only after the first load, so that a real order can be collected first and the fifty rows
  // arrive with the reload.
  shop.spoil('report/receive_detail', { data: { list } })
  await action(app, reportIn(shop, 'submitted'), '单笔收单').click()
  await app.tap('确定')
  await expect(total(app)).toContainText(/零售差价 ¥9.9.*待收 50 笔/)
})

test.describe('after a change of user, nothing of the last one shows', () => {
  const traces = /HL2\d+|谷雨鲜生|麦香小铺|2,118\.80/

  async function expireOnFlowOrders(app: App) {
    await app.open(ROUTES.reportFlow, { as: 'middleStore' })
    // Confirms that the last user's data is on the page to begin with, as its later absence would
    // otherwise prove nothing.
    await expect(app.screen).toContainText(traces)
    await app.settled()
    // The page still looks signed on, and the query that follows is the first request to meet the
    // revoked sign-on.
    revokeTokens(app.shop, middleStore.uid)
    await app.tap('查询')
  }

  async function expectNoTraces(app: App) {
    await app.settled()
    // Searches the whole app and not just the current screen, so pages kept in the background
    // count too. The stored values are searched after it, since data kept there could bring the
    // old orders back.
    await expect(app.page.locator('#app')).not.toContainText(traces)
    await expect(app.screen.locator('.report-nav .badge')).toHaveCount(0)
    expect(await app.page.evaluate(() => Object.values(localStorage).join())).not.toMatch(traces)
  }

  test('on any of the three report tabs', async ({ app }) => {
    await expireOnFlowOrders(app)
    await signOn(app, ACCOUNTS.newcomer)
    for (const [tab, emptyText] of [
      [/^流程订单/, '暂无流程中订单'],
      [/^收单\/进货/, '暂无待收订单'],
      [/^我的订单/, '暂无上级，暂无订单'],
    ] as const) {
      await app.tap(tab)
      await expect(app.text(emptyText)).toBeVisible()
      await expectNoTraces(app)
    }
  })

  test('when the next one backs out of a slow sign-on', async ({ app, shop }) => {
    await expireOnFlowOrders(app)
    await enterAccount(app, ACCOUNTS.newcomer)
    // Holding the login lets the user leave the form before the account changes. The reply then
    // arrives on the flow page, which still belonged to the last user and must be emptied there.
    const release = hold(shop, 'login')
    await app.tap('立即登录')
    await app.back()
    await app.expectRoute(ROUTES.reportFlow)
    release()
    // Waits until the late sign-on has taken effect. Checked sooner, the page might not have
    // changed yet.
    await expect.poll(() => app.stored('UID')).toBe(ACCOUNTS.newcomer.uid)
    await expectNoTraces(app)
  })
})

test('a chosen store is named while it filters the sums', async ({ app, shop }) => {
  const list = [
    { store_id: 1, store_name: '东门店', count: 2, amount: '1,200.00' },
    { store_id: 2, store_name: '西门店', count: 1, amount: '300.00' },
  ]
  shop.spoil('report/receive_list', { data: { list } })
  await app.open(ROUTES.purchaseHub, { as: 'middleStore' })
  // The first tap opens the filter and the last one, on the same label, applies it.
  await app.tap('筛选', '西门店', '筛选')
  await expect(total(app)).toContainText('¥300.00')
  await app.tap('只看西门店')
  // Both stores count again: 1,200.00 + 300.00 = 1,500.00, which also requires the comma in the
  // amounts to be read correctly.
  await expect(total(app)).toContainText('¥1,500.00')
  await expect(app.button('只看西门店')).toHaveCount(0)
})

test('no money waits once the last order is collected, even if the reply names no sum', async ({
  app,
  shop,
}) => {
  const order = { id: 1, order_no: 'A1', amount: '900.00' }
  shop.spoil('report/receive_detail', { data: { list: [] } })
  // Set last and for one use, so it answers the first load. After that the empty list above takes
  // over, and it names no sum, so a page that kept the last known one would still show 900.
  shop.spoil('report/receive_detail', { data: { list: [order], sum: '900.00' }, times: 1 })
  shop.spoil('report/receive/1', { data: null })
  await app.open(receivables(shop), { as: 'middleStore' })
  await app.tap('单笔收单', '确定')
  await expect(app.text('当前没有待收订单')).toBeVisible()
  await expect(total(app)).not.toContainText('900')
})

test('gaps in a list are left out', async ({ app, shop }) => {
  const goods = [null, { name: '大米', num: 1 }]
  // One reply serves all five pages, which read different fields for what they show. The same A1
  // therefore stands in each of them, and gaps sit both among the orders and among the goods.
  const list = [null, { id: 1, order_id: 'A1', order_no: 'A1', store_name: 'A1', name: 'A1', goods }]
  shop.spoil(/^report\//, { data: { list } })
  const { reportList, purchaseHub, collectHistory, collectHistoryDetail } = ROUTES
  for (const address of [reportList, purchaseHub, receivables(shop), collectHistory, collectHistoryDetail]) {
    await app.open(address, { as: 'middleStore' })
    await expect(app.text('A1')).toBeVisible()
  }
})

test('a failed load is not taken for a fact', async ({ app, shop }) => {
  // Each row names a page, the statement it may not make while its load has failed, and what it
  // shows once the load succeeds. An empty list or a zero sum would look like an answer the shop
  // never gave.
  for (const [address, claim, fact] of [
    [receivables(shop), /已全部确认|待收 0 笔/, '待收 2 笔'],
    [`${ROUTES.purchaseHub}?side=purchase`, '你暂无归属上级', /\d 笔订单待处理/],
    [`${ROUTES.report}?id=${reportIn(shop, 'stalled').id}`, '报单不存在或无权查看', '流转链'],
    [ROUTES.businessReport, /¥0\.00|进货 0 笔/, '数据口径：麦香小铺'],
    [ROUTES.purchaseZone, /暂无待|未设置|本月暂无数据/, '2 笔 · ¥2,118.80'],
  ] as const) {
    const mend = shop.spoil(/^report\//, { offline: true })
    await app.open(address, { as: 'middleStore' })
    await expect(app.button('重新加载').first()).toBeVisible()
    // The check for absence waits until everything has settled, so that a false statement
    // appearing late is caught as well.
    await app.settled()
    await expect(app.screen).not.toContainText(claim)
    mend()
    await app.button('重新加载').first().click()
    await expect(app.text(fact).first()).toBeVisible()
  }
})

test('customer service opens when the wait of an order has run out', async ({ app, page, shop }) => {
  const list = [{ id: 1, order_no: 'A1', amount: '1.00', kefu_left: '3600', kefu_open: '0' }]
  // The reply is held until the clock stands still, so that the countdown starts at exactly 3600
  // seconds, shown as 60:00.
  const release = hold(shop, 'report/receive_detail', { data: { list } })
  await app.open(receivables(shop), { as: 'middleStore' })
  await stopClock(page)
  release()
  await app.tap('联系客服（60:00）')
  await app.expectToast('订单产生满 1 小时后才能联系客服')
  await page.clock.runFor(1000)
  await expect(app.button('联系客服（59:59）')).toBeVisible()
  // With the second already run, 1,000 + 3,599,000 ms make the full hour. The clock jumps and
  // fires a due timer at most once, so a countdown has to go by the time and not by the number of
  // its ticks.
  await page.clock.fastForward(3599_000)
  await page.clock.resume()
  await app.tap('联系客服')
  expect(await app.expectRoute(ROUTES.webView)).toEqual({ url: shop.url('/kefu') })
})

test('the buyer confirms receipt and applies for a refund from the list', async ({ app, shop }) => {
  const [shipped, owed] = [reportIn(shop, 'shipped'), reportIn(shop, 'owed')]
  await openHub(app, 'lowerStore')
  await app.tap(/^我的订单/)
  await action(app, owed, owed.order_id).click()
  await app.expectToast('订单号已复制')
  await action(app, owed, '申请退单').click()
  await app.textbox('申请说明').fill('下错了')
  // Leaving the app and coming back while the form is open must not lose the typed reason. The
  // request checked below still carries it, and the double tap sends it once.
  await app.turn('hidden')
  await app.turn('visible')
  await app.settled()
  await app.doubleTap(app.button('提交申请'))
  await expect(card(app, owed)).toContainText('申请退单：待审核')
  expect(shop.sent('report/refund_apply')).toEqual([{ id: owed.id, reason: '下错了' }])

  await app.tab('已进货').click()
  await action(app, shipped, '查看详情').click()
  await app.tap('查看物流轨迹')
  await expect(app.text(shipped.delivery_id!)).toBeVisible()
  await app.back()
  await app.expectRoute(ROUTES.report)
  await app.back()
  await app.doubleTap(action(app, shipped, '确认收货'))
  await app.dialog.getByRole('button', { name: '确认收货' }).click()
  await expect(card(app, shipped)).toContainText('已完成')
  expect(shop.sent(/^report\/take/)).toHaveLength(1)
})

test('later pages keep the keyword that was searched, and a fresh start takes the typed one', async ({
  app,
  shop,
}) => {
  // Ten rows fill a page of ten, so the list goes on to ask for a second page when scrolled.
  const list = Array.from({ length: 10 }, (_, id) => ({ id, order_id: `A${id}`, report_status: 1 }))
  shop.spoil('report/my_list', { data: { list }, times: 1 })
  // Decoded once, A%2526 becomes A%26, which is the keyword expected in the log. Decoding it a
  // second time would turn it into A&.
  await app.open(`${ROUTES.reportList}?keyword=A%2526`, { as: 'lowerStore' })
  await expect(app.text('共 10 笔')).toBeVisible()
  // Typed but not searched: the second page must still go with the keyword of the first, or the
  // list would mix two searches.
  await app.screen.getByRole('searchbox').fill('typed')
  await app.scroll()
  await expect(app.text('没有更多内容啦~')).toBeVisible()
  expect(shop.sent('report/my_list')).toMatchObject([
    { page: '1', keyword: 'A%26' },
    { page: '2', keyword: 'A%26', limit: '10', report_status: '1,2,3' },
  ])
  // An empty array in place of an order has to be read as no order at all.
  shop.spoil(/^report\/detail/, { data: [] })
  await app.button('查看详情').last().click()
  await expect(app.text('报单不存在或无权查看')).toBeVisible()
  await app.back()
  // The return starts the list anew at page 1, and this third request is the first to take the
  // typed keyword.
  await expect.poll(() => shop.sent('report/my_list')[2]).toMatchObject({ page: '1', keyword: 'typed' })
})
