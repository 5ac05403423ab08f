/*
 * Checks that private data stays out of the console and out of the next user's sight and storage,
 * and that a link can neither redirect a call nor declare an order paid. Where a session is
 * needed, the tests sign on through the forms or open the app as a given account, then search the
 * log, localStorage, the page text or the recorded calls for what must not be there.
 */
import { ACCOUNTS, SMS_CODE, userById } from '#demo/account/users/state'
import { ORDERS } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { resultOf } from '../../support/payment'
import { ROUTES } from '../../support/routes'
import { agree, enterAccount, enterSmsCode, signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const { shopper, newcomer } = ACCOUNTS

/** Collects all that reaches the console, with the records that were logged written out in full. */
function watchConsole({ page }: App): () => Promise<string> {
  const lines: Promise<string>[] = []
  page.on('console', (message) => {
    // The arguments are read as each message arrives; one that can no longer be read, for example
    // after a navigation, counts as an empty string instead of failing the whole log.
    const values = message.args().map((argument) => argument.jsonValue().catch(() => ''))
    lines.push(Promise.all(values).then((all) => `${message.text()} ${JSON.stringify(all)}`))
  })
  return async () => (await Promise.all(lines)).join('\n')
}

test('no token, password or SMS code is logged, even by calls that fail', async ({ app, page }) => {
  const logged = watchConsole(app)
  const signOnAtSecondTry = async (path: string) => {
    // The first attempt is cut off so that the failing call, which carries the credentials, is
    // logged too.
    await page.route(`**/api/${path}`, (route) => route.abort(), { times: 1 })
    await app.button('立即登录').click()
    await app.expectToast('请求失败')
    await app.button('立即登录').click()
    await app.expectRoute(ROUTES.home)
    await app.settled()
    return String(await app.stored('LOGIN_STATUS_TOKEN'))
  }

  await app.open(ROUTES.login)
  await agree(app)
  await app.field('请输入手机号码').fill(shopper.phone)
  await enterSmsCode(app)
  const bySms = await signOnAtSecondTry('login/mobile')

  await app.open(ROUTES.login, { storage: { LOGIN_STATUS_TOKEN: '' } })
  await enterAccount(app, shopper)
  const byPassword = await signOnAtSecondTry('login')

  await app.open(ROUTES.chat)
  await app.settled()
  // From here the API calls fail while the user is signed in, so failures after sign-on are logged
  // as well.
  await page.route('**/api/**', (route) => route.abort())
  await app.open(ROUTES.centre)
  await app.settled()

  const log = await logged()
  // Without this check an empty log would pass the search for secrets.
  expect(log, 'failures are logged').toContain('请求失败')
  for (const secret of [bySms, byPassword, shopper.password, SMS_CODE]) expect(log).not.toContain(secret)
})

test('the next user finds nothing of the last, on screen or in storage', async ({ app, page, shop }) => {
  const { nickname, phone } = userById(shop, shopper.uid)
  shop.spoil(/^v2\/(get_today|new)_coupon$/, { data: [] })
  await app.open(ROUTES.centre, { storage: { orderHistoryList: [ORDERS.shipped], CART_NUM: '7' } })
  await app.button('请点击授权').click()
  await signOn(app)
  await expect(app.text(nickname)).toBeVisible()
  const token = String(await app.stored('LOGIN_STATUS_TOKEN'))
  await app.button('设置').click()
  await app.button('退出登录').click()
  await app.button('确定').click()
  await app.expectRoute(ROUTES.home)
  await app.settled()

  const traces = new RegExp([nickname, phone, token, ORDERS.shipped].join('|'))
  expect(await page.evaluate(() => Object.values(localStorage).join())).not.toMatch(traces)
  expect(await app.stored('CART_NUM')).toBeFalsy()

  await app.button('我的').click()
  await app.button('请点击授权').click()
  await signOn(app, newcomer)
  await app.button('待支付').click()
  await expect(app.text('暂无订单信息～')).toBeVisible()
  // Focusing the search hides the order list's text, and the order number seeded in
  // orderHistoryList could show here if it had been kept.
  await app.screen.getByRole('searchbox').focus()
  await expect(app.text('暂无订单信息～')).toBeHidden()
  await expect(page.locator('#app')).not.toContainText(traces)
})

test('no id in a link reaches another call, such as the one that cancels the account', async ({
  app,
  shop,
}) => {
  for (const page of [
    `${ROUTES.product}?id=`,
    `${ROUTES.order}?order_id=`,
    `${ROUTES.article}?id=`,
    `${ROUTES.payResult}?order_id=`,
  ]) {
    // %2F decodes to a slash, so the id reads ../../cancel/user and, joined raw to a call's path,
    // would climb to another call.
    await app.open(`${page}..%2F..%2Fcancel%2Fuser`, { as: 'shopper' })
    await app.settled()
  }
  expect(shop.calls.filter(({ path }) => path.includes('cancel'))).toEqual([])
})

test('a link that claims a payment does not make an order paid', async ({ app }) => {
  // The message in the address says paid, but the order in the shop is unpaid, and the page must
  // go by the shop.
  await app.open(`${resultOf(ORDERS.unpaid)}&msg=支付成功`, { as: 'shopper' })
  await expect(app.text('等待支付...')).toBeVisible()
  await expect(app.text('订单支付成功')).toHaveCount(0)
})
