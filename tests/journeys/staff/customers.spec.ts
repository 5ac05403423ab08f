/*
 * Covers how staff look after customers: finding them, changing balance, points, membership,
 * level, group and labels, and sending coupons, one by one or in a batch. The tests drive the list
 * or the details page, then compare what is shown with shop.sent, where the number of requests
 * tells whether a double tap or a repeated entry went out twice. Several tests change the shop's
 * state behind the page's back or lose an answer, to see that typed amounts and ticks are applied
 * to the newest record.
 */
import { ACCOUNTS, addUser, userById } from '#demo/account/users/state'
import { COUPONS } from '#demo/marketing/coupons/state'
import { fileOf } from '#demo/staff/customers/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { asStaff, STAFF_ROUTES } from '../../support/staff'
import { expect, test } from '../../support/test'

const { uid } = ACCOUNTS.shopper
const DETAILS = `${STAFF_ROUTES.customer}?uid=${uid}&types=1`
const LIST = 'admin/user/list'
const UPDATE = 'admin/user/update'
const UPDATE_ASSET = /^admin\/user\/update_other\//
const GRANTABLE = 'admin/user/coupon/grant'

const rows = (app: App) => app.screen.locator('.customer-card')
const row = (app: App, name: string) => app.screen.getByRole('article', { name, exact: true })
const region = (app: App, name: string) => app.screen.getByRole('region', { name })
const sendButton = (app: App, title: string) =>
  app.dialog.getByRole('article').filter({ hasText: title }).getByRole('button', { name: '发送' })

async function act(app: App, nickname: string, entry: string) {
  await row(app, nickname).getByRole('button', { name: '更多操作' }).click()
  await app.tap(entry)
}

/** Turns the open picker's wheel to a neighbouring entry, and confirms it. */
async function pick(app: App, name: string) {
  const entry = app.dialog.locator('.van-picker-column__item', { hasText: name })
  await entry.click()
  // Confirming waits until the wheel has marked the entry. The tap is doubled on purpose: the
  // lists of requests checked later have room for one change only.
  await expect(entry).toHaveClass(/--selected/)
  await app.doubleTap(app.button('确定'))
}

test('a customer found by label gets balance, days and a coupon, once each', async ({ app, shop }) => {
  await app.open(ROUTES.centre, { as: 'admin' })
  await app.tap('平台工作台', '用户管理', '筛选', '高频复购', '家有宝宝', '确定')
  await expect(rows(app)).toHaveCount(2)
  const query = { page: '1', limit: '20', nickname: '', group_id: '0', level: '0' }
  expect(shop.sent('admin/user/list')).toEqual([
    { ...query, label_id: '' },
    { ...query, label_id: '11,21' },
  ])

  await act(app, '小满', '修改余额')
  await app.tap('确定')
  await app.expectToast('请填写你要增加或减少的余额')
  await app.field('请填写余额').fill('0')
  await expect(app.field('请填写余额')).toHaveValue('')
  // Typed key by key, because a lone 0 was just dropped, yet the 0 on the way to 0.5 has to stay.
  await app.field('请填写余额').pressSequentially('0.5')
  await expect(app.field('请填写余额')).toHaveValue('0.5')
  shop.spoil(UPDATE_ASSET, { refuse: '账户已冻结', times: 1 })
  await app.tap('确定')
  await app.expectToast('账户已冻结')
  const release = hold(shop, UPDATE_ASSET)
  await app.doubleTap(app.button('确定'))
  release()
  await expect(row(app, '小满')).toContainText('余额：500.50')
  // Two requests, the refused one and the one from the double tap, but the balance has grown by
  // 0.5 only once.
  expect(shop.sent(UPDATE_ASSET)).toMatchObject(Array(2).fill({ status: 1, number: 0.5, type: 1 }))

  await act(app, '小满', '赠送会员')
  await app.tap('确定')
  await app.expectToast('请填写有效时长')
  await app.field('请输入时长').fill('30')
  await app.doubleTap(app.button('确定'))
  await expect(row(app, '小满')).toContainText('SVIP')
  await act(app, '小满', '赠送会员')
  await app.screen.getByRole('radio', { name: '减少' }).click()
  await app.field('请输入时长').fill('2')
  await app.tap('确定')
  // Five reads of the list: the first, the filtered one, and one after each of the three changes
  // that went through. The refused change caused none. Waiting here lets the last change finish
  // before the details open.
  await expect.poll(() => shop.sent('admin/user/list')).toHaveLength(5)

  await row(app, '小满').getByText('小满').click()
  expect(await app.expectRoute(STAFF_ROUTES.customer)).toEqual({ uid: String(uid), types: '1' })
  await app.tap('赠送')
  await app.search('尝鲜')
  await expect(app.dialog.getByRole('article')).toHaveCount(1)
  await app.doubleTap(sendButton(app, '海鲜尝鲜券'))
  // Of the days, 30 given and 2 taken back leave 28.
  await expect(region(app, '资产信息')).toContainText(/500\.50.*4张.*剩余28天/)
  expect(shop.sent(UPDATE)).toEqual([
    { type: 2, uid, days_status: 1, days: '30' },
    { type: 2, uid, days_status: 2, days: '2' },
    { type: 3, uid, coupon_id: COUPONS.salmon },
  ])

  await app.tap('优惠券')
  await expect(app.dialog.getByRole('article')).toHaveCount(4)
  await expect(app.button('发送').or(app.dialog.getByRole('searchbox'))).toHaveCount(0)
  await app.tap('关闭')
  // Never released, so the grantable coupons stay awaited. The dialog must not fill the gap with
  // the four coupons seen just before.
  hold(shop, GRANTABLE)
  await app.tap('赠送')
  await expect(app.dialog.getByRole('article')).toHaveCount(0)

  await app.open(ROUTES.centre, { as: 'shopper' })
  await expect(app.screen).toContainText('500.50')
  await expect(app.button(/优惠券/).first()).toContainText('4')
  expect(userById(shop, uid).pay_vip_status).toBe(1)
})

