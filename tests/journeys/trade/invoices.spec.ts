/*
 * Walks a shopper through asking for invoices on recharges, orders and sign-ups, and through
 * keeping the titles these are made out to. The tests act on the pages by way of `app` and set up
 * or inspect the demo data by way of `shop`, whose title and payment lists they change in place.
 * Most journeys end by comparing the exact requests sent, which catches a missing request as well
 * as a doubled one. Answers are spoiled before the step that asks for them, as the order of those
 * calls decides which request fails.
 */
import { invoiceablePayments } from '#demo/trade/invoices/payments'
import { titles } from '#demo/trade/invoices/titles'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const choice = (app: App, name: string) => app.dialog.getByRole('radio', { name })

/**
 * Fills in the form and saves with a double tap, so that a form which saves twice would leave a
 * second title behind. Where the form leads depends on who opened it, so the callers check the
 * next route themselves.
 */
async function saveTitle(app: App, name: string) {
  await app.expectRoute(ROUTES.invoiceForm)
  await app.screen.getByPlaceholder('请输入发票抬头').fill(name)
  await app.screen.getByPlaceholder('请输入联系电话').fill('13812345678')
  await app.screen.getByPlaceholder('请输入电子邮箱').fill('mai@example.com')
  await app.doubleTap(app.button('保存'))
}

test('with no title, a recharge is invoiced by way of the title form', async ({ app, shop }) => {
  // Emptying the array in place takes the titles from the shop itself, which is why the first tap
  // leads to the form and not to the picker.
  titles(shop).length = 0
  await app.open(ROUTES.rechargeInvoices, { as: 'shopper' })
  await app.button('去开票').first().click()
  expect(await app.expectRoute(ROUTES.invoiceForm)).toEqual({ from: 'invoice_apply' })
  await app.back()
  // Waits for the second request for titles before checking the route. Checked sooner, the page
  // could still move on to the form again unnoticed.
  await expect.poll(() => shop.sent('v2/invoice')).toHaveLength(2)
  await app.settled()
  await app.expectRoute(ROUTES.rechargeInvoices)

  await app.button('去开票').last().click()
  await saveTitle(app, '王小麦')
  expect(await app.expectRoute(ROUTES.invoiceList)).toEqual({ from: 'invoice_form' })
  await expect(app.text('普通发票抬头-个人')).toBeVisible()
  expect(titles(shop)).toHaveLength(1)
  await app.back()

  await expect(choice(app, '王小麦')).toBeChecked()
  await app.settled()
  await app.doubleTap(app.button('确认提交'))
  await app.expectToast('申请成功，等待平台开票')
  await expect(app.text('待开票')).toBeVisible()
  await expect(app.button('去开票')).toHaveCount(1)
  // One entry shows that the double tap applied once. The last button belonged to recharge 2, and
  // the first title saved into an empty list got number 1.
  expect(shop.sent('v2/order/recharge_invoice')).toEqual([{ recharge_id: 2, invoice_id: 1 }])
})

test('a refused order invoice is renewed with a title added on the way', async ({ app, shop }) => {
  await app.open(ROUTES.invoiceList, { as: 'shopper' })
  await app.button('重新开票').click()
  await app.button('添加新的抬头').click()
  await saveTitle(app, '王小麦')
  await app.expectRoute(ROUTES.invoiceList)
  await app.settled()

  // Only one request is refused, so choosing the same title again below goes through. Here the
  // choice itself sends the request, with no button to confirm it.
  shop.spoil('v2/order/make_once_invoice', { refuse: '请稍后再试', times: 1 })
  await choice(app, '王小麦').click()
  await app.expectToast('请稍后再试')
  // The record waits again at once, whatever a list that lags behind would say.
  shop.spoil('v2/order/invoice_list', { refuse: '系统繁忙' })
  await choice(app, '王小麦').click()
  await expect(app.button('重新开票')).toHaveCount(0)
  expect(orderByNumber(shop, ORDERS.deliveredWithProof).invoice).toMatchObject({
    is_invoice: 0,
    name: '王小麦',
  })

  const record = app.screen.getByRole('article').filter({ hasText: ORDERS.deliveredWithProof })
  await expect(record).toContainText('未开票')
  await record.getByRole('button', { name: '查看详情' }).click()
  await expect(app.text('待开票')).toBeVisible()
  await expect(app.screen).toContainText(orderByNumber(shop, ORDERS.deliveredWithProof).pay_price)
})

test('the recharge page and a paid sign-up lead to their invoices', async ({ app }) => {
  await app.open(ROUTES.recharge, { as: 'shopper' })
  await app.text('申请开票').click()
  await app.expectRoute(ROUTES.rechargeInvoices)

  await app.open(ROUTES.mySignups)
  const entries = app.button('申请开票')
  await expect(entries).toHaveCount(2)
  await entries.last().click()
  await app.expectToast('该报名无需开票')
  await entries.first().click()
  expect(await app.expectRoute(ROUTES.trainingInvoices)).toEqual({ signup_id: '2' })
})

