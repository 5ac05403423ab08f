import { medians, type Figure } from './figures'
import { offersSeen, openWindow, withPhone, type Bench } from './phone'

const RUNS = 9
const HOME = '[data-route="pages/index/index"]'
const BLOCKS = `${HOME} [data-block]`
/** A card with a real product, not one of the blanks that keep a block's space. */
const GOODS = `${HOME} :is(.goods-card, .activity-card):not([aria-busy="true"] *)`

export const start = (bench: Bench) =>
  withPhone(bench, async (phone): Promise<Figure[]> => {
    /** Launches in a new window; gives the ms from the start of navigation to each selector's paint. */
    async function launch(url: string, selectors: string[]) {
      const { page, app } = await openWindow(bench, phone)
      await page.addInitScript((all) => all.forEach((each) => window.probe.awaitPaint(each)), selectors)
      await page.goto(url)
      const times = await page.evaluate((all) => Promise.all(all.map(window.probe.painted)), selectors)
      await app.settled()
      await page.close()
      return times
    }

    async function launchBoth() {
      const [floor = NaN] = await launch(bench.floor.url, ['main'])
      const [entry = NaN, blocks = NaN, goods = NaN] = await launch(bench.app.url, ['main', BLOCKS, GOODS])
      return { floor, entry, blocks, goods }
    }

    const { page, app } = await openWindow(bench, phone)
    await app.open('', { as: 'shopper', storage: offersSeen() })
    await page.locator(GOODS).first().waitFor()
    await page.close()
    // The first launch stored the design, and the second stores its version.
    await launchBoth()

    const { floor, entry, blocks, goods } = await medians(RUNS, launchBoth)
    return [
      { what: "the floor's first paint", value: floor, unit: 'ms' },
      { what: 'warm start to the first paint', value: entry, unit: 'ms' },
      { what: "warm start to the home page's blocks", value: blocks, unit: 'ms' },
      { what: "warm start to the home page's first goods", value: goods, unit: 'ms', target: 2 * floor },
    ]
  })