test('a change without an answer shows what has become of it, and the next customer starts anew', async ({
  app,
  shop,
}) => {
  // With the demo accounts, twenty more users exceed the page size of 20, so the scroll has a
  // further page to fetch.
  for (let count = 0; count < 20; count++) addUser(shop, {})
  addUser(shop, { nickname: '远山', integral: 1280 })
  await app.open(STAFF_ROUTES.customers, asStaff('admin'))
  await expect(rows(app)).toHaveCount(20)
  await app.scroll()
  await act(app, '远山', '修改积分')
  await app.screen.getByRole('radio', { name: '减少积分' }).click()
  await app.field('请填写积分').fill('80')
  // A lost answer still means a stored change: 1280 less 80 is the 1200 seen further down. The
  // list is offline at the same time, so the page cannot learn this yet.
  shop.spoil(UPDATE_ASSET, { lost: true, times: 1 })
  const reconnect = shop.spoil(LIST, { offline: true })
  await app.tap('确定')
  await app.expectToast('系统错误，请核对后再试')
  await app.expectNoToast()
  await app.tap('取消')
  reconnect()

  // The sheet opens on the old row. What is typed again before the new one has come is not taken off twice.
  const listed = hold(shop, LIST)
  await act(app, '远山', '修改积分')
  await expect(app.dialog).toContainText(/当前积分\s*--/)
  await app.field('请填写积分').fill('80')
  await app.tap('确定')
  await app.expectToast('正在加载中')
  listed()
  await expect(app.dialog).toContainText(/当前积分\s*1200/)
  // The 80 typed against the unknown figure was dropped when 1200 arrived. Had it been kept, this
  // tap would have changed the points a second time.
  await app.tap('确定')
  await app.expectToast('请填写你要增加或减少的积分')
  await app.tap('取消')
  await expect(row(app, '远山')).toContainText('积分：1200')
  await act(app, '青岚', '修改积分')
  await expect(app.field('请填写积分')).toHaveValue('')
  await app.field('请填写积分').fill('600')
  await app.tap('确定')
  await expect(row(app, '青岚')).toContainText('积分：5000')

  await act(app, '初禾', '修改等级')
  await pick(app, '金卡会员')
  await expect(row(app, '初禾')).toContainText('金卡会员')
  expect(shop.sent(UPDATE)).toEqual([{ type: 1, uid: ACCOUNTS.newcomer.uid, level: 2 }])
})

test('an amount that is being typed outlasts the new figure of the last change', async ({ app, shop }) => {
  await app.open(DETAILS, asStaff('admin'))
  await app.tap(/^积分/)
  await app.field('请填写积分').fill('1')
  const renewed = hold(shop, /^admin\/user\/info/)
  await app.tap('确定', /^积分/)
  // The answer arrives between the 4 and the 50. A field cleared by it would end as 50 instead of
  // 450.
  await app.field('请填写积分').pressSequentially('4')
  renewed()
  await expect(app.dialog).not.toContainText('--')
  await app.field('请填写积分').pressSequentially('50')
  await expect(app.field('请填写积分')).toHaveValue('450')
})

