/*
 * Plays the journeys of partner stores through the purchase zone, store centre, payee page and
 * business report, with a simulated shop as the server. A test opens a route as a demo account,
 * taps by visible label, then checks the screen, the shop's state or the requests kept in
 * shop.sent. Faults are laid with shop.spoil or hold before the tap that runs into them; a held
 * answer arrives when the function returned by hold is called. Records changed directly in the
 * shop reach a page once it reads again.
 */
import dayjs from 'dayjs'
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { payees } from '#demo/partners/reports/partners'
import type { App } from '../../support/app'
import { hold, stopClock } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const { lowerStore, middleStore, storeOwner } = ACCOUNTS

const region = (app: App, name: string) => app.screen.getByRole('region', { name, exact: true })

/**
 * Leaves the purchase zone by an entry and comes back, which makes that page read its data again.
 * Call it only while the purchase zone is open, since going back must end there.
 */
async function visitAndReturn(app: App, entry: RegExp, route: string) {
  await app.tap(entry)
  await app.expectRoute(route)
  await app.back()
  await app.expectRoute(ROUTES.purchaseZone)
}

test('a store without contact is asked once, and its lower store sees what it leaves', async ({
  app,
  page,
  shop,
}) => {
  await app.open(ROUTES.centre, { as: 'middleStore' })
  await app.tap('进货专区', '暂不设置')
  await visitAndReturn(app, /^我的收益/, ROUTES.profitSharing)
  await app.settled()
  await stopClock(page)
  // A count of 0 passes at once, before a late dialog could open. A second of page time is run
  // through first, so that a prompt raised by a timer would be there to fail the check.
  await page.clock.runFor(1000)
  await page.clock.resume()
  await expect(app.dialog).toHaveCount(0)

  await app.tap('去完善')
  await app.textbox('手机号').fill('  ')
  await app.tap('保存并继续')
  await app.expectToast('手机号和微信好友码至少填一项')
  await app.textbox('手机号').fill(' 5718888 ')
  await addPictures(app, 1, /^点击上传好友码/)
  await expect(app.text('点击更换')).toBeVisible()
  shop.spoil('report/payee', { refuse: '系统繁忙', times: 1 })
  await app.tap('保存并继续')
  await app.expectToast('系统繁忙')
  const release = hold(shop, 'report/payee')
  await app.doubleTap(app.button('保存并继续'))
  await expect(app.button('保存中…')).toBeVisible()
  release()
  await expect(app.button(/手机号 5718888/)).toBeVisible()
  // Two requests carry a number: the one refused with 系统繁忙 and a single one for the double tap.
  expect(shop.sent('report/payee').filter((sent) => sent.wechat)).toHaveLength(2)
  const saved = payees(shop).get(middleStore.uid)!
  expect(saved.wechat).toBe('5718888')

  await app.open(ROUTES.purchaseZone, { as: 'lowerStore' })
  await app.tap('加微信', '复制')
  await app.expectToast('联系方式已复制')
  expect(await app.copied()).toBe('5718888')
  await expect(app.dialog.locator('img')).toHaveAttribute('src', saved.qrcode)
})

test('the contact is always that of the present receiver', async ({ app, shop }) => {
  shop.spoil('invite/my_store', { data: { store_id: '7', store_wechat: '13900001111' }, times: 1 })
  await app.open(ROUTES.purchaseZone, { as: 'lowerStore' })
  await app.settled()
  await app.tap('加微信')
  await expect(app.dialog).toContainText(/联系上级.*对方还没上传好友码.*13900001111/)
  await app.tap('关闭')

  userById(shop, lowerStore.uid).spread_uid = 0
  payees(shop).clear()
  await visitAndReturn(app, /^我的收益/, ROUTES.profitSharing)
  // The store has lost its own contact too, and is asked for one.
  await app.tap('暂不设置')
  await expect(region(app, '我的上级')).toContainText(/禾岚食品总部.*公司收款微信还没配置，请联系客服/)
  await app.tap('加微信')
  await app.expectToast('收款方还没提供微信')

  // has_upper is the text '0', which is truthy in JavaScript, so the page must compare it rather
  // than test it. Both faults have no times and outlast the visit; the region has to be filled
  // though report/purchase_info stays offline.
  shop.spoil('report/zone', { data: { has_upper: '0' } })
  shop.spoil('report/purchase_info', { offline: true })
  await visitAndReturn(app, /^我的收益/, ROUTES.profitSharing)
  await expect(region(app, '我的上级')).toContainText('公司（平台直收）')
  await expect(app.button('打电话')).toHaveCount(0)
})

