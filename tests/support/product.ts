import type { App, OpenOptions } from './app'

export const DETAILS = 'pages/goods_details/index'
export const OFFERS = /^product\/detail\/activity/

/** Starts the app on a product's details, and waits until all of it has loaded. */
export async function openProduct(app: App, id: number | string, options?: OpenOptions): Promise<void> {
  await app.open(`/${DETAILS}?id=${id}`, options)
  await app.button('收藏').waitFor()
  await app.settled()
}

export const price = (app: App) => app.screen.locator('.price-row')

/** A `delay` for `shop.spoil` that lasts until `open` is called. */
export function gate() {
  let open = () => {}
  const delay = new Promise<void>((resolve) => (open = resolve))
  return { delay, open }
}
