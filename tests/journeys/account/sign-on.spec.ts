/*
 * Walks a real page through registration, sign-on by password, code, WeChat and Apple, and the
 * changes of password and phone that hang on them. A test acts through visible buttons and fields,
 * then compares three things: what the page shows, which requests the demo shop received, and what
 * the app stored. Failing or delayed replies are arranged on the shop before the tap that causes
 * the request, and a held reply is released only after the user has acted again. The shop's state
 * is shared by the steps of a test, so an account changed early on is met in that form later.
 */
import {
  ACCOUNTS,
  issueToken,
  revokeTokens,
  SMS_CODE,
  userById,
  userByPhone,
} from '#demo/account/users/state'
import { DESIGN } from '#demo/content/designs/ids'
import { publishDesign } from '#demo/content/designs/state'
import { cartOf } from '#demo/trade/cart/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { agree, enterAccount, enterSmsCode, signOn, solveCaptcha } from '../../support/signOn'
import { expect, test } from '../../support/test'

/**
 * Belongs to no account until a test registers or binds it. The app shows it masked, as
 * 139****5678.
 */
const NEW_PHONE = '13912345678'
const { shopper, newcomer, distributor } = ACCOUNTS

/**
 * The toast is awaited before returning, so calls in a row on the same button each prove their own
 * message while the form is filled step by step.
 */
async function expectToastOn(app: App, button: string, message: string) {
  await app.button(button).click()
  await app.expectToast(message)
}

/**
 * The phone goes in first because the code is requested for it. The loose pattern lets one helper
 * serve the registration, reset, change and binding pages.
 */
async function provePhone(app: App, phone: string) {
  await app.field(/手机号码/).fill(phone)
  await enterSmsCode(app)
}

test('a referred guest registers, signs on and returns to the page that asked', async ({ app, shop }) => {
  // The guest asks for a page that needs a login, with the referrer in its address. Both facts
  // must outlast the detour through registration: the referrer is checked on the new user, the
  // page by its masked phone.
  await app.open(`${ROUTES.changePassword}?spid=${distributor.uid}`)
  await app.button('账号登录').click()
  await app.field('请输入手机号码').fill('12345')
  await app.button('立即注册').click()
  // Refusals come in a fixed order. With neither agreement nor phone given, the agreement is named
  // first, and the phone only once the agreement is ticked.
  await expectToastOn(app, '立即注册', '请先阅读并同意协议')
  await agree(app)
  await expectToastOn(app, '立即注册', '请填写手机号码')

  await provePhone(app, NEW_PHONE)
  // An array given to toMatchObject must also match in length, so this proves that exactly one
  // code was requested.
  expect(shop.sent('register/verify')).toMatchObject([{ type: 'register', captchaType: 'clickWord' }])
  // Eleven letters are within the 6 to 16 allowed, so only the missing digit can cause the
  // refusal. The next value has both letters and digits.
  await app.field('请输入登录密码').fill('lettersonly')
  await expectToastOn(app, '立即注册', '请输入6-16位数字加字母组合密码')
  await app.field('请输入登录密码').fill('fresh2026')
  await expectToastOn(app, '立即注册', '注册成功')

  // Nothing is typed again here: the sign-on form must already hold the phone and password that
  // were just registered.
  await app.button('立即登录').click()
  await expect(app.text('当前手机号：139****5678')).toBeVisible()
  const user = userByPhone(shop, NEW_PHONE)!
  expect(user.spread_uid).toBe(distributor.uid)
  // The return address is used up by the sign-on. If it stayed, a later sign-on could lead back to
  // this old page.
  expect([await app.stored('UID'), await app.stored('login_back_url')]).toEqual([user.uid, null])
})

