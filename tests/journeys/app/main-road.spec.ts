/*
 * Plays one purchase through the whole app: consent, search, sign-on, address, payment, parcel,
 * review and refund. The steps share one page and one demo shop and build on each other, so their
 * order is fixed and an early failure stops the rest. Taps do the user's part, while the demo
 * state is changed directly for what the shop does, such as shipping and refunding. The same walk
 * runs once plainly and once for each phone in PHONES.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { GOODS, productById, skuOf } from '#demo/catalogue/goods/state'
import { refundSale } from '#demo/trade/after-sales/state'
import { orderByNumber, shipOrder } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { ROUTES } from '../../support/routes'
import { installShell, PHONES } from '../../support/shell'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const REVIEW = '皮薄汁多，第二天就到了'

async function walkTheRoad(app: App) {
  const { page, shop } = app
  test.slow()
  // The user and the sku are the demo shop's own records, so later steps read the new balance and
  // stock from them; only the stock is copied, as the number to compare with.
  const user = Object.assign(userById(shop, ACCOUNTS.newcomer.uid), { now_money: '100.00' })
  const sku = skuOf(productById(shop, GOODS.orange))
  const { stock } = sku
  const heading = (name: string) => app.screen.getByRole('heading', { name, exact: true })

  await test.step('consent, search, and sign on to buy', async () => {
    await app.open('', { firstLaunch: true })
    await app.button('同意并继续').click()
    await app.expectRoute(ROUTES.home)
    await app.button('搜索').click()
    await app.screen.getByRole('searchbox').fill('脐橙')
    await page.keyboard.press('Enter')
    await app.screen.getByRole('link', { name: /赣南脐橙 当季现摘/ }).click()
    await app.button('立即购买').click()
    await signOn(app, ACCOUNTS.newcomer)
    await app.expectRoute(ROUTES.product)
    // Signing on returns to the product without resuming the purchase, so buying is tapped again.
    await app.button('立即购买').click()
    await app.button('确定').click()
    await app.expectRoute(ROUTES.checkout)
  })

  await test.step('the first address leads back to the checkout', async () => {
    await app.button('设置收货地址').click()
    await app.textbox('姓名').fill('周谷雨')
    await app.textbox('联系电话').fill(ACCOUNTS.newcomer.phone)
    await app.button(/^所在地区/).click()
    for (const region of ['浙江省', '杭州市', '西湖区', '北山街道'])
      await app.dialog.getByText(region, { exact: true }).click()
    await app.textbox('详细地址').fill('曙光路18号')
    await app.button('立即保存').click()
    await app.expectRoute(ROUTES.checkout)
    await expect(app.text('曙光路18号')).toBeVisible()
  })

  const order = await test.step('the amount shown is the amount paid', async () => {
    await expect(app.screen.getByRole('status')).toContainText('40.22')
    await app.button('提交订单').click()
    const { order_id = '' } = await app.expectRoute(ROUTES.cashier)
    await expect(app.screen.getByRole('checkbox', { name: /余额支付.*-¥40\.22/ })).toBeChecked()
    await app.button('确认付款').click()
    await app.expectRoute(ROUTES.payResult)
    await expect(heading('订单支付成功')).toBeVisible()
    // 100.00 less 40.22 leaves 59.78, and one piece has left the stock.
    expect([user.now_money, sku.stock]).toEqual(['59.78', stock - 1])
    await app.button('返回首页').click()
    return orderByNumber(shop, order_id)
  })

  await test.step('the parcel is received and reviewed', async () => {
    shipOrder(shop, order.order_id)
    await app.button('我的').click()
    await expect(app.button('余额 59.78')).toBeVisible()
    await app.button('待收货 1').click()
    await app.screen.getByRole('link', { name: `订单${order.order_id}` }).click()
    await app.button('确认收货').click()
    await app.button('确定').click()
    await app.button('立即评价').click()
    await app.screen.getByPlaceholder(/说说你的想法/).fill(REVIEW)
    await app.tap('提交', '返回订单')
    await app.expectRoute(ROUTES.order)
    await expect(app.button('立即评价')).toBeHidden()
    expect(shop.sent('order/comment')).toMatchObject([{ comment: REVIEW }])
  })

  await test.step('the refund, less the postage, comes back to the balance', async () => {
    await app.button('申请售后').click()
    await expect(app.screen.getByLabel('售后商品')).toContainText('赣南脐橙')
    await app.button('申请退款').click()
    await app.expectRoute(ROUTES.refundList)
    // The after-sales record exists only once the refund has been requested, so its number is read
    // here and not with the order.
    const number = order.afterSales[0]!.order_id
    refundSale(shop, number)
    await app.tab('已退款').click()
    await expect(app.screen.getByRole('link', { name: `售后单${number}` })).toBeVisible()
    // Of the 40.22 paid, 32.22 comes back and 8.00 of postage is kept: 59.78 + 32.22 = 92.00.
    expect(user.now_money).toBe('92.00')
  })
}

test('from the first launch to a refund, by taps alone', ({ app }) => walkTheRoad(app))

for (const phone of PHONES) {
  test(`the same road in the shell of ${phone}`, async ({ app, page }) => {
    // The shell is installed before the walk opens the app, so the first launch already runs
    // inside it.
    await installShell(page, phone)
    await walkTheRoad(app)
  })
}
