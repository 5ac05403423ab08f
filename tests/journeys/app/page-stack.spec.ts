/*
 * Checks how the app stacks, covers, restores and leaves its pages, and what happens when a page's
 * code cannot be loaded. The tests count the .page-frame elements to learn how many pages are
 * alive, and read the route, the scroll position and the recorded calls to tell a kept page from a
 * rebuilt one. In the first test the steps continue from one another, so a count includes the
 * pages left open before it.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

test('pages keep their state, scroll and address through every kind of move', async ({ app, page, shop }) => {
  const scrollTop = () => app.screen.locator('.page-scroller').evaluate((scroller) => scroller.scrollTop)
  const livePages = page.locator('.page-frame')

  await test.step('a tab is kept while another shows', async () => {
    await app.open(ROUTES.home)
    await app.settled()
    await app.scroll(400)
    await app.button('分类').click()
    await app.expectRoute(ROUTES.category)
    await app.button('首页').last().click()
    await app.expectRoute(ROUTES.home)
    expect(await scrollTop()).toBe(400)
    // One home request after leaving and coming back means the tab was kept, not loaded again.
    expect(shop.sent('diy/get_diy/0')).toHaveLength(1)
  })

  await test.step('one route is stacked twice, each with its own query', async () => {
    await app.doubleTap(app.text('赣南脐橙').last())
    expect(await app.expectRoute(ROUTES.product)).toMatchObject({ id: `${GOODS.orange}` })
    // Home, category and one product: the double tap opened a single page.
    await expect(livePages).toHaveCount(3)
    const other = app.text('红颜草莓').last()
    await other.scrollIntoViewIfNeeded()
    await app.settled()
    // Scrolling and late content must have come to rest before the position is read, as back is
    // expected to restore exactly this value.
    const left = await scrollTop()
    await other.click()
    await expect(livePages).toHaveCount(4)
    expect(await app.expectRoute(ROUTES.product)).toMatchObject({ id: `${GOODS.strawberry}` })
    expect(await scrollTop()).toBe(0)

    await app.button('分享商品').click()
    await expect(app.dialog).toBeVisible()
    // Back closes the popup first; the product beneath stays until the next back.
    await app.back()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    expect(await app.expectRoute(ROUTES.product)).toMatchObject({ id: `${GOODS.strawberry}` })

    await app.back()
    expect(await app.expectRoute(ROUTES.product)).toMatchObject({ id: `${GOODS.orange}` })
    expect(await scrollTop()).toBe(left)
  })

  await test.step('a covered page is out of reach, and signing on relaunches it alone', async () => {
    await app.button('收藏').click()
    await app.expectRoute(ROUTES.login)
    await expect(app.button('立即购买')).toHaveCount(0)
    await signOn(app)
    expect(await app.expectRoute(ROUTES.product)).toMatchObject({ id: `${GOODS.orange}` })
    // The pages below the login, home and category included, are gone after signing on.
    await expect(livePages).toHaveCount(1)
  })

  await test.step('the cashier replaces the checkout', async () => {
    await app.button('立即购买').click()
    await app.dialog.getByRole('button', { name: '确定' }).click()
    await app.expectRoute(ROUTES.checkout)
    await app.settled()
    await app.button('提交订单').click()
    await app.expectRoute(ROUTES.cashier)
    // Product and cashier: the checkout has left the stack, so back cannot return to a submitted
    // order.
    await expect(livePages).toHaveCount(2)
    await app.back()
    await app.expectRoute(ROUTES.product)
  })

  await test.step('back leads home from the only page, and from there out of the app', async () => {
    await app.back()
    await app.expectRoute(ROUTES.home)
    // The timeout lets evaluate return before history.back() leaves the document, which could
    // otherwise cut the call off.
    await page.evaluate(() => void setTimeout(() => history.back()))
    await expect(page).not.toHaveURL(/#\/pages/)
  })
})

test('a mouse pulls a page down, and the end of the drag is no tap', async ({ app, page, shop }) => {
  await app.open(ROUTES.goodsList)
  await app.settled()
  await app.screen.locator('.page-scroller').hover({ position: { x: 100, y: 240 } })
  await page.mouse.down()
  // The pointer goes down 140 pixels in four moves, enough to refresh the list: hence the second
  // products call.
  await page.mouse.move(100, 380, { steps: 4 })
  await page.mouse.up()
  await expect.poll(() => shop.sent('products')).toHaveLength(2)
  // The drag ends over the list, and a click from its release would open whatever lies there.
  await app.expectRoute(ROUTES.goodsList)
})

test('a typed address shows its page alone, with a way home; an unknown one changes nothing', async ({
  app,
  page,
}) => {
  await app.open(ROUTES.home)
  await page.evaluate(() => (location.hash = '/pages/nowhere/index'))
  // The unknown address is replaced by that of the page still shown.
  await expect(page).toHaveURL(/#\/pages\/index\/index$/)

  await page.evaluate(() => (location.hash = '/pages/recipe/index'))
  await app.expectRoute('pages/recipe/index')
  await expect(page.locator('.page-frame')).toHaveCount(1)
  await app.button('回到首页').click()
  await app.expectRoute(ROUTES.home)
})

test.describe('a page whose code did not load', () => {
  // The browser's message for a failed import is expected here and must not fail the tests.
  test.use({ tolerated: /dynamically imported module/ })
  const CODE = '**/assets/user-*.js'

  test('opens by itself when the line broke off only once', async ({ app, page }) => {
    await app.open(ROUTES.home, { as: 'shopper' })
    // Two requests fail and the next would get through, with no tap on the reload button.
    await page.route(CODE, (route) => route.abort(), { times: 2 })
    await app.tap('我的')
    await expect(app.text('小满')).toBeVisible()
  })

  test('opens once the line is back, and the pages below it stay', async ({ app, page, context }) => {
    await app.open(ROUTES.home, { as: 'shopper' })
    await page.route(CODE, (route) => route.abort())
    await app.tap('我的')
    await expect(app.button('重新加载')).toBeVisible()
    // With the line cut the retry must fail with a toast; the route is lifted too before the last
    // retry, since either one alone keeps the code away.
    await context.setOffline(true)
    await app.tap('重新加载')
    await app.expectToast('加载失败')
    await context.setOffline(false)
    await page.unroute(CODE)
    await app.tap('重新加载')
    await expect(app.text('小满')).toBeVisible()
    await expect(page.locator('.page-frame')).toHaveCount(2)
  })

  test('comes with a reload of the window when a newer version has replaced it', async ({ app, page }) => {
    await app.open(ROUTES.home, { as: 'shopper' })
    await page.route(CODE, (route) => route.fulfill({ status: 404 }))
    await app.tap('我的')
    await expect(app.button('重新加载')).toBeVisible()
    // Only a navigation lifts the 404, so a retry within the running window could not succeed.
    page.on('request', (request) => request.isNavigationRequest() && page.unroute(CODE))
    await app.tap('重新加载')
    await expect(app.text('小满')).toBeVisible()
  })
})

