import { expect, test as base } from '@playwright/test'
import type { Shop } from '#demo/core/shop'
import { startShop, type ShopServer } from '#demo/server'
import { serveBuild } from '../../scripts/build/app-server'
import { App } from './app'
import { recordToasts } from './toasts'

/** How the app logs what nothing caught, and how Vue warns in a debug build. */
const UNCAUGHT = /^\[(App\] 未|Vue warn|eventHub|Tips)/

/** Each test gets a fresh shop, and fails on an uncaught error or a call that the shop cannot answer. */
export const test = base.extend<
  { shop: Shop; app: App; errors: string[] },
  { servers: { shop: ShopServer; appUrl: string } }
>({
  servers: [
    async ({ browserName: _ }, use) => {
      const shop = await startShop()
      const app = await serveBuild(process.env.APP_BUILD!, shop.origin)
      await use({ shop, appUrl: app.url })
      await app.close()
      shop.close()
    },
    { scope: 'worker' },
  ],

  shop: ({ servers }, use) => use(servers.shop.reset()),

  errors: async ({ page, shop }, use) => {
    const errors: string[] = []
    page.on('pageerror', (error) => errors.push(error.stack || error.message))
    page.on(
      'console',
      (message) => UNCAUGHT.test(message.text()) && errors.push(message.text().slice(0, 600)),
    )
    await use(errors)
    await page.close()
    expect([...errors, ...shop.errors], 'errors in the app or the shop').toEqual([])
  },

  app: async ({ page, shop, servers, errors: _ }, use) => {
    await page.addInitScript(recordToasts)
    await use(new App(page, shop, servers.appUrl))
  },
})

export { expect }
