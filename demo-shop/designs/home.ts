import type { DiyBlock } from '@/api/diy'
import type { Shop } from '../core/shop'

/** The shop's front page, top to bottom. */
export const homeBlocks = (shop: Shop): DiyBlock[] => [
  // homeComb: banners and category tabs; its micro-page tab shows DESIGN.breakfast

  // news

  // menus

  // coupon

  // seckill

  // pictureCube

  // combination

  // promotionList
]