test('under a status bar, pinned tabs leave the title bar in sight', async ({ app, page }) => {
  await app.open(ROUTES.refundList, { as: 'shopper' })
  await app.settled()
  const title = app.screen.getByRole('heading', { name: '售后退款' })
  const before = await title.screenshot()
  await page.evaluate(() => document.documentElement.style.setProperty('--status-bar-height', '44px'))
  // The image is cropped to the title wherever it moves, so equal bytes mean that nothing came to
  // cover it.
  expect((await title.screenshot()).equals(before)).toBe(true)
})

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1280, height: 800 }, isMobile: false, hasTouch: false })

  test('the mouse scrolls a strip, the keys scroll a new page, and Escape closes only a popup', async ({
    app,
    page,
  }) => {
    await app.open(ROUTES.search)
    const lastRanking = app.screen.getByRole('region', { name: '收藏' })
    await lastRanking.getByText('三文鱼').waitFor()
    await app.settled()
    await app.screen.locator('.ranking-card').first().hover()
    await expect(lastRanking).not.toBeInViewport()
    await page.mouse.down()
    await page.mouse.move(100, 400, { steps: 8 })
    await page.mouse.up()
    await expect(lastRanking).toBeInViewport()

    await lastRanking.getByText('三文鱼').click()
    await app.button('分享商品').waitFor()
    await app.settled()
    await page.keyboard.press('PageDown')
    await expect(app.screen.locator('.page-scroller')).not.toHaveJSProperty('scrollTop', 0)

    await app.button('分享商品').click()
    await expect(app.dialog).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(page.getByRole('dialog')).toHaveCount(0)
    // No popup is left for this second Escape, and the page must stay.
    await page.keyboard.press('Escape')
    await app.expectRoute(ROUTES.product)
  })
})