test('a wrong captcha sends no code; a right one signs a phone on', async ({ app, shop }) => {
  await app.open(ROUTES.login)
  await agree(app)
  await app.field('请输入手机号码').fill(shopper.phone)
  await app.button('获取验证码').click()
  await solveCaptcha(app, { backwards: true })
  await expect(app.text('验证失败，请重试')).toBeVisible()
  // The failed captcha must stop the flow before a code is requested. The next attempt is made
  // without pressing the code button again, so the captcha has to stay open.
  expect(shop.sent('verify_code')).toEqual([])
  await solveCaptcha(app)
  await app.expectToast('验证码发送成功')

  // Switching forms and back must not restart the wait for a new code, or the user could request
  // codes without pause.
  await app.button('账号登录').click()
  await app.button('手机号登录').click()
  await expect(app.button(/^剩余/)).toBeDisabled()
  await app.field('请输入验证码').fill('000000')
  await expectToastOn(app, '立即登录', '验证码错误')
  await app.field('请输入验证码').fill(SMS_CODE)
  await app.button('立即登录').click()
  await app.expectRoute(ROUTES.home)
  expect(shop.sent('register/verify')).toMatchObject([{ type: 'login' }])
  // The last request is the one with the right code. The exact comparison also shows that no
  // referrer or other value is sent along when there is none.
  expect(shop.sent('login/mobile').at(-1)).toEqual({ phone: shopper.phone, captcha: SMS_CODE })
})

test('a captcha that cannot be drawn says so, and a check without a proof goes on', async ({ app, shop }) => {
  await app.open(ROUTES.login)
  await agree(app)
  await app.field('请输入手机号码').fill(shopper.phone)
  const retry = app.button('验证图片加载失败，点击重试')
  // The first picture reply is empty and the second has the right shape but an image that cannot
  // be drawn. Both must end at the same retry button, and `times: 1` lets the third request reach
  // the shop's own answer.
  shop.spoil('ajcaptcha', { data: [], times: 1 })
  await app.button('获取验证码').click()
  await expect(retry).toBeVisible()
  shop.spoil('ajcaptcha', { data: { image: 'data:image/png;base64,AAAA', words: ['禾'] }, times: 1 })
  await retry.click()
  // The retry button may still be the one from the first failure. Waiting for the second request
  // keeps the next click from being spent on it too early.
  await expect.poll(() => shop.sent('ajcaptcha')).toHaveLength(2)
  await retry.click()

  // A gap among the words is no further click.
  shop.reshape = (data, path) =>
    path === 'ajcaptcha'
      ? { ...(data as object), words: [null, ...(data as { words: string[] }).words] }
      : data
  // The check succeeds but returns no proof, and the code request succeeds without data. Neither
  // may stop the flow: the countdown has to start all the same.
  shop.spoil('ajcheck', { data: null })
  shop.spoil('register/verify', { data: [] })
  await solveCaptcha(app)
  await expect(app.button(/^剩余/)).toBeDisabled()
  // Lacking a proof from the reply, the app falls back on the token that it sent with the check
  // itself.
  expect(shop.sent('register/verify')).toMatchObject([
    { captchaVerification: shop.sent('ajcheck')[0]?.token },
  ])
})

test('an account sign-on fetches the user even if its reply names one', async ({ app, shop }) => {
  // The user in this reply has only a uid. Stored as it is, it would leave USER_INFO without a
  // phone, so finding the phone there proves a separate fetch, which in turn needs the token to be
  // a valid one.
  shop.spoil('login', { data: { token: issueToken(shop, shopper.uid), userInfo: { uid: shopper.uid } } })
  await app.open(ROUTES.login, { storage: { login_back_url: '/pages/mine/user_agreement_list/index' } })
  await signOn(app)
  expect(await app.stored('USER_INFO')).toContain(shopper.phone)
})

test('a login survives a restart, and a revoked one opens a single sign-on page', async ({
  app,
  shop,
  page,
}) => {
  await app.open(ROUTES.changePassword)
  await signOn(app)
  await app.open(ROUTES.changePassword)
  await expect(app.text('138****0001')).toBeVisible()
  // Comparing the token of the latest user call with the stored one shows that the reopened page
  // runs on the saved login.
  expect(shop.calls.findLast(({ path }) => path === 'user')?.token).toBe(
    await app.stored('LOGIN_STATUS_TOKEN'),
  )

  // Only the shop forgets the tokens; the app still believes it is signed on and learns otherwise
  // from refused calls. Several can be refused at once, so the test lets all of them settle before
  // counting sign-on pages.
  revokeTokens(shop, shopper.uid)
  await app.open(ROUTES.changePassword)
  await app.settled()
  await expect(page.locator(`[data-route="${ROUTES.login}"]`)).toHaveCount(1)
  await signOn(app, newcomer)
  await expect(app.text('138****0002')).toBeVisible()
})

