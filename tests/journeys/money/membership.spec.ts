/*
 * Browser journeys that buy, upgrade and activate memberships, collect member coupons, and look at
 * consumption records and member rights. The tests drive the screens through app and then compare
 * what was shown with what the demo shop recorded, through shop.sent or its user state. Failures
 * and delays are arranged with shop.spoil and hold before the tap that sends the request, since
 * they act on requests still to come; the function that hold returns lets the answer through.
 * Tests about waiting take over the page's clock, so that minutes pass without being waited for.
 */
import dayjs from 'dayjs'
import { ACCOUNTS, PROFILE_FIELDS, userById } from '#demo/account/users/state'
import { COUPONS } from '#demo/marketing/coupons/state'
import { CARD_CODES } from '#demo/money/membership/state'
import { confirmProviderPayment } from '#demo/trade/payment/state'
import { hold, stopClock } from '../../support/gates'
import { activateCard } from '../../support/membership'
import { holdNotices, pay, payInWeChat } from '../../support/payment'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const shopper = { as: 'shopper' } as const
const CREATE = 'user/member/card/create'
const DRAW = 'user/member/card/draw'
const PAY = 'user/member/card/pay'

test('the cheaper membership is bought at the cashier, pays its gifts and is upgraded', async ({
  app,
  shop,
}) => {
  const buy = '¥99.00/永久，立即开通VIP'
  await app.open(`${ROUTES.membership}?type=partner`, shopper)
  await app.tab('SVIP体验官').click()
  await app.tap(buy)
  await app.expectToast('请先勾选同意开通会员')
  await app.checkbox('阅读并同意开通会员').click()
  // A refusal shows the shop's own message, a broken connection the general 系统错误. With times: 1
  // the spoil covers one request, so the next tap meets the shop as usual.
  shop.spoil(CREATE, { refuse: '系统繁忙', times: 1 })
  await app.tap(buy)
  await app.expectToast('系统繁忙')
  shop.spoil(CREATE, { offline: true, times: 1 })
  await app.tap(buy)
  await app.expectToast('系统错误')
  await app.settled()

  // The answer is held back so that the extra taps land while the first request is under way. The
  // three requests expected below are the refused one, the offline one and this one; the tap
  // without consent sent nothing.
  const answer = hold(shop, CREATE)
  await app.doubleTap(app.button(buy))
  await app.tapAgain(buy)
  answer()
  expect(await app.expectRoute(ROUTES.cashier)).toMatchObject({ from_type: 'vip' })
  expect(shop.sent(CREATE)).toEqual(
    Array(3).fill({
      pay_type: 'weixin',
      type: '1',
      from: 'weixin',
      member_type: 1,
      price: 99,
      money: '199.00',
    }),
  )
  await pay(app)
  await expect(app.text('NO.000001')).toBeVisible()

  await app.open(ROUTES.points)
  await expect(app.text('+300')).toBeVisible()
  await app.open(ROUTES.shoppingPackets)
  await expect(app.text('开通会员赠送购物红包')).toBeVisible()

  await app.open(ROUTES.membership)
  await app.tap('¥399.00，升级到SVIP合伙人')
  await app.expectToast('请先勾选同意升级会员')
  await app.checkbox('阅读并同意升级会员').click()
  await app.tap('¥399.00，升级到SVIP合伙人')
  await pay(app)
  await app.tap('去逛逛')
  await app.expectRoute(ROUTES.home)
  expect(userById(shop, ACCOUNTS.shopper.uid)).toMatchObject({
    vip_type: 'partner',
    voucher_balance: '200.00',
  })
})

