/*
 * Holds a shop's designs as a map from design id to page. Each page is assembled from a plain list
 * of blocks, which `designOf` stamps and keys in order. `publishDesign` puts a new page into the
 * map that `designs(shop)` returns, and the version sent to the apps is hashed from the page found
 * there.
 */
import type { DiyBlock, DiyPage } from '@/api/content/diy'
import { defineState, type Shop } from '../../core/shop'
import { breakfastBlocks, levelUpgradeBlocks, officialBlocks } from './brand'
import { activityGallery } from './gallery/activities'
import { cardGallery } from './gallery/cards'
import { contentGallery } from './gallery/content'
import { headerGallery } from './gallery/headers'
import { homeBlocks } from './home'
import { DESIGN } from './ids'

const FIRST_TIMESTAMP = 1_700_000_000_000

/** A design that draws the blocks in the order given. */
function designOf(title: string, blocks: DiyBlock[]): DiyPage {
  // The block is spread last, so a `timestamp` of its own would win here, while the key below
  // still follows the position.
  const stamped = blocks.map((block, index) => ({ timestamp: FIRST_TIMESTAMP + index, ...block }))
  // Keys rise with the position: the third block sits under 1700000000002. Two blocks of the same
  // name therefore never collide.
  const value = Object.fromEntries(stamped.map((block, index) => [FIRST_TIMESTAMP + index, block]))
  return { title, is_show: 1, is_bg_color: 1, color_picker: '#f5f5f5', is_bg_pic: 0, value }
}

/** Every block in every style. */
export const galleryBlocks = (shop: Shop): DiyBlock[] =>
  [headerGallery, contentGallery, cardGallery, activityGallery].flatMap((gallery) => gallery(shop))

export const designs = defineState(
  (shop) =>
    new Map<number, DiyPage>([
      [DESIGN.home, designOf('禾岚食品优选', homeBlocks(shop))],
      [DESIGN.gallery, designOf('组件一览', galleryBlocks(shop))],
      [DESIGN.breakfast, designOf('元气早餐节', breakfastBlocks(shop))],
      [DESIGN.official, { ...designOf('官网', officialBlocks(shop)), is_bg_color: 0 }],
      [DESIGN.levelUpgrade, designOf('升级专区', levelUpgradeBlocks(shop))],
    ]),
)

/** Replaces a design's blocks, as the back office does on saving. */
export function publishDesign(shop: Shop, id: number, blocks: DiyBlock[], page: Partial<DiyPage> = {}): void {
  // The old page is dropped whole, not merged: fields missing from `page` fall back to the
  // defaults of `designOf`. A `value` in `page` would replace the blocks too.
  designs(shop).set(id, { ...designOf('专题', blocks), ...page })
}
