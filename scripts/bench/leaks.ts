import type { Figure } from './figures'
import { DETAILS, LIST, openWindow, withPhone, type Bench } from './phone'

const ROUNDS = 50
/** These load the details' code, which stays. */
const WARM_UP_ROUNDS = 2
/** Long enough for every passing timer to run out. */
const REST_MS = 3000

export const leaks = (bench: Bench) =>
  withPhone(bench, async (phone): Promise<Figure[]> => {
    const { page, app, devtools, slowDown } = await openWindow(bench, phone)

    async function visitDetails(rounds: number) {
      for (let round = 0; round < rounds; round++) {
        await app.screen.locator('.goods-card').first().tap()
        await app.expectRoute(DETAILS)
        await app.settled()
        await app.back()
        await app.expectRoute(LIST)
      }
    }

    async function takeStock() {
      await page.waitForTimeout(REST_MS)
      // The second collection frees the nodes that the first one's garbage held.
      await devtools.send('HeapProfiler.collectGarbage')
      await devtools.send('HeapProfiler.collectGarbage')
      const { usedSize } = await devtools.send('Runtime.getHeapUsage')
      const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters')
      const timers = await page.evaluate(() => window.probe.timers.size)
      return { heap: usedSize / 1e6, nodes, listeners: jsEventListeners, timers }
    }

    // Nothing here is timed.
    await slowDown(1)
    await page.addInitScript(() => window.probe.countTimers())
    await app.open(`/${LIST}`, { as: 'shopper' })
    await visitDetails(WARM_UP_ROUNDS)
    const before = await takeStock()
    await visitDetails(ROUNDS)
    const after = await takeStock()

    return (['heap', 'nodes', 'listeners', 'timers'] as const).map((name) => ({
      what: `${ROUNDS} rounds of list, details and back: growth of ${name}`,
      value: after[name] - before[name],
      ...(name === 'heap' ? { unit: 'MB', target: 2 } : { target: 0 }),
    }))
  })
