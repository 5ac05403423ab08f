import { readdirSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { Shop } from '#demo/core/shop'
import type { App, OpenOptions } from './app'
import { expect, test, testInKeptTab } from './test'

/** One row of the all-pages table: a screen in one state, with data. */
export interface PageCase extends OpenOptions {
  /** The name of the test and of the screenshot. */
  name: string
  /** The page's address; a function may first prepare the shop. */
  url: string | ((shop: Shop) => string)
  /** Prepares the browser's page before the app starts: init scripts, clocks and routes belong here, not in `act`. */
  before?(page: Page): Promise<unknown>
  /** Steps after opening, such as opening a drawer. */
  act?(app: App): Promise<unknown>
  /** A text of the data that must be on screen in the end. */
  shows: string | RegExp
  /** The route, for a row whose `act` leads to it from another page. */
  route?: string
}

/** An `act` that taps these buttons. */
export const tapping =
  (...names: (string | RegExp)[]) =>
  (app: App) =>
    app.tap(...names)

const TABLES = new URL('../pages/', import.meta.url)

/** The rows of every table in tests/pages. */
export async function loadPageCases(): Promise<PageCase[]> {
  const tables = await Promise.all(readdirSync(TABLES).map((file) => import(new URL(file, TABLES).href)))
  return tables.flatMap((table) => table.default)
}

/** Only a row that prepares the browser's page needs a tab of its own. */
export const testFor = (row: PageCase) => (row.before ? test : testInKeptTab)

export const addressOf = ({ url }: PageCase, shop: Shop) => (typeof url === 'string' ? url : url(shop))

export const routeOf = (row: PageCase): string => row.route ?? addressOf(row, new Shop('')).split('?')[0]!

const LEAKED = /undefined|NaN|Invalid Date|\[object Object\]|\bnull\b/

/** What lies under the clock and passes behind it when the page scrolls. Only pictures may, as a product's do. */
const behindClock = (app: App) =>
  app.screen.locator('.page-scroller').evaluate((page) => {
    if (page.scrollHeight <= page.clientHeight) return
    // A popup, or the shield that outlasts one, may lie over the page.
    const found = document.elementsFromPoint(page.clientWidth / 4, 20).find((one) => page.contains(one))
    for (let at: Element | null | undefined = found; at && at !== page; at = at.parentElement)
      if (/fixed|sticky/.test(getComputedStyle(at).position)) return
    return found?.matches('img, video') ? undefined : found?.className
  })

/** Fails on what no screen may show: leaked placeholders, sideways scrolling, and content that passes behind the clock. */
export async function expectCleanScreen(app: App): Promise<void> {
  const lines = (await app.page.locator('#app').innerText()).split('\n')
  const typed = await app.screen
    .locator('input, textarea')
    .evaluateAll((fields: HTMLInputElement[]) => fields.flatMap((field) => [field.value, field.placeholder]))
  expect(
    [...lines, ...typed].filter((text) => LEAKED.test(text)),
    'leaked placeholders',
  ).toEqual([])
  const overflow = () =>
    app.screen.locator('.page-scroller').evaluate((page) => page.scrollWidth - page.clientWidth)
  await expect.poll(overflow, { message: 'sideways overflow in px' }).toBeLessThanOrEqual(1)
  expect(await behindClock(app), 'passes behind the clock').toBeUndefined()
}
