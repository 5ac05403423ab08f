/*
 * Spends points on red packets, coupons and goods, and receives coupons in the coupon centre,
 * checking that a purchase is charged once. The shopper starts with 1280 points, from which the
 * expected balances follow. Requests are held to allow repeated taps, spoiled to refuse or lose an
 * answer, and the ledger is changed behind an open page to make its figures stale. The end of a
 * test is read from the route, the recorded requests and the shop's own state.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { COUPONS } from '#demo/marketing/coupons/state'
import { COUPON_OFFERS } from '#demo/marketing/points-mall/state'
import { book, entriesOf } from '#demo/money/ledgers/state'
import { packetsOf, writeOffPacket } from '#demo/money/red-packets/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const as = 'shopper'
const { uid } = ACCOUNTS.shopper

/**
 * A string name matches part of the accessible name, so a ticket is found although its link holds
 * more text than the title.
 */
const ticket = (app: App, name: string) => app.screen.getByRole('link', { name })

test('points buy a red packet once, which staff then pay out', async ({ app, page, shop }) => {
  const path = 'marketing/red_packet/exchange/3'
  const buy = '消耗 1000 积分兑换'
  await app.open(ROUTES.pointsMall, { as })
  await app.tab('红包').click()
  await app.tap(/丰收节现金红包/)
  await expect(app.text('59 份')).toBeVisible()

  // Cancelling the question must send nothing; the count of requests further down would show it.
  await app.tap(buy, '取消')
  shop.spoil(path, { refuse: '活动太火爆', times: 1 })
  await app.tap(buy, '确定')
  await app.expectToast('活动太火爆')

  // The open request leaves time to tap the buy button again, before the success and once more
  // after it.
  const answer = hold(shop, path)
  await app.doubleTap(app.button(buy))
  await app.tap('确定')
  await app.tapAgain(buy)
  answer()
  await app.expectToast('兑换成功')
  await app.tapAgain(buy)
  const [packet] = packetsOf(shop, uid)
  expect(await app.expectRoute(ROUTES.redPacketVoucher)).toEqual({ id: String(packet!.id) })
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The two requests are the refused one and the successful one. Only the latter costs points:
  // 1280 − 1000 = 280.
  expect(shop.sent(path)).toHaveLength(2)
  expect(userById(shop, uid).integral).toBe(280)

  await app.back()
  await app.tap(/丰收节现金红包/, '已达兑换上限')
  await app.expectToast('已达兑换上限')
  await app.tap('再逛逛', '兑换记录')
  await expect(app.text('500积分')).toBeVisible()
  await app.tab('红包').click()
  await app.tap(new RegExp(packet!.code))
  await app.expectRoute(ROUTES.redPacketVoucher)
  // The payout is written straight to the shop while the voucher is open, so the list must show
  // the new state on return.
  writeOffPacket(shop, packet!.code, ACCOUNTS.storeOwner.uid)
  await app.back()
  await expect(app.button(/丰收节现金红包/)).toContainText(/已领取.*已发放现金 ￥10.00/)
  // The records of goods were asked for once, although the page was left for the voucher and
  // entered again.
  expect(shop.sent('order/list')).toEqual([{ type: '4', page: '1', limit: '20' }])
})

