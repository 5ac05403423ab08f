/*
 * Drives the app's launch against the demo shop: consent first, then the settings and the advert,
 * then home or the linked page. Where a test needs special site data or spoiled replies, it sets
 * them before opening the app, because the launch asks for them at once. The tests then compare
 * the calls the shop recorded, the values in the page's storage and the route reached. Held calls
 * and stopped clocks fix the order of events that would otherwise race.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { site } from '#demo/content/site/state'
import type { Shop } from '#demo/core/shop'
import type { App } from '../../support/app'
import { hold, stopClock } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const FIVE_LOADS = [
  'wechat/get_logo',
  'get_copyright',
  'v2/diy/color_change/color_change',
  'v2/diy/product_detail',
  'agent/brokerage',
]

const paths = (shop: Shop) => shop.calls.map((call) => call.path)
const expectTheme = (app: App, colour: string) => expect(app.screen).toHaveCSS('--view-theme', colour)
/**
 * The fields are assigned last, so a test can replace the 60 seconds, or blank them by passing
 * undefined.
 */
const switchAdvertOn = (shop: Shop, fields = {}) =>
  Object.assign(site(shop).advert, { status: 1, time: 60 }, fields)

test.describe('consent', () => {
  test('a first launch waits for it, then loads the settings once and never asks again', async ({
    app,
    shop,
  }) => {
    site(shop).theme = 4
    // Home fetches the footer again; holding the advert call keeps the launch's own calls apart.
    const openHome = hold(shop, 'get_open_adv')
    // An agreement stored for another version does not count, so the consent dialog must still
    // appear.
    await app.open('', { firstLaunch: true, storage: { app_privacy_agreed_version: '2020-01-01' } })

    await app.button('暂不同意').click()
    await app.button('《隐私政策》').click()
    expect(await app.expectRoute(ROUTES.agreement)).toEqual({ type: 'privacy' })
    await expect(app.text('我们收集的信息')).toBeVisible()
    await app.back()
    await expect(app.text('温馨提示')).toBeVisible()
    // Reading the policy is the one call allowed before consent; it stays first in the list, which
    // is why slice(1) drops it below.
    expect(paths(shop)).toEqual(['user_agreement/privacy'])

    await app.doubleTap(app.button('同意并继续'))
    await expectTheme(app, '#FF448F')
    // Sorted on both sides, the calls may arrive in any order, but a second launch set off by the
    // double tap would show as duplicates.
    await expect.poll(() => paths(shop).slice(1).sort()).toEqual([...FIVE_LOADS, 'get_open_adv'].sort())
    openHome()
    await app.expectRoute(ROUTES.home)
    expect(await app.stored('app_privacy_agreed_version')).toBe('2026-12-09')
    await expect.poll(() => app.stored('BASIC_CONFIG')).toMatchObject({ site_name: '禾岚食品优选' })

    // Nothing taps consent this time, so home is reached only if the version stored above is
    // accepted.
    await app.open('', { firstLaunch: true })
    await app.expectRoute(ROUTES.home)
  })

  test('refusing twice leaves the app, with nothing sent', async ({ app, page, shop }) => {
    await app.open('', { firstLaunch: true })
    await app.button('暂不同意').click()
    await app.button('退出应用').click()
    await expect(page).toHaveURL('about:blank')
    expect(paths(shop)).toEqual([])
  })

  test('a link and its referrer wait for it, and the page then opens alone', async ({ app, shop }) => {
    switchAdvertOn(shop)
    await app.open(`${ROUTES.product}?id=2&spid=3`, { firstLaunch: true, as: 'newcomer' })
    await expect(app.button('同意并继续')).toBeVisible()
    await app.settled()
    expect(paths(shop)).toEqual([])

    await app.button('同意并继续').click()
    expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '2', spid: '3' })
    await expect.poll(() => shop.sent('user/spread')).toEqual([{ spid: '3' }])
    await expect(app.page.locator('.page-frame')).toHaveCount(1)
    // A launch by link skips the advert even though one is switched on.
    expect(shop.sent('get_open_adv')).toEqual([])
  })
})

