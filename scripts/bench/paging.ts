import { listedProducts, products } from '#demo/goods/state'
import { gate } from '../../tests/support/gates'
import { medians, type Figure } from './figures'
import { CPU_SLOWDOWN, LIST, openWindow, withPhone, type Bench } from './phone'

const RUNS = 5
const PAGE_SIZE = 8
const LAST_PAGE = 50
/** Long enough for the pictures of the earlier pages to be in. */
const REST_MS = 3000
const CARDS = '.goods-card'

const pageThrough = (bench: Bench) =>
  withPhone(bench, async (phone) => {
    const { page, app, slowDown } = await openWindow(bench, phone)
    const { shop } = app
    while (listedProducts(shop).length <= LAST_PAGE * PAGE_SIZE) {
      const offset = products(shop).length * 10_000
      products(shop).push(...listedProducts(shop).map((product, at) => ({ ...product, id: offset + at })))
    }

    /** The ms from the reply's arrival to the paint of its cards, but for the last, which waits its turn. */
    async function append(number: number, { timed = false } = {}) {
      const reply = gate()
      shop.spoil('products', { delay: reply.delay, times: 1 })
      await slowDown(timed ? CPU_SLOWDOWN : 1)
      await page.evaluate(([cards, count]) => window.probe.awaitPaint(cards, count), [
        CARDS,
        number * PAGE_SIZE - 1,
      ] as const)
      await app.scroll()
      if (timed) await page.waitForTimeout(REST_MS)
      await page.evaluate(() => performance.clearResourceTimings())
      reply.open()
      return page.evaluate(async (cards) => {
        const painted = await window.probe.painted(cards)
        const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
        return painted - (resources.find(({ name }) => name.includes('/api/products'))?.responseEnd ?? NaN)
      }, CARDS)
    }

    await app.open(`/${LIST}`)
    await page.locator(CARDS).first().waitFor()
    await app.settled()
    const second = await append(2, { timed: true })
    for (let number = 3; number < LAST_PAGE; number++) await append(number)
    await app.settled()
    return { second, last: await append(LAST_PAGE, { timed: true }) }
  })

export async function paging(bench: Bench): Promise<Figure[]> {
  const { second, last } = await medians(RUNS, () => pageThrough(bench))
  return [
    { what: 'appending page 2 of the goods list', value: second, unit: 'ms' },
    { what: `appending page ${LAST_PAGE}`, value: last, unit: 'ms', target: 1.5 * second },
  ]
}
