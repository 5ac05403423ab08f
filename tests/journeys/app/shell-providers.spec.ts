/*
 * Tests payment, sharing and sign-on through WeChat, Alipay and Apple, with the phone's native
 * side played by a fake shell. A test replaces plugin handlers on the shell, raises shell events
 * as the provider's answer, and reads back the recorded calls. Some tests go through the app's own
 * pages and check what the demo shop received; the others call the platform functions directly
 * through start. Where waiting matters, the page's clock is stopped and moved by hand, so a
 * request must be on record before time is moved on.
 */
import { ORDERS } from '#demo/trade/orders/state'
import { confirmProviderPayment } from '#demo/trade/payment/state'
import type { LinkCard, PayProvider } from '@/platform/providers'
import { runFlashSale } from '../../support/activities'
import type { App } from '../../support/app'
import { gate, stopClock } from '../../support/gates'
import { cashierOf, pay } from '../../support/payment'
import { ROUTES } from '../../support/routes'
import { installShell, PHONES, type Shell } from '../../support/shell'
import { exposePlatform } from '../../support/shell/exposePlatform'
import { WECHAT_SET_UP, type Phone } from '../../support/shell/plugins'
import { agree } from '../../support/signOn'
import { expect, test } from '../../support/test'

const ORDER = {
  appid: 'wx0123',
  partnerid: '19',
  prepayid: 'wx2026',
  package: 'Sign=WXPay',
  noncestr: 'n',
  timestamp: '1798000000',
  sign: 's',
}
const USER_INFO = 'https://api.weixin.qq.com/sns/userinfo'
const USER = { openid: 'open-1', unionid: 'union-1', nickname: '小满', headimgurl: 'https://pictures.test/1' }
/**
 * The same user as USER under the field names that the app passes on: headimgurl, for example,
 * becomes avatarUrl.
 */
const PROFILE = { openId: 'open-1', unionId: 'union-1', nickName: '小满', avatarUrl: USER.headimgurl }

/** Opens the app in the shell, with the provider calls at hand. Each resolves with "success" or its failure's reason. */
async function start(app: App, phone: Phone) {
  const { page } = app
  const shell = await installShell(page, phone)
  await app.open(ROUTES.agreementList)
  // The calls built below run in the page and name a global platform, so it has to be exposed
  // before any of them is used.
  await exposePlatform(page)
  // The call is put together as source text, so its arguments must survive JSON. payment('alipay',
  // 'a=1') runs platform.requestPayment(...["alipay","a=1"]). A rejection is turned into its
  // reason, so a test can compare failures like plain values.
  const outcome =
    <Name extends 'requestPayment' | 'shareToWeChat' | 'providerSignOn'>(name: Name) =>
    (...given: Parameters<(typeof platform)[Name]>) =>
      page.evaluate<string>(
        `platform.${name}(...${JSON.stringify(given)}).then(() => 'success', (e) => e.reason)`,
      )
  // Unlike the other three, this resolves with the profile itself, or with the reason when there
  // is none.
  const profile = () =>
    page.evaluate(() => platform.getProviderProfile('weixin').catch(({ reason }) => reason))
  return {
    shell,
    payment: outcome('requestPayment'),
    share: outcome('shareToWeChat'),
    signOn: outcome('providerSignOn'),
    profile,
  }
}

/** Has WeChat answer each request at once; by default with a yes. */
function wechatAnswers(shell: Shell, answer: object = {}) {
  // The answer repeats the request's own fields, and the answer argument is spread last so that a
  // test can override any of them, such as errCode or state. The event is not awaited, so it is
  // raised before the handler has reported that the request was sent.
  shell.plugins.ShopProviders.sendToWeChat = (request) => {
    void shell.raise('wechatAnswer', { ...request, errCode: 0, code: 'code-1', ...answer })
    return { sent: true }
  }
}

const sentToWeChat = (shell: Shell) => shell.called('ShopProviders.sendToWeChat')