test('two coupons are exchanged and one received, and all three are mine', async ({ app, shop }) => {
  const path = 'coupon_exchange/exchange'
  await app.open(ROUTES.pointsMall, { as })
  await app.tab('优惠券').click()
  await ticket(app, '全场9折券').click()
  // One coupon costs 500 points, so two cost 1000 and a third would need 1500 of the 1280. The
  // second tap on the plus button is therefore refused and the quantity stays at 2.
  await app.tap('立即兑换', '增加数量', '增加数量')
  await app.expectToast('积分不足')

  shop.spoil(path, { refuse: '活动太火爆', times: 1 })
  await app.tap('确认兑换', '确定')
  await app.expectToast('活动太火爆')
  const answer = hold(shop, path)
  await app.doubleTap(app.button('确认兑换'))
  await expect(app.dialog).toContainText('是否确认用 1000 积分兑换该优惠券？')
  await app.tap('确定')
  // The label changes during the request, so the extra tap has to look for the busy text.
  await app.tapAgain('兑换中…')
  answer()
  expect(await app.expectRoute(ROUTES.couponExchangeDone)).toMatchObject({
    qty: '2',
    remain: '280',
    face: '9折',
  })
  expect(shop.sent(path)).toEqual(Array(2).fill({ id: COUPON_OFFERS.discount, qty: 2 }))
  await app.tap('查看兑换记录')
  // One exchange with a quantity of 2 appears as two entries in the records.
  await expect(app.button(/全场9折券/)).toHaveCount(2)
  await app.back()
  await app.back()
  await app.tap('不可兑换')
  // 280 points are left and the coupon costs 500, which makes 220 missing.
  await app.expectToast('积分不足，还差 220 分')

  await app.open(ROUTES.couponCentre)
  await app.text('海鲜尝鲜券').click()
  await expect(app.text('领取后15天内有效')).toHaveCount(2)
  await app.doubleTap(app.screen.getByRole('button', { name: '立即领取' }))
  await expect(app.text('有效期至：')).toBeVisible()
  await app.back()
  await ticket(app, '海鲜尝鲜券').getByRole('button', { name: '去使用' }).click()
  expect(await app.expectRoute(ROUTES.goodsList)).toMatchObject({ couponId: String(COUPONS.salmon) })
  expect(shop.sent('coupon/receive')).toEqual([{ couponId: String(COUPONS.salmon) }])

  await app.open(ROUTES.myCoupons)
  await expect(app.tab('待使用(6张)')).toBeVisible()
})

test.describe('a double tap sends one exchange', () => {
  /** Opens a tab of the mall, and gives a reader of the points that have been spent since. */
  async function openMall(app: App, tab: string) {
    const ledger = () => entriesOf(app.shop, uid, 'points')
    // Taken before the page opens, so later entries stand out. Entries are told apart by identity,
    // which needs `entriesOf` to return the same objects in a fresh array at each call.
    const earlier = ledger()
    await app.open(ROUTES.pointsMall, { as })
    await app.tab(tab).click()
    return () => ledger().filter((entry) => !earlier.includes(entry))
  }

  // `reach` takes the page to the point where only the buy button is left to tap, `path` is the
  // request that may go out once, and `end` the route that follows a success.
  for (const { tab, reach, path, end } of [
    {
      tab: '红包',
      reach: (app: App) => app.tap(/周末加餐红包/),
      path: /^marketing\/red_packet\/exchange/,
      end: ROUTES.redPacketVoucher,
    },
    {
      tab: '优惠券',
      reach: async (app: App) => {
        await ticket(app, '全场9折券').click()
        await app.tap('立即兑换')
      },
      path: 'coupon_exchange/exchange',
      end: ROUTES.couponExchangeDone,
    },
  ]) {
    test(`for ${tab}: on the button, on the dialog and during the request`, async ({ app, shop }) => {
      // One pattern covers the labels for both cases and the busy one, so the same locator still
      // finds the button during the request.
      const buy = app.screen.getByRole('button', { name: /^(消耗 500|确认兑换|兑换中)/ })
      const spendings = await openMall(app, tab)
      await reach(app)
      await app.settled()

      const answer = hold(shop, path)
      await app.doubleTap(buy)
      await app.doubleTap(app.button('确定'))
      // If the double tap had opened two questions, the second would show up once the first was
      // answered.
      await expect(app.dialog, 'no second question waits').toBeHidden()
      // Sent as a bare event, since a normal click would wait for the button to become clickable.
      await buy.dispatchEvent('click')
      answer()
      await app.expectRoute(end)
      await app.settled()
      await expect(app.dialog).toBeHidden()
      // One request, one ledger entry and 1280 − 500 = 780 points. Checking all three also catches
      // a charge made twice by a single request.
      expect([shop.sent(path).length, spendings().length, userById(shop, uid).integral]).toEqual([1, 1, 780])
    })
  }

  test('for goods: in the popup and in the checkout', async ({ app, shop }) => {
    const spendings = await openMall(app, '积分商品')
    await app.tap(/黄油曲奇/, '立即兑换')
    await app.doubleTap(app.button('确定'))
    await expect(app.screen).toContainText('应付积分500积分')
    await app.settled()

    const submit = app.button('提交订单')
    const answer = hold(shop, 'order/pay')
    await app.doubleTap(submit)
    // Makes sure that the payment is on its way before the third click, which would otherwise test
    // only a slow double tap.
    await expect.poll(() => shop.sent('order/pay')).toHaveLength(1)
    await submit.dispatchEvent('click')
    answer()
    await app.expectRoute(ROUTES.payResult)
    await app.settled()
    const writes = ['cart/add', /^order\/create/, 'order/pay'].map((path) => shop.sent(path).length)
    expect([writes, spendings().length, userById(shop, uid).integral]).toEqual([[1, 1, 1], 1, 780])
  })
})

