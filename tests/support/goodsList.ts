import { site } from '#demo/content/site/state'
import type { Shop } from '#demo/core/shop'
import type { App } from './app'

/** With these stored, the shopper may choose among the stores. */
export const FREE_STORE_CHOICE = { shop_operation_type: 1, belongShow: 1 }

/** Switches the cart buttons on, which the demo shop leaves off. */
export const offerCart = (shop: Shop) => void (site(shop).productDesign.showCart = 1)

export const cards = (app: App) => app.screen.locator('.goods-card')

export const tapCart = (app: App, name: string) =>
  cards(app).filter({ hasText: name }).getByRole('button', { name: '加入购物车' }).click()