for (const phone of PHONES) {
  test.describe(phone, () => {
    test('the cashier hands the server’s order to WeChat, and then shows the server’s word', async ({
      app,
      page,
      shop,
    }) => {
      const shell = await installShell(page, phone)
      await app.open(cashierOf(ORDERS.unpaid), { as: 'shopper' })
      await app.screen.getByRole('radio', { name: '微信支付' }).click()
      await pay(app)
      // The request has to be on record before its fields can be passed to the shop below.
      await expect.poll(() => sentToWeChat(shell)).toHaveLength(1)

      // The shop learns of the payment before WeChat's answer reaches the app, so the result page
      // finds the order paid.
      confirmProviderPayment(shop, sentToWeChat(shell)[0])
      await shell.raise('wechatAnswer', { kind: 'pay', errCode: 0 })
      await app.expectRoute(ROUTES.payResult)
      await expect(app.text('订单支付成功')).toBeVisible()
    })

    test('only the providers’ yes is a success', async ({ app }) => {
      const { shell, payment, share, signOn } = await start(app, phone)
      for (const [errCode, outcome] of [
        [0, 'success'],
        [-2, 'cancel'],
        [-1, 'fail'],
        [-4, 'fail'],
      ] as const) {
        // Each round replaces the handler, so one code answers the payment, the share and the
        // sign-on alike: -2 is a cancel for all three, -1 and -4 are failures.
        wechatAnswers(shell, { errCode })
        const card = { href: 'https://shop.test/', title: '禾岚' }
        const outcomes = [await payment('wxpay', ORDER), await share(card), await signOn('weixin')]
        expect(outcomes, `WeChat's ${errCode}`).toEqual([outcome, outcome, outcome])
      }
      // When the request could not be sent, no answer is raised, and the payment must fail without
      // waiting for one.
      shell.plugins.ShopProviders.sendToWeChat = () => ({ sent: false })
      expect(await payment('wxpay', ORDER)).toBe('fail')

      const statuses = {
        9000: 'success',
        6001: 'cancel',
        8000: 'unknown',
        6004: 'unknown',
        4000: 'fail',
        '': 'unknown',
      }
      // Number-like keys are visited in ascending order, so 4000 comes first and the empty status
      // last, whatever the order above. The codes 8000 and 6004 and an empty status leave the
      // result open, hence unknown and not fail.
      for (const [resultStatus, outcome] of Object.entries(statuses)) {
        shell.plugins.ShopProviders.payWithAlipay = () => ({ resultStatus })
        expect(await payment('alipay', 'a=1&sign=%2B'), `Alipay's ${resultStatus}`).toBe(outcome)
      }
      expect(shell.called('ShopProviders.payWithAlipay')[0]).toEqual({ order: 'a=1&sign=%2B' })
      // A plugin call that itself rejects is a plain failure, unlike a status that leaves the
      // result open.
      shell.plugins.ShopProviders.payWithAlipay = () => Promise.reject('broken')
      expect(await payment('alipay', 'a=1')).toBe('fail')
    })

    test('WeChat signs on through the app secret, and is not offered without a way to', async ({
      app,
      page,
      shop,
    }) => {
      const shell = await installShell(page, phone)
      // The user is given only for token-1, so the profile checked below shows that this token was
      // passed on to the query.
      shell.servers.set(USER_INFO, (query) => (query.access_token === 'token-1' ? USER : { errcode: 40001 }))
      wechatAnswers(shell)
      await app.open(ROUTES.login)
      await agree(app)
      await app.tap('微信登录')
      await expect(app.dialog).toContainText('请绑定手机号后，继续操作')
      expect(shell.called('ShopProviders.redeemWeChatCode')).toEqual([{ code: 'code-1' }])
      expect(shop.sent('wechat/app_auth')).toMatchObject([{ userInfo: PROFILE }])

      shell.plugins.ShopProviders.getStatus = () => ({ ...WECHAT_SET_UP, hasWechatSecret: false })
      // The count from before lets the poll wait for a fresh status request. Without it, the
      // hidden check could pass on a page that has not yet asked what to offer.
      const asked = shell.called('ShopProviders.getStatus').length
      await app.open(ROUTES.login)
      await expect.poll(() => shell.called('ShopProviders.getStatus').length).toBeGreaterThan(asked)
      await app.settled()
      await expect(app.button('微信登录')).toBeHidden()
      // On iOS the Apple button must be there; on Android the same line demands that it is not.
      await expect(app.button('通过Apple登录')).toBeVisible({ visible: phone === 'ios' })
    })

    test('a relay redeems the code, once; a foreign state or a refusal gives no profile', async ({ app }) => {
      const { shell, signOn, profile } = await start(app, phone)
      const wechatRelay = 'https://relay.test/token'
      const relayed: object[] = []
      shell.plugins.ShopProviders.getStatus = () => ({
        ...WECHAT_SET_UP,
        wechatRelay,
        hasWechatSecret: false,
      })
      // Every query that reaches the relay is kept, so the test can show that it was asked just
      // once.
      shell.servers.set(wechatRelay, (query) => {
        relayed.push(query)
        return { access_token: 'token-2', openid: 'open-1' }
      })
      shell.servers.set(USER_INFO, () => USER)

      // The override replaces the state that the request was sent with, so the sign-on must reject
      // the answer although its errCode is 0, and no profile can follow.
      wechatAnswers(shell, { state: 'of another app' })
      expect([await signOn('weixin'), await profile()]).toEqual(['fail', 'fail'])
      wechatAnswers(shell)
      // The array's calls run one after another. The first profile uses up the code, so the second
      // one fails without asking the relay again.
      expect([await signOn('weixin'), await profile(), await profile()]).toEqual(['success', PROFILE, 'fail'])
      expect(relayed).toEqual([{ appid: 'wx0123', code: 'code-1', grant_type: 'authorization_code' }])

      // The refusals add up: first the user query fails behind a working relay, then the relay
      // refuses as well. The sign-on still succeeds both times because it ends with WeChat's
      // answer; the refusal shows only when the profile is asked for.
      for (const server of [USER_INFO, wechatRelay]) {
        shell.servers.set(server, () => ({ errcode: 40029, errmsg: 'invalid code' }))
        expect([await signOn('weixin'), await profile()]).toEqual(['success', 'fail'])
      }
    })
  })
}

