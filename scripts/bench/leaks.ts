/*
 * Repeats a trip to a screen and back, and reports what the page still holds afterwards that it
 * did not hold before. `growthOver` does this in a single window: it warms up, takes stock, makes
 * the counted rounds and takes stock again. Each `RoundTrip` supplies the starting screen, the
 * account and the way to tell that the visited screen is working. The page's own counters come
 * from `window.probe`, whose counting has to be switched on before the app opens.
 */
import type { App, OpenOptions } from '../../tests/support/app'
import { STAFF_ROUTES } from '../../tests/support/staff'
import type { Figure } from './figures'
import { DETAILS, LIST, openWindow, withPhone, type Bench } from './phone'

/** These load the visited screen's code, which stays. */
const WARM_UP_ROUNDS = 2
/** Long enough for every passing timer to run out. */
const REST_MS = 3000

interface RoundTrip {
  name: string
  rounds: number
  /**
   * A route without its leading slash: it is opened as `/${from}`, and every return must land on
   * it again.
   */
  from: string
  options: OpenOptions
  /** Opens a screen and waits until it is at work. */
  visit(app: App): Promise<void>
  /** What else is counted. */
  also?: 'charts' | 'cameras'
}

const TO_DETAILS: RoundTrip = {
  name: 'details',
  rounds: 50,
  from: LIST,
  options: { as: 'shopper' },
  async visit(app) {
    await app.screen.locator('.goods-card').first().tap()
    await app.expectRoute(DETAILS)
  },
}

const TO_STATISTICS: RoundTrip = {
  name: 'statistics',
  rounds: 20,
  from: STAFF_ROUTES.adminWorkbench,
  options: { as: 'admin' },
  also: 'charts',
  async visit(app) {
    await app.button('今日销售额(元)').tap()
    await app.screen.locator('.data-chart canvas').first().waitFor()
  },
}

const TO_SCANNER: RoundTrip = {
  name: 'scanner',
  rounds: 20,
  from: STAFF_ROUTES.storeWorkbench,
  options: { as: 'clerk' },
  also: 'cameras',
  async visit(app) {
    await app.button('扫码核销').first().tap()
    // `currentTime` is undefined without a video and 0 until the first frames play, and both keep
    // this waiting. A round therefore counts only once the camera is really running.
    await app.page.waitForFunction(() => document.querySelector('video')?.currentTime)
  },
}

const growthOver = (bench: Bench, { name, rounds, from, options, visit, also }: RoundTrip) =>
  withPhone(bench, async (phone): Promise<Figure[]> => {
    const { page, app, devtools, slowDown } = await openWindow(bench, phone)

    async function goAndReturn(times: number) {
      for (let round = 0; round < times; round++) {
        await visit(app)
        await app.settled()
        await app.back()
        // The next round taps something on the starting screen, so the return must be complete
        // first.
        await app.expectRoute(from)
      }
    }

    async function takeStock() {
      await page.waitForTimeout(REST_MS)
      // The second collection frees the nodes that the first one's garbage held.
      await devtools.send('HeapProfiler.collectGarbage')
      await devtools.send('HeapProfiler.collectGarbage')
      const { usedSize } = await devtools.send('Runtime.getHeapUsage')
      const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters')
      // Read after the collections, since the probe holds canvases through weak references, which
      // still resolve until the garbage is gone.
      const held = await page.evaluate(() => window.probe.held())
      return { heap: usedSize / 1e6, nodes, listeners: jsEventListeners, ...held }
    }

    // Nothing here is timed.
    await slowDown(1)
    // The wrappers see only the timers and cameras that are started after them, so they are
    // registered before `open`.
    await page.addInitScript(() => (window.probe.countTimers(), window.probe.countDevices()))
    await app.open(`/${from}`, options)
    await goAndReturn(WARM_UP_ROUNDS)
    const before = await takeStock()
    await goAndReturn(rounds)
    const after = await takeStock()

    const trip = `${rounds} visits to the ${name}`
    // Heap use wavers a little even without a leak, so it may grow by 2 MB: from 21.5 to 22.9 is
    // 1.4 and meets the target. The other kinds are exact counts and may not grow at all; a fall
    // meets the target too.
    const growth = (['heap', 'nodes', 'listeners', 'timers'] as const).map((kind) => ({
      what: `${trip}: growth of ${kind}`,
      value: after[kind] - before[kind],
      ...(kind === 'heap' ? { unit: 'MB', target: 2 } : { target: 0 }),
    }))
    // This is the final count, not a difference, so a chart or camera left over from the warm-up
    // rounds shows as well.
    return also ? [...growth, { what: `${trip}: ${also} left`, value: after[also], target: 0 }] : growth
  })

export const leaks = (bench: Bench) => growthOver(bench, TO_DETAILS)
export const staffLeaks = async (bench: Bench) => [
  ...(await growthOver(bench, TO_STATISTICS)),
  ...(await growthOver(bench, TO_SCANNER)),
]