test('after a lost reply the page shows the points that are left, before it exchanges again', async ({
  app,
  shop,
}) => {
  // Stays in force for the whole test and matches the paths of both red packets and coupons. The
  // shop carries out the exchange, but its answer never arrives.
  shop.spoil(/\/exchange/, { lost: true })
  await app.open(`${ROUTES.packetExchange}?id=3`, { as })
  await app.tap('消耗 1000 积分兑换', '确定')
  await app.expectToast('系统错误，可能已经兑换，请先查看兑换记录')
  // The limit is reached, which shows that the exchange took place and that the page asked again
  // after the error.
  await expect(app.button('已达兑换上限')).toBeVisible()

  // Raises the 280 points left over to 900, enough for three coupons at 200 each.
  book(shop, uid, 'points', 620, { kind: 'order', mark: '购买商品赠送积分' })
  await app.open(`${ROUTES.couponExchangeConfirm}?id=${COUPON_OFFERS.small}`)
  await app.tap('增加数量', '增加数量', '确认兑换', '确定')
  await app.expectToast('系统错误，可能已经兑换，请先查看兑换记录')
  // 900 − 600 = 300. The form has gone back to one piece, so a hasty second try would not repeat
  // the whole order.
  await expect(app.text('300 分')).toBeVisible()
  await expect(app.textbox('数量')).toHaveValue('1')
  // This answer is lost as well: 300 − 200 leaves 100, which is 100 short of another coupon.
  await app.tap('确认兑换', '确定')
  await app.expectToast('积分不足，还差 100 分')
})

test('an exchange that names no red packet leads to the list of them', async ({ app, shop }) => {
  shop.spoil(/^marketing\/red_packet\/exchange/, { data: [] })
  // Refuses the first load only, which is why the test starts by tapping the reload button.
  shop.spoil('marketing/red_packet/options', { refuse: '系统繁忙', times: 1 })
  await app.open(`${ROUTES.packetExchange}?id=2`, { as })
  await app.tap('重新加载', '消耗 500 积分兑换', '确定')
  await app.expectToast('兑换成功')
  await app.expectRoute(ROUTES.redPackets)
})

test('a list of coupons with gaps in it is still drawn', async ({ app, shop }) => {
  // Gaps occur both in the list and in `used`. The remaining unused entry must still turn the
  // button into the one for using the coupon.
  const coupon = { id: 1, coupon_title: '尝鲜券', coupon_type: '1', used: [null, { status: '未使用' }] }
  shop.spoil('v2/coupons', { data: { list: [null, coupon] } })
  await app.open(ROUTES.couponCentre, { as })
  await expect(ticket(app, '尝鲜券').getByRole('button')).toHaveText('去使用')
})