test('the payee page sends the number as typed, and a removed code as empty', async ({ app, shop }) => {
  await app.open(ROUTES.purchaseZone, { as: 'storeOwner' })
  await app.tap(/^联系方式 手机号/, '删除重传', '清除', '保存')
  await app.expectToast('手机号和微信好友码至少填一项')
  await app.textbox('手机号').fill(' 0571-88880000 ')
  await app.tap('保存')
  await app.expectToast('联系方式已保存')
  // Unlike the dialog in the first test, the payee page keeps the blanks around the number. The
  // removed picture is stored as an empty string, not left out.
  expect(payees(shop).get(storeOwner.uid)).toEqual({ wechat: ' 0571-88880000 ', qrcode: '' })
  await app.back()
  await expect(app.button(/手机号 0571-88880000/)).toBeVisible()
})

// Each row gives the newcomer some fields before the page opens, and names the entry that the
// store opening must receive in its query. The purchase zone appears twice because can_spread
// changes that name from 进货 to 进货专区.
for (const [route, fields, entry] of [
  [ROUTES.storeCentre, { grade_grade: 2, spread_uid: 4 }, '门店中心'],
  [ROUTES.purchaseZone, {}, '进货'],
  [ROUTES.purchaseZone, { can_spread: 1 }, '进货专区'],
  [ROUTES.businessReport, {}, '经营报表'],
] as const)
  test(`the gate "${entry}" leads to the store opening`, async ({ app, shop }) => {
    Object.assign(userById(shop, ACCOUNTS.newcomer.uid), fields)
    await app.open(route, { as: 'newcomer' })
    expect(await app.expectRoute(ROUTES.storeOpening)).toEqual({ entry })
  })

for (const [route, shows] of [
  [ROUTES.purchaseZone, '麦香小铺'],
  [ROUTES.businessReport, '数据口径：麦香小铺'],
  [ROUTES.distributionCentre, '立即提现'],
  [ROUTES.storeOpening, '当前已开通'],
] as const)
  test(`${route} does not take a lost answer for a missing right`, async ({ app, shop }) => {
    // Without times the fault lasts until mend is called, so the reload button is sure to stand on
    // a failed read. Leaving for the store opening here would treat an unread record as a refusal.
    const mend = shop.spoil('user', { offline: true })
    await app.open(route, { as: 'middleStore' })
    await expect(app.button('重新加载')).toBeVisible()
    mend()
    await app.tap('重新加载')
    await expect(app.text(shows).first()).toBeVisible()
    await app.expectRoute(route)
  })

test('a late refusal does not replace the page that was opened meanwhile', async ({ app, shop }) => {
  await app.open(ROUTES.purchaseZone, { as: 'storeOwner' })
  await app.settled()
  // Both taps happen while the user record is still awaited. Released afterwards, the refusal
  // belongs to a page already left and must not move the user.
  const release = hold(shop, 'user', { refuse: '系统繁忙' })
  await app.tap(/^经营报表/, /^我的进货单明细/)
  await app.expectRoute(ROUTES.reportList)
  release()
  await app.settled()
  await app.expectRoute(ROUTES.reportList)
})

test('an admitted user stays when their record cannot be read again', async ({ app, shop }) => {
  await app.open(ROUTES.purchaseZone, { as: 'storeOwner' })
  await app.settled()
  await app.tap(/^我的收益/)
  await app.expectRoute(ROUTES.profitSharing)
  shop.spoil('user', { refuse: '系统繁忙', times: 1 })
  await app.back()
  await app.expectToast('系统繁忙')
  await app.expectRoute(ROUTES.purchaseZone)
})

test('the store centre offers a retry for a failed record, then shows its figures and link', async ({
  app,
  shop,
}) => {
  const mend = shop.spoil('user', { offline: true })
  await app.open(ROUTES.storeCentre, { as: 'middleStore' })
  await expect(app.button('重新加载')).toBeVisible()
  await expect(app.text('该功能需要门店身份')).toHaveCount(0)
  mend()
  // Only today's entry may count as new this month, though its date has dots; the one from 2001
  // may not. The total of 1500 comes from count, not from the two rows.
  const list = [{ spread_time: dayjs().format('YYYY.MM.DD') }, { spread_time: '2001-01-01' }]
  shop.spoil(/agent_user_list/, { data: { count: '1500', list } })
  await app.tap('重新加载')
  await expect(region(app, '麦香小铺')).toContainText(' · 9折')
  await expect(region(app, '我的门店')).toContainText(/1 归属成员.*1 本月新增.*1500 直接成员/)

  await app.tap(/^复制电脑端链接/)
  await app.expectToast('链接已复制，请到电脑打开')
  expect(await app.copied()).toBe(shop.url('/store.html'))
  for (const [link, shown] of [
    ['成员列表', '共 1500 人'],
    ['等级详情', '还差 ¥1.76万'],
  ] as const) {
    await app.tap(link)
    await expect(app.text(shown)).toBeVisible()
    await app.back()
    await app.expectRoute(ROUTES.storeCentre)
  }
  await app.tap(/^我的店铺/)
  expect(await app.expectRoute(ROUTES.special)).toEqual({ id: '0', title: '我的店铺' })
})

