/*
 * Covers what a distributor sees (posters, commission, team, members and invite codes) and how an
 * invited person becomes bound to an inviter. Commission and team figures come from entries booked
 * in the shop or from replies replaced for the test. The invitation tests turn on timing: they
 * hold the lookup or the confirmation and tap in between, then check the stored `spid`, the
 * requests sent and the user's spread_uid. Together they show that a person is bound once, or not
 * at all after declining.
 */
import { readFile } from 'node:fs/promises'
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { book, entriesOf } from '#demo/money/ledgers/state'
import { filed } from '../../support/applications'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

const as = 'distributor'
const { distributor, newcomer, shopper, storeOwner } = ACCOUNTS
const INVITATION = `${ROUTES.invitation}?spid=${distributor.uid}`
const COMMISSION = 'v2/user/money_list/3'

test('an approved distributor saves a poster, shares it and sees the first commission', async ({
  app,
  page,
  shop,
}) => {
  await app.open(ROUTES.distributionCentre, { as: 'newcomer' })
  expect(await app.expectRoute(ROUTES.storeOpening)).toEqual({ entry: '分销中心' })
  // Someone not yet approved is sent away before the centre asks for any of its data.
  expect(shop.sent('v2/agent/level_list')).toEqual([])

  filed(shop, 'promoter', 'approved')
  // An init script runs before the page's own scripts at each load, so the replacement is there
  // when the app starts.
  await page.addInitScript(() => {
    // The comma expression stores the card, then hands back the outcome; the test reads the card
    // from local storage afterwards.
    const share = async (card: object) => (
      localStorage.setItem('shared', JSON.stringify(card)),
      { outcome: 'success' }
    )
    const providers = { getProviders: async () => ({ providers: ['weixin'] }), share }
    // The empty setter swallows an assignment by the app, so its own providers cannot replace
    // these; without a setter, strict code would throw at that point.
    Object.defineProperty(window, 'shopProviders', { get: () => providers, set() {} })
  })
  await app.open(ROUTES.centre)
  await app.tap(/推广佣金/)
  await expect(app.button('等级未解锁')).toBeEnabled()

  await test.step('a lost background ends the drawing, which can be tried again', async () => {
    // Only the first request for this background fails, so drawing again can succeed.
    await page.route('**/spread/poster1.png', (route) => route.abort(), { times: 1 })
    await app.tap('邀请好友')
    await app.expectToast('海报生成失败')
    await app.tap('保存海报')
    // With no finished poster there is nothing to save, and the page has to say so.
    await app.expectToast('保存失败')
    await app.button('重新生成').first().click()
    await expect(app.screen.getByAltText(/^海报/)).toHaveCount(3)
  })

  const second = app.screen.getByAltText('海报2')
  // A drag from x 320 to 60 moves on to the second poster, which must fill the view before it is
  // saved.
  await app.swipe(app.screen.getByAltText('海报1'), [320, 300], [60, 300])
  await expect(second).toBeInViewport({ ratio: 1 })
  const download = page.waitForEvent('download')
  await app.tap('保存海报')
  const saved = await readFile(await (await download).path(), 'base64')
  // The image source is a data URL ending in base64 text. The file read back as base64 must be
  // that same ending, which proves that the poster on show was saved and not its neighbour.
  expect((await second.getAttribute('src'))?.endsWith(saved), 'the poster on show is saved').toBe(true)
  await app.expectToast('保存成功')
  await app.tap('微信好友')
  await expect
    .poll(() => app.stored('shared'))
    .toMatchObject({
      title: '初禾-分销海报',
      href: expect.stringMatching(/\/pages\/index\/index\?spid=2$/),
      imageUrl: expect.stringContaining('poster1'),
    })

  book(shop, newcomer.uid, 'commission', 12.5, { kind: 'order', mark: '好友消费，获得推广佣金' })
  await app.back()
  await app.tap('12.50')
  await expect(app.text('+12.50')).toBeVisible()
  await app.back()
  await app.tap('经营等级', '去邀请')
  await app.expectRoute(ROUTES.invite)
})

