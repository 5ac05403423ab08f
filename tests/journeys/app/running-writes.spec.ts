/*
 * Covers writes whose answer is late or lost, and what the user can then do. Late answers are kept
 * back with hold and released by calling the function it returns; lost ones come from spoil with
 * lost, where the shop can carry out the write but the page gets no answer. The count of recorded
 * calls shows that a repeated tap sent nothing, and the text on screen shows what the user is
 * told.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { reviewsOf } from '#demo/catalogue/reviews/state'
import { CARD_CODES } from '#demo/money/membership/state'
import { saleIn } from '#demo/trade/after-sales/state'
import { titles } from '#demo/trade/invoices/titles'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { pasteAddress } from '../../support/address'
import { hold } from '../../support/gates'
import { activateCard } from '../../support/membership'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const SAVE = 'v2/invoice/save'

test('a running write covers its page, holds back for a while, and takes no second one', async ({
  app,
  shop,
  page,
}) => {
  // The clock is installed before the app opens, so that the timers behind the cover can be run
  // forward.
  await page.clock.install()
  await app.open(`${ROUTES.invoiceList}?from=invoice_form`, { as: 'shopper' })
  await app.button(/^编辑/).last().click()
  const name = app.textbox('发票抬头')
  await name.fill('山野食品有限公司')
  const answer = hold(shop, SAVE)
  await app.button('保存').click()
  await expect(page.getByRole('status')).toHaveText('保存中')

  // The covered field keeps its old value, and back does nothing while the write runs.
  await name.fill('别的公司')
  await expect(name).toHaveValue('山野食品有限公司')
  await app.back()
  await app.expectRoute(ROUTES.invoiceForm)
  // After ten seconds the cover lets go and the page can be left, though the answer is still held.
  await page.clock.runFor(10_000)
  await page.clock.resume()
  await app.button('返回').click()
  await app.expectRoute(ROUTES.invoiceList)

  await app.text('添加发票抬头').click()
  await app.back()
  await app.button(/^编辑/).last().click()
  // The first save is still unanswered, so this one is refused with a toast and not sent; the
  // single recorded call at the end proves it.
  await app.button('保存').click()
  await app.expectToast('上一次操作还在处理中，请稍候')
  await app.back()
  answer()
  await app.expectToast('保存成功')
  await expect(app.text('山野食品有限公司')).toBeVisible()
  expect(shop.sent(SAVE)).toHaveLength(1)
  expect(titles(shop).at(-1)?.name).toBe('山野食品有限公司')
})

test('a question is withdrawn when the answer to the same one, asked on a page since left, comes', async ({
  app,
  shop,
  page,
}) => {
  const confirm = app.dialog.getByRole('button', { name: '确定' })
  const openOrder = () =>
    app.screen
      .getByRole('link', { name: `订单${ORDERS.shipped}` })
      .locator('.goods')
      .click()
  await page.clock.install()
  await app.open(`${ROUTES.orderList}?status=2`, { as: 'shopper' })
  await openOrder()
  await app.tap('确认收货')
  const answer = hold(shop, 'order/take')
  await confirm.click()
  await expect.poll(() => shop.sent('order/take')).toHaveLength(1)
  await page.clock.runFor(10_000)
  await page.clock.resume()
  await app.back()

  await openOrder()
  await app.tap('确认收货')
  await confirm.click()
  await app.expectToast('上一次操作还在处理中，请稍候')
  // The dialog open now belongs to a new page, yet the answer to the earlier request closes it, as
  // there is nothing left to confirm.
  answer()
  await app.expectToast('操作成功')
  await expect(app.dialog).toHaveCount(0)
  await expect(app.button('确认收货')).toHaveCount(0)
  expect(shop.sent('order/take')).toHaveLength(1)
})

test('who gets no answer to a new record learns where to look before sending it again', async ({
  app,
  shop,
}) => {
  // The pattern is anchored at both ends, so only these exact paths lose their answers and the
  // calls that load the forms still work.
  shop.spoil(
    /^(address\/edit|v2\/invoice\/save|user\/member\/card\/draw|order\/(comment|refund\/express)|v2\/lottery)$/,
    {
      lost: true,
    },
  )
  await app.open(ROUTES.addressForm, { as: 'shopper' })
  await pasteAddress(app)
  await app.tap('立即保存')
  await app.expectToast('系统错误，地址可能已保存，请先到地址列表查看')

  await app.open(ROUTES.invoiceForm)
  await app.field('请输入发票抬头').fill('王小麦')
  await app.field('请输入联系电话').fill('13812345678')
  await app.field('请输入电子邮箱').fill('mai@example.com')
  await app.tap('保存')
  await app.expectToast('系统错误，抬头可能已保存，请先到抬头列表查看')

  await app.open(ROUTES.activateCard)
  await activateCard(app, CARD_CODES.eatery)
  await app.expectToast('系统错误，会员卡可能已激活，请先到会员中心查看')

  const { unique } = orderByNumber(shop, ORDERS.toReview).cartInfo[0]!
  await app.open(`${ROUTES.reviewForm}?unique=${unique}&uni=${ORDERS.toReview}`)
  await app.screen.getByRole('textbox').fill('很新鲜')
  await app.tap('提交')
  await app.expectToast('系统错误，评价可能已发布，请先到订单中查看')

  await app.open(`${ROUTES.sendBack}?orderId=${saleIn(shop, 'toSend').order_id}`)
  await app.field('请输入退货的物流单号').fill('YS1001')
  await app.tap('提交')
  await app.expectToast('系统错误，退货信息可能已提交，请先到售后列表查看')

  await app.open(ROUTES.wheel)
  await app.settled()
  await app.tap('抽奖')
  await app.expectToast('系统错误，可能已经抽奖，请先查看中奖记录')
})

test('a popup whose write got no answer gives way to what the server has', async ({ app, shop }) => {
  shop.spoil(/^v2\/order\/(recharge|make_up|make_once)_invoice$/, { lost: true })
  // A locator is looked up anew at each use, so this one serves both dialogs below.
  const title = app.dialog.getByRole('radio').first()
  await app.open(ROUTES.rechargeInvoices, { as: 'shopper' })
  await app.button('去开票').first().click()
  await app.tap('确认提交')
  await expect(app.text('待开票')).toBeVisible()
  await expect(app.dialog).toHaveCount(0)

  await app.open(`${ROUTES.order}?order_id=${ORDERS.toShip}&invoice=1`)
  await title.click()
  await app.tap('确认提交')
  await app.expectToast('系统错误')
  await expect(app.dialog).toHaveCount(0)

  await app.open(ROUTES.invoiceList)
  await app.tap('重新开票')
  // Here picking a title sends the request by itself, with no confirming tap.
  await title.click()
  await app.expectToast('系统错误')
  await expect(app.dialog).toHaveCount(0)

  const review = reviewsOf(shop, GOODS.apple)[0]!
  await app.open(`${ROUTES.review}?id=${review.id}`)
  await app.tap('说说你的看法吧～')
  await app.dialog.getByRole('textbox').fill('同问')
  await app.settled()
  // Spoiled only after the page has settled and for one call, so the fault meets the sending and
  // not a load of the same path.
  shop.spoil(`reply/comment/${review.id}`, { lost: true, times: 1 })
  await app.tap('发送')
  await expect(app.text('同问')).toBeVisible()
  await expect(app.dialog).toHaveCount(0)
})