test('a membership is not sold again while the shop has not heard of its payment', async ({
  app,
  page,
  shop,
}) => {
  const deliverNotice = await holdNotices(app)
  const checking = app.text('正在确认支付结果')
  const buy = app.button('¥99.00/永久，立即开通VIP')
  // Starts and ends on the membership screen with the consent box unticked, which is why it can be
  // called again straight away. Without providerSays the payment goes through.
  async function payFor(offer: string, providerSays?: string) {
    await app.screen.getByRole('checkbox').click()
    await app.tap(offer)
    await payInWeChat(app, providerSays)
    await app.expectRoute(ROUTES.membership)
  }

  await page.clock.install()
  await app.open(ROUTES.membership, shopper)
  await payFor('¥99.00/永久，立即开通VIP', '模拟取消')
  await expect(buy).toBeVisible()
  await expect(checking).toHaveCount(0)

  await payFor('¥99.00/永久，立即开通VIP')
  await expect(checking).toBeVisible()
  // The wait has to outlast a fresh sign-on, or the same card could be bought a second time by
  // signing on again.
  await app.open(ROUTES.login)
  await signOn(app)
  await app.open(ROUTES.membership)
  await expect(checking).toBeVisible()
  await expect(buy).toHaveCount(0)
  // The page's time of day goes back twenty minutes and just 65 seconds then run, so the wait must
  // end although the clock still reads earlier than when it began.
  await page.clock.setSystemTime(dayjs().subtract(20, 'minute').toDate())
  await page.clock.runFor(65_000)
  await app.screen.getByRole('checkbox').click()
  await buy.click()
  await expect(app.dialog).toContainText('上一笔付款可能仍在处理中')
  await app.tap('取消')
  // Declining the warning leaves two requests: the cancelled purchase and the paid one.
  expect(shop.sent(CREATE)).toHaveLength(2)
  // The notice goes to the shop, not to the page, so the page is hidden and shown again to make
  // the screen look up the card.
  deliverNotice()
  await app.turn('hidden')
  await app.turn('visible')
  await expect(app.text('我的会员卡')).toBeVisible()

  await payFor('¥399.00，升级到SVIP合伙人')
  await expect(checking).toBeVisible()
  await page.clock.runFor(60_000)
  await expect(checking).toHaveCount(0)
  // The screen must have finished its last check before the notice arrives. It then still offers
  // an upgrade that is already paid, and the tap has to find the card rather than create a fourth
  // order.
  await app.settled()
  deliverNotice()
  await app.screen.getByRole('checkbox').click()
  await app.tap('¥399.00，升级到SVIP合伙人')
  await expect(app.text('已是最高档会员')).toBeVisible()
  expect(shop.sent(CREATE)).toHaveLength(3)
})

test('a membership whose payment got no reply, or outlived the app, leads on from the cashier', async ({
  app,
  page,
  shop,
}) => {
  await app.open(ROUTES.membership, shopper)
  await app.screen.getByRole('checkbox').click()
  await app.tap('¥99.00/永久，立即开通VIP')
  // With lost the shop carries out the payment and only the reply goes missing, which is why the
  // upgrade price is on offer afterwards.
  shop.spoil(PAY, { lost: true, times: 1 })
  await pay(app)
  await app.expectRoute(ROUTES.membership)
  await app.screen.getByRole('checkbox').click()
  await app.tap('¥399.00，升级到SVIP合伙人')
  await app.screen.getByRole('radio', { name: '微信支付' }).click()
  // Listening starts before the payment, or the response could pass unseen. Its body is read
  // before the reload, since a navigation may discard it.
  const handedOver = page.waitForResponse((response) => response.url().endsWith(PAY))
  await pay(app)
  await expect(app.button('模拟成功')).toBeVisible()
  const order = await (await handedOver).json()
  await page.clock.install()
  await page.reload()
  await app.expectRoute(ROUTES.membership)
  await expect(app.text('正在确认支付结果')).toBeVisible()
  expect(shop.sent(PAY)).toHaveLength(2)
  confirmProviderPayment(shop, order)
  await page.clock.runFor(5_000)
  await expect(app.text('已是最高档会员')).toBeVisible()
})

