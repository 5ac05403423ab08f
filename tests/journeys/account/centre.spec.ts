/*
 * Follows guests, shoppers and a shop clerk through the account centre and the pages behind it:
 * sign-on, registration, settings, profile, messages and agreements. A test usually opens a page
 * in a given role, arranges a refusal or a special answer in the demo shop, acts, and then reads
 * the screen, the recorded calls and the browser storage. Where a special answer is meant for a
 * refresh and not for the first load, the page has to settle before the answer is arranged. Much
 * of the checking is about what must be gone or unchanged afterwards, such as the data of the
 * previous user or a page whose refresh failed.
 */
import { centreDesign } from '#demo/account/centre/design'
import { ACCOUNTS, revokeTokens, userById, userByPhone } from '#demo/account/users/state'
import { MINUTE, now } from '#demo/core/clock'
import { orderCounts } from '#demo/trade/orders/records'
import { ORDERS, ordersOf } from '#demo/trade/orders/state'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { agree, enterSmsCode, signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const NEW_PHONE = '13912345678'
const { shopper, newcomer } = ACCOUNTS

test('a guest is left in peace on the tab, registers from a shortcut and returns', async ({ app, shop }) => {
  await app.open(ROUTES.centre)
  await expect(app.button('请点击授权')).toBeVisible()
  // The first load has to finish before the pull, so that the pull is a refresh of its own.
  await app.settled()
  await app.pullDown()
  await expect.poll(() => shop.sent('user/set_visit')).toHaveLength(1)
  await app.expectRoute(ROUTES.centre)
  await app.expectNoToast()
  // The anchors matter: `user` must match as a whole path, or the expected `user/set_visit` call
  // would be caught as well. A guest has no account data to ask for, even when pulling down.
  expect(shop.sent(/^(user|menu\/date)$/)).toEqual([])

  await app.button('待收货').click()
  await app.button('账号登录').click()
  await app.button('立即注册').click()
  await agree(app)
  await app.field('请输入手机号码').fill(NEW_PHONE)
  await enterSmsCode(app)
  await app.field('请输入登录密码').fill('fresh2026')
  await app.button('立即注册').click()
  await app.expectToast('注册成功')
  await app.button('立即登录').click()
  await app.expectRoute(ROUTES.centre)
  // The uid is given out during registration, so it is looked up by phone. The number is shown
  // with its middle masked: 13912345678 becomes 139****5678.
  await expect(app.text(`ID：${userByPhone(shop, NEW_PHONE)?.uid} · 139****5678`)).toBeVisible()
})

test('a guest taps an order shortcut, signs on and sees the centre with counts', async ({ app, shop }) => {
  await app.open(ROUTES.centre)
  await expect(app.button('余额 0')).toBeVisible()
  await app.button('待支付').click()
  await app.expectRoute(ROUTES.login)
  // The guest left for the login before any of these calls went out, so the single visit expected
  // after sign-on is the first one.
  expect(shop.sent(/^(user|menu\/date|user\/set_visit)$/)).toEqual([])

  await signOn(app, shopper)
  await app.expectRoute(ROUTES.centre)
  await expect(app.text('ID：1 · 138****0001')).toBeVisible()
  await expect(app.button('我的收藏 4')).toBeVisible()
  await expect.poll(() => shop.sent('user/set_visit')).toEqual([{ url: `/${ROUTES.centre}` }])
  // The expected number is worked out from the shopper's orders, so the test holds when the demo
  // orders change.
  await app.button(`待收货 ${orderCounts(ordersOf(shop, shopper.uid)).received_count}`).click()
  expect(await app.expectRoute(ROUTES.orderList)).toEqual({ status: '10' })
  await expect(app.screen.getByRole('link', { name: `订单${ORDERS.shipped}` })).toBeVisible()
})

test('the unpaid order goes when its time is up, and a failed refresh keeps the page', async ({
  app,
  shop,
  page,
}) => {
  // The fake clock must be in place before the page starts its timers, or the countdown could not
  // be moved forward.
  await page.clock.install()
  await app.open(ROUTES.centre, { as: 'newcomer' })
  await app.settled()
  // Just the next answer carries an unpaid order, due in ten minutes. The request sent when it
  // runs out gets the normal answer again.
  shop.spoil('menu/date', { data: { not_pay_order: { img: '', stop_time: now() + 10 * MINUTE } }, times: 1 })
  // Both calls that fill the page stay refused from here on, so whatever is still shown comes from
  // the first load.
  shop.spoil(/^(user|menu\/user)$/, { refuse: '系统繁忙' })
  await app.pullDown()
  await expect(app.text('等待付款')).toBeVisible()
  await app.expectNoToast()
  // Ten minutes and one second, which is one second past the end of the countdown.
  await page.clock.fastForward('10:01')
  await expect(app.text('等待付款')).toBeHidden()
  // The three calls are the opening, the pull and the one made when the time is up.
  await expect.poll(() => shop.sent('menu/date')).toHaveLength(3)
  await expect(app.text('初禾')).toBeVisible()
})

test('a design with gaps draws what it holds', async ({ app, shop }) => {
  const menu = { is_show: '1', style: '3' }
  // The empty entry in front must not keep the picture after it from being drawn.
  const poster = { is_show: 1, list: [null, { pic: '/p.png', url: '' }] }
  shop.spoil('menu/user', { data: { diy_data: { order: [], menu, poster } } })
  await app.open(ROUTES.centre, { as: 'shopper' })
  await expect(app.button('AI 工具')).toBeVisible()
  await expect(app.button('活动图1')).toBeAttached()
  await expect(app.text('订单中心')).toBeHidden()
})

test('the menu copies the computer link and shows the staff code to staff only', async ({ app, shop }) => {
  // The refusal is used up by the first tap, so the same button opens the code on the second.
  shop.spoil('store/staff/card/code', { refuse: '您还不是门店店员', times: 1 })
  await app.open(ROUTES.centre, { as: 'clerk' })
  await app.button('复制电脑链接').click()
  await app.expectToast('链接已复制，请到电脑打开')
  expect(await app.copied()).toBe(centreDesign(shop).menu.copyUrl)
  await app.button('店员推广').click()
  await app.expectToast('您还不是门店店员')

  await app.button('店员推广').click()
  // A tap on the code itself saves the picture.
  await app.dialog.getByRole('img', { name: '二维码' }).click()
  await app.expectToast('保存成功')
  await app.button('关闭').click()
  await expect(app.dialog).toBeHidden()
})

test('a failed sign-out stays signed on; a good one leaves nothing of the user', async ({ app, shop }) => {
  shop.spoil(/^v2\/(get_today|new)_coupon$/, { data: [] })
  await app.open(ROUTES.home, { as: 'shopper' })
  await app.settled()
  await app.button('分类').click()
  await app.button('我的').click()
  await expect(app.text('等待付款')).toBeVisible()
  await app.button('设置').click()
  await app.screen.getByRole('switch').click()
  expect(await app.stored('NON_WIFI_AUTOPLAY')).toBe(true)

  // After this one refusal the confirm dialog stays open, which is why 确定 can be tapped again
  // below without a new tap on 退出登录.
  shop.spoil('logout', { refuse: '系统繁忙', times: 1 })
  await app.button('退出登录').click()
  await app.button('确定').click()
  await app.expectToast('系统繁忙')
  expect(await app.stored('LOGIN_STATUS_TOKEN')).toBeTruthy()

  // Marks the place in the call log, so that only calls made after this point are judged.
  const before = shop.calls.length
  await app.button('确定').click()
  await app.expectRoute(ROUTES.home)
  await app.settled()
  await expect(app.page.locator('.page-frame')).toHaveCount(1)
  // Calls without a token are those made as a guest, which leaves out the sign-out itself and
  // anything still sent for the shopper.
  const asGuest = shop.calls
    .slice(before)
    .filter(({ token }) => !token)
    .map(({ path }) => path)
  expect(asGuest, 'the blocks load anew').toContain('products')
  expect(asGuest, 'the page does not').not.toContain('get_copyright')
  await app.button('我的').click()
  await expect(app.button('请点击授权')).toBeVisible()
  await expect(app.text('等待付款')).toBeHidden()
})

test('the next user does not see the unpaid order of an expired login', async ({ app, shop }) => {
  await app.open(ROUTES.centre, { as: 'shopper' })
  await expect(app.text('等待付款')).toBeVisible()
  // The shop forgets the login while the app still holds its token, so the next refresh is what
  // finds out.
  revokeTokens(shop, shopper.uid)
  await app.pullDown()
  await app.expectRoute(ROUTES.login)
  // With no answer for the newcomer, nothing could overwrite an unpaid order left over from the
  // shopper. If the app still kept it, it would show.
  shop.spoil('menu/date', { offline: true })
  await signOn(app, newcomer)
  await expect(app.text('初禾')).toBeVisible()
  await app.settled()
  await expect(app.text('等待付款')).toBeHidden()
})

test('withdrawing the consent restarts the app at the consent step', async ({ app }) => {
  await app.open(ROUTES.settings, { as: 'shopper' })
  await app.button('隐私授权管理').click()
  await app.button('撤回').click()
  await app.expectRoute(ROUTES.guide)
  expect(await app.stored('app_privacy_agreed_version')).toBeNull()
})

test('a user edits the avatar and the custom fields, changes the phone and cancels the account', async ({
  app,
  shop,
}) => {
  // The shop edits this same object, so `user` and `saved` show the state after each save without
  // being fetched again.
  const user = userById(shop, shopper.uid)
  const saved = (info: string) => user.extend_info?.find((entry) => entry.info === info)
  await app.open(ROUTES.profile, { as: 'shopper' })
  await addPictures(app, 1, '头像')
  // Waits for the uploaded picture to replace the old one, since a save before that would still
  // carry the old address.
  await expect(app.screen.locator('img[src*="/uploads/attach/"]')).toBeVisible()
  await app.field('请填写邮箱').fill('man@helan')
  await app.button('保存修改').click()
  await app.expectToast('请填写正确的邮箱')
  // The wrong address is caught in the form, before any call is made.
  expect(shop.sent('user/edit')).toEqual([])

  const oldAvatar = user.avatar
  await app.field('请填写邮箱').fill('man@helan.example')
  await app.field('请填写家庭人数').fill('3')
  await expect(app.screen.getByRole('radio', { name: '女' })).toBeChecked()
  await app.screen.getByRole('radio', { name: '保密' }).click()
  await app.button(/^生日/).click()
  // The date is confirmed as the picker offers it, so the check below asks only for the shape of a
  // date.
  await app.dialog.getByRole('button', { name: /^确/ }).click()
  await app.button('保存修改').click()
  await app.expectToast('修改成功')
  expect(user.avatar).not.toBe(oldAvatar)
  expect(['性别', '家庭人数', '生日'].map((info) => saved(info)?.value)).toEqual([
    '2',
    '3',
    expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
  ])
  // The address was not touched in this save and keeps the region it was stored with.
  expect(saved('常住地址')).toMatchObject({ value: '西湖区文三路', province: '浙江省', district: '西湖区' })

  // Free text that no longer names the region has to clear the stored province and city, or they
  // would contradict it.
  await app.field('请填写常住地址').fill('苏州')
  await app.button('保存修改').click()
  await app.expectToast('修改成功')
  expect(saved('常住地址')).toMatchObject({ value: '苏州', province: '', city: '' })

  await app.button('选择地区').click()
  for (const name of ['浙江省', '杭州市', '西湖区']) await app.dialog.getByRole('option', { name }).click()
  // The text still begins with the region just picked, so the city is kept although the field was
  // edited by hand.
  await app.field('请填写常住地址').fill('浙江省杭州市西湖区文三路8号')
  await app.button('保存修改').click()
  await app.expectToast('修改成功')
  expect(saved('常住地址')).toMatchObject({ value: '浙江省杭州市西湖区文三路8号', city: '杭州市' })

  await app.button(/^手机号码/).click()
  await app.button('更换').click()
  await app.field('填写手机号码').fill(NEW_PHONE)
  await enterSmsCode(app)
  await app.button('确认绑定').click()
  await app.expectRoute(ROUTES.profile)
  await expect(app.button(`手机号码 ${NEW_PHONE}`)).toBeVisible()
  // Changing the phone must return to the open profile instead of putting a second one on top.
  await expect(app.page.locator(`[data-route="${ROUTES.profile}"]`)).toHaveCount(1)

  await app.button(/^账号注销/).click()
  await app.button('下一步').click()
  await app.expectToast('请先阅读隐私协议')
  await app.screen.getByRole('checkbox').click()
  await app.button('下一步').click()
  await app.doubleTap(app.button('注销'))
  await app.expectRoute(ROUTES.home)
  // The double tap may cancel the account only once. Afterwards no token in the shop leads to this
  // user, and the browser holds none either.
  expect(shop.sent('cancel/user')).toHaveLength(1)
  expect([...shop.tokens.values()]).not.toContain(shopper.uid)
  expect(await app.stored('LOGIN_STATUS_TOKEN')).toBeNull()
})

test('messages go on after a failed page', async ({ app, shop }) => {
  const messages = app.screen.getByRole('article')
  await app.open(ROUTES.messages, { as: 'shopper' })
  // The first page holds 20 of the 23 messages.
  await expect(messages).toHaveCount(20)
  shop.spoil('user/message_system/list', { refuse: '系统繁忙', times: 1 })
  await app.scroll()
  await app.expectToast('系统繁忙')
  // The retry has to ask for the page that failed. Had the app moved on to the next one, the last
  // three messages would never show.
  await app.button('加载更多').click()
  await expect(messages).toHaveCount(23)
})

test('an agreement link cannot reach the call that deletes the account', async ({ app, shop }) => {
  // The type ends up in a request path, where `../` would climb to another call. The page falls
  // back to the plain title instead.
  await app.open(`${ROUTES.agreement}?type=../cancel/user`, { as: 'shopper' })
  await expect(app.text('协议', { exact: true })).toBeVisible()
  await app.settled()
  expect(shop.sent('cancel/user')).toEqual([])
  expect(userById(shop, shopper.uid).phone).toBe(shopper.phone)
})
