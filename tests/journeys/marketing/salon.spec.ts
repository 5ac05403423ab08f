/*
 * Follows a salon from the lists through the sign-up form, payment and entry code to cancelling
 * and refund. The form sends the sign-up first and the payment after it, and where the payment
 * cannot follow, the user lands in the list of own sign-ups to finish there. Tests use that gap:
 * they hold, refuse or lose one of the two requests, or change the price or balance in the shop in
 * between. Places, balances and recorded requests then show that nothing happened twice.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { SALONS } from '#demo/marketing/salon/events'
import { salonById, SIGNUPS, signups } from '#demo/marketing/salon/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const as = 'shopper'
const { uid, phone } = ACCOUNTS.shopper
const LIST = 'marketing/salon/list'
const SIGN_UP = /^marketing\/salon\/signup/
const PAY = /^marketing\/salon\/pay/
/**
 * The button's idle and busy labels, so one locator serves before and during the request.
 */
const SUBMIT = /生成核销码|提交中/

const cards = (app: App) => app.screen.getByRole('link')
const region = (app: App, name: string) => app.screen.getByRole('region', { name })
/**
 * Looks only inside the dialog, because a button on the page behind it can have the same name.
 */
const answer = (app: App, name: string) => app.dialog.getByRole('button', { name }).click()

/**
 * The phone number is filled in by the page, so waiting for it ensures that the form is ready. The
 * blanks around the name are deliberate: the request must carry it without them.
 */
async function fillForm(app: App) {
  await expect(app.textbox('手机号')).toHaveValue(phone)
  await app.textbox('姓名').fill(' 林小满 ')
  await app.textbox('单位 / 门店').fill('松溪路优选店')
  await app.checkbox('我已阅读并同意').click()
}

test('two people sign up and pay once, get their code, cancel and are refunded', async ({ app, shop }) => {
  const user = userById(shop, uid)
  await app.open(ROUTES.salons, { as })
  await app.text('深海鲜味料理课').click()
  await app.tap('立即报名', SUBMIT)
  await app.expectToast('请输入报名人姓名')
  await fillForm(app)
  // 99 lies above the 12 places left, so the increase brings the message about the limit instead
  // of a larger number.
  await app.textbox('数量').fill('99')
  await app.tap('增加数量')
  await app.expectToast('最多可报名 12 人')
  // 0 counts as the minimum of 1, and the increase makes it 2. At 128.00 each that comes to
  // 256.00.
  await app.textbox('数量').fill('0')
  await app.tap('增加数量')
  await expect(app.screen.locator('footer')).toContainText('256.00')

  shop.spoil(SIGN_UP, { refuse: '请稍后再试', times: 1 })
  await app.tap(SUBMIT)
  await app.expectToast('请稍后再试')
  // With the payment held, the double tap falls into the time in which the button is busy.
  const paid = hold(shop, PAY)
  await app.doubleTap(app.button(SUBMIT))
  await expect.poll(() => shop.sent(PAY)).toEqual([{}])
  paid()
  await app.expectToast('支付成功，核销码已生成')
  await app.tapAgain('提交中')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({ view: 'code', sign: '6' })
  await expect(region(app, '进场核销码')).toContainText('本码可核销 2 人次')
  await expect(app.screen.getByRole('img', { name: '二维码' })).toBeVisible()
  const body = {
    name: '林小满',
    phone,
    company: '松溪路优选店',
    id_card: '',
    companions: '',
    people_num: 2,
    remark: '',
  }
  // One body for the refused attempt and one for the accepted one. The early tap on the empty form
  // sent nothing.
  expect(shop.sent(SIGN_UP)).toEqual([body, body])
  // 500.00 − 256.00; the refused sign-up cost nothing.
  expect(user.now_money).toBe('244.00')

  await app.back()
  // Two of the 12 free places are now taken.
  await expect(app.text('余位 10 / 20')).toBeVisible()
  await app.tap('查看报名（报名成功）')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({ view: 'code', sign: '6' })
  await app.tap('返回培训专区', '我的报名')
  const card = app.screen.getByRole('article', { name: '深海鲜味料理课' })
  await app.doubleTap(card.getByRole('button', { name: '取消报名' }))
  await expect(app.dialog).toContainText('取消后报名费将退回账户余额')
  await answer(app, '确定')
  await expect(card).toContainText('已取消')
  // The refund restores the whole fee, and the double tap led to a single cancellation.
  expect([user.now_money, shop.sent(/salon\/cancel/).length]).toEqual(['500.00', 1])
  await app.back()
  await expect(cards(app).first()).toContainText('余位 12/20')
})