test('a guest who wants to buy signs on, and finds the card already held', async ({ app, shop }) => {
  await app.open(ROUTES.membership)
  await app.checkbox('阅读并同意开通会员').click()
  await app.tap(/立即开通VIP/)
  await signOn(app, ACCOUNTS.distributor)
  await expect(app.text('已是最高档会员')).toBeVisible()
  expect(shop.sent(CREATE)).toEqual([])
})

test('a guest who chose the dearer card finds it chosen after signing on', async ({ app }) => {
  await app.open(ROUTES.membership)
  await app.tab('SVIP合伙人').click()
  await app.checkbox('阅读并同意开通会员').click()
  await app.tap(/立即开通VIP/)
  await signOn(app)
  await expect(app.button('¥399.00/永久，立即开通VIP')).toBeVisible()
})

test('a member coupon takes no second tap just after its receipt, but does after a refusal', async ({
  app,
  page,
  shop,
}) => {
  const receive = app.button('立即领取')
  await app.open(ROUTES.memberCoupons, { as: 'distributor' })
  await expect(receive.last()).toBeVisible()
  // With time stopped, the pause after a receipt cannot run out between two taps. Four taps give
  // three requests: the refused one, its successful repeat, and the one for the other coupon.
  await stopClock(page)
  shop.spoil('coupon/receive', { refuse: '系统繁忙', times: 1 })
  await receive.last().click()
  await app.expectToast('系统繁忙')
  await receive.last().click()
  await app.expectToast('领取成功')
  await receive.last().click()
  await receive.first().click()
  await app.settled()
  expect(shop.sent('coupon/receive')).toEqual([
    { couponId: COUPONS.memberSeafood },
    { couponId: COUPONS.memberSeafood },
    { couponId: COUPONS.member },
  ])
})

test('a card is activated once, and its holder receives and uses a member coupon', async ({ app, shop }) => {
  const { code, password } = CARD_CODES.eatery
  await app.open(ROUTES.centre, shopper)
  await app.text('激活会员').click()
  await app.tap('确认激活')
  await app.expectToast('请输入卡号')
  await activateCard(app, { code, password })
  await expect(app.text('我的会员卡')).toBeVisible()
  expect(shop.sent(DRAW)).toEqual([{ member_card_code: code, member_card_pwd: password, from: 'weixinh5' }])
  // The form still has its entries after going back, so the same code is submitted twice.
  await app.back()
  await app.tap('确认激活')
  await app.expectToast('该会员卡已被激活')

  const coupon = (name: string) => app.screen.getByRole('link', { name })
  await app.open(ROUTES.memberCoupons)
  await app.doubleTap(coupon('会员海鲜').getByRole('button', { name: '立即领取' }))
  await app.expectToast('领取成功')
  expect(shop.sent('coupon/receive')).toEqual([{ couponId: COUPONS.memberSeafood }])

  await coupon('会员日').getByText('查看用券规则').click()
  await app.expectRoute(ROUTES.couponDetails)
  await app.tap('立即领取')
  await app.expectToast('领取成功')
  await app.settled()
  await app.back()
  await expect(coupon('会员日').getByRole('button')).toHaveText('去使用')

  await app.open(ROUTES.myCoupons)
  await coupon('会员海鲜').getByRole('button', { name: '去使用' }).click()
  expect(await app.expectRoute(ROUTES.goodsList)).toMatchObject({
    cid: '3',
    couponId: String(COUPONS.memberSeafood),
  })
})

test('the member centre sends the card as typed and starts afresh at the membership', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.memberCentre, shopper)
  await activateCard(app, { code: ' ', password: '1' })
  await app.expectToast('卡号或卡密有误')
  // The blank code is neither trimmed nor stopped by the form. This screen also marks its origin
  // as 'H5 ' with a trailing space, where the form reached from the centre sends 'weixinh5'.
  expect(shop.sent(DRAW)).toEqual([{ member_card_code: ' ', member_card_pwd: '1', from: 'H5 ' }])
  await activateCard(app, CARD_CODES.partner)
  await app.tap('开始使用')
  await expect(app.text('已是最高档会员')).toBeVisible()
  await expect(app.button('回到首页')).toBeVisible()
})