test('commission pages by 15, skips no page after a failure, and by 20 once searched', async ({
  app,
  shop,
}) => {
  const rows = app.screen.locator('.record-row')
  // Nineteen entries are more than one page of 15, yet fit in the single page of 20 that a search
  // asks for.
  for (let order = 0; order < 19; order++)
    book(shop, distributor.uid, 'commission', 1, { kind: 'order', mark: '阿柚消费' })
  await app.open(`${ROUTES.commission}?type=1`, { as })
  await expect(rows).toHaveCount(15)
  await expect(app.screen).not.toContainText('待审核')
  shop.spoil(COMMISSION, { refuse: '服务繁忙', times: 1 })
  await app.scroll()
  await expect.poll(() => shop.sent(COMMISSION)).toHaveLength(2)
  // The failed page stays quiet; the button for loading more is the way to try again.
  await app.expectNoToast()
  await app.tapAgain('加载更多')
  await expect(rows).toHaveCount(entriesOf(shop, distributor.uid, 'commission').length)

  await app.search('阿柚')
  await expect(rows).toHaveCount(19)
  await expect(app.text('收入：¥19.00')).toBeVisible()
  await expect(app.text('没有更多内容啦~')).toBeVisible()
  await app.tap('昨日')
  await expect(app.text('暂无数据~')).toBeVisible()
  // Page 2 appears twice because the failed attempt did not move the counter on. The search and
  // the filter for yesterday each start again at page 1, with the larger limit.
  expect(shop.sent(COMMISSION).map(({ page, limit }) => `${page}/${limit}`)).toEqual([
    '1/15',
    '2/15',
    '2/15',
    '1/20',
    '1/20',
  ])

  await app.open(`${ROUTES.commission}?type=3`)
  await app.expectToast('参数错误')
  await app.expectRoute(ROUTES.home)
})

test('the team loads one more page per show, and keeps its figures when that is empty', async ({
  app,
  shop,
}) => {
  // The members lack their counts and sums, which the rows must then show as zeros.
  const list = Array.from({ length: 20 }, () => ({ nickname: '小满', time: '2026-01-01' }))
  // The reply set up second is good for one request and answers first; after that this empty one
  // takes over for page 2.
  shop.spoil('spread/people', { data: [] })
  shop.spoil('spread/people', {
    data: { list, count: '20', total: '20', price: '8.50', brokerage_level: '2' },
    times: 1,
  })
  await app.open(ROUTES.team, { as })
  await expect(app.screen.locator('.member-row').last()).toContainText(/0人\s*0单\s*0元/)
  await app.tap('快捷菜单', '快捷入口2')
  await expect(app.screen).not.toHaveAttribute('data-route', ROUTES.team)
  await app.back()
  await expect(app.text('没有更多内容啦~')).toBeVisible()
  // The empty page carries no totals, so 20 and 8.50 can only be the figures kept from page 1.
  await expect(app.text('共 20 位推广人，获得佣金¥8.50')).toBeVisible()
  await expect(app.tab(/级/)).toHaveText(['一级(20)', '二级(0)'])
  expect(shop.sent('spread/people')).toMatchObject([{ page: 1 }, { page: 2 }])
})