test.describe('the advert', () => {
  test('counts down to home, and returns only after its interval', async ({ app, page, shop }) => {
    switchAdvertOn(shop, { time: '3', interval_time: '2' })
    await stopClock(page)
    await app.open()
    await expect(app.button('跳过 3')).toBeVisible()
    await page.clock.runFor(2000)
    await expect(app.button('跳过 1')).toBeVisible()
    await page.clock.resume()
    await app.expectRoute(ROUTES.home)
    // The interval is given in hours and stored in milliseconds: 2 × 3,600,000 = 7,200,000.
    expect(await app.stored('intervalTime')).toBe(7_200_000)

    await app.open()
    await app.expectRoute(ROUTES.home)
    // Still one call after two openings: within the interval the advert is not even asked for.
    expect(shop.sent('get_open_adv')).toHaveLength(1)

    switchAdvertOn(shop)
    // The page's clock is behind ours by as long as it stood still.
    const shownAt = Number(await app.stored('guideDate'))
    // One second more than the two-hour interval has passed, so the advert is due again.
    await app.open('', { storage: { guideDate: shownAt - 7_201_000 } })
    await app.button(/跳过/).click()
    await app.expectRoute(ROUTES.home)
  })

  test('opens its link and stops counting; back then leads home', async ({ app, page, shop }) => {
    switchAdvertOn(shop, { interval_time: 0 })
    await page.clock.install()
    await app.open()
    await app.button('广告 1').click()
    await app.expectRoute(ROUTES.product)
    // A request still under way would time out.
    await app.button('收藏').waitFor()
    await app.settled()
    // Longer than the advert's 60 seconds, so a countdown still alive would have led home by now.
    await page.clock.runFor(61_000)
    expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '1' })

    await app.back()
    await app.expectRoute(ROUTES.home)
  })

  test('plays a video muted and looped, for five seconds unless told otherwise', async ({
    app,
    page,
    shop,
  }) => {
    switchAdvertOn(shop, { type: 'video', value: [], video_link: shop.url('/advert.mp4'), time: undefined })
    await stopClock(page)
    await app.open()
    await expect(app.screen.locator('video')).toHaveJSProperty('muted', true)
    await expect(app.screen.locator('video')).toHaveJSProperty('loop', true)
    await page.clock.runFor(4000)
    await expect(app.button('跳过 1')).toBeVisible()
    await app.expectRoute(ROUTES.guide)
  })

  for (const [name, fault] of Object.entries({
    'its call fails': { offline: true },
    'the reply is empty': { data: null },
    'it has nothing to show': { data: { status: 1, type: 'pic', value: [] } },
  })) {
    test(`gives way to home when ${name}`, async ({ app, shop }) => {
      shop.spoil('get_open_adv', fault)
      await app.open()
      await app.expectRoute(ROUTES.home)
      // Nothing was shown, so no display time may be recorded to start an interval.
      expect(await app.stored('guideDate')).toBeNull()
    })
  }

  test('is not waited for longer than a few seconds', async ({ app, page, shop }) => {
    const answer = hold(shop, 'get_open_adv')
    await stopClock(page)
    await app.open()
    // The clock moves only once the call is out, so the five seconds run while its answer is
    // pending.
    await expect.poll(() => shop.sent('get_open_adv')).toHaveLength(1)
    await page.clock.runFor(5000)
    await app.expectRoute(ROUTES.home)
    answer()
  })
})

test('a referrer is kept for a guest, bound for a signed-in user, and replaced by a later link', async ({
  app,
  page,
  shop,
}) => {
  await app.open(`${ROUTES.guide}?spid=4`)
  await app.expectRoute(ROUTES.home)
  await app.settled()
  expect(await app.stored('spid')).toBe('4')
  // A guest has no account to bind, so the referrer only waits in storage.
  expect(shop.sent('user/spread')).toEqual([])

  await app.open(`${ROUTES.product}?id=1&spid=3`, { as: 'newcomer' })
  await expect.poll(() => userById(shop, ACCOUNTS.newcomer.uid).spread_uid).toBe(3)

  // Changing the hash brings the link to the running app without a new load.
  await page.evaluate(() => (location.hash = '/pages/goods_details/index?id=2&spid=1'))
  await expect.poll(() => app.stored('spid')).toBe('1')
  expect(await app.expectRoute(ROUTES.product)).toMatchObject({ id: '2' })
})

test('each launch load fails alone, and only the footer says so', async ({ app, shop }) => {
  shop.spoil('get_copyright', { refuse: '版权信息不可用' })
  // These two get no reply at all, while the footer is refused with a message; a toast is due only
  // for the latter, and the theme still arrives.
  shop.spoil(/get_logo|brokerage/, { offline: true })
  await app.open()
  await app.expectToast('版权信息不可用')
  await app.expectRoute(ROUTES.home)
  await expectTheme(app, '#10543C')
})

test('a suspended site shows one dialog; resumed, its packed replies draw normally', async ({
  app,
  page,
  shop,
}) => {
  shop.suspended = true
  await app.open()
  await app.settled()
  // Many calls must have met the suspension, or a single dialog would prove nothing.
  expect(shop.calls.length).toBeGreaterThan(5)
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await app.dialog.getByRole('button').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  shop.suspended = false
  shop.packsAll = true
  await app.open(`${ROUTES.agreement}?type=user`)
  await expect(app.text('账号与安全')).toBeVisible()
  await expectTheme(app, '#10543C')
})
