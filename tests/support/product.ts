import type { App, OpenOptions } from './app'
import { ROUTES } from './routes'

export const OFFERS = /^product\/detail\/activity/

/** Starts the app on a product's details, and waits until all of it has loaded. */
export async function openProduct(app: App, id: number | string, options?: OpenOptions): Promise<void> {
  await app.open(`${ROUTES.product}?id=${id}`, options)
  await app.button('收藏').waitFor()
  await app.settled()
}

export const price = (app: App) => app.screen.locator('.price-row')
