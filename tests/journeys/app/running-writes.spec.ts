import { titles } from '#demo/trade/invoices/titles'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const SAVE = 'v2/invoice/save'

test('a running write covers its page, holds back for a while, and takes no second one', async ({
  app,
  shop,
  page,
}) => {
  await page.clock.install()
  await app.open(`${ROUTES.invoiceList}?from=invoice_form`, { as: 'shopper' })
  await app.button(/^编辑/).last().click()
  const name = app.textbox('发票抬头')
  await name.fill('山野食品有限公司')
  const answer = hold(shop, SAVE)
  await app.button('保存').click()
  await expect(page.getByRole('status')).toHaveText('保存中')

  await name.fill('别的公司')
  await expect(name).toHaveValue('山野食品有限公司')
  await app.back()
  await app.expectRoute(ROUTES.invoiceForm)
  await page.clock.runFor(10_000)
  await page.clock.resume()
  await app.button('返回').click()
  await app.expectRoute(ROUTES.invoiceList)

  await app.text('添加发票抬头').click()
  await app.back()
  await app.button(/^编辑/).last().click()
  await app.button('保存').click()
  await app.expectToast('上一次操作还在处理中，请稍候')
  await app.back()
  answer()
  await app.expectToast('保存成功')
  await expect(app.text('山野食品有限公司')).toBeVisible()
  expect(shop.sent(SAVE)).toHaveLength(1)
  expect(titles(shop).at(-1)?.name).toBe('山野食品有限公司')
})
