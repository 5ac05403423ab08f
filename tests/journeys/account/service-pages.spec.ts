/*
 * Covers the pages around the shop itself: live shows and their bookings, inviting friends, news,
 * the ranking, the web view and the business card. Common to many of the tests is an answer that
 * fails once or comes late, after which the page must neither skip a page of results nor show
 * outdated ones. The recorded calls tell how often and with which page or action the shop was
 * asked. Addresses taken from a link are tried with values that point elsewhere, to see that no
 * other call or scheme gets through.
 */
import { articles } from '#demo/content/articles/state'
import { bookings } from '#demo/content/live/state'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

test('a live booking survives a reopen and can be cancelled', async ({ app, shop }) => {
  await app.open(ROUTES.live, { as: 'shopper' })
  await app.tab('预告 2').click()
  shop.spoil('marketing/live/book', { refuse: '预约已截止', times: 1 })
  await app.button('预约').first().click()
  await app.expectToast('预约已截止')
  await expect(app.button('已预约')).toHaveCount(0)
  // The answer is held so that the user can change the tab while the booking is under way. It
  // still has to count when the tab is opened again.
  const answer = hold(shop, 'marketing/live/book')
  await app.button('预约').first().click()
  await app.tab(/回放/).click()
  answer()
  await app.expectToast('预约成功，开播前提醒你')
  await app.tab(/预告/).click()
  await expect(app.text('已预约 327')).toBeVisible()
  expect(bookings(shop)).toEqual([{ id: 3, uid: 1 }])

  await app.open(ROUTES.live)
  await app.tab(/预告/).click()
  await app.button('已预约').click()
  await app.expectToast('已取消预约')
  // The calls are the refused booking, the accepted one and the cancellation: 1 books and 0
  // cancels.
  expect(shop.sent('marketing/live/book').map((call) => call.action)).toEqual([1, 1, 0])

  await app.tab(/回放/).click()
  await app.text('赣南脐橙开园日').click()
  await expect(app.dialog).toContainText('即将跳转微信视频号回放')
  await app.button('打开微信视频号').click()
  await app.expectToast('请在微信小程序内打开观看直播')

  // An answer without a list and with counts in the wrong shape must give an empty page with
  // zeros, not an error.
  shop.spoil('marketing/live/list', { data: { counts: [4, 5] } })
  await app.open(ROUTES.live)
  await expect(app.text('暂无正在直播的场次')).toBeVisible()
  await expect(app.tab(/./)).toHaveText(['直播中 0', '预告 0', '回放 0'])
})

test('a booking outlasts a list that was asked for before it', async ({ app, shop }) => {
  // The show as it was before the booking: not booked, with a count of 326.
  const before = { id: 3, kind: 1, title: '开园日', booked: 0, booked_count: 326 }
  await app.open(ROUTES.live, { as: 'shopper' })
  await app.tab('预告 2').click()
  const answer = hold(shop, 'marketing/live/list', { data: { list: [before] } })
  // Coming back to the page asks for the list again. That request is now waiting with the old data
  // while the user books.
  await app.turn('hidden')
  await app.turn('visible')
  await expect.poll(() => shop.sent('marketing/live/list')).toHaveLength(2)
  await app.button('预约').first().click()
  await expect(app.text('已预约 327')).toBeVisible()
  // The late list still says 326. Applying it as it is would undo the booking on the screen.
  answer()
  await app.settled()
  await expect(app.text('已预约 327')).toBeVisible()
})

test('a distributor pages invited friends, and a failure skips none', async ({ app, shop }) => {
  const friends = app.screen.locator('.friend')
  await app.open(ROUTES.invite, { as: 'distributor' })
  await expect(friends).toHaveCount(5)
  shop.spoil(/agent_user_list/, { refuse: '系统繁忙', times: 1 })
  await app.button('查看更多').click()
  await app.settled()
  await app.button('查看更多').click()
  await expect(friends).toHaveCount(7)
  await expect(app.button('查看更多')).toBeHidden()
  // Page 2 is asked for twice, because the failed attempt must not move the counter. The 5 friends
  // of the first page and the 2 of the second make 7.
  expect(shop.sent('v2/agent/agent_user_list/0').map((call) => call.page)).toEqual(['1', '2', '2'])

  await app.tab('已下单好友').click()
  // An array of patterns checks the order and the number of rows as well, so exactly these five
  // may be listed.
  await expect(friends).toHaveText([/小满/, /麦子/, /南风/, /半夏/, /谷雨/])
  await app.button('立即邀请').click()
  await app.expectRoute(ROUTES.members)
  await expect(app.screen).toContainText(/共 7 人.*小满/)
})

test('others never see the campaign: a guest signs on, a shopper is offered a shop', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.invite)
  await app.expectRoute(ROUTES.login)
  await app.open(ROUTES.invite, { as: 'shopper' })
  expect(await app.expectRoute('pages/merchant/shop_apply/index')).toEqual({ entry: '邀请好友' })
  // Neither visitor may cause a campaign call; the decision falls before the page loads its data.
  expect(shop.sent(/^v2\/agent/)).toEqual([])
})

test('backing out of sign-on with an expired login leaves the invitation refused, not loading', async ({
  app,
}) => {
  // The app starts with a token the shop does not accept, so it looks signed on until the first
  // answer.
  await app.open(ROUTES.invite, { storage: { LOGIN_STATUS_TOKEN: 'expired' } })
  await app.expectRoute(ROUTES.login)
  await app.settled()
  await app.back()
  // A page stuck in loading would offer no retry. Tapping it leads to the login again, since the
  // token is no better than before.
  await app.tap('重试')
  await app.expectRoute(ROUTES.login)
})