for (const [route, call, retry, shows] of [
  [ROUTES.distributionCentre, 'v2/agent/level_list', '重新加载', '636.40'],
  [ROUTES.invitationPoster, 'user/spread_info', '重新生成', '海报3'],
  [ROUTES.inviteCode, 'invite/my_code', '重新加载', 'HL0003'],
  [ROUTES.members, 'v2/agent/agent_user_list/0', '重新加载', '共 7 人'],
] as const)
  test(`behind its gate, ${route} recovers from a failed load`, async ({ app, shop }) => {
    shop.spoil(call, { refuse: '服务繁忙', times: 1 })
    await app.open(route, { as })
    // The invite code page is the one that reports the refusal in a toast; the others offer only
    // their retry button.
    await (route === ROUTES.inviteCode ? app.expectToast('服务繁忙') : app.expectNoToast())
    await app.tap(retry)
    // The poster is an image and is found by its alternative text, the rest by visible text.
    await expect(app.text(shows).or(app.screen.getByAltText(shows))).toBeVisible()
  })

test('the second tier drops the search and the reply that it outran', async ({ app, shop }) => {
  await app.open(ROUTES.distributionCentre, { as })
  await app.tap('我的团队')
  await expect(app.tab(/级/)).toHaveText(['一级(7)', '二级(2)'])
  // Set after the first tier has loaded, so the gate catches the search and not the opening
  // request.
  const answerSearch = hold(shop, 'spread/people')
  await app.search('麦')
  await expect.poll(() => shop.sent('spread/people')).toHaveLength(2)
  await app.tab('二级').click()
  await expect(app.text('青梅')).toBeVisible()
  // The search reply now arrives for a tab that has been left; its rows may not replace those of
  // the second tier.
  answerSearch()
  await app.settled()
  await expect(app.screen.locator('.member-row')).toHaveText([/青梅/, /立秋/])
  await expect(app.screen.getByRole('searchbox')).toHaveValue('')
  // Tiers count from zero, so the second one is grade 1, and the keyword typed before is gone.
  expect(shop.sent('spread/people').at(-1)).toEqual({
    grade: 1,
    keyword: '',
    sort: '',
    start: 0,
    stop: 0,
    page: 1,
    limit: 20,
  })
})

test('an invited guest signs on and appears among the members', async ({ app, shop }) => {
  await app.open(INVITATION)
  await expect(app.text('青岚')).toBeVisible()
  await app.tap('确认')
  await signOn(app, newcomer)
  await expect(app.text('你已经是 TA 的下级，无需重复确认')).toBeVisible()
  await app.tap('已确认绑定')
  await app.settled()
  // The stored inviter is cleared after use; otherwise the next person to sign on in this browser
  // would be bound as well.
  expect(await app.stored('spid'), 'the next one to sign on was not invited').toBeNull()
  await app.tap('取消')
  await app.expectRoute(ROUTES.home)
  await app.settled()
  // The pattern covers both confirm and cancel. Signing on did the binding, and leaving afterwards
  // must not undo it.
  expect(shop.sent(/^invite\/c/)).toEqual([])

  await app.open(ROUTES.members, { as })
  // The seven members from before and the newcomer make eight.
  await expect(app.text('共 8 人')).toBeVisible()
  await expect(app.screen.locator('.member-row').first()).toContainText('初禾')
})

test('an accepted invitation is not declined while it is looked up after signing on', async ({
  app,
  shop,
}) => {
  await app.open(INVITATION)
  await app.settled()
  await app.tap('确认')
  // The first lookup has already settled, so this holds the one that follows signing on.
  const showInviter = hold(shop, /^invite\/info/)
  await signOn(app, newcomer)
  await app.tap('取消')
  await app.expectRoute(ROUTES.home)
  showInviter()
  await app.settled()
  // The tap came before the page knew that the guest was already bound, yet it counts only as
  // leaving.
  expect(shop.sent('invite/cancel')).toEqual([])
  expect(await app.stored('spid')).toBeNull()
})

test('an invitation cannot be declined while it is being accepted', async ({ app, shop }) => {
  const bind = hold(shop, 'invite/confirm')
  await app.open(INVITATION, { as: 'newcomer' })
  // Waiting for the request makes sure that the tap on cancel falls while the confirmation is
  // pending.
  await expect.poll(() => shop.sent('invite/confirm')).toHaveLength(1)
  await app.tapAgain('取消')
  bind()
  await app.expectToast('已加入青岚的团队')
  await app.expectRoute(ROUTES.home)
  expect(shop.sent('invite/cancel')).toEqual([])
})