test('a double tap signs on once, and a failed user fetch keeps the return page', async ({ app, shop }) => {
  await app.open(ROUTES.login, { storage: { login_back_url: `/${ROUTES.changePassword}` } })
  await enterAccount(app, shopper)
  // Holding the reply keeps the first sign-on in flight, so the second tap certainly meets a
  // running one and gets the warning instead of a second request.
  const release = hold(shop, 'login')
  shop.spoil('user', { refuse: '服务繁忙', times: 1 })
  await app.doubleTap(app.button('立即登录'))
  await app.expectToast('请勿重复点击')
  release()
  await app.expectToast('服务繁忙')
  expect(shop.sent('login')).toHaveLength(1)

  // The login itself succeeded before, and only the user fetch failed. This press therefore
  // repeats just the fetch: the count of login requests stays at one, and the kept address leads
  // to the password page.
  await app.button('立即登录').click()
  await app.expectRoute(ROUTES.changePassword)
  expect(shop.sent('login')).toHaveLength(1)
})

test('a code that has signed on is not sent again for the user alone, and another phone is', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.login)
  await agree(app)
  await provePhone(app, shopper.phone)
  // Without `times` the refusal lasts until `heal` is called, so it covers all the presses in
  // between.
  const heal = shop.spoil('user', { refuse: '服务繁忙' })
  await expectToastOn(app, '立即登录', '服务繁忙')
  // The login obtained belongs to the first phone only. With another number in the field the app
  // must ask for a code again, and with the first number back it goes on without a new one.
  await app.field('请输入手机号码').fill(newcomer.phone)
  await expectToastOn(app, '立即登录', '请先获取验证码')
  heal()
  await app.field('请输入手机号码').fill(shopper.phone)
  await app.button('立即登录').click()
  await app.expectRoute(ROUTES.home)
  expect(await app.stored('UID')).toBe(shopper.uid)
})

test('signing on forgets the last user, even when the new one cannot be fetched', async ({ app, shop }) => {
  // Leftovers of the previous user under every key that the sign-on has to clear or overwrite.
  const kept = {
    UID: shopper.uid,
    USER_INFO: '{"phone":"1"}',
    STORE_STAFF_INFO: '{"id":1}',
    mall_unique_auth: ['mall-admin-order'],
    orderHistoryList: ['米'],
    CART_NUM: '7',
  }
  await app.open(ROUTES.login, { storage: kept })
  await enterAccount(app, newcomer)
  shop.spoil('user', { refuse: '服务繁忙' })
  await expectToastOn(app, '立即登录', '服务繁忙')
  // A key may be gone or hold the newcomer's value; it just must not hold the old one. The key is
  // passed as the message so that a failure names it.
  for (const [key, value] of Object.entries(kept)) expect(await app.stored(key), key).not.toEqual(value)
})

test('the page that asked for a sign-on is built once', async ({ app, shop }) => {
  const [line] = cartOf(shop, shopper.uid)
  await app.open(`${ROUTES.checkout}?new=0&cartId=${line?.id}`)
  await signOn(app)
  await app.expectRoute(ROUTES.checkout)
  // A second build of the checkout page would send its shipping check a little later, so the count
  // is taken only when the calls have ended.
  await app.settled()
  expect(shop.sent('order/check_shipping')).toHaveLength(1)
})

test('a phone whose storage is full asks for one sign-on only', async ({ app, page }) => {
  // The script runs in a new document before the page's own code. Writing fails only where the
  // address already has a hash, so a document opened without one can still store values.
  await page.addInitScript(() => {
    const isAppRunning = Boolean(location.hash)
    if (!isAppRunning) return
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError')
    }
  })
  await app.open(ROUTES.distributionCentre)
  await signOn(app, distributor)
  // With nothing saved, the login can live only in memory. A page that looked for it in storage
  // would ask for a sign-on again while its calls settle.
  await app.settled()
  await app.expectRoute(ROUTES.distributionCentre)
})

