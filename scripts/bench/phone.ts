import type { Browser, BrowserContext } from '@playwright/test'
import type { ShopServer } from '#demo/server'
import { App } from '../../tests/support/app'
import { createProbe } from './probe'

/** What every measurement is given: the browser, the demo shop, and the two builds with their addresses. */
export interface Bench {
  browser: Browser
  server: ShopServer
  app: { folder: string; url: string }
  floor: { folder: string; url: string }
}

export const CPU_SLOWDOWN = 4
export const LIST = 'pages/trade/goods_list/index'
export const DETAILS = 'pages/goods_details/index'

/** With these stored, no coupon offer lies over the home page. */
export const offersSeen = () => ({ oldUser: 1, tagDate: new Date().toLocaleDateString('zh-CN') })

/** Lends a phone with an empty storage and cache, facing a freshly seeded shop. */
export async function withPhone<T>(bench: Bench, use: (phone: BrowserContext) => Promise<T>): Promise<T> {
  bench.server.reset()
  const phone = await bench.browser.newContext({
    viewport: { width: 375, height: 812 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
  })
  // tsx wraps named functions in `__name`, also those that are sent to the page.
  await phone.addInitScript(`window.__name = (named) => named; window.probe = (${createProbe})()`)
  return use(phone).finally(() => phone.close())
}

/** A new window on the phone, at the slowed speed, with the app not yet started. */
export async function openWindow(bench: Bench, phone: BrowserContext) {
  const page = await phone.newPage()
  const devtools = await phone.newCDPSession(page)
  const slowDown = (rate: number) => devtools.send('Emulation.setCPUThrottlingRate', { rate })
  await slowDown(CPU_SLOWDOWN)
  return { page, devtools, slowDown, app: new App(page, bench.server.shop, bench.app.url) }
}