// Declining after the lookup meets a `spid` already stored; declining before it meets a reply that
// could still store one. Both must end with nobody bound.
for (const moment of ['after', 'before'])
  test(`a guest who declines ${moment} the inviter shows is bound to nobody later`, async ({ app, shop }) => {
    const showInviter = hold(shop, /^invite\/info/)
    await app.open(INVITATION)
    if (moment === 'after') {
      showInviter()
      await expect.poll(() => app.stored('spid')).toBe(distributor.uid)
    }
    await app.tap('取消')
    // In the `after` case the reply is already out, so this matters to `before`, where it arrives
    // once the guest has declined.
    showInviter()
    await app.expectRoute(ROUTES.home)
    await app.settled()
    await app.open(ROUTES.team)
    await signOn(app, newcomer)
    await app.settled()
    expect(userById(shop, newcomer.uid).spread_uid).toBe(0)
    // The refusal reaches the shop exactly once, naming the inviter.
    expect(shop.sent('invite/cancel')).toEqual([{ spread_uid: distributor.uid }])
  })

test('a signed-in user is moved without a tap, and after a failure by one tap', async ({ app, shop }) => {
  shop.spoil('invite/confirm', { refuse: '服务繁忙', times: 1 })
  await app.open(`${ROUTES.invitation}?spread_uid=${storeOwner.uid}`, { as: 'shopper' })
  await app.expectToast('服务繁忙')
  await expect(app.text('你已有上级，确认后将替换为当前邀请人')).toBeVisible()
  await app.doubleTap(app.button('确认'))
  await app.expectToast('已加入陈店长的团队')
  await app.expectRoute(ROUTES.home)
  // The automatic attempt failed and the double tap added a single request, which makes two.
  expect(shop.sent('invite/confirm')).toHaveLength(2)
  expect(userById(shop, shopper.uid).spread_uid).toBe(storeOwner.uid)
})

test('a whole link is resolved, and only ever opens a page of the app', async ({ app, context, shop }) => {
  const entry = app.textbox('好友的邀请码')
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.open(ROUTES.centre, { as })
  await app.tap('我的邀请码', '复制邀请链接')
  await app.expectToast('邀请链接已复制')
  await entry.fill('  ')
  await app.tap('确定')
  await app.expectToast('请填写邀请码')
  await entry.fill('8'.repeat(40))
  // Input is cut at 32 characters, so of the 40 typed eight are dropped.
  await expect(entry).toHaveValue('8'.repeat(32))
  await entry.fill(await app.copied())
  await app.tap('确定')
  await expect(app.text('这是你自己的邀请码，无需绑定')).toBeVisible()

  await app.back()
  // The path in the reply points outside the app. Only the inviter's id is taken from it, and the
  // app's own invitation page opens with 77.
  shop.spoil('invite/parse', { data: { invite_path: 'https://elsewhere.example/', spread_uid: 77 } })
  await app.tap('确定')
  expect(await app.expectRoute(ROUTES.invitation)).toEqual({ spread_uid: '77' })
  await expect(app.button('邀请人不存在')).toBeVisible()
})

test('a user who may not invite keeps only the code entry', async ({ app, shop }) => {
  shop.spoil('invite/my_code', { data: { can_invite: 0, code: 'HL0003', attention: '须知' } })
  await app.open(ROUTES.inviteCode, { as })
  await expect(app.text('填写邀请码，绑定你的上级团长')).toBeVisible()
  // One heading of this level is left, so the section with the user's own code is gone although
  // the reply still contains a code.
  await expect(app.screen.getByRole('heading', { level: 2 })).toHaveText(['填好友的邀请码'])
  await expect(app.screen).not.toContainText(/已邀请|须知/)
})
