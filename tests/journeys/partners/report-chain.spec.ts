/*
 * Follows reported orders up the chain of stores by signing on one account after another against
 * the same shop, so each store finds what the one before it left. Steps that no page is needed for
 * are taken directly on the shop's records. Refused replies come from spoil and delayed ones from
 * hold, which returns the function that lets the reply go; both are set before the tap whose
 * request they are to catch. The shop's log of requests then shows whether repeated taps wrote
 * more than once.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { auditorOf, flowLevel, STATUS, statusOf, type ReportedOrder } from '#demo/partners/reports/record'
import { cancelReport, companySteps, reportIn } from '#demo/partners/reports/state'
import { collect, purchase } from '#demo/partners/reports/steps'
import type { AccountName, App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const { middleStore, storeOwner } = ACCOUNTS

const card = (app: App, order: ReportedOrder) =>
  app.screen.getByRole('article').filter({ hasText: order.order_id })
const link = (app: App, order: ReportedOrder) => app.screen.getByLabel(`订单${order.order_id}`)
/**
 * An order is an article on some pages and a labelled element on others. Joining both locators
 * lets a test use the same call on either kind of page.
 */
const action = (app: App, order: ReportedOrder, name: string) =>
  card(app, order).or(link(app, order)).getByRole('button', { name })

/**
 * Looks the order's step up by the start of its name and takes it. The steps are read afresh on
 * each call, so two calls in a row take two successive steps. An order with no step waiting at the
 * company makes the call throw.
 */
function companyAnswers(shop: Shop, { order_id }: ReportedOrder) {
  const [, take] = companySteps(shop).find(([name]) => name.startsWith(order_id))!
  take()
}

/**
 * Waits until the page has settled, so that the first tap does not meet a page that is still
 * loading.
 */
async function openSettled(app: App, address: string, as: AccountName) {
  await app.open(address, { as })
  await app.settled()
}

