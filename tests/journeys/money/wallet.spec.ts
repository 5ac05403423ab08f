/*
 * Walks a shopper through sign-in, points, balance, red packets and coupons in the browser.
 * Entries booked straight into the demo shop's state prepare a test, and the page is then judged
 * by its text, its route and the requests the shop recorded. Replies are bent in two ways: spoil
 * changes or refuses an answer, and hold keeps one back until the function it returned is called.
 * Order matters throughout, because a spoiled or held reply must be in place before the tap that
 * asks for it.
 */
import dayjs from 'dayjs'
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { COUPONS } from '#demo/marketing/coupons/state'
import { signSettings, signsOf, streakOf } from '#demo/money/daily-sign/state'
import { book } from '#demo/money/ledgers/state'
import { packetCode, PACKETS, writeOffPacket } from '#demo/money/red-packets/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const as = 'shopper'
const { uid } = ACCOUNTS.shopper

const ledgerRows = (app: App) => app.screen.locator('.ledger-row')
/**
 * Array.from calls act once per index, so times(14, …) books fourteen separate entries; the
 * resulting array is of no use here.
 */
const times = (count: number, act: () => unknown) => Array.from({ length: count }, act)

test('signing in marks the day and shows on the points pages', async ({ app, shop }) => {
  // Destructuring takes the number as it stands before signing in, which the later check of
  // `integral + 10` relies on.
  const { integral } = userById(shop, uid)
  const streak = streakOf(shop, uid)
  // nth counts from zero, so the 5th of the month is item 4. The locator is looked up afresh at
  // each use, which lets it be built before the dialog exists and serve again after signing in.
  const today = app.dialog.getByRole('listitem').nth(dayjs().date() - 1)
  await app.open(ROUTES.centre, { as })
  await app.text('每日签到').click()

  await app.tap('查看我的签到日历')
  await today.click()
  await expect(today).toHaveText('今')
  await expect(app.dialog).toContainText(`已连续签到 ${streak} 天`)
  await app.tap('上个月')
  await expect(app.dialog).toContainText(dayjs().subtract(1, 'month').format('YYYY 年 M 月'))
  await app.tap('关闭')
  await expect
    .poll(() => shop.sent('sign/calendar'))
    .toContainEqual({ time: dayjs().subtract(1, 'month').format('YYYY-M') })

  // Only the first attempt is refused, so the next tap meets the ordinary reply.
  shop.spoil('sign/integral', { refuse: '签到繁忙', times: 1 })
  await app.tap('立即签到')
  await app.expectToast('签到繁忙')
  // With the summary held back, the button stays in the gap between a successful sign-in and the
  // refreshed state, just where a further tap could sign in twice.
  const showSummary = hold(shop, 'sign/user')
  await app.doubleTap(app.button('立即签到'))
  await app.expectToast('获得10积分')
  await app.tapAgain('立即签到')
  showSummary()
  await expect(app.button('签到成功')).toBeDisabled()
  // One refused request and one accepted: the double tap and the extra tap added none.
  expect(shop.sent('sign/integral')).toHaveLength(2)

  await app.tap('查看我的签到日历')
  await expect(today).toHaveText('已签')
  await expect(app.dialog).toContainText(`已连续签到 ${streak + 1} 天`)
  await app.tap('关闭', '更多')
  await app.expectRoute(ROUTES.signRecords)
  await expect(app.text('签到奖励')).toHaveCount(signsOf(shop, uid).length)

  await app.open(ROUTES.pointsDetail)
  await expect(ledgerRows(app).first()).toHaveText(
    new RegExp(`签到奖励${dayjs().format('YYYY-MM-DD')}.*\\+10`),
  )
  await app.tap(new RegExp(`^${integral + 10} ?当前积分`))
  await app.expectRoute(ROUTES.points)
  await expect(app.text(`您的积分将于${dayjs().year() + 1}-12-31清零`)).toBeVisible()
  await expect(ledgerRows(app)).toHaveCount(10)
  await app.scroll()
  await expect(app.text('新人注册赠送积分')).toBeVisible()
  // The list shows ten rows at first, and scrolling to the older registration entry costs exactly
  // one more request, for page 2.
  expect(shop.sent('integral/list').slice(-2)).toMatchObject([{ page: '1' }, { page: '2' }])
})