test('the business report sends days only for a custom range, and shows the last period chosen', async ({
  app,
  shop,
}) => {
  const range = { start: '2026-12-01 00:00:00', end: '2026-12-20 23:59:59' }
  await app.open(`${ROUTES.businessReport}?period=month`, { as: 'middleStore' })
  await expect(app.text('数据口径：麦香小铺')).toBeVisible()
  await app.tab('自定义').click()
  shop.spoil('report/data_center', { data: { range, has_upper: '0', purchase_amount: 0 }, times: 1 })
  // The year is kept apart from the rest of the date so that it can be swapped. On 14 May firstDay
  // is '-05-01' and today is '-05-14'.
  const [thisYear, lastYear] = [String(dayjs().year()), String(dayjs().year() - 1)]
  const [firstDay, today] = [dayjs().format('-MM-01'), dayjs().format('-MM-DD')]
  async function moveTo(wanted: string, day: string) {
    // On the first of a month both ends of the range can show the same day, and first then takes
    // the start.
    await app.button(day).first().click()
    const year = app.dialog.locator('.van-picker-column__item', { hasText: wanted })
    await year.click()
    // Confirming before the wheel has settled on the year could take the old one.
    await expect(year).toHaveClass(/--selected/)
    await app.tap('确定')
    await expect(app.dialog).toHaveCount(0)
  }
  await moveTo(lastYear, thisYear + firstDay)
  await app.tap('查询')
  await expect(region(app, '进货金额')).toContainText(/¥0\.00.*12\/01 00:00 — 12\/20 23:59/)
  await expect(app.text('你暂无归属门店，统计口径未建立')).toBeVisible()

  const release = hold(shop, 'report/data_center', { data: { purchase_amount: '999.00' } })
  await app.tab('上周').click()
  await expect.poll(() => shop.sent('report/data_center')).toHaveLength(3)
  await app.tab('昨日').click()
  await expect(app.text('数据口径：麦香小铺')).toBeVisible()
  release()
  await app.settled()
  await expect(app.text('999.00')).toHaveCount(0)
  expect(shop.sent('report/data_center').slice(0, 3)).toEqual([
    { period: 'month', start: '', stop: '' },
    { period: 'custom', start: lastYear + firstDay, stop: thisYear + today },
    { period: 'week', start: '', stop: '' },
  ])

  await app.tab('自定义').click()
  await moveTo(lastYear, thisYear + today)
  // The end now lies a year back, and the start is moved past it. The request is then expected to
  // carry the start for both days.
  await moveTo(thisYear, lastYear + firstDay)
  await app.tap('查询')
  const day = thisYear + firstDay
  await expect.poll(() => shop.sent('report/data_center').at(-1)).toMatchObject({ start: day, stop: day })
})

test("a business report's figures keep their own period until the next ones arrive", async ({
  app,
  shop,
}) => {
  const figure = region(app, '进货金额')
  shop.spoil('report/data_center', { data: { purchase_amount: '123,456.00' }, times: 1 })
  await app.open(ROUTES.businessReport, { as: 'middleStore' })
  await expect(figure).toContainText(/今日.*¥123,456\.00/)
  const fail = hold(shop, 'report/data_center', { refuse: '系统繁忙' })
  await app.tab('昨日').click()
  await expect.poll(() => shop.sent('report/data_center')).toHaveLength(2)
  // While the answer is awaited the old amount keeps its old label, since 123,456 under 昨日 would
  // be a false figure. After the refusal the tab goes back to 今日 as well.
  await expect(figure).toContainText(/今日.*¥123,456\.00/)
  fail()
  await app.expectToast('系统繁忙')
  await expect(figure).toContainText(/今日.*¥123,456\.00/)
  await expect(app.tab('今日')).toHaveAttribute('aria-selected', 'true')
  await app.tab('昨日').click()
  await expect(figure).toContainText('昨日')
})