test('WeChat’s order goes in either letter case; a broken order, or one without WeChat, goes nowhere', async ({
  app,
}) => {
  const { shell, payment } = await start(app, 'android')
  wechatAnswers(shell)
  // Three names change their letter case and the timestamp becomes the number 1798000000. The last
  // check expects them back under the names in ORDER, with the timestamp as a string.
  const { appid, noncestr, timestamp, ...rest } = ORDER
  await payment('wxpay', { ...rest, appId: appid, nonceStr: noncestr, timeStamp: Number(timestamp) })

  const broken: [PayProvider, unknown][] = [
    ['wxpay', { ...ORDER, sign: null }],
    ['wxpay', null],
    ['alipay', []],
  ]
  for (const [provider, order] of broken) expect(await payment(provider, order)).toBe('fail')
  // With WeChat not ready the reason is unavailable, which is kept apart from the fail of a broken
  // order.
  shell.plugins.ShopProviders.getStatus = () => ({ ...WECHAT_SET_UP, wechatReady: false })
  expect(await payment('wxpay', ORDER)).toBe('unavailable')

  // One request in all: the valid order from the start. The three broken orders and the
  // unavailable one left no call behind.
  expect(sentToWeChat(shell)).toEqual([{ kind: 'pay', ...ORDER }])
  expect(shell.called('ShopProviders.payWithAlipay')).toEqual([])
})

