import { listedProducts, products } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { orderByNumber, ORDERS, orders } from '#demo/trade/orders/state'
import type { OpenOptions } from '../../tests/support/app'
import { gate } from '../../tests/support/gates'
import { asStaff, STAFF_ROUTES } from '../../tests/support/staff'
import { medians, type Figure } from './figures'
import { CPU_SLOWDOWN, LIST, openWindow, withPhone, type Bench } from './phone'

const RUNS = 5
const LAST_PAGE = 50
/** Long enough for the pictures of the earlier pages to be in. */
const REST_MS = 3000

interface LongList {
  name: string
  route: string
  options?: OpenOptions
  /** The API path of its pages. */
  path: string
  pageSize: number
  cards: string
  /** Gives the shop at least so many rows. */
  stock(shop: Shop, count: number): void
}

const GOODS_LIST: LongList = {
  name: 'goods list',
  route: LIST,
  path: 'products',
  pageSize: 8,
  cards: '.goods-card',
  stock(shop, count) {
    while (listedProducts(shop).length < count) {
      const offset = products(shop).length * 10_000
      products(shop).push(...listedProducts(shop).map((product, at) => ({ ...product, id: offset + at })))
    }
  },
}

const STAFF_ORDERS: LongList = {
  name: 'staff order list',
  route: STAFF_ROUTES.orders,
  options: asStaff('admin'),
  path: 'admin/order/list',
  pageSize: 10,
  cards: '.staff-order-list article',
  // Copies of one order, so that the two timed pages hold the same work.
  stock(shop, count) {
    const model = orderByNumber(shop, ORDERS.unpaid)
    const copies = Array.from({ length: count }, (_, at) => ({ ...model, id: at + 1, order_id: `copy${at}` }))
    orders(shop).splice(0, Infinity, ...copies)
  },
}

const pageThrough = (bench: Bench, { route, options, path, pageSize, cards, stock }: LongList) =>
  withPhone(bench, async (phone) => {
    const { page, app, slowDown } = await openWindow(bench, phone)
    const { shop } = app
    stock(shop, LAST_PAGE * pageSize + 1)

    /** The ms from the reply's arrival to the paint of its cards, but for the last, which waits its turn. */
    async function append(number: number, { timed = false } = {}) {
      // If the last card of the page before landed during the scroll, the end would move out of reach.
      await page
        .locator(cards)
        .nth((number - 1) * pageSize - 1)
        .waitFor()
      const reply = gate()
      shop.spoil(path, { delay: reply.delay, times: 1 })
      await slowDown(timed ? CPU_SLOWDOWN : 1)
      await page.evaluate(([cards, count]) => window.probe.awaitPaint(cards, count), [
        cards,
        number * pageSize - 1,
      ] as const)
      await app.scroll()
      if (timed) await page.waitForTimeout(REST_MS)
      await page.evaluate(() => performance.clearResourceTimings())
      reply.open()
      return page.evaluate(
        async ([cards, address]) => {
          const painted = await window.probe.painted(cards)
          const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
          return painted - (resources.find(({ name }) => name.includes(address))?.responseEnd ?? NaN)
        },
        [cards, `/api/${path}`] as const,
      )
    }

    await app.open(`/${route}`, options)
    await page.locator(cards).first().waitFor()
    await app.settled()
    const second = await append(2, { timed: true })
    for (let number = 3; number < LAST_PAGE; number++) await append(number)
    await app.settled()
    return { second, last: await append(LAST_PAGE, { timed: true }) }
  })

async function compare(bench: Bench, list: LongList): Promise<Figure[]> {
  const { second, last } = await medians(RUNS, () => pageThrough(bench, list))
  return [
    { what: `appending page 2 of the ${list.name}`, value: second, unit: 'ms' },
    { what: `appending page ${LAST_PAGE}`, value: last, unit: 'ms', target: 1.5 * second },
  ]
}

export const paging = (bench: Bench) => compare(bench, GOODS_LIST)
export const staffPaging = (bench: Bench) => compare(bench, STAFF_ORDERS)
