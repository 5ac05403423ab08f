/*
 * Drives the AI tools from the wallet through stories, posters, videos and plans to the records
 * and shared pages, comparing the page with the shop's requests and its point balances. Stories,
 * posters and plans are answered by one chat request, whereas a video is a task that the page
 * keeps asking about, so its tests replace the browser clock and move the task by editing the
 * shop's own object. Replies are held or lost on purpose to see what happens when the user leaves,
 * taps twice or changes account meanwhile. The sums build on the shopper's starting balance of 60
 * points.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { generations, RECORDS } from '#demo/ai/records'
import { videoPace, videoTasks } from '#demo/ai/tasks'
import { ledToMembership, walletOf } from '#demo/ai/wallet'
import { CLIP } from '#demo/clip/routes'
import { DAY } from '#demo/core/clock'
import type { Shop } from '#demo/core/shop'
import { entriesOf } from '#demo/money/ledgers/state'
import { chatOf, fillIn, fillStory, PERSON, STORY, uploadPhoto } from '../../support/ai'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { pay } from '../../support/payment'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

/**
 * Named after the option of `open`, so that it can be passed in shorthand.
 */
const as = 'shopper'
const { uid } = ACCOUNTS.shopper

const balanceCard = (app: App) => app.screen.getByRole('region', { name: /算力余额/ })
const result = (app: App) => app.screen.getByRole('region', { name: '生成结果' })
const cards = (app: App) => app.screen.getByRole('article')

/** Lets the page's timers run ahead until something shows. */
const hurryUntil = (app: App, text: string) =>
  expect(async () => {
    // A jump fires a due timer at most once, and the next one is set only after a reply. Hence
    // short jumps, each with a second of real time for the reply, repeated until the text shows.
    // The clock must already be installed.
    await app.page.clock.fastForward(8000)
    await expect(app.text(text).first()).toBeVisible({ timeout: 1000 })
  }).toPass()

/** Submits a video whose task moves only when the test moves it. */
async function submitVideo(app: App, shop: Shop) {
  // With a day before both start and end, the task cannot move by itself during a test. The pace
  // is set before submitting, and the clock installed before the page opens so that its timers are
  // under control.
  Object.assign(videoPace(shop), { start: DAY, end: DAY })
  await app.page.clock.install()
  await app.open(chatOf('video'), { as })
  await app.tap('火锅档', '白切鸡', '15 秒')
  await app.doubleTap(app.button('开始生成'))
  await expect(result(app)).toContainText(/排队中\s*预扣 15 算力/)
  // This is the shop's own object, not a copy: callers change its times or error to decide what
  // the next poll reports.
  return videoTasks(shop).at(-1)!
}