test('a card is cut to WeChat’s limits, and goes without a picture that fails', async ({
  app,
  page,
  shop,
}) => {
  const { shell, share } = await start(app, 'android')
  wechatAnswers(shell)
  // Noise is the picture that compresses worst.
  const noise = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 200, height: 200 })
    // Every fourth byte is alpha and stays 255, so the picture is opaque; each colour byte is 0 or
    // 255 at random.
    const pixels = new Uint8ClampedArray(200 * 200 * 4).map((_, at) =>
      at % 4 === 3 || Math.random() < 0.5 ? 255 : 0,
    )
    canvas.getContext('2d')!.putImageData(new ImageData(pixels, 200), 0, 0)
    return canvas.toDataURL()
  })
  // The cuts asserted below fit counts of UTF-8 bytes. A 橙 takes 3, so 170 of them make 510 and
  // one more would pass 512; a 🍊 takes 4, so 256 make exactly 1024. No character is split.
  const card: LinkCard = { href: 'https://shop.test/', title: '橙'.repeat(200), summary: '🍊'.repeat(300) }
  await share({ ...card, scene: 'WXSceneTimeline', imageUrl: noise })
  expect(await share({ ...card, imageUrl: shop.url('/uploads/attach/1') })).toBe('success')

  const [moments, chat] = sentToWeChat(shell)
  expect(moments).toMatchObject({ scene: 1, title: '橙'.repeat(170), summary: '🍊'.repeat(256) })
  const thumbnail = Buffer.from(moments!.thumbnail!, 'base64')
  // The bytes ff d8 open a JPEG, so the PNG from the canvas has been converted, and even noise
  // stays below 32,000 bytes.
  expect([thumbnail.toString('hex', 0, 2), thumbnail.length < 32_000]).toEqual(['ffd8', true])
  expect(chat).toMatchObject({ scene: 0, href: card.href })
  // The second picture could not be used, so the card goes without the field rather than with an
  // empty one.
  expect(chat).not.toHaveProperty('thumbnail')
})

const [AWAY, COVERED, BACK] = [
  ['appStateChange', { isActive: false }],
  ['pause', {}],
  ['appStateChange', { isActive: true }],
] as const
const PAID = ['wechatAnswer', { kind: 'pay', errCode: 0 }] as const
const SHARED = ['wechatAnswer', { kind: 'share', errCode: 0 }] as const

/** The shell's events, and between them the milliseconds that pass. */
const RETURNS = [
  { name: 'after ten minutes in WeChat', steps: [COVERED, 600_000, PAID], outcome: 'success' },
  { name: 'just after the user is back', steps: [AWAY, BACK, 1000, PAID], outcome: 'success' },
  {
    name: 'after WeChat has called back in between',
    steps: [AWAY, BACK, 500, AWAY, 60_000, PAID],
    outcome: 'success',
  },
  { name: 'when the user is back without an answer', steps: [AWAY, BACK, 3000], outcome: 'unknown' },
  { name: 'when only an earlier share is answered', steps: [AWAY, SHARED, BACK, 3000], outcome: 'unknown' },
  { name: 'when WeChat never comes up', steps: [15_000], outcome: 'unknown' },
]

test('a payment settles whichever way the user comes back', async ({ app, page }) => {
  const { shell, payment } = await start(app, 'android')
  // The clock stops only once the app is up. From here on, its timers advance through runFor
  // alone.
  await stopClock(page)
  for (const [earlier, { name, steps, outcome }] of RETURNS.entries()) {
    // The payment is left pending while the steps run, and is awaited after them.
    const paying = payment('wxpay', ORDER)
    // Calls pile up over the rows, so the third row waits for three. The steps may start only when
    // this row's request is out.
    await expect.poll(() => sentToWeChat(shell)).toHaveLength(earlier + 1)
    // A number moves the clock, anything else is raised as an event. An answer 1000 ms after the
    // return still counts, while 3000 ms without one gives unknown. Leaving again after 500 ms
    // calls that wait off, so an answer 60,000 ms later is still a success.
    for (const step of steps)
      await (typeof step === 'number' ? page.clock.runFor(step) : shell.raise(step[0], step[1]))
    expect(await paying, name).toBe(outcome)
  }
})