test('the sign-in page, left open overnight, offers the new day and opens its month', async ({
  app,
  page,
  shop,
}) => {
  const nextMonth = dayjs().add(1, 'month')
  await app.open(ROUTES.dailySign, { as })
  await app.tap('立即签到')
  await expect(app.button('签到成功')).toBeVisible()
  await app.turn('hidden')
  // Fixing the clock changes the date the page reads while its timers keep running. It happens
  // while the page is hidden, so the new month is first noticed on return.
  await page.clock.setFixedTime(nextMonth.toDate())
  shop.spoil('sign/user', { data: { is_day_sgin: false } })
  await app.turn('visible')
  await app.tap('立即签到', '查看我的签到日历')
  await expect(app.dialog).toContainText(nextMonth.format('YYYY 年 M 月'))
})

test('the reminder switches back when it cannot be saved', async ({ app, shop }) => {
  const reminder = app.screen.getByRole('switch')
  await app.open(ROUTES.dailySign, { as })
  await reminder.click()
  await app.expectToast('签到提醒开启')
  expect(signSettings(shop).reminded).toContain(uid)

  // The refusal is held, not just sent, so the switch can be seen off before the answer arrives
  // and on again after it.
  const fail = hold(shop, 'sign/remind/0', { refuse: '设置失败' })
  await reminder.click()
  await expect(reminder).not.toBeChecked()
  fail()
  await app.expectToast('设置失败')
  await expect(reminder).toBeChecked()
})

test('the sign-in pages draw around the gaps in their lists', async ({ app, shop }) => {
  // The null comes first, so a page that stops at a gap would never reach the real entry behind
  // it. The same list also serves as the content of the month below.
  const list = [null, { title: '连签奖励', add_time: '03-05', number: '5' }]
  shop.spoil('sign/config', { data: { signMode: 2, signList: [null, { day: '第1天', type: 1 }] } })
  shop.spoil('sign/list', { data: list })
  shop.spoil('sign/month', { data: [{ month: '三月', list }] })
  await app.open(ROUTES.dailySign, { as })
  await expect(app.text('第1天')).toBeVisible()
  await expect(app.text('连签奖励')).toBeVisible()
  await app.tap('更多')
  await expect(app.screen.getByLabel('三月')).toContainText('连签奖励')
})

test('a guest who opens the points signs on and finds them', async ({ app }) => {
  await app.open(ROUTES.points)
  await app.expectRoute(ROUTES.login)
  await signOn(app)
  await app.expectRoute(ROUTES.points)
  await expect(app.text('1280', { exact: true })).toBeVisible()
  await expect(app.text('抽奖获得积分')).toBeVisible()
})

test('the bills page by type, and only then the recommended goods', async ({ app, shop }) => {
  // Fourteen orders on top of the shopper's existing entries fill the first page of 15 and leave
  // more to load.
  times(14, () => book(shop, uid, 'balance', -1, { kind: 'order', mark: '买菜' }))
  await app.open(ROUTES.account, { as })
  await expect(ledgerRows(app)).toHaveCount(15)
  await app.settled()

  // Page 2 of the unfiltered list is kept waiting while the tab changes, so its reply arrives for
  // a list no longer on show.
  const showLatePage = hold(shop, 'v2/user/money_list/1')
  await app.scroll()
  await expect.poll(() => shop.sent('v2/user/money_list/1')).toHaveLength(2)
  // More goods may be fetched only once the bills have run out, and here a page of bills is still
  // pending.
  expect(shop.sent('product/hot')).toHaveLength(1)
  await app.tab('充值').click()
  await expect(app.text('余额充值')).toHaveCount(2)
  showLatePage()
  // Settling first gives the late reply its chance to do harm; the three rows then prove that it
  // was dropped.
  await app.settled()
  await expect(ledgerRows(app)).toHaveCount(3)
  await app.scroll()
  await expect.poll(() => shop.sent('product/hot').length).toBeGreaterThan(1)
})

