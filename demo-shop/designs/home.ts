import type { DiyBlock } from '@/api/diy'
import type { Shop } from '../core/shop'
import { combinedHeader, headlines, iconMenu, promotionCube } from './frontBlocks'
import { tabbedGoods } from './goodsBlocks'

/** The shop's front page, top to bottom. */
export const homeBlocks = (shop: Shop): DiyBlock[] => [
  combinedHeader(shop),
  iconMenu(shop),
  headlines(),
  // coupon

  // seckill

  promotionCube(shop),

  // combination

  tabbedGoods(shop),
]