test('a late sign-on is kept, and leaves the user where they have gone', async ({ app, shop }) => {
  await app.open(ROUTES.changePassword)
  await enterAccount(app, shopper)
  const release = hold(shop, 'login')
  await app.tap('立即登录')
  // The user leaves while the login reply is held. After the release the login must be stored and
  // fill the page now shown, yet the reply must not navigate, which is why the route is checked
  // again after settling.
  await app.back()
  await app.expectRoute(ROUTES.changePassword)
  release()
  await expect.poll(() => app.stored('UID')).toBe(shopper.uid)
  await expect(app.text('138****0001')).toBeVisible()
  await app.settled()
  await app.expectRoute(ROUTES.changePassword)
})

test('a registration that succeeds without a message goes on to sign-on', async ({ app, page }) => {
  await app.open(ROUTES.login)
  // This pattern ends at `register`, so the request for a code still reaches the shop and only the
  // registration gets a bare success without a message.
  await page.route('**/api/register', (route) => route.fulfill({ json: { status: 200 } }))
  await app.tap('账号登录', '立即注册')
  await agree(app)
  await provePhone(app, NEW_PHONE)
  await app.field('请输入登录密码').fill('fresh2026')
  await app.tap('立即注册')
  await expect(app.button('忘记密码')).toBeVisible()
})