test('recharged points pay for a story and its second version, each once', async ({ app, shop }) => {
  // Forty days are longer than a month, so the older entries drop out of this month's use. The 20
  // points expected below are then just the two stories of this test.
  for (const entry of entriesOf(shop, uid, 'compute')) entry.time -= 40 * DAY
  await app.open(ROUTES.aiHome, { as })
  await app.tap('充值算力')
  await expect(app.text('累计获得 110')).toBeVisible()
  await app.screen.getByRole('radio', { name: /¥50$/ }).click()
  await app.tap('确认充值 ¥50')
  await pay(app, '模拟成功')
  await app.expectRoute(ROUTES.aiWallet)
  // The ¥50 buys 500 points, and 60 + 500 makes 560.
  await expect(cards(app).first()).toContainText(/\+500.*余额 560/)

  await app.open(ROUTES.aiHome)
  await app.tap(/内容故事生成/)
  await app.settled()
  await app.tap('立即生成')
  await app.expectToast('请填写门店名称')
  await fillStory(app)
  // The held reply keeps one generation running while the button is tapped twice and then once
  // more under its busy label. None of these taps may start another.
  const answer = hold(shop, 'ai/chat')
  await app.doubleTap(app.button('立即生成'))
  await app.tap('生成中…')
  answer()
  await app.expectToast('本次消耗 10 算力')
  await expect(result(app)).toContainText(/内容故事 · 第 1 版.*陈记烧腊/)

  shop.spoil('ai/chat', { refuse: '模型繁忙', times: 1 })
  await app.tap('立即生成')
  await expect(result(app)).toContainText('生成失败：模型繁忙')
  await app.doubleTap(app.button('重新生成'))
  // The refused attempt cost nothing: 560 less the 10 for the first story is 550.
  await expect(app.dialog).toContainText('当前余额 550，确定继续？')
  await app.tap('继续生成')
  await expect(result(app)).toContainText('第 2 版')
  await expect(app.text('查看全部 ›')).toBeVisible()
  await app.expectToast('本次消耗 10 算力')
  // Three requests for all the taps above. The first opens a session, and the refused one and its
  // repeat both continue it, which makes the result a second version.
  expect(shop.sent('ai/chat')).toEqual(
    [0, 1, 1].map((session_id) => ({
      agent_id: 1,
      session_id,
      content: expect.stringContaining('陈记烧腊'),
    })),
  )

  await app.back()
  // Two paid stories leave 560 - 10 - 10 = 540. At ten points a yuan, the ¥50 just paid raises the
  // recharged total to ￥60.00.
  await expect(balanceCard(app)).toContainText(/540 算力.*本月已消耗20 算力 累计充值￥60.00/)
  await expect(app.text('陈记烧腊的故事')).toHaveCount(2)
  await app.tap('算力明细')
  await app.tab('减少').click()
  // Newest first: the balance after the second story stands above the one after the first.
  await expect(cards(app)).toContainText([/-10.*余额 540/, /-10.*余额 550/])
  expect(shop.sent('ai/bills').at(-1)).toEqual({ page: '1', limit: '15', pm: '0' })

  shop.spoil(/^ai\//, { offline: true })
  await app.back()
  await app.expectNoToast()
  await expect(balanceCard(app), 'failed loads keep what was known').toContainText(/540 算力.*￥60.00/)
  await expect(app.text('陈记烧腊的故事')).toHaveCount(2)
})

test('a generation outlives its page, and one without an answer is looked up', async ({ app, shop }) => {
  await app.open(ROUTES.aiHome, { as })
  await app.tap(/内容故事生成/)
  await fillStory(app)
  const answer = hold(shop, 'ai/chat')
  await app.tap('立即生成')
  await expect(app.textbox('门店名称')).toBeDisabled()
  // Leaving the page does not end the generation. The page opened next is a new one, yet its
  // button is refused, so the running state must be kept outside the page.
  await app.back()
  await app.tap(/内容故事生成/)
  await fillIn(app, STORY)
  await expect(app.text('林记猪肚鸡的故事')).toBeVisible()
  await app.tap('立即生成')
  await app.expectToast('上一次操作还在处理中，请稍候')
  answer()
  // The page that asked is gone, so the outcome is announced by a toast instead of in its result
  // area.
  await app.expectToast('生成完成，可在生成记录查看')
  await expect(app.text('陈记烧腊的故事')).toBeVisible()
  await app.settled()

  // A lost reply differs from a refusal: the shop has done the work and only the answer is
  // missing. The second record shows it, and so does the balance of 40, which is 60 less two
  // charges of 10.
  shop.spoil('ai/chat', { lost: true, times: 1 })
  await app.tap('立即生成', '继续生成')
  await expect(result(app)).toContainText('生成失败：系统错误。可能已经生成，请先到生成记录查看')
  await expect(app.text('陈记烧腊的故事')).toHaveCount(2)
  await app.tap('立即生成')
  await expect(app.dialog).toContainText('当前余额 40，确定继续？')

  // The same loss, but with the user already gone from the page, must be reported by a toast.
  const lose = hold(shop, 'ai/chat', { lost: true })
  await app.tap('继续生成')
  await expect(app.textbox('门店名称')).toBeDisabled()
  await app.back()
  lose()
  await app.expectToast('生成失败：系统错误。可能已经生成，请先到生成记录查看')
})

test('a poster is made from a photo, saved, and seen by a visitor', async ({ app, page, shop }) => {
  await app.open(chatOf('image'), { as })
  await fillIn(app, PERSON)
  const fail = hold(shop, 'upload/image', { offline: true })
  await addPictures(app, 1, '上传照片')
  // While the photo is uploading, neither deleting it nor starting the poster may take effect, so
  // the upload is still shown as running afterwards.
  await app.tap('删除', '生成名片海报')
  await expect(app.button('查看照片')).toContainText('上传中')
  fail()
  await app.expectToast('图片上传失败')

  await uploadPhoto(app)
  await app.tap('生成名片海报')
  await app.expectToast('请先勾选「我已阅读并单独授权」')
  await app.checkbox('我已阅读').click()
  await app.tap('生成名片海报')
  await expect(result(app).getByRole('img', { name: '邀请二维码' })).toBeVisible()
  // A single request means that the attempts during the upload and without the consent sent
  // nothing.
  expect(shop.sent('ai/chat')).toMatchObject([
    { agent_id: 3, image_url: expect.stringContaining('/uploads/') },
  ])

  // The wait for the download starts together with the tap; started afterwards, it could miss the
  // event.
  await Promise.all([page.waitForEvent('download'), app.tap('保存到相册')])
  await app.expectToast('已保存到相册')
  await expect(app.text('陈嘉禾的名片海报')).toBeVisible()
  await app.tap('分享给客户')
  const { id } = await app.expectRoute(ROUTES.aiShare)
  expect(Number(id)).toBe(generations(shop).at(-1)?.id)

  // Clearing storage turns the shopper into a visitor. The shared page must load all the same,
  // with a request that carries no login.
  await page.evaluate(() => localStorage.clear())
  await app.open(`${ROUTES.aiShare}?id=${id}`)
  await expect(app.button('查看大图')).toBeVisible()
  expect(shop.calls.findLast(({ path }) => path === `ai/share/${id}`)?.token).toBe('')
  await app.tap('进入禾岚食品')
  await app.expectRoute(ROUTES.home)
})

test('a video holds points while its task runs, and the surplus returns', async ({ app, shop }) => {
  const task = await submitVideo(app, shop)
  // The second half of a double tap that comes after the reply.
  await app.button('开始生成').dispatchEvent('click', { detail: 2 })
  await app.settled()
  expect(shop.sent('ai/video')).toEqual([
    { agent_id: 8, session_id: 0, res: '720p', duration: 15, content: expect.stringContaining('火锅档') },
  ])
  // The 15 points are held, not spent: 60 - 15 leaves 45 available.
  expect(walletOf(shop, uid)).toMatchObject({ available: 45, ai_frozen: 15 })

  // A start time in the past makes the next poll report the task as running, and an end time in
  // the past, set further down, as finished.
  task.startsAt = 0
  await hurryUntil(app, '生成中')
  task.endsAt = 0
  await hurryUntil(app, '白切鸡 · 火锅档')
  await expect(result(app).locator('video')).toHaveAttribute('src', new RegExp(CLIP))
  await Promise.all([app.page.waitForEvent('download'), app.tap('保存到相册')])
  await app.expectToast('已保存到相册')
  // The finished video costs 5 of the 15 held, so 10 return: 45 + 10 = 55.
  expect(walletOf(shop, uid)).toMatchObject({ available: 55, ai_frozen: 0 })

  await app.tap(/^我的视频任务/)
  await expect(cards(app).first()).toContainText(/预扣 15\s*实扣 5/)
  await expect(cards(app).first().locator('video')).toBeVisible()
})

test('the task list follows a task only while shown; a failure releases everything', async ({
  app,
  page,
  shop,
}) => {
  const task = await submitVideo(app, shop)
  const asked = () => shop.sent(/^ai\/task\//).length
  await app.open(ROUTES.aiTasks)
  await expect(cards(app).first()).toContainText('排队中')
  // One reply without a task in it must neither raise a toast nor wipe the card that is shown.
  shop.spoil(/^ai\/task\//, { data: [], times: 1 })
  await app.button('刷新状态').first().click()
  await app.expectNoToast()
  await expect(cards(app).first(), 'an empty reply keeps the card').toContainText('排队中')
  await app.button('再生成一条').first().click()
  expect(await app.expectRoute(ROUTES.aiChat)).toEqual({ id: '8' })
  // A poll already under way may still be counted, so it has to end before the number is noted.
  // After that, twenty seconds behind another page must add none.
  await app.settled()
  const before = asked()
  await page.clock.fastForward(20_000)
  await app.settled()
  expect(asked()).toBe(before)

  await app.back()
  Object.assign(task, { endsAt: 0, error: '画面未通过审核' })
  await hurryUntil(app, '画面未通过审核')
  // A failed task costs nothing, so all 15 points come back and the balance is 60 again.
  expect(walletOf(shop, uid)).toMatchObject({ available: 60, ai_frozen: 0 })

  await app.button('再生成一条').first().click()
  await app.tap('红烧鱼', '开始生成')
  await expect(result(app)).toContainText('排队中')
  await app.back()
  // The list shown again has to include the task submitted meanwhile, on top, with the failed one
  // kept below it.
  await expect(cards(app)).toContainText([/红烧鱼/, /白切鸡/, /白切鸡/, /剁椒鱼头/])
})

test('after a change of user, the last one’s task is neither asked for nor shown', async ({ app, shop }) => {
  shop.spoil(/^v2\/(get_today|new)_coupon$/, { data: [] })
  Object.assign(videoPace(shop), { start: DAY, end: DAY })
  // The shopper's poll is held across the change of user and then answered as still queued. A page
  // that accepted it would show the task to the next user and go on polling.
  const answerPoll = hold(shop, /^ai\/task\//, { data: { status: 0, status_text: '排队中' } })
  await app.page.clock.install()
  await app.open(ROUTES.centre, { as })
  await app.tap('AI 工具', /AI厨房视频生成/, '白切鸡', '开始生成')
  await expect(result(app)).toContainText('排队中')
  await app.back()
  await app.back()
  // Signing out happens inside the running app, without a reload, so whatever it remembers about
  // the task in memory is put to the test.
  await app.tap('设置', '退出登录', '确定', '我的', '请点击授权')
  await signOn(app, ACCOUNTS.distributor)
  await app.tap('AI 工具', /AI厨房视频生成/)

  answerPoll()
  await app.settled()
  await app.page.clock.fastForward(20_000)
  await app.settled()
  // The one request is the held poll itself. Neither its late answer nor twenty more seconds may
  // lead to another.
  expect(shop.sent(/^ai\/task\//)).toHaveLength(1)
  await expect(result(app)).toHaveCount(0)
  await app.tap(/^我的视频任务/)
  await expect(app.text('还没有视频任务')).toBeVisible()
})

test('a plan is generated, and an agent that is gone leads back', async ({ app, shop }) => {
  await app.open(ROUTES.aiHome, { as })
  await app.tap(/营销策划方案/, '清库存')
  await fillIn(app, { 店铺名称: '陈记', 经营品类: '烧腊', 活动主题: '周年庆', 活动形式: '半价' })
  await app.tap('立即生成')
  // The `s` flag lets the dot match line breaks, since the plan runs over several lines.
  await expect(result(app)).toContainText(/营销策划 · 第 1 版.*陈记以“半价”/s)

  await app.back()
  // The only agent left is the card one, so the plan page has to lead back. Its numbers arrive as
  // strings, and '0' is truthy in JavaScript: it must still be read as not allowed.
  shop.spoil('ai/agents', { data: { agents: [{ id: '3', name: '名片', kind: '2', allow_image: '0' }] } })
  await app.tap(/营销策划方案/)
  await app.expectToast('该智能体已下架或你的等级暂不可用')
  await app.expectRoute(ROUTES.aiHome)
  await app.tap(/个人IP赋能/)
  await expect(app.text('未开放')).toBeVisible()
})

test('a level that may not use AI is led to membership or to opening a store', async ({ app, shop }) => {
  await app.open(ROUTES.aiHome, { as: 'newcomer' })
  await expect(app.text('去升级 ›')).toBeVisible()
  await app.tap(/营销策划方案/)
  await app.expectRoute('pages/member/vip_paid/index')

  // With this emptied, the same user is no longer sent to membership. The page opens but offers a
  // way to a store in place of the generate button.
  ledToMembership(shop).clear()
  await app.open(chatOf('text'))
  await expect(app.button(/及以上等级/)).toBeVisible()
  await expect(app.button('立即生成')).toHaveCount(0)
  await app.tap(/及以上等级/)
  expect(await app.expectRoute('pages/merchant/shop_apply/index')).toEqual({ entry: 'AI 算力' })
  // The level changes in the shop while another page is open, so going back has to ask for it
  // again.
  userById(shop, ACCOUNTS.newcomer.uid).is_money_level = 1
  await app.back()
  await expect(app.button('立即生成')).toBeVisible()
})

test('without its rate, the wallet counts a recharge as one yuan a point', async ({ app, shop }) => {
  shop.spoil('ai/wallet', { refuse: '系统繁忙' })
  await app.open(ROUTES.aiHome, { as })
  // The rate comes with the wallet. Without it, 100 recharged points read as ￥100.00, not as the
  // ￥10.00 that ten points a yuan would give.
  await expect(balanceCard(app)).toContainText(/0 算力.*累计充值￥100.00/)
})

test('with too few points the server refuses, and the note leads to recharge', async ({ app }) => {
  await app.open(chatOf('text'), { as: 'distributor' })
  await fillStory(app)
  // The page lets the request go although the balance is too low; the refusal comes from the shop
  // and must lead to the recharge page.
  await app.tap('立即生成')
  await expect(result(app)).toContainText('生成失败：算力余额不足，请先充值')
  await app.tap(/去充值/)
  await app.expectRoute('pages/mine/user_payment/index')
})

test('records are narrowed, copied and shared, and their text is never markup', async ({ app, shop }) => {
  // An empty list with a count of 37, sent as a string, shows that the heading uses the shop's
  // count and not the number of rows. The pull below then loads the real records, as this reply is
  // used once.
  shop.spoil('ai/records', { data: { list: [], count: '37' }, times: 1 })
  await app.open(ROUTES.aiRecords, { as })
  await expect(app.text('全部记录 共 37 条')).toBeVisible()
  await app.pullDown()
  await app.tab('策划').click()
  await expect(app.text('策划记录 共 1 条')).toBeVisible()
  await app.tap(/双人暖锅节/, '复制方案')
  await app.expectToast('方案已复制')
  expect(await app.copied()).toContain('四、风险提示')
  await app.tap('分享给客户')
  await app.expectToast('分享链接已复制')
  expect(await app.copied()).toContain(`/pages/ai/share?id=${RECORDS.plan}`)

  // The tags have to appear as characters. Rendered as markup they would vanish from the text, and
  // the search for the full string would fail on both pages.
  const result_text = '<b>只有全文</b>'
  shop.spoil(/^ai\/(record|share)\//, { data: { id: 9, status: '1', result_type: 'text', result_text } })
  for (const route of [ROUTES.aiRecord, ROUTES.aiShare]) {
    await app.open(`${route}?id=9`)
    await expect(app.text(result_text)).toBeVisible()
  }
})