test('with too little balance the fee is paid later from the list', async ({ app, shop }) => {
  // 10.00 does not cover the fee of 128.00, so the sign-up is stored but remains unpaid.
  const user = Object.assign(userById(shop, uid), { now_money: '10.00' })
  await app.open(`${ROUTES.salonSignup}?id=${SALONS.seafood}`, { as })
  await fillForm(app)
  await app.tap(SUBMIT)
  await app.expectToast('余额不足')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({})

  const payNow = app.screen.getByRole('button', { name: '立即支付' }).first()
  await payNow.click()
  await answer(app, '立即支付')
  await app.expectToast('余额不足')
  // The balance grows while the list is open, so the next attempt must succeed without a reload.
  user.now_money = '200.00'
  await app.doubleTap(payNow)
  await expect(app.dialog).toContainText('需支付报名费 ￥128.00')
  await answer(app, '立即支付')
  await expect(cards(app)).toContainText('深海鲜味料理课')
  // Three payment requests: one from the form, one refused in the list and the last one, after
  // which 200.00 − 128.00 = 72.00 remain.
  expect([user.now_money, shop.sent(PAY).length]).toEqual(['72.00', 3])
})

test('a fee above the one shown waits in the list, to which an unpaid sign-up leads', async ({
  app,
  shop,
}) => {
  await app.open(`${ROUTES.salonSignup}?id=${SALONS.breakfast}`, { as })
  await fillForm(app)
  // Raised after the form has loaded, so the user has agreed to a lower fee than the shop now
  // asks. Nothing may be paid without a new confirmation.
  salonById(shop, SALONS.breakfast).price = '59.90'
  await app.tap(SUBMIT)
  await app.expectToast('报名费为 ￥59.90，请在我的报名中确认并支付')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({})
  expect(shop.sent(PAY)).toEqual([])

  await app.text('元气早餐公开课').click()
  await app.tap('查看报名（待支付）')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({})
})

test('a sign-up waits for approval in the list, and one without an answer is not sent again', async ({
  app,
  shop,
}) => {
  await app.open(`${ROUTES.salonSignup}?id=${SALONS.training}`, { as })
  await fillForm(app)
  await app.tap(SUBMIT)
  await app.expectToast('报名已提交，请等待审核')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({})

  // The shop stores the sign-up but the answer is lost. The page must find out that it exists
  // instead of sending it again.
  shop.spoil(SIGN_UP, { lost: true, times: 1 })
  await app.open(`${ROUTES.salonSignup}?id=${SALONS.breakfast}`)
  await fillForm(app)
  await app.tap(SUBMIT)
  await app.expectToast('系统错误')
  await app.expectToast('您已报名该活动')
  expect(await app.expectRoute(ROUTES.mySignups)).toEqual({})
  // One sign-up for each of the two events, and no payment for either of them.
  expect([shop.sent(SIGN_UP).length, shop.sent(PAY)]).toEqual([2, []])
})

test('a sign-up whose page was left before the answer can still be cancelled', async ({
  app,
  page,
  shop,
}) => {
  // Installed before the page opens, so that the wait for the answer can be skipped below without
  // real delay.
  await page.clock.install()
  await app.open(ROUTES.salons, { as })
  await app.text('深海鲜味料理课').click()
  await app.tap('立即报名')
  await fillForm(app)
  const signedUp = hold(shop, SIGN_UP)
  await app.tap(SUBMIT)
  await expect.poll(() => shop.sent(SIGN_UP)).toHaveLength(1)
  await page.clock.fastForward(10_000)
  // The page is left while the sign-up is still unanswered. The payment must go through all the
  // same, but its success may not pull the user away from the salon page.
  await app.back()
  signedUp()
  await app.expectToast('支付成功，核销码已生成')
  await app.expectRoute(ROUTES.salon)

  await app.back()
  await app.tap('我的报名')
  await app.screen
    .getByRole('article', { name: '深海鲜味料理课' })
    .getByRole('button', { name: '取消报名' })
    .click()
  await answer(app, '确定')
  await app.expectToast('取消成功')
})

