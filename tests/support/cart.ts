import type { Page } from '@playwright/test'
import { ACCOUNTS } from '#demo/account/users/state'
import { productById } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { addLine } from '#demo/trade/cart/state'

/** The cart leaves for home after 600 ms. This drops that one timer, and time runs on for all others. */
export const keepCartOpen = (page: Page) =>
  page.addInitScript(() => {
    const start = window.setTimeout
    Object.assign(window, {
      setTimeout: (handler: TimerHandler, ms?: number, ...args: unknown[]) =>
        ms === 600 ? 0 : start(handler, ms, ...args),
    })
  })

/** Puts a product's first SKU into the shopper's cart. */
export function putInCart(shop: Shop, productId: number, num = 1) {
  const unique = productById(shop, productId).skus[0]!.unique
  return addLine(shop, { uid: ACCOUNTS.shopper.uid, productId, unique, num, storeId: 0, place: 'cart' })
}