test('an amount without an answer is not added twice by a server that was still at work', async ({
  app,
  page,
  shop,
}) => {
  await app.open(DETAILS, asStaff('admin'))
  await app.tap(/^积分/)
  await app.field('请填写积分').fill('80')
  // Answered inside the browser, the request never reaches the shop and is missing from shop.sent.
  // The 80 points added by hand below play the server that finishes later.
  await page.route(/user\/update_other/, (route) => route.fulfill({ body: '504' }), { times: 1 })
  await app.tap('确定')
  await app.expectToast('系统错误，请核对后再试')
  await app.settled()
  userById(shop, uid).integral += 80
  await app.field('请填写积分').fill('80')
  // Before sending, the page has to notice that the points have moved by themselves. It drops the
  // second 80, and the 5 typed afterwards is the only amount the shop receives.
  await app.tap('确定')
  await app.expectToast('请填写你要增加或减少的积分')
  await app.field('请填写积分').fill('5')
  await app.tap('确定')
  await expect.poll(() => shop.sent(UPDATE_ASSET)).toMatchObject([{ number: 5 }])
})

test('the details take back a refused group, and save a level and labels', async ({ app, shop }) => {
  await app.open(DETAILS, asStaff('admin'))
  await app.tap(/^分组\s*家庭客户/)
  const release = hold(shop, UPDATE, { refuse: '分组已停用' })
  await pick(app, '企业团购')
  // The new group is shown while its request is still out; the refusal must bring 家庭客户 back, as
  // the region further down confirms.
  await expect(app.button(/^分组/)).toContainText('企业团购')
  release()
  await app.expectToast('分组已停用')
  await app.tap(/^等级\s*银卡会员/)
  await pick(app, '金卡会员')
  await app.expectToast('修改成功')

  await app.tap('添加标签', '爱吃海鲜', '周末囤货', '重置', '高频复购', '低糖轻食')
  // By a colleague, in the meantime.
  fileOf(shop, uid).labelIds.push(12)
  await app.tap('确定')
  await expect(region(app, '用户信息')).toContainText(/家庭客户.*金卡会员.*低糖轻食/)
  // Label 12 was added after the dialog had been opened, and is in the request all the same. The
  // ticks are thus worked into the stored labels; sending only what the dialog started from would
  // wipe the colleague's change.
  expect(shop.sent(UPDATE)).toEqual([
    { type: 4, uid: String(uid), group_id: 2 },
    { type: 1, uid: String(uid), level: 2 },
    { type: 5, uid, label_id: [1, 12, 21, 2] },
  ])

  // Stored without an answer, a label can still be taken off.
  shop.spoil(UPDATE, { lost: true, times: 1 })
  await app.tap('添加标签', '有机果蔬', '确定')
  await app.expectToast('系统错误')
  await expect(app.dialog).toBeHidden()
  await expect(region(app, '用户信息')).toContainText('有机果蔬')
  // The same taps now take the label off, which works only if the page has learnt that the
  // unanswered change was stored.
  await app.tap('添加标签', '有机果蔬', '确定')
  await expect(region(app, '用户信息')).not.toContainText('有机果蔬')
})