test('another code takes the place of the shown one, which stays within reach', async ({ app }) => {
  const others = region(app, '我的其他核销码')
  // Starts with a cancelled sign-up as the chosen one; the codes below are then tried in turn.
  await app.open(`${ROUTES.mySignups}?view=code&sign=${SIGNUPS.cancelled}`, { as })
  await others.getByText('周末蛋糕裱花课').click()
  await app.expectToast('该报名已取消')
  await others.getByText('亲子农场采摘日').click()
  await app.expectToast('该核销码不可用')

  await others.getByText('亲子烘焙体验课').click()
  // A code already used may be shown with its state, but without a QR code.
  await expect(region(app, '进场核销码')).toContainText('已核销')
  await expect(app.screen.getByRole('img', { name: '二维码' })).toBeHidden()
  await others.getByText('时令家宴烹饪课').click()
  await expect(app.screen.getByRole('img', { name: '二维码' })).toBeVisible()
})

test('paying from the progress list brings up the code', async ({ app, shop }) => {
  // Cuts the shop's list in place down to the first three sign-ups before the page reads it.
  signups(shop).splice(3)
  await app.open(`${ROUTES.mySignups}?view=code`, { as })
  await app.tap('立即支付')
  await answer(app, '立即支付')
  await expect(app.text('本码可核销 2 人次')).toBeVisible()
  // The second request follows the payment and brings the code that the first could not contain.
  expect(shop.sent('marketing/salon/my/list')).toEqual(Array(2).fill({ page: '1', limit: '50' }))
})

test('a guest filters the salons, and must sign on to sign up', async ({ app, shop }) => {
  // Holds the unfiltered list, so that its answer arrives after that of the filter chosen later.
  const late = hold(shop, LIST)
  await app.open(ROUTES.salons)
  await expect.poll(() => shop.sent(LIST)).toHaveLength(1)
  await app.tab('品鉴沙龙').click()
  await expect(cards(app)).toHaveCount(2)
  late()
  await app.settled()
  // Checked again once the late answer is in, because it must not replace the two filtered cards.
  await expect(cards(app)).toHaveCount(2)
  expect(shop.sent(LIST)).toEqual([
    { page: '1', limit: '10' },
    { page: '1', limit: '10', category_id: '3' },
  ])

  await app.text('当季鲜果品鉴沙龙').click()
  await expect(app.button('报名未开始')).toBeDisabled()
  await app.back()
  await app.text('西湖龙井品鉴会').click()
  const { id } = await app.expectRoute(ROUTES.salon)
  await app.tap('分享')
  // A guest has no id to pass on, so the shared link carries `spid=0`.
  await expect(app.dialog).toContainText(shop.url(`/${ROUTES.salon}?id=${id}&spid=0`))
  await app.tap('模拟成功', '立即报名')
  await app.expectRoute(ROUTES.login)
})

test('the offline events keep their later pages and their sort on return', async ({ app, shop }) => {
  await app.open(ROUTES.offlineEvents)
  await expect(cards(app)).toHaveCount(10)
  await app.scroll()
  // A page holds ten events, so scrolling adds the last two.
  await expect(cards(app)).toHaveCount(12)
  await app.tap('价格', '价格')
  await cards(app).first().click()
  await app.expectRoute(ROUTES.salon)

  // Changed while the list is out of sight. On return it must show 50 − 49 = 1 free place, and
  // still hold all 12 cards rather than just the first page.
  salonById(shop, SALONS.display).taken = 49
  salonById(shop, SALONS.breakfast).price = '9.00'
  await app.back()
  await expect(cards(app).first()).toContainText('余位 1/50')
  await expect(cards(app)).toHaveCount(12)
  await app.scroll(0)
  await app.pullDown()
  // Pulling down starts over with the first page.
  await expect(cards(app)).toHaveCount(10)

  salonById(shop, SALONS.juice).price = '0.00'
  await app.tap('免费')
  // Two free events are among the cards loaded so far; the third appears only when the next page
  // is fetched.
  await expect(cards(app)).toHaveCount(2)
  await app.tap('加载更多')
  await expect(cards(app)).toHaveCount(3)
  await app.tap('返回')
  await app.expectRoute(ROUTES.home)
})
