import { expect, type Locator, type Page } from '@playwright/test'
import { ACCOUNTS, issueToken, type AccountName } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { takeToast, toastsOnRecord } from './toasts'

export type { AccountName }

type Point = [x: number, y: number]

export interface OpenOptions {
  /** Start signed in. */
  as?: AccountName
  /** Start as on a first launch, before the user has consented. */
  firstLaunch?: boolean
  /** Further values in the storage at the start. */
  storage?: Record<string, unknown>
  /** Do not wait for the browser's `load`, which a held picture would put off for good. */
  picturesHeld?: boolean
}

/** Any file of the app's origin gives access to its storage without starting the app. */
export const AT_REST = 'static/images/qk_logo.png'

/** Whatever lies in a drawer or dialog that is on its way out. */
const CLOSING = 'xpath=ancestor-or-self::*[contains(@class, "-leave-active")]'

/** The app in one browser tab, as a user handles it. */
export class App {
  /** The top page with its popups. Covered pages are still in the document, so look things up from here. */
  readonly screen: Locator
  /** The toast on screen just now. For what the app has said, use `expectToast` and `expectNoToast`. */
  readonly toast: Locator
  /** The dialog or drawer on top, unless it is closing. */
  readonly dialog: Locator
  private requestsInFlight = new Set<unknown>()
  private requestsMade = 0

  constructor(
    readonly page: Page,
    readonly shop: Shop,
    private readonly url: string,
  ) {
    this.screen = page.locator('.page-frame.top')
    this.toast = page.locator('.toast[role=alert]')
    this.dialog = page
      .getByRole('dialog')
      .filter({ hasNot: page.locator(CLOSING) })
      .last()
    page.on('request', (request) => {
      this.requestsInFlight.add(request)
      this.requestsMade++
    })
    page.on('requestfinished', (request) => this.requestsInFlight.delete(request))
    // A read that broke off goes out again in a moment.
    page.on('requestfailed', (request) => setTimeout(() => this.requestsInFlight.delete(request), 1000))
  }

  /** Starts the app, at a page such as "pages/x/y?id=1" or at its entry. Later calls restart it, storage kept. */
  async open(address = '', { as, firstLaunch, storage, picturesHeld }: OpenOptions = {}): Promise<void> {
    const uid = as && ACCOUNTS[as].uid
    const values = {
      ...(!firstLaunch && { app_privacy_agreed_version: '2026-12-09' }),
      ...(uid && { LOGIN_STATUS_TOKEN: issueToken(this.shop, uid), UID: uid }),
      ...storage,
    }
    if (this.page.url() !== this.url + AT_REST) await this.page.goto(this.url + AT_REST)
    await this.page.evaluate((entries) => {
      for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value))
    }, Object.entries(values))
    this.requestsInFlight.clear()
    await this.page.goto(this.url + (address && `#/${address.replace(/^\//, '')}`), {
      waitUntil: picturesHeld ? 'domcontentloaded' : 'load',
    })
    await this.screen.waitFor({ timeout: 45_000 })
  }

  /** The visible elements of the top page that hold a text. */
  text(text: string | RegExp, options?: { exact?: boolean }): Locator {
    return this.screen.getByText(text, options).filter({ visible: true })
  }

  /** The button with exactly this name, or a matching one, on the top page or in a dialog over the app. */
  button(name: string | RegExp): Locator {
    return this.page.getByRole('button', { name, exact: true }).filter({ hasNot: this.page.locator(CLOSING) })
  }

  tab(name: string | RegExp): Locator {
    return this.screen.getByRole('tab', { name })
  }

  checkbox(name: string): Locator {
    return this.screen.getByRole('checkbox', { name })
  }

  /** The field with exactly this label. */
  textbox(name: string): Locator {
    return this.screen.getByRole('textbox', { name, exact: true })
  }

  /** The field with exactly this placeholder, or a matching one. */
  field(placeholder: string | RegExp): Locator {
    return this.screen.getByPlaceholder(placeholder, { exact: true })
  }

  /** Taps these buttons, one after another. */
  async tap(...names: (string | RegExp)[]): Promise<void> {
    for (const name of names) await this.button(name).click()
  }

  /** Taps a button once more, even under a mask; if its page is gone or covered by now, does nothing. */
  async tapAgain(text: string): Promise<void> {
    await this.page
      .getByText(text)
      .evaluateAll((buttons: HTMLElement[]) =>
        buttons.find((button) => button.closest('.page-frame.top'))?.click(),
      )
  }

  async search(keyword: string): Promise<void> {
    await this.screen.getByRole('searchbox').fill(keyword)
    await this.screen.getByRole('searchbox').press('Enter')
  }

  /** Waits for a toast, which may also have come and gone since the last one that was expected. */
  async expectToast(text: string): Promise<void> {
    await expect.poll(() => this.page.evaluate(takeToast, text), { message: 'toasts' }).toContain(text)
  }

  /** Waits for all replies, and fails on any toast since the last one that was expected. */
  async expectNoToast(): Promise<void> {
    await this.settled()
    expect(await this.page.evaluate(toastsOnRecord), 'toasts').toEqual([])
  }

  /** Waits until a route, such as "pages/x/y", is on top, and returns its query. */
  async expectRoute(route: string): Promise<Record<string, string>> {
    await expect(this.screen).toHaveAttribute('data-route', route)
    return Object.fromEntries(new URLSearchParams(this.page.url().split('?')[1]))
  }

  /** Presses the system's back button. */
  async back(): Promise<void> {
    await this.page.evaluate(
      () =>
        new Promise((resolve) => {
          addEventListener('popstate', () => resolve(null), { once: true })
          history.back()
        }),
    )
  }

  /** Puts the app into the background, or back to the front. */
  turn(state: DocumentVisibilityState): Promise<void> {
    return this.page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
  }

  stored(key: string): Promise<unknown> {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  }

  /** What is on the clipboard. */
  copied(): Promise<string> {
    return this.page.evaluate(() => navigator.clipboard.readText())
  }

  /** Scrolls the top page, or a scroll area, to a height in px; by default to its end. */
  async scroll(top = 1e7, area = this.screen.locator('.page-scroller')): Promise<void> {
    await area.evaluate((element, to) => element.scrollTo(0, to), top)
  }

  /** Drags a finger over an element, between two points of the window. */
  async swipe(target: Locator, from: Point, to: Point): Promise<void> {
    const at = ([clientX, clientY]: Point) => ({ touches: [{ identifier: 0, clientX, clientY }] })
    await target.dispatchEvent('touchstart', at(from))
    await target.dispatchEvent('touchmove', at(to))
    await target.dispatchEvent('touchend')
  }

  async pullDown(): Promise<void> {
    await this.swipe(this.screen.locator('.page-scroller'), [180, 100], [180, 320])
  }

  /** Two taps before the app can draw in between. */
  async doubleTap(target: Locator): Promise<void> {
    await target.click({ trial: true })
    await target.evaluate((element: HTMLElement) => [element.click(), element.click()])
  }

  /** Waits until no request has been made or under way for a moment. */
  async settled(): Promise<void> {
    let quiet = 0
    let lastCount = this.requestsMade
    const look = async () => {
      // A page that is too busy to answer is not quiet. One that is being replaced cannot answer.
      await this.page.evaluate(() => {}).catch(() => {})
      quiet = this.requestsInFlight.size || this.requestsMade !== lastCount ? 0 : quiet + 1
      lastCount = this.requestsMade
      return quiet
    }
    await expect.poll(look, { intervals: [50], timeout: 45_000 }).toBeGreaterThan(5)
  }
}