test('a batch gets a group, labels and a coupon; a search forgets the ticks', async ({ app, shop }) => {
  for (let count = 0; count < 15; count++) addUser(shop, {})
  await app.open(STAFF_ROUTES.customers, asStaff('admin'))
  await app.tap('批量操作', '修改分组')
  await pick(app, '企业团购')
  await app.expectToast('请选择用户')

  await app.checkbox('青岚').click()
  await app.checkbox('初禾').click()
  // The ticks are set before more rows load, and must survive that as well as the batch actions
  // that follow.
  await app.scroll()
  await expect.poll(() => rows(app).count()).toBeGreaterThan(20)
  await app.tap('修改分组')
  await pick(app, '企业团购')
  await app.expectToast('修改成功')

  shop.spoil('admin/user/label/0', { refuse: '标签读取失败', times: 1 })
  await app.tap('添加标签')
  await app.expectToast('标签读取失败')
  // After the failed read the first 确定 brings the labels; only the second one saves.
  await app.tap('确定', '周末囤货', '确定')
  await app.expectToast('设置成功')

  await app.tap('发送优惠券')
  await app.dialog.getByRole('searchbox').fill('囤货')
  await app.dialog.getByRole('searchbox').press('Enter')
  await expect(app.dialog.getByRole('article')).toHaveCount(1)
  await sendButton(app, '囤货').click()
  await app.expectToast('发送成功')

  // 初禾 comes first although 青岚 was ticked first, so the ids do not follow the order of the taps.
  const batch = [ACCOUNTS.newcomer.uid, ACCOUNTS.distributor.uid]
  expect(shop.sent(UPDATE)).toEqual([
    { type: 4, uid: batch, group_id: 2 },
    { type: 5, uid: batch, label_id: [12] },
    { type: 3, uid: batch, coupon_id: COUPONS.bigOrder },
  ])
  expect(fileOf(shop, ACCOUNTS.newcomer.uid)).toMatchObject({ groupId: 2, labelIds: [12] })

  await expect(app.screen.getByRole('searchbox')).toHaveCount(1)
  await app.search('青岚')
  await expect(rows(app)).toHaveCount(1)
  await expect(app.checkbox('全选(0)')).toBeVisible()
})

test('of more than a hundred ticked customers, the second batch takes the rest', async ({ app, shop }) => {
  const uids = Array.from({ length: 130 }, (_, index) => index + 1)
  shop.spoil('admin/user/list', { data: { list: uids.map((uid) => ({ uid, nickname: `客${uid}` })) } })
  shop.spoil(UPDATE, { data: null })
  await app.open(STAFF_ROUTES.customers, asStaff('admin'))
  await expect(rows(app)).toHaveCount(130)
  await app.tap('批量操作')
  await app.checkbox('全选').click()
  await app.expectToast('每次最多只提交100条数据')
  await app.tap('修改分组')
  await pick(app, '企业团购')
  // Ticking all stops at 100 of the 130. Once these are done the ticks move to the other 30, so
  // the next action sends customers 101 to 130.
  await expect(app.checkbox('全选(30)')).toBeVisible()
  await app.tap('添加标签', '周末囤货', '确定')
  await expect.poll(() => shop.sent(UPDATE)).toHaveLength(2)
  expect(shop.sent(UPDATE).map(({ uid }) => uid)).toEqual([uids.slice(0, 100), uids.slice(100)])
  await expect(app.checkbox('全选(30)')).toBeVisible()
})

test('a store only looks, and a reset filter stays in force until it is confirmed', async ({ app, shop }) => {
  await app.open(STAFF_ROUTES.customers, asStaff('storeOwner'))
  await app.tap('筛选', '合作门店', '企业团购', '金卡会员', '确定')
  await expect(rows(app)).toHaveCount(1)
  await app.tap('筛选', '重置')
  // Going back closes the filter without 确定, so the search must still send the old group and
  // level.
  await app.back()
  await app.search('青')
  await app.settled()
  expect(shop.sent('store/user/list').at(-1)).toMatchObject({ nickname: '青', group_id: '2', level: '2' })
  await expect(app.button(/批量操作|更多操作/)).toHaveCount(0)

  await row(app, '青岚').click()
  await expect(region(app, '用户信息')).toContainText(/企业团购.*金卡会员.*有机果蔬.*周青岚/)
  await expect(app.screen.getByRole('region').getByRole('button')).toHaveText(['收起'])
  await app.tap('收起')
  await expect(region(app, '用户信息')).not.toContainText('周青岚')
  expect(shop.sent(/^admin\//)).toEqual([])
})

test('one permission code shows one action and one tile', async ({ app }) => {
  await app.open(STAFF_ROUTES.customers, asStaff('admin', ['mall-admin-user-svip']))
  await row(app, '青岚').getByRole('button', { name: '更多操作' }).click()
  await expect(app.dialog.locator('.cell-row')).toHaveText(['赠送会员'])
  await app.tap('赠送会员')
  await expect(app.dialog).toContainText('会员到期日永久有效')
  await app.tap('取消')

  await row(app, '小满').getByText('小满').click()
  // The pattern spans the region from start to end, so a tile for balance, points or coupons would
  // fail it.
  await expect(region(app, '资产信息')).toHaveText(/^资产信息\s*会员\s*已过期\/暂未开通$/)
  await expect(region(app, '用户信息')).not.toContainText(/分组|等级|标签|爱吃海鲜/)
})
