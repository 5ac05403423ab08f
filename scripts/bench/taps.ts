/*
 * Times taps on a slowed phone, from the finger's lifting to the first paint of the new screen and
 * to the paint of its data. `timeTap` measures one tap, while `shopOnce` and `workOnce` string
 * taps into a shopper's and a staff member's journey. Each journey returns a record of labelled
 * times, and `timed` repeats it and turns the medians into figures. The order within a journey
 * matters, because each tap starts from the screen that the one before it opened.
 */
import type { Locator } from '@playwright/test'
import type { AccountName, App } from '../../tests/support/app'
import { ROUTES } from '../../tests/support/routes'
import { STAFF_ROUTES } from '../../tests/support/staff'
import { medians, type Figure } from './figures'
import { DETAILS, LIST, offersSeen, openWindow, withPhone, type Bench } from './phone'

const RUNS = 5
/** How long the shopper looks at a screen before the next tap. */
const LOOK_MS = 1000

/** Each screen's route, and what shows that its data has been drawn. */
const SCREENS = {
  list: [LIST, '.goods-card'],
  details: [DETAILS, '.price-row'],
  checkout: ['pages/trade/order_confirm/index', '.order-line'],
  'order list': ['pages/trade/order_list/index', '.order-card'],
  workbench: [STAFF_ROUTES.adminWorkbench, '[aria-label="商家导航"]'],
  'staff order list': [STAFF_ROUTES.orders, 'article'],
  'purchase zone': [ROUTES.purchaseZone, '.card'],
} as const

async function timeTap(app: App, target: Locator, screen: keyof typeof SCREENS) {
  const [route, data] = SCREENS[screen]
  // Tied to the new screen's route, so that similar cards on the screen being left do not count.
  const selectors = ['.app-page', data].map((inner) => `[data-route="${route}"] ${inner}`)
  await target.waitFor()
  await app.settled()
  await app.page.waitForTimeout(LOOK_MS)
  // The probe reacts only to changes in the document, so it must be watching before the tap.
  await app.page.evaluate((all) => all.forEach((each) => window.probe.awaitPaint(each)), selectors)
  await target.tap()
  // `tappedAt` is read once the paint is in, so it already belongs to this tap. Both times run on
  // the page's own clock: a finger lifted at 5200 and a paint at 5350 give 150 ms.
  const [first = NaN, filled = NaN] = await app.page.evaluate(
    (all) => Promise.all(all.map(async (each) => (await window.probe.painted(each)) - window.probe.tappedAt)),
    selectors,
  )
  // The first words matter: `timed` gives a target to labels that start with "tap", and the
  // indented ones only explain them.
  return { [`tap to first paint of the ${screen}`]: first, [`  ${screen} with its data`]: filled }
}

/** Every tap is the first visit to its screen since the app was installed, so none of its code is cached. */
const shopOnce = (bench: Bench) =>
  withPhone(bench, async (phone) => {
    const { app } = await openWindow(bench, phone)
    await app.open('', { as: 'shopper', storage: offersSeen() })
    const list = await timeTap(app, app.screen.locator('[data-block="menus"] button').first(), 'list')
    const details = await timeTap(app, app.screen.locator('.goods-card').first(), 'details')
    // Not timed; it only brings up the button whose tap leads to the checkout.
    await app.button(/购买$/).tap()
    const checkout = await timeTap(app, app.button('确定'), 'checkout')

    // `isVisible` answers at once without waiting, so this goes back one screen at a time until
    // the tab bar's button shows.
    while (!(await app.button('我的').isVisible())) await app.back()
    await app.button('我的').tap()
    const orders = await timeTap(app, app.button('查看全部').first(), 'order list')
    return { ...list, ...details, ...checkout, ...orders }
  })

/** Starts at the home tab and goes to the user centre, where the other roles' menu entries lie. */
const fromUserCentre = <T>(bench: Bench, as: AccountName, use: (app: App) => Promise<T>) =>
  withPhone(bench, async (phone) => {
    const { app } = await openWindow(bench, phone)
    await app.open('', { as, storage: offersSeen() })
    await app.button('我的').tap()
    return use(app)
  })

/**
 * Each account gets its own phone and a reseeded shop, so the store's visit finds nothing cached
 * by the admin's.
 */
const workOnce = async (bench: Bench) => ({
  ...(await fromUserCentre(bench, 'admin', async (app) => ({
    ...(await timeTap(app, app.button('平台工作台'), 'workbench')),
    ...(await timeTap(app, app.button('订单'), 'staff order list')),
  }))),
  ...(await fromUserCentre(bench, 'lowerStore', (app) =>
    timeTap(app, app.button('进货专区'), 'purchase zone'),
  )),
})

export const taps = (bench: Bench) => timed(() => shopOnce(bench))
export const staffTaps = (bench: Bench) => timed(() => workOnce(bench))

async function timed(visit: () => Promise<Record<string, number>>): Promise<Figure[]> {
  // The medians are taken label by label, so every run of a journey must return the same labels.
  return Object.entries(await medians(RUNS, visit)).map(([what, value]) => ({
    what,
    value,
    unit: 'ms',
    target: what.startsWith('tap') ? 200 : undefined,
  }))
}
