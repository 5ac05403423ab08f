/*
 * Measures how far the layout jumps when pictures arrive late, on the home page, the goods list
 * and the details. `shiftOf` holds back each picture, scrolls through the page and reads the sum
 * that the probe has kept. `shifts` takes the median for each screen, with a new phone for every
 * reading.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import { GOODS } from '#demo/catalogue/goods/state'
import { medians, type Figure } from './figures'
import { DETAILS, LIST, offersSeen, openWindow, withPhone, type Bench } from './phone'

const RUNS = 3
const PICTURE_DELAY_MS = 800
/**
 * On a screen 812 px high, stops 700 px apart overlap by 112 px, so no strip is skipped.
 */
const SCROLL_STOPS = [0, 700, 1400]

/** The shift from the launch on, with a stop on each of the first three screenfuls until its pictures are in. */
const shiftOf = (bench: Bench, address: string) =>
  withPhone(bench, async (phone) => {
    const { page, app } = await openWindow(bench, phone)
    await page.addInitScript(() => window.probe.countLayoutShift())
    // Set before the app opens, or the first pictures would escape the delay. Only the demo shop's
    // picture folders match, so the app's own scripts come at full speed.
    await page.route(`${bench.server.origin}/{uploads,statics}/**`, async (route) => {
      await sleep(PICTURE_DELAY_MS)
      await route.continue()
    })
    await app.open(address, { as: 'shopper', storage: offersSeen() })
    // Being in the document is enough here, as an image may not count as visible while its file is
    // held back.
    await app.screen.locator('.lazy-image').first().waitFor({ state: 'attached' })
    for (const top of SCROLL_STOPS) {
      await app.scroll(top)
      await app.settled()
    }
    return page.evaluate(() => window.probe.layoutShift)
  })

export async function shifts(bench: Bench): Promise<Figure[]> {
  const shift = await medians(RUNS, async () => ({
    home: await shiftOf(bench, ''),
    list: await shiftOf(bench, `/${LIST}`),
    details: await shiftOf(bench, `/${DETAILS}?id=${GOODS.plain}`),
  }))
  return Object.entries(shift).map(([screen, value]) => ({
    what: `layout shift with late pictures: ${screen}`,
    value,
    target: 0.05,
  }))
}
