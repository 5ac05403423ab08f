import type { Page } from '@playwright/test'
import type { Fault, Shop } from '#demo/core/shop'

/** A `delay` for `shop.spoil` that lasts until `open` is called. */
export function gate() {
  let open = () => {}
  const delay = new Promise<void>((resolve) => (open = resolve))
  return { delay, open }
}

/** Holds back the next reply on a path (or so many `times`) until the returned function is called. */
export function hold(shop: Shop, path: string | RegExp, fault?: Fault): () => void {
  const { delay, open } = gate()
  shop.spoil(path, { times: 1, ...fault, delay })
  return open
}

/** Holds back the shop's pictures until the returned function is called. Open the app with `picturesHeld`. */
export async function holdPictures(page: Page): Promise<() => void> {
  const { delay, open } = gate()
  await page.route('**/uploads/**', (route) => delay.then(() => route.continue()))
  return open
}

/** Stops the page's timers, which from then on move only by `page.clock.runFor`. */
export async function stopClock(page: Page): Promise<void> {
  // Pausing jumps to a given time and fires what is due by then. From a fixed time there is nothing to jump.
  const now = Date.now()
  await page.clock.setFixedTime(now)
  await page.clock.pauseAt(now)
  await page.clock.setSystemTime(now)
}
