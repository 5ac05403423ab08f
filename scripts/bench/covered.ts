import { GOODS } from '#demo/catalogue/goods/state'
import type { Figure } from './figures'
import { DETAILS, offersSeen, openWindow, withPhone, type Bench } from './phone'

/** Longer than any carousel rests on a slide. */
const WATCH_MS = 6000

/** Each page's address, and something on it that opens another page. */
const PAGES = {
  home: ['/pages/index/index', '.goods-card'],
  'gallery of blocks': ['/pages/member/special/index?id=5', '.goods-card'],
  details: [`/${DETAILS}?id=${GOODS.plain}`, 'button:has-text("客服")'],
  'user centre': ['/pages/user/index', 'button:has-text("查看全部")'],
} as const

/** Runs in the page: the changes to a page's elements in so many ms, plus its running animations. */
async function countDrawing(frame: Element, ms: number) {
  let changes = 0
  const observer = new MutationObserver((records) => (changes += records.length))
  observer.observe(frame, { subtree: true, childList: true, attributes: true, characterData: true })
  await new Promise((resolve) => setTimeout(resolve, ms))
  observer.disconnect()
  // The browser leaves the styles of a covered page as they were, until they are asked for.
  for (const element of frame.querySelectorAll('*')) void getComputedStyle(element).animationName
  const animations = frame.getAnimations({ subtree: true })
  return changes + animations.filter(({ playState }) => playState === 'running').length
}

const drawingUnderCover = (bench: Bench, address: string, link: string) =>
  withPhone(bench, async (phone) => {
    const { page, app, slowDown } = await openWindow(bench, phone)
    // Nothing here is timed.
    await slowDown(1)
    await app.open(address, { as: 'shopper', storage: offersSeen() })
    await app.settled()
    await app.screen.locator(link).first().dispatchEvent('click')
    const frame = page.locator('.page-frame.covered')
    await frame.waitFor({ state: 'attached' })
    await app.settled()
    // The pictures that were off the screen start to load after two seconds.
    await page.waitForTimeout(2500)
    await app.settled()
    return frame.evaluate(countDrawing, WATCH_MS)
  })

export async function covered(bench: Bench): Promise<Figure[]> {
  const figures: Figure[] = []
  for (const [name, [address, link]] of Object.entries(PAGES)) {
    const value = await drawingUnderCover(bench, address, link)
    figures.push({ what: `changes and animations while covered: ${name}`, value, target: 0 })
  }
  return figures
}