test('the activation form waits for its fields, tests them and posts them as a list', async ({
  app,
  page,
  shop,
}) => {
  const activate_info = [...PROFILE_FIELDS, { info: '签名', format: 'signature', required: 1 }]
  shop.spoil('user/level/activate_info', { refuse: '系统繁忙', times: 1 })
  await app.open(ROUTES.activationForm, { as: 'newcomer' })
  await app.expectToast('系统繁忙')
  // No times here, so this list serves for the rest of the test. The confirm button fetches the
  // fields when they failed to load, instead of posting an empty form.
  shop.spoil('user/level/activate_info', { data: { activate_info, activate_gift: [] } })
  await app.tap('确认激活')

  await app.textbox('姓名').fill('初禾')
  // A signature field has no text box here. Although marked as required it does not block the
  // form, and it is posted with an empty value as the last entry.
  await expect(app.textbox('签名')).toHaveCount(0)
  await app.textbox('邮箱').fill('he@shop')
  await app.tap('确认激活')
  await app.expectToast('请填写邮箱')
  await app.textbox('邮箱').clear()
  await app.screen.getByRole('radio', { name: '女' }).click()
  await app.tap(/^生日/)
  await expect(app.dialog).toContainText(String(dayjs().year()))
  await expect(app.dialog).not.toContainText(String(dayjs().year() + 1))
  await app.tap('确定', /^常住地址/)
  for (const name of ['浙江省', '杭州市', '西湖区']) await app.dialog.getByRole('option', { name }).click()

  const sending = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().endsWith('/activate'),
  )
  await app.doubleTap(app.button('确认激活'))
  // The nine expected entries are the profile fields in order, then the signature. Today's date is
  // what the picker gives when confirmed untouched, and the choice 女 travels as '1'.
  expect((await sending).postDataJSON()).toMatchObject([
    { ...PROFILE_FIELDS[0], value: '初禾' },
    { ...PROFILE_FIELDS[1], value: '1' },
    { value: dayjs().format('YYYY-MM-DD') },
    ...Array(4).fill({ value: '' }),
    {
      value: '浙江省杭州市西湖区',
      addressInfo: [{ label: '浙江省' }, { label: '杭州市' }, { label: '西湖区' }],
    },
    { value: '' },
  ])
  expect(await app.expectRoute(ROUTES.levelCentre)).toEqual({ showUser: '1' })
  await expect(app.text('四季臻选礼盒').first()).toBeVisible()
  expect(shop.sent('user/level/activate')).toHaveLength(1)
})

test('consumption records of an earlier range never join the new one', async ({ app, shop }) => {
  const answer = hold(shop, 'v2/user/money_list/9')
  await app.open(ROUTES.consumption, shopper)
  // The first request must have been caught by the hold before the range changes; otherwise its
  // late answer would not be the one under test.
  await expect.poll(() => shop.sent('v2/user/money_list/9')).toHaveLength(1)
  await app.tap('今日')
  await expect(app.text('暂无消费记录～')).toBeVisible()
  answer()
  await app.settled()
  await expect(app.text('商城消费')).toHaveCount(0)
})

test('the row of rights and their cards follow each other', async ({ app }) => {
  const card = app.text('快递到家，运费立减一半')
  await app.open(ROUTES.memberRights)
  await app.tab('运费减半').click()
  await expect(card).toBeInViewport({ ratio: 1 })
  // A swipe to the right brings back the card before, and the selected tab has to move with it.
  await app.swipe(card, [40, 300], [300, 300])
  await expect(app.tab('专属好券')).toHaveAttribute('aria-selected', 'true')
})