test('news pages to its end, drops an outrun category and opens a cleaned article', async ({ app, shop }) => {
  const cards = app.screen.locator('.news-card')
  // Changed before the page opens, with a handler and a script that must both be missing from the
  // article drawn at the end.
  articles(shop)[1]!.content = '<p onclick="alert(1)">正文</p><script>alert(1)</script>'
  await app.open(ROUTES.newsList, { as: 'shopper' })
  const categories = app.screen.getByRole('group').getByRole('button')
  await expect(categories).toHaveText(['全部', '产地故事', '厨房笔记', '品牌动态', '门店活动'])
  await expect(cards).toHaveCount(10)
  await app.scroll()
  await expect(app.text('没有更多了')).toBeVisible()
  await expect(cards).toHaveCount(12)

  // The answer for 厨房笔记 is held while the user moves on to 门店活动, which has no articles. Arriving
  // late, it must not fill the empty list.
  const answer = hold(shop, 'article/list/2')
  await categories.getByText('厨房笔记').click()
  await categories.getByText('门店活动').click()
  answer()
  await app.settled()
  await expect(app.text('暂无新闻动态～')).toBeVisible()

  await categories.getByText('产地故事').click()
  await cards.first().click()
  expect(await app.expectRoute(ROUTES.article)).toEqual({ id: '2' })
  await expect.poll(() => app.screen.locator('.rich-text').innerHTML()).toBe('<p>正文</p>')
})

test('an article link cannot reach another call, and one without an id goes back', async ({ app, shop }) => {
  // Put into a request path as it is, this id would climb to the call that cancels the account.
  await app.open(`${ROUTES.article}?id=../../cancel/user`, { as: 'shopper' })
  await expect(app.text('内容没有加载出来')).toBeVisible()
  expect(shop.sent(/cancel/)).toEqual([])
  await app.open(ROUTES.article)
  await app.expectRoute(ROUTES.home)
})

test('the ranking opens on the asked tab, pages, and reloads on any tab', async ({ app, shop }) => {
  const cards = app.screen.locator('.rank-card')
  await app.open(`${ROUTES.ranking}?type=3`)
  await expect(app.tab('收藏榜')).toHaveAttribute('aria-selected', 'true')
  await expect(cards).toHaveCount(10)
  await expect(app.text('商品排行榜')).toBeHidden()
  await app.scroll()
  await expect(cards).toHaveCount(20)
  // The title bar is hidden at the top of the page and gets its solid colour only after scrolling.
  await expect(app.screen.locator('header', { hasText: '商品排行榜' })).toHaveCSS(
    'background-color',
    'rgb(16, 84, 60)',
  )

  await app.scroll(0)
  // Tapping the tab that is already open starts it over: the requests are for page 1, page 2 and
  // page 1 again, and the list shrinks from 20 to 10.
  await app.tab('收藏榜').click()
  await expect(cards).toHaveCount(10)
  expect(shop.sent('product/rank/3')).toEqual(
    ['1', '2', '1'].map((page) => ({ page, limit: '10', selectId: '0' })),
  )
})

test('the web view shows http addresses in a sandbox, and no others', async ({ app, page }) => {
  // The address has its own & and an encoded slash. It must arrive unchanged: decoding it twice
  // would turn %2F into a slash, and leaving it unencoded would cut it at the &.
  const address = 'https://farm.example/visit?a=1&b=%2F'
  // Answers for the outside address here, so the test needs no network.
  await page.route('https://farm.example/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<h1>Farm</h1>' }),
  )
  await app.open(`${ROUTES.webView}?url=${encodeURIComponent(address)}`)
  const frame = app.screen.locator('iframe[sandbox]')
  await expect(frame).toHaveAttribute('src', address)
  await expect(app.screen.getByRole('heading')).toHaveText('farm.example')
  await expect(frame.contentFrame().getByText('Farm')).toBeVisible()
  expect((await frame.boundingBox())!.height).toBeGreaterThan(page.viewportSize()!.height * 0.85)

  // Such an address would run as script if it became the source of a frame, so no frame may be
  // created at all.
  await app.open(`${ROUTES.webView}?url=javascript:alert(1)`)
  await expect(app.text('无法打开该链接')).toBeVisible()
  await expect(app.screen.locator('iframe')).toHaveCount(0)
})

test('the business card is retried after a failure, then kept, and copies its fields', async ({
  app,
  shop,
}) => {
  // Leaves the card for another page and returns, which gives the card a chance to load again.
  async function showAgain() {
    await app.button(/积分商城/).click()
    await app.expectRoute(ROUTES.pointsMall)
    await app.back()
  }
  shop.spoil('invite/my_code', { refuse: '系统繁忙', times: 1 })
  await app.open(ROUTES.businessCard, { as: 'distributor' })
  await app.expectToast('系统繁忙')
  // Only the code was refused, so the rest of the card is shown all the same.
  await expect(app.screen.getByRole('heading', { name: /^禾岚食品/ })).toBeVisible()

  await showAgain()
  await app.button(/复制微信/).click()
  await app.expectToast('微信号已复制')
  expect(await app.copied()).toBe('helan_3')

  await showAgain()
  await app.button(/每天 9:00/).click()
  await app.expectToast('服务时间已复制')
  // The card was shown three times but asked for twice: the first round failed in part and was
  // repeated, and the complete second one was kept for the third.
  expect(shop.sent('marketing/card/info')).toHaveLength(2)
  await app.button(/批发商城/).click()
  expect(await app.expectRoute(ROUTES.category)).toEqual({ source: 'supplier' })
})
