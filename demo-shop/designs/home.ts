import type { DiyBlock } from '@/api/diy'
import type { Shop } from '../core/shop'
import { couponBlock, flashSaleStrip, groupBuyRow, rankingBlock } from './activityBlocks'
import { combinedHeader, headlines, iconMenu, promotionCube } from './frontBlocks'
import { tabbedGoods } from './goodsBlocks'
import { choice } from './settings'

/** The shop's front page, top to bottom. */
export const homeBlocks = (shop: Shop): DiyBlock[] => [
  combinedHeader(shop),
  iconMenu(shop),
  headlines(),
  couponBlock(4, { toneConfig: choice(1) }),
  flashSaleStrip(shop),
  promotionCube(shop),
  groupBuyRow(shop),
  rankingBlock(shop, 0),
  tabbedGoods(shop),
]
