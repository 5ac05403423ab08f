import { DESIGN } from '#demo/content/designs/ids'
import { publishDesign } from '#demo/content/designs/state'
import type { Shop } from '#demo/core/shop'
import type { DiyBlock } from '@/api/content/diy'
import type { App } from './app'
import { ROUTES } from './routes'

export const blocksNamed = (app: App, name: string) => app.screen.locator(`[data-block=${name}]`)

export const blockOf = (app: App, name: string) => blocksNamed(app, name).first()

export const publishHome = (shop: Shop, ...blocks: DiyBlock[]) => publishDesign(shop, DESIGN.home, blocks)

/** The `url` of a row of the all-pages table that shows these blocks on the home page. */
export const homeWith = (blocks: (shop: Shop) => DiyBlock[]) => (shop: Shop) => {
  publishHome(shop, ...blocks(shop))
  return ROUTES.home
}
