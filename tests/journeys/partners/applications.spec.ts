/*
 * Follows applications to become a store, supplier or distributor, or to rise a level, from the
 * form to the verdict. The pages file the forms, while the tests play the staff by calling approve
 * and reject on the shop's state, then reopen a page to see the result. An application keeps its
 * id when it is sent again and its round goes up, and this is how the tests tell a resubmission
 * from a duplicate. Other tests feed refused, lost, late or patchy replies to the same pages.
 */
import { ACCOUNTS, SMS_CODE, userById } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { applicationsOf, approve, reject, STATUS } from '#demo/partners/applications/state'
import { pasteAddress } from '../../support/address'
import type { App } from '../../support/app'
import { filed, NEXT_LEVEL, REASON } from '../../support/applications'
import { hold } from '../../support/gates'
import { holdNotices, payInWeChat } from '../../support/payment'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { agree, enterSmsCode, signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const as = 'newcomer'
const { uid, phone } = ACCOUNTS.newcomer
const WAITING = '正在审核当中，请耐心等待'
const LEVEL_SUBMIT = 'level_apply/store_profile'

async function fill(app: App, fields: Record<string, string>) {
  // Fields are filled one after another, in the order they are written, each found by its label.
  for (const [label, text] of Object.entries(fields)) await app.textbox(label).fill(text)
}

async function upload(app: App, button?: string) {
  await addPictures(app, 1, button)
  // The delete button appears once the picture is in the form, so waiting for it keeps a submit
  // from running ahead of the upload.
  await expect(app.button('删除图片1')).toBeVisible()
}

test('a newcomer turned away by a gate buys, applies with a located address, is rejected, edits and opens a store', async ({
  app,
  context,
  shop,
}) => {
  // Triples the time limit, as one test carries the whole course from purchase to opened store.
  test.slow()
  // The location serves the address button; the clipboard serves the pasted address and the copied
  // login.
  await context.grantPermissions(['geolocation', 'clipboard-read', 'clipboard-write'])
  await context.setGeolocation({ latitude: 30.21, longitude: 120.207 })
  const reopen = () => app.open(ROUTES.storeOpening)

  await test.step('the entry product comes first', async () => {
    await app.open(ROUTES.centre, { as })
    await app.tap('邀请好友')
    await app.expectRoute(ROUTES.storeOpening)
    await expect(app.text('共 2 款')).toBeVisible()
    await app.tap('购买指定商品')
    await app.expectToast('请在下方选择商品')
    await app.tap(/四季臻选礼盒/)
    expect(await app.expectRoute(ROUTES.product)).toEqual({ id: String(GOODS['gift-box']) })
    await app.tap('立即购买', '确定', '设置收货地址')
    await pasteAddress(app)
    await app.tap('立即保存')
    await app.expectRoute(ROUTES.checkout)
    await expect(app.text('江南大道100号5楼')).toBeVisible()
    await app.settled()
    await app.tap('提交订单')
    await app.expectRoute(ROUTES.cashier)
    // The payment notice is kept from the shop, which leaves a moment in which the user has paid
    // but the shop does not know it yet.
    const deliverNotice = await holdNotices(app)
    await payInWeChat(app)
    await app.expectRoute(ROUTES.payResult)
    await reopen()
    await app.tap(/四季臻选礼盒/)
    // In that moment the product still looks unbought, so the page warns of paying twice instead
    // of going straight to it.
    await expect(app.dialog).toContainText('再次购买可能重复付款')
    await app.tap('取消')
    // Once the notice is through, reopening the page must show the product as bought.
    deliverNotice()
    await reopen()
    await expect(app.button(/四季臻选礼盒/)).toContainText('已购')
  })

  await test.step('the form is checked, survives a failure and goes out once', async () => {
    await app.tap('提交资料审核')
    await fill(app, {
      姓名: '何初禾',
      身份证号: '33010619900101000X',
      门店名称: '初禾鲜果铺',
      联系人: '小何',
      联系电话: phone,
    })
    await app.tap('定位', /^使用当前位置/)
    await expect(app.text('浙江省/杭州市/滨江区/西兴街道')).toBeVisible()
    await expect(app.textbox('详细地址')).toHaveValue('星光大道')
    // The checks answer one at a time: this submit stops at the missing picture, the next one at
    // the agreement. Neither may reach the shop, as the count of requests below confirms.
    await app.tap('提交申请')
    await app.expectToast('请完整填写表单信息')
    await upload(app)
    await app.tap('提交申请')
    await app.expectToast('请阅读并同意协议')
    await agree(app)
    shop.spoil('user/apply/store/0', { refuse: '服务繁忙', times: 1 })
    await app.tap('提交申请')
    await app.expectToast('服务繁忙')
    await app.doubleTap(app.button('提交申请'))
    await app.expectToast('申请已提交')
    await app.tapAgain('提交申请')
    await expect(app.text(WAITING)).toBeVisible()
    // One refused and one accepted. The refusal leaves the form filled in, and neither the double
    // tap nor the tap after success sends it again.
    expect(shop.sent('user/apply/store/0')).toHaveLength(2)
    expect(shop.sent('user/apply/store/0')[1]).toMatchObject({
      apply_type: 1,
      captcha: '',
      address: { district: '滨江区', street: '西兴街道' },
      latitude: expect.closeTo(30.21, 1),
    })
  })

  // Read between the steps because the application exists only after the form has gone out; the
  // two steps below both work on it.
  const application = applicationsOf(shop, uid, 'store')[0]!

  await test.step('rejected, it is sent again under its id', async () => {
    reject(shop, application, REASON)
    await reopen()
    await app.tap('重新提交开店资料')
    await expect(app.text(`驳回原因：${REASON}`)).toBeVisible()
    await expect(app.textbox('门店名称')).toHaveValue('初禾鲜果铺')
    await agree(app)
    await app.tap('提交申请')
    await expect(app.text(WAITING)).toBeVisible()
    // A single entry in round 2 means that the rejected application was renewed and no second one
    // was filed beside it.
    expect(applicationsOf(shop, uid, 'store')).toMatchObject([{ round: 2, status: STATUS.waiting }])
    await app.tap('返回上一页', '查看审核进度')
    await expect(app.text(WAITING)).toBeVisible()
  })

  await test.step('approved, it shows the masked login', async () => {
    approve(shop, application)
    await app.open(ROUTES.storeProgress)
    await app.tap('复制')
    await app.expectToast('复制成功')
    // The copied text carries the real password although the screen still masks it, so both are
    // checked before the password is revealed.
    expect(await app.copied()).toBe(`网址:https://store.helan.example\n账号:${phone}\n密码:demo0004`)
    await expect(app.screen).not.toContainText('demo0004')
    await app.tap('显示密码')
    await expect(app.text('demo0004')).toBeVisible()
    await app.tap('返回上一页')
    await expect(app.text('当前已开通')).toBeVisible()
    await expect(app.text('初禾鲜果铺')).toBeVisible()
    await app.tap('进入门店中心')
    await app.expectRoute(ROUTES.storeCentre)
    await expect(app.text('初禾鲜果铺').first()).toBeVisible()
  })
})

test('level materials are prefilled, and stay level materials after a rejection', async ({ app, shop }) => {
  const owner = ACCOUNTS.storeOwner.uid
  await app.open(`${ROUTES.storeForm}?scene=level&level=${NEXT_LEVEL.id}`, { as: 'storeOwner' })
  await expect(app.textbox('联系人')).toHaveValue('陈嘉禾')
  await agree(app)
  await app.doubleTap(app.button('提交升级资料'))
  await app.expectRoute(ROUTES.storeCentre)
  // The array matches only if its length does too, so the double tap sent one request. An apply_id
  // of 0 marks a first application.
  expect(shop.sent(LEVEL_SUBMIT)).toMatchObject([
    {
      level_id: NEXT_LEVEL.id,
      apply_id: 0,
      city: '杭州市',
      address_text: '浙江省杭州市西湖区翠苑街道文三路 259 号',
    },
  ])

  const application = applicationsOf(shop, owner, 'level')[0]!
  // Two ways lead back to the form after a rejection: directly from the progress page, or through
  // an entry in the records. The taps column holds the extra step for the second.
  for (const [route, taps] of [
    [ROUTES.storeProgress, []],
    [ROUTES.storeRecords, ['查看']],
  ] as const) {
    // Each pass ends with the materials sent again, so the application has to be rejected anew
    // before the next way is tried.
    reject(shop, application, REASON)
    await app.open(route)
    for (const name of taps) await app.button(name).first().click()
    await app.tap('重新填写')
    await expect(app.textbox('联系人')).toHaveValue('陈嘉禾')
    await agree(app)
    await app.tap('提交升级资料')
    await app.expectToast('升级资料已提交')
    // Now the existing id goes along in place of 0, and the level is still named. Losing either
    // would turn the materials into something else.
    expect(shop.sent(LEVEL_SUBMIT).at(-1)).toMatchObject({
      level_id: NEXT_LEVEL.id,
      apply_id: application.id,
    })
  }
  approve(shop, application)
  expect(userById(shop, owner).grade_name).toBe(NEXT_LEVEL.name)
})

test('a waiting application is edited from the records, and the progress leads back to them', async ({
  app,
  shop,
}) => {
  // Filed straight into the state for another user, so the test can begin at the records without
  // filling in a form.
  const { id } = filed(shop, 'store', 'waiting', 'distributor')
  await app.open(ROUTES.storeForm, { as: 'distributor' })
  await app.tap('申请记录', '编辑')
  await expect(app.textbox('门店名称')).toHaveValue('初禾鲜果铺')
  await agree(app)
  // The shop answers this one edit with the bare id, which must be enough to open the progress
  // page for that application.
  shop.spoil(`user/apply/store/${id}`, { data: id, times: 1 })
  await app.tap('提交申请')
  expect(await app.expectRoute(ROUTES.storeProgress)).toEqual({ id: String(id) })
  await app.tap('返回上一页')
  // Back leads to the records, not to the form that has just been sent.
  await app.expectRoute(ROUTES.storeRecords)
})

test('gaps in the lists of levels, goods and records are passed over', async ({ app, shop }) => {
  const { id } = filed(shop, 'store', 'waiting')
  // Each list starts with a null, the goods nested inside a level included, so a gap is met before
  // any real entry.
  const goods = [null, { id: 1, store_name: '创业礼包', price: '500.00' }]
  shop.spoil('level/goods', { data: { levels: [null, { grade: '2', goods }] } })
  shop.spoil('user/apply/store/record', { data: [null, { id, system_name: '鲜果铺', status: '0' }] })
  await app.open(ROUTES.storeOpening, { as })
  await expect(app.text('付款后进入升级审核')).toBeVisible()
  await app.tap('查看审核进度')
  await expect(app.text(WAITING)).toBeVisible()
  await app.open(ROUTES.storeRecords)
  // The array of one pattern asks for exactly one article: the null may not leave an empty card
  // behind.
  await expect(app.screen.getByRole('article')).toHaveText([/鲜果铺/])
})

test('without an application the progress returns to the store opening', async ({ app }) => {
  await app.open(ROUTES.storeProgress, { as })
  await app.expectToast('暂无申请记录')
  await app.expectRoute(ROUTES.storeOpening)
})

// The first address has no id and shows a message of its own; the others pass on the shop's
// refusal.
for (const [address, toast] of [
  [ROUTES.storeProgress, '获取申请记录失败'],
  [`${ROUTES.storeProgress}?id=1`, '服务繁忙'],
  [`${ROUTES.supplierProgress}?id=1&type=2`, '服务繁忙'],
  [ROUTES.promoterProgress, '服务繁忙'],
] as const)
  test(`${address} shows no status after a failed load`, async ({ app, shop }) => {
    // The pattern refuses any call with `apply` in its path and sets no limit, so no retry can
    // succeed and bring up a status.
    shop.spoil(/apply/, { refuse: '服务繁忙' })
    await app.open(address, { as })
    await app.expectToast(toast)
    await expect(app.button('返回上一页')).toBeVisible()
    // These are the words for waiting and rejected, together with the buttons that go with them. A
    // failed load must not be taken for either.
    await expect(app.screen).not.toContainText(/请耐心等待|审核失败|重新填写|编辑提交信息/)
  })

test('a buyer who returns to the store opening is not led to buy again', async ({ app, shop }) => {
  // While the server refuses to say what was bought, the way to the goods stays open.
  const mend = shop.spoil('user/apply/store/check_purchase', { refuse: '系统繁忙' })
  await app.open(ROUTES.storeOpening, { as })
  await app.settled()
  // Hiding and showing the page imitates a user who comes back to it, here while the purchase
  // check is still being refused.
  await app.turn('hidden')
  await app.turn('visible')
  await app.settled()
  await app.tap('购买指定商品')
  await app.expectToast('请在下方选择商品')
  mend()
  await app.tap(/四季臻选礼盒/)
  await app.expectRoute(ROUTES.product)
  await app.settled()
  const bought = { bought: '1', purchased: [String(GOODS['gift-box'])] }
  // Held only from here on, so that it catches the check made on returning from the product.
  const answer = hold(shop, 'user/apply/store/check_purchase', { data: bought })
  await app.back()
  await app.tap('购买指定商品')
  // Until the answer is in, the button neither leads to the goods nor to the form, since either
  // might be wrong.
  await app.expectToast('正在加载中')
  answer()
  await app.tap('提交资料审核')
  await app.expectRoute(ROUTES.storeForm)
})

test('an approval without a login shows none', async ({ app, shop }) => {
  // One pattern covers both pages: `user/apply/7` matches without the optional part and
  // `user/apply/store/7` with it. The reply is approved but holds no account or password.
  shop.spoil(/^user\/apply\/(store\/)?7$/, { data: { status: '1', add_time: '2026-12-01', url: '' } })
  for (const route of [ROUTES.storeProgress, ROUTES.supplierProgress]) {
    await app.open(`${route}?id=7`, { as })
    await expect(app.text('恭喜您，审核通过')).toBeVisible()
    await expect(app.screen).not.toContainText('登录密码')
  }
})

test('level materials whose reply was lost are sent again as the same application', async ({ app, shop }) => {
  await app.open(`${ROUTES.storeForm}?scene=level&level=${NEXT_LEVEL.id}`, { as: 'storeOwner' })
  await agree(app)
  // The reply is lost, not the request, so the page reports an error for materials that the shop
  // has already stored.
  shop.spoil(LEVEL_SUBMIT, { lost: true, times: 1 })
  await app.tap('提交升级资料')
  await app.expectToast('系统错误')
  await app.settled()
  await app.tap('提交升级资料')
  await app.expectToast('升级资料已提交')
  // Round 2 on the only application shows both halves: the first request did arrive, and the
  // second renewed it instead of adding another.
  expect(applicationsOf(shop, ACCOUNTS.storeOwner.uid, 'level')).toMatchObject([{ round: 2 }])
})

test('a guest signs on before filling in the form of a supplier', async ({ app }) => {
  await app.open(ROUTES.supplierForm)
  await signOn(app, ACCOUNTS.newcomer)
  await expect(app.textbox('企业名称')).toBeVisible()
})

test('a guest at the store opening signs on and then sees their own next step', async ({ app }) => {
  await app.open(ROUTES.storeOpening)
  await signOn(app, ACCOUNTS.distributor)
  await app.tap('提交开店资料')
  await app.expectRoute(ROUTES.storeForm)
})

test('a company applies as supplier with one licence, and only ever under one id', async ({ app, shop }) => {
  // Used three times below: after the lost reply, after returning to the form, and after the
  // rejection.
  const submit = async () => {
    await app.tap('提交入驻申请', '确定')
    await app.expectToast('申请提交成功')
    await app.expectRoute(ROUTES.supplierProgress)
  }
  await app.open(ROUTES.centre, { as })
  await app.tap('供应商入驻')
  await fill(app, {
    企业名称: '山野农产',
    信用代码: '91330185MA00000000',
    联系人: '小何',
    联系电话: phone,
    主营品类: '坚果',
  })
  // The wait starts before the tap, because a chooser that opened earlier than the wait would be
  // missed.
  const chosen = app.page.waitForEvent('filechooser')
  await app.button('上传').last().click()
  const chooser = await chosen
  // A large picture takes a while to come, and the user goes on meanwhile.
  await app.textbox('企业名称').click()
  await chooser.setFiles('public/static/images/qk_logo.png')
  await expect(app.button('删除图片1')).toBeVisible()
  await agree(app)
  await app.doubleTap(app.button('提交入驻申请'))
  // The double tap may open only one confirmation; cancelling it leaves the form ready to be sent.
  await app.tap('取消')
  shop.spoil('user/apply/supplier/0', { lost: true, times: 1 })
  await app.tap('提交入驻申请', '确定')
  await app.expectToast('系统错误')
  await app.settled()
  await submit()
  // The number still ends in 000004 after the lost reply and the second attempt.
  await expect(app.text(/RZ\d{8}000004/)).toBeVisible()

  await app.tap('返回上一页')
  await app.settled()
  await submit()
  const application = applicationsOf(shop, uid, 'supplier')[0]!
  reject(shop, application, REASON)
  await app.open(ROUTES.supplierRecords)
  await expect(app.text(`原因：${REASON}`)).toBeVisible()
  await app.tap('重新提交', '重新填写')
  await expect(app.textbox('企业名称')).toHaveValue('山野农产')
  await agree(app)
  await submit()
  // Four rounds: the lost reply, the retry, the submit after going back and the one after the
  // rejection. The picture went to the last upload button, so food_license holds an address while
  // business_license stays empty.
  expect(applicationsOf(shop, uid, 'supplier')).toMatchObject([
    { round: 4, form: { business_license: '', food_license: expect.stringMatching(/^http/), captcha: '' } },
  ])
})

test('a shopper applies as distributor with captcha and SMS, and is approved', async ({ app, shop }) => {
  await app.open(ROUTES.centre, { as })
  await app.tap('分销员申请')
  await expect(app.textbox('手机号')).toHaveValue(phone)
  await app.textbox('分销员姓名').fill('何初禾')
  await enterSmsCode(app)
  expect(shop.sent('register/verify')).toMatchObject([{ phone, type: 'agent' }])
  await agree(app)
  // The answer is held so that the second tap falls while the first request is still under way.
  const answer = hold(shop, 'user/promoter/apply/0')
  await app.tap('提交申请')
  await app.tapAgain('提交申请')
  answer()
  await expect(app.text(WAITING)).toBeVisible()
  // An exact match of the whole list: one request, with the code from the message and no further
  // fields.
  expect(shop.sent('user/promoter/apply/0')).toEqual([
    { nickname: '初禾', uid, phone, code: SMS_CODE, real_name: '何初禾' },
  ])

  const application = applicationsOf(shop, uid, 'promoter')[0]!
  await app.tap('返回上一页')
  await app.settled()
  await app.tap('提交申请')
  // Returning to the form does not bring the used code back to life; a new one must be requested
  // first.
  await app.expectToast('请先获取验证码')
  expect(shop.sent(`user/promoter/apply/${application.id}`)).toHaveLength(1)

  approve(shop, application)
  await app.open(ROUTES.centre)
  await app.settled()
  await app.tap('分销员申请')
  await expect(app.text('恭喜您，审核通过')).toBeVisible()
  // Approval changes the user as well as the application, and it is this flag that accompanies the
  // open distribution centre below.
  expect(userById(shop, uid).can_spread).toBe(1)
  await app.back()
  await app.tap('分销中心')
  await expect(app.text('累计佣金(元)')).toBeVisible()
})

test('the landing pages its goods and leads into the shop', async ({ app }) => {
  await app.open(ROUTES.promoterLanding)
  // Limited to the region of recommended goods, so other buttons on the page do not count.
  const goods = app.screen.getByRole('region', { name: '推荐商品' }).getByRole('button')
  await expect(goods).toHaveCount(10)
  await app.scroll()
  await expect(goods).toHaveCount(20)
  await app.tap('进入商城，挑选更多商品')
  await app.expectRoute(ROUTES.category)
})