test('ios: Alipay’s app may never answer, but its page inside ours is waited for', async ({ app, page }) => {
  const { shell, payment } = await start(app, 'ios')
  const { delay, open } = gate()
  const asked = () => shell.called('ShopProviders.payWithAlipay')
  // Both payments hang on the same gate, so neither gets Alipay's answer before open is called.
  shell.plugins.ShopProviders.payWithAlipay = () => delay.then(() => ({ resultStatus: '9000' }))
  await stopClock(page)

  const inPage = payment('alipay', 'a=1')
  // The first payment must have reached the plugin before the status changes, or it too could be
  // taken for one that leaves the app.
  await expect.poll(asked).toHaveLength(1)
  shell.plugins.ShopProviders.getStatus = () => ({ ...WECHAT_SET_UP, alipayLeavesApp: true })
  const inApp = payment('alipay', 'a=2')
  await expect.poll(asked).toHaveLength(2)
  // Both payments are pending when the app becomes active. Only the one that left the app gives up
  // after 3000 ms; the other still takes its late answer.
  await shell.raise(...BACK)
  await page.clock.runFor(3000)
  expect(await inApp).toBe('unknown')
  open()
  expect(await inPage).toBe('success')
})

test('an order that Alipay is still working on is not called a failure', async ({ app, page }) => {
  const shell = await installShell(page, 'android')
  // Status 8000 gives the reason unknown, and the cashier then goes on to the result page instead
  // of reporting a failure.
  shell.plugins.ShopProviders.payWithAlipay = () => ({ resultStatus: '8000' })
  await app.open(cashierOf(ORDERS.unpaid), { as: 'shopper' })
  await app.screen.getByRole('radio', { name: '支付宝支付' }).click()
  await pay(app)
  await app.expectToast('正在确认支付结果')
  await app.expectRoute(ROUTES.payResult)
})

test('whoever stays in WeChat after sending a card hears nothing on return', async ({ app, page, shop }) => {
  const shell = await installShell(page, 'android')
  await app.open(runFlashSale(shop, 'bread'))
  await app.tap('分享商品')
  await stopClock(page)
  await app.tap('分享给好友')
  await expect.poll(() => sentToWeChat(shell)).toHaveLength(1)
  // The same leave, return and 3000 ms end a payment as unknown. For a share, that missing answer
  // must not raise a toast.
  await shell.raise(...AWAY)
  await shell.raise(...BACK)
  await page.clock.runFor(3000)
  await app.expectNoToast()
})

test('a second tap on the WeChat sign-on replaces the first, whichever of the two WeChat answers', async ({
  app,
  page,
  shop,
}) => {
  const shell = await installShell(page, 'android')
  shell.servers.set(USER_INFO, () => USER)
  await app.open(ROUTES.login)
  await agree(app)
  await app.tap('微信登录')
  await expect.poll(() => sentToWeChat(shell)).toHaveLength(1)
  await app.tap('微信登录')
  await expect.poll(() => sentToWeChat(shell)).toHaveLength(2)
  const [first] = sentToWeChat(shell)
  // The answer repeats the fields of the first request although a second one is already out. The
  // sign-on must still go through, and reach the shop once, not twice.
  await shell.raise('wechatAnswer', { ...first, errCode: 0, code: 'code-1' })
  await expect(app.dialog).toContainText('请绑定手机号后，继续操作')
  await app.expectNoToast()
  expect(shop.sent('wechat/app_auth')).toHaveLength(1)
})

test('ios: Apple signs on, or says that it failed', async ({ app, page, shop }) => {
  const shell = await installShell(page, 'ios')
  // The default handler is kept so that it can be put back after the failure.
  const { authorize } = shell.plugins.SignInWithApple
  shell.plugins.SignInWithApple.authorize = () => Promise.reject('AuthorizationError error 1001')
  await app.open(ROUTES.login)
  await agree(app)
  await app.tap('通过Apple登录')
  await app.expectToast('登录失败')

  shell.plugins.SignInWithApple.authorize = authorize
  // The second tap is on the same page, so a failed attempt must leave the button usable.
  await app.tap('通过Apple登录')
  await expect.poll(() => shop.sent('apple_login')).toMatchObject([{ openId: 'apple-1', email: '' }])
})