test('after a reset the old password is refused and the new one works', async ({ app, shop }) => {
  await app.open(ROUTES.login)
  await enterAccount(app, shopper)
  await app.button('忘记密码').click()
  await app.expectRoute(ROUTES.resetPassword)
  await provePhone(app, shopper.phone)
  await app.field('请输入密码').fill('renewed1')
  await expectToastOn(app, '确认', '两次密码不一致')
  await app.field('请再次确认密码').fill('renewed1')
  await app.button('确认').click()
  await app.expectRoute(ROUTES.login)
  // The pattern collects the code request and the reset in order. Two entries also prove that the
  // attempt with unequal passwords sent nothing.
  expect(shop.sent(/^register\//)).toMatchObject([{ type: 'register' }, { account: shopper.phone, code: '' }])

  // The sign-on form still holds the old password entered before the detour, so pressing the
  // button again tries exactly that one.
  await expectToastOn(app, '立即登录', '账号或密码错误')
  await app.field('请输入密码').fill('renewed1')
  await app.button('立即登录').click()
  await app.expectRoute(ROUTES.home)
})

test('changing the password needs the phone of the account, and ends at sign-on', async ({ app, shop }) => {
  userById(shop, newcomer.uid).phone = ''
  await app.open(ROUTES.changePassword, { as: 'newcomer' })
  // The user has to be loaded first, so that the refusal is about an account without a phone and
  // not about one still on its way.
  await app.settled()
  await expectToastOn(app, '获取验证码', '手机号码不存在,无法发送验证码！')

  await app.open(ROUTES.changePassword, { as: 'shopper' })
  await expect(app.text('138****0001')).toBeVisible()
  await app.field('设置新密码').fill('renewed1')
  await expectToastOn(app, '确认修改', '两次输入的密码不一致！')
  await app.field('确认新密码').fill('renewed1')
  await enterSmsCode(app)
  await app.button('确认修改').click()
  await signOn(app, { ...shopper, password: 'renewed1' })
  // One entry in total: the newcomer's attempt, made without a phone, never reached the shop.
  expect(shop.sent('register/verify')).toMatchObject([{ phone: shopper.phone, type: 'reset' }])
})

test("a password change waits for the account's phone, and its late reply moves nobody", async ({
  app,
  page,
  shop,
}) => {
  await page.clock.install()
  publishDesign(shop, DESIGN.home, [])
  // The page opens without knowing the phone. Its confirm button then has to fetch the user again
  // instead of sending a reset with no account, so the final check finds a single reset, carrying
  // the right phone.
  shop.spoil('user', { refuse: '服务繁忙', times: 1 })
  await app.open(ROUTES.changePassword, { as: 'shopper' })
  await app.expectToast('服务繁忙')
  await app.field('设置新密码').fill('renewed1')
  await app.field('确认新密码').fill('renewed1')
  await app.field('填写验证码').fill(SMS_CODE)
  await app.tap('确认修改')
  await expect(app.text('138****0001')).toBeVisible()

  await enterSmsCode(app)
  // The shop's own answer would end the login, and a call of the home page could then open the sign-on page.
  const release = hold(shop, 'register/reset', { data: [] })
  await app.tap('确认修改')
  await page.clock.runFor(10_000)
  await app.back()
  await app.expectRoute(ROUTES.home)
  release()
  // This toast shows that the late reply has been handled. Without waiting for it, the route check
  // below would pass before the reply could move anyone.
  await app.expectToast('ok')
  await app.expectRoute(ROUTES.home)
  expect(shop.sent('register/reset')).toMatchObject([{ account: shopper.phone }])
})

// `answer` is set only where the phone belongs to someone else and a dialog asks about it. `ends`
// is the phone the shop must hold for the shopper afterwards: after a refusal the old one,
// otherwise the one typed in.
for (const { name, query, phone, answer, toast, ends } of [
  { name: 'binds a free phone', query: '', phone: NEW_PHONE, toast: '绑定成功', ends: NEW_PHONE },
  { name: 'changes the phone', query: '?type=1', phone: NEW_PHONE, toast: '修改成功', ends: NEW_PHONE },
  {
    name: 'takes over a phone',
    query: '',
    phone: newcomer.phone,
    answer: '绑定',
    toast: '绑定成功',
    ends: newcomer.phone,
  },
  {
    name: 'declines a taken phone',
    query: '',
    phone: newcomer.phone,
    answer: '取消',
    toast: '您已取消绑定！',
    ends: shopper.phone,
  },
]) {
  test(`a user ${name}`, async ({ app, shop }) => {
    await app.open(`${ROUTES.changePhone}${query}`, { as: 'shopper' })
    await provePhone(app, phone)
    await app.button('确认绑定').click()
    if (answer) await app.button(answer).click()
    await app.expectToast(toast)
    await app.expectRoute(ROUTES.profile)
    expect(userById(shop, shopper.uid).phone).toBe(ends)
  })
}

test('WeChat sign-on asks for a phone the first time only', async ({ app, shop }) => {
  async function authorise(outcome: string) {
    await agree(app)
    await app.button('微信登录').click()
    await app.button(outcome).click()
  }

  await app.open(ROUTES.login)
  await authorise('模拟取消')
  await app.expectToast('登录失败')
  await expect(app.button('通过Apple登录')).toBeHidden()
  // One refusal after consent was given: the dialog has to show the shop's reason, and a further
  // attempt must still be possible.
  shop.spoil('wechat/app_auth', { refuse: '授权过期', times: 1 })
  await authorise('模拟成功')
  await expect(app.dialog).toContainText('错误信息授权过期')
  await app.button('取消').click()

  await authorise('模拟成功')
  await expect(app.dialog).toContainText('请绑定手机号后，继续操作')
  await app.button('确定').click()
  await expect(app.text('其他方式登录')).toBeHidden()
  await provePhone(app, shopper.phone)
  await app.button('立即登录').click()
  await app.expectRoute(ROUTES.home)

  // The stored login is overwritten while the shop's state is kept. This WeChat account is
  // therefore already bound, and the second sign-on goes straight home without asking for a phone.
  await app.open(ROUTES.login, { storage: { LOGIN_STATUS_TOKEN: '', UID: 0, spid: distributor.uid } })
  await authorise('模拟成功')
  await app.expectRoute(ROUTES.home)
  // The referrer is reported by a separate request that may come after the change of page, hence
  // the poll.
  await expect.poll(() => shop.sent('user/spread')).toEqual([{ spid: distributor.uid }])
  expect(await app.stored('UID')).toBe(shopper.uid)
})

test.describe('on an iPhone', () => {
  // The Apple button depends on the user agent; the WeChat test above expects it to be hidden.
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 13_0 like Mac OS X) Mobile/15E148' })

  test('Apple sign-on is repeated with the phone that the shop asks for', async ({ app, shop }) => {
    await app.open(ROUTES.login)
    await agree(app)
    await app.field('请输入手机号码').fill(NEW_PHONE)
    await app.button('通过Apple登录').click()
    await app.button('模拟成功').click()
    await app.button('确定').click()
    await provePhone(app, shopper.phone)
    await app.button('立即登录').click()
    await app.expectRoute(ROUTES.home)

    const profile = { openId: 'demo-apple-user', email: 'demo@example.com' }
    // The phone typed into the ordinary form must not slip into the first request. Only after the
    // shop has asked is the same profile sent again, now with the proven phone and its code.
    expect(shop.sent('apple_login')).toEqual([
      { ...profile, phone: '', captcha: '' },
      { ...profile, phone: shopper.phone, captcha: SMS_CODE },
    ])
    expect(await app.stored('UID')).toBe(shopper.uid)
  })
})

test('the binding page signs a phone on and follows no link out of the app', async ({ app, shop }) => {
  // The address is encoded so that it stays one parameter. It points outside the app, so the
  // sign-on must end on the app's own centre page instead.
  await app.open(`${ROUTES.bindPhone}?pageType=0&backUrl=${encodeURIComponent('https://example.com')}`)
  await provePhone(app, shopper.phone)
  await expectToastOn(app, '立即登录', '请先阅读并同意协议')
  await agree(app)
  await app.button('立即登录').click()
  await app.button('模拟成功').click()
  await app.expectRoute(ROUTES.centre)
  expect(shop.sent('v2/routine/phone_login')).toEqual([
    { code: 'demo-weixin-code', spread_spid: 0, spread_code: 0, phone: shopper.phone, captcha: SMS_CODE },
  ])
})

test('a late binding is kept, binds the referrer and moves nobody', async ({ app, page, shop }) => {
  await page.clock.install()
  publishDesign(shop, DESIGN.home, [])
  await app.open(`${ROUTES.bindPhone}?spid=${distributor.uid}`, { storage: { snsapiKey: 'cached-key' } })
  await provePhone(app, shopper.phone)
  const release = hold(shop, 'v2/wechat/auth_binding_phone')
  await app.tap('绑定手机号')
  await page.clock.runFor(10_000)
  await app.back()
  await app.expectRoute(ROUTES.home)
  release()
  // This referrer came from the address and stays a string, while the one read from storage in the
  // WeChat test is a number.
  await expect.poll(() => shop.sent('user/spread')).toEqual([{ spid: String(distributor.uid) }])
  await app.settled()
  await app.expectRoute(ROUTES.home)
  expect(await app.stored('UID')).toBe(shopper.uid)
})

test('a newly bound user gives an avatar and a nickname, and no link chooses their key', async ({
  app,
  shop,
}) => {
  // The address offers one key and storage another. The binding request checked at the end must
  // carry the stored one, or a link could decide whose key is bound.
  await app.open(`${ROUTES.bindPhone}?authKey=strangers`, { storage: { snsapiKey: 'cached-key' } })
  await provePhone(app, NEW_PHONE)
  await app.button('绑定手机号').click()
  await app.field('请输入昵称').fill('小禾')
  await expectToastOn(app, '保存', '请上传头像')

  await addPictures(app, 1, '头像')
  // The upload has to finish before saving, since the form refuses to save without an avatar.
  await expect(app.dialog.locator('.avatar')).toHaveAttribute('src', /uploads/)
  await app.button('保存').click()
  await app.expectRoute(ROUTES.home)
  expect(shop.sent('v2/wechat/auth_binding_phone')).toMatchObject([{ key: 'cached-key' }])
  expect(userByPhone(shop, NEW_PHONE)?.nickname).toBe('小禾')
})