test('a coupon that has become too dear is refused before it is confirmed', async ({ app, shop }) => {
  await app.open(`${ROUTES.couponExchange}?id=999`, { as })
  // The quantity starts at 1, so the third increase would make it 4 and run into the limit of 3.
  await app.tap('立即兑换', '增加数量', '增加数量', '增加数量')
  await app.expectToast('单次最多兑换 3 张')
  expect(await app.expectRoute(ROUTES.couponExchangeConfirm)).toEqual({ id: String(COUPON_OFFERS.small) })
  await app.back()
  await app.settled()

  // Booked only after the page has settled, so it still offers the exchange on old figures. The
  // tap must notice that 1280 − 1200 = 80 points are 120 short of 200.
  book(shop, uid, 'points', -1200, { kind: 'order', mark: '积分兑换商品' })
  await app.tap('立即兑换')
  await app.expectToast('积分不足，还差 120 分')
  await app.expectRoute(ROUTES.couponExchange)
  await expect(app.button('不可兑换')).toBeVisible()
})

test('a guest browses the mall, and signs on for its coupons', async ({ app, shop }) => {
  shop.spoil('sign/status', { data: { sign_status: '0' } })
  await app.open(ROUTES.pointsMall)
  await expect(app.text('积分不足，还差 800 分')).toBeVisible()
  await app.expectNoToast()
  await expect(app.button('每日签到')).toHaveCount(0)

  await app.tab('优惠券').click()
  await app.expectRoute(ROUTES.login)
  await signOn(app)
  await expect(app.button(/当前积分 ?1280/)).toBeVisible()
})

test('the centre sorts in three steps, filters, and receives once', async ({ app, shop }) => {
  const tickets = app.screen.getByRole('link')
  // Requests pile up over the test, so only the latest tells which sort is in force.
  const asked = () => shop.sent('v2/coupons').at(-1)
  await app.open(ROUTES.couponCentre, { as })
  await expect(tickets.first()).toBeVisible()
  // Tapping the same label goes from ascending to descending and then to no order. Choosing
  // another label must clear the order of the one before.
  for (const [label, defaultOrder, timeOrder, priceOrder] of [
    ['最新', '', 'asc', ''],
    ['最新', '', 'desc', ''],
    ['最新', '', '', ''],
    ['价值', '', '', 'asc'],
    ['默认排序', '1', '', ''],
  ] as const) {
    await app.tap(label)
    await expect
      .poll(asked)
      .toEqual({ page: '1', limit: '20', type: '', defaultOrder, timeOrder, priceOrder })
  }
  await app.tap('筛选', '快过期')
  await expect(tickets).toHaveText([/新鲜果蔬/])
  // The same two taps take the filter off again, which brings back the tickets needed below.
  await app.tap('筛选', '快过期')

  const receive = (name: string) => ticket(app, name).getByRole('button')
  await receive('SVIP').click()
  await app.expectToast('请先开通付费会员')
  // A refused receipt must leave the ticket as it was.
  await expect(receive('SVIP')).toHaveText('立即领取')
  await app.doubleTap(receive('囤货'))
  await expect(receive('囤货')).toHaveText('去使用')
  // The refused request is recorded too, while the double tap counts once. The id goes out as a
  // number here, but as a string from the coupon's own page.
  expect(shop.sent('coupon/receive')).toEqual([{ couponId: COUPONS.member }, { couponId: COUPONS.bigOrder }])
})

test('a guest reads the newcomer gifts, and needs a login to follow them', async ({ app }) => {
  const coupons = app.screen.getByRole('listitem')
  await app.open(ROUTES.newCustomer)
  await expect(coupons).toHaveCount(6)
  await app.tap('点击展开')
  await expect(coupons).toHaveCount(7)
  await expect(app.text('新人下单享首单优惠')).toHaveCount(0)

  await app.tap(/鸡蛋/)
  await app.expectRoute(ROUTES.login)
  await signOn(app)
  // Signing on does not resume the tap, so the goods are chosen a second time.
  await app.tap(/鸡蛋/)
  expect(await app.expectRoute(ROUTES.activity)).toMatchObject({ type: '7' })
})
