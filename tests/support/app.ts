import { expect, type Locator, type Page } from '@playwright/test'
import type { Shop } from '#demo/core/shop'
import { ACCOUNTS, issueToken } from '#demo/users/state'

export type AccountName = keyof typeof ACCOUNTS

export interface OpenOptions {
  /** Start signed in. */
  as?: AccountName
  /** Start as on a first launch, before the user has consented. */
  firstLaunch?: boolean
  /** Further values in the storage at the start. */
  storage?: Record<string, unknown>
}

/** The app in one browser tab, as a user handles it. */
export class App {
  /** The top page with its popups. Covered pages are still in the document, so look things up from here. */
  readonly screen: Locator
  readonly toast: Locator
  /** The dialog or drawer on top. */
  readonly dialog: Locator
  private requestsInFlight = new Set<unknown>()

  constructor(
    readonly page: Page,
    readonly shop: Shop,
    private readonly url: string,
  ) {
    this.screen = page.locator('.page-frame.top')
    this.toast = page.locator('.toast[role=alert]')
    this.dialog = page.getByRole('dialog').last()
    page.on('request', (request) => this.requestsInFlight.add(request))
    page.on('requestfinished', (request) => this.requestsInFlight.delete(request))
    page.on('requestfailed', (request) => this.requestsInFlight.delete(request))
  }

  /** Starts the app, at a page such as "/pages/x/y?id=1" or at its entry. Later calls restart it, storage kept. */
  async open(address = '', { as, firstLaunch, storage }: OpenOptions = {}): Promise<void> {
    const uid = as && ACCOUNTS[as].uid
    const values = {
      ...(!firstLaunch && { app_privacy_agreed_version: '2026-12-09' }),
      ...(uid && { LOGIN_STATUS_TOKEN: issueToken(this.shop, uid), UID: uid }),
      ...storage,
    }
    // Any file of the app's origin gives access to its storage without starting the app.
    await this.page.goto(`${this.url}static/images/qk_logo.png`)
    await this.page.evaluate((entries) => {
      for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value))
    }, Object.entries(values))
    this.requestsInFlight.clear()
    await this.page.goto(this.url + (address && `#${address}`))
    await this.screen.waitFor({ timeout: 45_000 })
  }

  /** The visible elements of the top page that hold a text. */
  text(text: string | RegExp, options?: { exact?: boolean }): Locator {
    return this.screen.getByText(text, options).filter({ visible: true })
  }

  /** The button with exactly this name, or a matching one, on the top page or in a dialog over the app. */
  button(name: string | RegExp): Locator {
    return this.page.getByRole('button', { name, exact: true })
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

  stored(key: string): Promise<unknown> {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  }

  /** Scrolls the top page, or a scroll area, to a height in px; by default to its end. */
  async scroll(top = 1e7, area = this.screen.locator('.page-scroller')): Promise<void> {
    await area.evaluate((element, to) => element.scrollTo(0, to), top)
  }

  async pullDown(): Promise<void> {
    const scroller = this.screen.locator('.page-scroller')
    const at = (clientY: number) => ({ touches: [{ identifier: 0, clientX: 180, clientY }] })
    await scroller.dispatchEvent('touchstart', at(100))
    await scroller.dispatchEvent('touchmove', at(320))
    await scroller.dispatchEvent('touchend')
  }

  /** Two taps before the app can draw in between. */
  async doubleTap(target: Locator): Promise<void> {
    await target.click({ trial: true })
    await target.evaluate((element: HTMLElement) => [element.click(), element.click()])
  }

  /** Waits until no request has been under way for a moment. */
  async settled(): Promise<void> {
    let quiet = 0
    await expect
      .poll(() => (quiet = this.requestsInFlight.size ? 0 : quiet + 1), { intervals: [50], timeout: 30_000 })
      .toBeGreaterThan(5)
  }
}