test('an order climbs to the company, is received, and earns its upper profit and points', async ({
  app,
  shop,
}) => {
  const order = reportIn(shop, 'stalled')
  await openSettled(app, ROUTES.purchaseDetail, 'middleStore')
  await app.doubleTap(action(app, order, '单笔进货'))
  await expect(action(app, order, '已提交·待确认')).toBeVisible()
  expect(shop.sent(/^report\/purchase\//)).toHaveLength(1)
  // The order of the two matters: the store above must confirm the payment it got before it pays
  // the next one itself.
  for (const step of [collect, purchase]) step(shop, order)
  companyAnswers(shop, order)
  companyAnswers(shop, order)
  // Level 3 stands for three confirmed payments: the buyer's, the middle store's and the store
  // owner's. The second answer of the company then ships the order.
  expect([flowLevel(order), statusOf(order)]).toEqual([3, STATUS.shipped])

  await openSettled(app, ROUTES.purchaseZone, 'lowerStore')
  await app.tap(/^流程订单/)
  await link(app, order).getByText('已完成流转').click()
  // Each payment leaves two entries, the payer's and then the payee's. With the submission and the
  // shipping that makes 1 + 3 × 2 + 1 = 8 expected entries, which must be found in this order.
  const paidAndCollected = (payer: string, payee: string) => [`${payer}已付款`, `${payee}确认收单`]
  await expect(app.dialog.getByRole('listitem')).toContainText([
    '谷雨鲜生提交了进货单',
    ...paidAndCollected('谷雨鲜生', '麦香小铺'),
    ...paidAndCollected('麦香小铺', '嘉禾优选'),
    ...paidAndCollected('嘉禾优选', '禾岚食品总部'),
    '公司已发货',
  ])
  await expect(app.dialog).not.toContainText('当前停滞')
  await app.tap('关闭', /^我的订单/)
  await app.tab('已进货').click()
  await action(app, order, '查物流').click()
  await expect(app.text(order.delivery_id!)).toBeVisible()
  await app.back()
  await action(app, order, '确认收货').click()
  // The button in the dialog has the same name as the one on the order, so the search is limited
  // to the dialog.
  await app.dialog.getByRole('button', { name: '确认收货' }).click()
  await expect(link(app, order)).toContainText('已完成')

  await openSettled(app, ROUTES.profitSharing, 'middleStore')
  await app.tab('差价（卖家）').click()
  await expect(app.screen.getByRole('listitem')).toContainText(['+42.91', '+161.68'])
  shop.spoil('report/exchange_points', { refuse: '系统繁忙', times: 1 })
  await app.tap('去兑换', '确定')
  await app.expectToast('系统繁忙')
  // With the reply held, the tap after the confirmation falls into the running exchange and must
  // open no dialog. The log ends at two requests, the refused one and this one, and the 388 points
  // are credited once.
  const release = hold(shop, 'report/exchange_points')
  await app.doubleTap(app.button('去兑换'))
  await expect(app.dialog).toContainText('将累计的 388 报单积分兑换为平台积分？')
  await app.tap('确定')
  await app.tapAgain('去兑换')
  await expect(app.dialog).toHaveCount(0)
  release()
  await app.expectToast('已兑换 388 平台积分')
  await expect(app.button('去兑换')).toHaveCount(0)
  expect([shop.sent('report/exchange_points').length, userById(shop, middleStore.uid).integral]).toEqual([
    2, 388,
  ])

  await openSettled(app, ROUTES.purchaseZone, 'storeOwner')
  await app.tap('兑换', '确定')
  await app.expectToast('已兑换 647 平台积分')
  await expect(app.text('报单积分')).toHaveCount(0)
})

test('a refund is audited level by level, and its order ends as refunded', async ({ app, shop }) => {
  const order = reportIn(shop, 'stalled')
  await openSettled(app, ROUTES.reportList, 'lowerStore')
  await action(app, order, '申请退单').click()
  await app.textbox('申请说明').fill('订重了')
  await app.tap('提交申请')
  await expect(link(app, order)).toContainText('申请退单：待审核')

  await openSettled(app, `${ROUTES.reportFlow}?tab=audit`, 'middleStore')
  // The count of 2 takes in the refund just applied for and the one that is already waiting in the
  // shop, which is rejected further down.
  await expect(app.screen.getByRole('tab')).toContainText([
    /流程中订单（\d+）/,
    '退单审核（2）',
    '待审核（2）',
  ])
  await action(app, order, '审核通过').click()
  // Blanks alone count as no reason and send nothing: the log checked below holds just the refused
  // try and the accepted one. It also shows that the blanks around the real remark are cut off.
  await app.textbox('同意说明').fill('  ')
  await app.tap('确认同意退单申请')
  await app.expectToast('请填写同意原因')
  await app.textbox('同意说明').fill(' 已退款 ')
  shop.spoil('report/refund_audit', { refuse: '系统繁忙', times: 1 })
  await app.tap('确认同意退单申请')
  await app.expectToast('系统繁忙')
  // Both taps come while the first request is still out, so a form that did not lock itself would
  // send the verdict twice.
  const release = hold(shop, 'report/refund_audit')
  await app.doubleTap(app.button('确认同意退单申请'))
  release()
  await app.expectToast('已同意退单申请')
  await expect(card(app, order)).toContainText('待上级审核')
  await expect(action(app, order, '审核通过')).toHaveCount(0)
  expect(shop.sent('report/refund_audit')).toEqual(Array(2).fill({ id: order.id, pass: 1, remark: '已退款' }))
  // The approval does not end the refund, it hands it one level up. The order therefore leaves
  // this store's buttons but is not refunded until the store owner agrees too.
  expect(auditorOf(order)).toBe(storeOwner.uid)

  await action(app, reportIn(shop, 'inRefund'), '拒绝').click()
  // The remark typed for the other order must not carry over into this form.
  await expect(app.textbox('拒绝原因')).toHaveValue('')
  await app.textbox('拒绝原因').fill('货已备好')
  await app.tap('确认拒绝退单申请')
  await app.tab('已拒绝（2）').click()
  await expect(card(app, reportIn(shop, 'inRefund'))).toContainText(/审核拒绝原因\s*货已备好/)

  await openSettled(app, `${ROUTES.reportFlow}?tab=audit`, 'storeOwner')
  await action(app, order, '审核通过').click()
  await app.textbox('同意说明').fill('同意')
  // The verdict is recorded although its reply never arrives, as the buyer's list shows at the
  // end. The app can only report an error, so it has to close the form and load the list again
  // instead of offering another try.
  shop.spoil('report/refund_audit', { lost: true, times: 1 })
  await app.tap('确认同意退单申请')
  await app.expectToast('系统错误')
  await expect(app.dialog, 'an audited refund takes no second verdict').toHaveCount(0)
  await expect(app.text('暂无待审核的退单申请')).toBeVisible()

  await openSettled(app, ROUTES.reportList, 'lowerStore')
  await app.tab('已退款').click()
  await expect(link(app, order)).toContainText('申请退单：已通过')
})

test('a number is dialled as each page reads it, and a code stands alone without one', async ({
  app,
  page,
  shop,
}) => {
  // The script runs in every new document before the page's own code, so it also holds after the
  // second open. It keeps the browser from following the tel link and leaves the link's address on
  // the body, where the test can read it.
  await page.addInitScript(() => {
    HTMLAnchorElement.prototype.click = function () {
      document.body.dataset.dialled = this.href
    }
  })
  // The two pages treat the same number differently: the purchase list trims the outer blanks and
  // gives 0571-8888,12, while the audit tab keeps digits only and gives 0571888812.
  const phone = ' 0571-8888,12 '
  const wechat_qrcode = '/uploads/system/qk_avatar_tree_240.png'
  const list = [{ id: 1, refund_no: 'T1', status: 'pending', phone, wechat_qrcode }]
  shop.spoil('report/refund_list', { data: { list } })
  shop.spoil('report/purchase_info', { data: { upper: { phone } } })
  for (const [address, dialled] of [
    [ROUTES.purchaseList, 'tel:0571-8888,12'],
    [`${ROUTES.reportFlow}?tab=audit`, 'tel:0571888812'],
  ] as const) {
    await app.open(address, { as: 'middleStore' })
    await app.tap('打电话')
    await expect(page.locator('body')).toHaveAttribute('data-dialled', dialled)
  }
  await app.tap('加微信')
  await expect(app.button('查看好友码')).toBeVisible()
  await expect(app.dialog).not.toContainText(/手机号|还没上传/)
})

test('the purchase list sends one write at a time, and keeps its orders after a failure', async ({
  app,
  shop,
}) => {
  const [owed, early] = [reportIn(shop, 'owed'), reportIn(shop, 'owedEarly')]
  await openSettled(app, ROUTES.purchaseList, 'lowerStore')
  await expect(app.screen.locator('.bottom-bar')).toContainText(/待提交 2 笔.*¥2,072.50/)
  await action(app, reportIn(shop, 'submitted'), '已提交·待确认').click()
  await app.expectToast('该单已提交进货，等待收款方确认')
  // An answered order leaves before the new list is there, and no other one moves under the next tap.
  const renewed = hold(shop, 'report/purchase_info')
  await action(app, early, '取消订单').click()
  await app.tap('确定')
  await expect(card(app, early)).toHaveCount(0)
  renewed()
  await app.settled()

  shop.spoil('report/purchase_all', { refuse: '系统繁忙', times: 1 })
  await app.tap('一键进货', '确定')
  await app.expectToast('系统繁忙')
  const release = hold(shop, 'report/purchase_all')
  await app.doubleTap(app.button('一键进货'))
  await app.tap('确定')
  // The single purchase is tapped while the batch is running. No dialog may open, since one write
  // blocks the others whatever button they start from.
  await app.tapAgain('单笔进货')
  await expect(app.dialog).toHaveCount(0)
  release()
  await expect(app.dialog).toContainText('1 已提交')
  await app.tap('我知道了', '已全部提交')
  // The cancelled order is out of the batch, so the refused try and the repeated one both name the
  // remaining order alone.
  expect(shop.sent('report/purchase_all')).toEqual(Array(2).fill({ order_ids: [owed.id] }))
})

test('the purchase detail owns up to a failed order, and the list follows it', async ({ app, shop }) => {
  await app.open(ROUTES.purchaseList, { as: 'lowerStore' })
  await app.tap('查看全部')
  await app.expectRoute(ROUTES.purchaseDetail)
  await app.settled()
  // A made-up reply of partial success, used once. It submits nothing in the shop, so the second
  // batch still has both orders to send.
  const counts = { success: 1, fail: 1 }
  shop.spoil('report/purchase_all', { data: { ...counts, message: '1 笔未提交：订单已变动' }, times: 1 })
  await app.tap('一键进货')
  await app.expectToast('1 笔未提交：订单已变动')
  await app.tap('我知道了')
  await app.settled()
  // Cancelled behind the page's back, so the batch still asks for both orders and the shop's real
  // answer is one success and one failure.
  cancelReport(shop, reportIn(shop, 'owed'))
  await app.tap('一键进货')
  await expect(app.dialog).toContainText(/进货提交结果.*1 已提交.*1 失败/)
  await app.expectNoToast()
  await app.tap('我知道了')
  await expect(app.dialog).toHaveCount(0)
  await app.back()
  await expect(app.text('共 3 笔订单 · 0 笔待提交')).toBeVisible()
})

test('the flow list and the track show only what was asked for last', async ({ app, shop }) => {
  const [stalled, fresh] = [reportIn(shop, 'stalled'), reportIn(shop, 'owed')]
  await openSettled(app, ROUTES.reportFlow, 'lowerStore')
  await link(app, stalled).getByText('查看流转轨迹').click()
  await expect(app.dialog.locator('[aria-current=step]')).toContainText('确认收单')
  await app.tap('关闭')
  // The reply is held and then fails. The anchored patterns allow nothing but the title and the
  // notice, so any trace of the order opened before would break them, both during the wait and
  // after the failure.
  const answer = hold(shop, `report/track/${fresh.id}`, { refuse: '系统繁忙' })
  await link(app, fresh).getByText('查看流转轨迹').click()
  await expect(app.dialog).toHaveText(/^流转轨迹\s*加载中…$/)
  answer()
  await expect(app.dialog).toHaveText(/^流转轨迹\s*暂无流转记录$/)
  await app.tap('关闭')

  const release = hold(shop, 'report/flow_list')
  await app.tab('小于24小时').click()
  // The request for the shorter wait must be out before the next tap, or there would be no late
  // reply to ignore.
  await expect.poll(() => shop.sent('report/flow_list')).toHaveLength(2)
  await app.tap(/有 1 笔停滞超过 24 小时/)
  await expect(app.tab('流程中订单（1）')).toBeVisible()
  release()
  await app.tab('大于24小时').click()
  await app.settled()
  await expect(app.screen.getByRole('link')).toContainText([stalled.order_id])
  await expect(app.text('只看这些')).toHaveCount(0)
  // Three requests for three choices: the tap on the tab that the notice had already chosen adds
  // none, and the late lt24 reply has not replaced the gt24 list.
  expect(shop.sent('report/flow_list').map(({ stuck }) => stuck)).toEqual(['all', 'lt24', 'gt24'])
})