test('a sign-up is offered at once, and never to a title that the picker hides', async ({ app, shop }) => {
  // `splice(0)` takes all the titles out and hands them over, so that the test can put them back
  // in stages.
  const [personal, company, special] = titles(shop).splice(0)
  // The special title is alone in the list and the default as well. Confirming must still ask for
  // a title, so a default that is not shown may not count as chosen.
  titles(shop).push({ ...special!, is_default: 1 })
  await app.open(`${ROUTES.trainingInvoices}?signup_id=2`, { as: 'shopper' })
  await app.button('确认提交').click()
  await app.expectToast('请选择发票抬头')
  await app.button('不开发票').click()

  // The personal title comes back without being the default and is still the one checked, since
  // the default before it stays hidden.
  titles(shop).push({ ...personal!, is_default: 0 }, company!)
  await app.button('去开票').click()
  await expect(choice(app, '林小满')).toBeChecked()
  await choice(app, company!.name).click()
  await expect(choice(app, company!.name)).toBeChecked()
  await app.button('确认提交').click()
  await expect(app.text('暂无可开票的报名~')).toBeVisible()
  expect(shop.sent('v2/order/salon_invoice')).toEqual([{ signup_id: 2, invoice_id: 2 }])
})

test('a failed page of recharges is asked for again', async ({ app, shop }) => {
  const path = 'v2/order/recharge_invoice_able_list'
  const payments = invoiceablePayments(shop)
  // Ten copies numbered 10 to 19 join the two recharges already there. Twelve in all make a full
  // first page of ten and a second page of two.
  payments.push(...Array.from({ length: 10 }, (_, i) => ({ ...payments[0]!, id: 10 + i })))
  await app.open(ROUTES.rechargeInvoices, { as: 'shopper' })
  await expect(app.button('去开票')).toHaveCount(10)
  // Set after the first page is on screen, so that the refusal meets the request for page 2.
  shop.spoil(path, { refuse: '系统繁忙', times: 1 })
  await app.scroll()
  await app.expectToast('系统繁忙')
  await app.text('加载中...').dispatchEvent('click')
  await expect(app.button('去开票')).toHaveCount(12)
  await expect(app.text('加载中...')).toHaveCount(0)
  // The failed page is asked for again under its own number. A counter raised before the answer
  // would give 1, 2, 3 and lose two recharges.
  expect(shop.sent(path).map(({ page }) => page)).toEqual(['1', '2', '2'])
})

test('a title is deleted after a question; special ones follow the switch', async ({ app, shop }) => {
  shop.spoil('user', { data: { uid: 1, special_invoice: false } })
  await app.open(`${ROUTES.invoiceList}?from=invoice_form`, { as: 'shopper' })
  await expect(app.screen.getByRole('article')).toHaveCount(2)
  await app.button('删除').last().click()
  await expect(app.dialog).toContainText('删除该发票？')
  await app.button('确定').click()
  await expect(app.screen.getByRole('article')).toHaveCount(1)
  // The last title on screen was number 2. Number 3 is special and hidden by the switch, so it
  // must outlive the deletion.
  expect(titles(shop).map(({ id }) => id)).toEqual([1, 3])

  await app.button('添加发票抬头').click()
  expect(await app.expectRoute(ROUTES.invoiceForm)).toEqual({ specialInvoice: 'false' })
  await expect(app.button('普通发票')).toBeVisible()
  await expect(app.button('专用发票')).toHaveCount(0)
})

test('a saved title returns to the checkout or the order that asked for it', async ({ app, shop }) => {
  // The values hold `&` and `%`, which break a query that is put together without encoding or
  // decoded once too often.
  const kept = { cartId: '7', store_name: '米&面', couponTitle: '满100%减' }
  await app.open(`${ROUTES.invoiceForm}?from=order_confirm&id=3&other=1&${new URLSearchParams(kept)}`, {
    as: 'shopper',
  })
  await expect(app.text('开户银行')).toBeVisible()
  await app.button('保存').click()
  expect(await app.expectRoute(ROUTES.checkout)).toEqual({
    ...kept,
    invoice_id: '3',
    invoice_name: '企业专用发票',
  })

  // The form is opened without an `id` here, so saving adds a title. With three in the shop it
  // becomes number 4, and the order page receives that number to preselect it.
  await app.open(`${ROUTES.invoiceForm}?from=order_details&order_id=${ORDERS.toShip}`)
  await saveTitle(app, '王小麦')
  expect(await app.expectRoute(ROUTES.order)).toEqual({
    order_id: ORDERS.toShip,
    invoice_id: '4',
  })
  await expect(choice(app, '王小麦')).toBeChecked()
  await app.button('确认提交').click()
  await expect.poll(() => orderByNumber(shop, ORDERS.toShip).invoice).toMatchObject({ name: '王小麦' })
})