test('a red packet shows its code until staff have paid it out', async ({ app, shop }) => {
  const code = packetCode(PACKETS.waiting)
  await app.open(ROUTES.redPackets, { as })
  await app.tab('待领取 1').click()
  shop.spoil(/my\/info/, { refuse: '系统繁忙', times: 1 })
  await app.tap(/周末加餐红包/, '重新加载')
  await expect(app.screen.getByRole('img', { name: '核销二维码' })).toBeVisible()
  await app.tap(code)
  await app.expectToast('核销码已复制')
  expect(await app.copied()).toBe(code)

  // Staff pay out 6 on a packet with a face value of 5.00, so the two amounts must appear
  // separately.
  writeOffPacket(shop, code, ACCOUNTS.clerk.uid, '6')
  await app.back()
  await expect(app.text('还没有兑换过红包～')).toBeVisible()
  await app.tab('已领取 2').click()
  await app.tap(/已发放现金 ￥6.00/)
  await expect(app.screen.getByLabel('红包信息')).toContainText(/红包面额￥5.00实发金额￥6.00.*经办人许小禾/)
  await expect(app.screen.getByRole('img', { name: '核销二维码' })).toHaveCount(0)

  await app.open(`${ROUTES.redPacketVoucher}?id=abc`)
  await expect(app.text('红包不存在')).toBeVisible()
  // The refused load, its retry and the paid packet make three; the id `abc` is turned down
  // without asking the shop.
  expect(shop.sent(/my\/info/)).toHaveLength(3)
})

test('shopping red packets count the rows loaded, and fall back on the usual cap', async ({ app, shop }) => {
  // Two entries exist already, so 23 more make 25: the count reads 20 after the first page and 25
  // after the second. The balance works out as 20.00 + 23 × 1.00 = 43.00.
  times(23, () => book(shop, uid, 'voucher', 1, { kind: 'gift', mark: '' }))
  await app.open(ROUTES.shoppingPackets, { as })
  await expect(app.text('共 20 条')).toBeVisible()
  await expect(ledgerRows(app).first()).toHaveText(/购物红包获得.*\+1.00余额 43.00/)
  await app.scroll()
  await expect(app.text('没有更多了')).toBeVisible()
  await expect(app.text('共 25 条')).toBeVisible()

  // A ratio of '0' must not be shown as a cap of 0%, and pm 2 turns 3.00 into a deduction.
  shop.spoil('user/voucher', { data: { status: '1', deduct_ratio: '0', list: [{ pm: 2, amount: '3.00' }] } })
  await app.open(ROUTES.shoppingPackets)
  await expect(app.text('单笔最高抵扣订单金额的 50%')).toBeVisible()
  await expect(ledgerRows(app)).toContainText('购物红包抵扣-3.00')
  await expect(app.text('没有更多了')).toHaveCount(0)
})

test('my coupons filter by status and scope, and lead to their goods and rules', async ({ app, shop }) => {
  const tickets = app.screen.getByRole('link')
  await app.open(ROUTES.myCoupons, { as })
  await expect(tickets).toHaveCount(3)
  await app.tap('通用券')
  // An array of one pattern also demands that exactly one ticket is left.
  await expect(tickets).toHaveText([/全场满59减5/])
  await expect(app.button('全部')).toHaveAttribute('aria-pressed', 'false')

  await app.tab('已失效(1张)').click()
  await expect(app.button('已失效')).toBeDisabled()
  await expect(app.button('快过期')).toHaveCount(0)
  // The scope picked on the previous tab is not carried over: type goes out empty.
  expect(shop.sent('coupons/user/2')).toEqual([{ type: '', page: '1', limit: '15' }])

  await app.tab('待使用(3张)').click()
  await app.tap('快过期')
  await expect(tickets).toHaveText([/满39.00可用.*品类优惠券丨查看用券规则/])
  await app.tap('去使用')
  const couponId = String(COUPONS.produce)
  expect(await app.expectRoute(ROUTES.goodsList)).toMatchObject({
    cid: '1',
    couponId,
    useMinPrice: '满39减6',
  })
  await app.back()
  await app.text('查看用券规则').click()
  expect(await app.expectRoute('pages/activity/coupon_details/index')).toEqual({
    from: 'user',
    id: couponId,
    used_id: '102',
  })
})

test('rules that failed to load are offered again, and leaving them closes only their drawer', async ({
  app,
  shop,
}) => {
  // Without a `times` the refusal lasts until heal() is called, so opening the drawer fails as
  // well.
  const heal = shop.spoil(/agreement/, { refuse: '系统繁忙' })
  await app.open(ROUTES.points, { as: 'shopper' })
  await app.expectToast('系统繁忙')
  await app.tap('规则', '返回上一页')
  await expect(app.dialog).toBeHidden()
  await app.expectRoute(ROUTES.points)
  heal()
  await app.tap('规则', '重新加载')
  await expect(app.dialog).toContainText('积分')
  await expect(app.button('重新加载')).toBeHidden()
})
