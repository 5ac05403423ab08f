import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../core/shop'
import { couponBlock, EMBER, flashSaleStrip, groupBuyRow, rankingBlock } from './activityBlocks'
import { combinedHeader, headlines, iconMenu, promotionCube } from './frontBlocks'
import { tabbedGoods } from './goodsBlocks'
import { choice, color } from './settings'

/** The shop's front page, top to bottom. Its prices are orange, as they are on every other page. */
export const homeBlocks = (shop: Shop): DiyBlock[] => [
  combinedHeader(shop),
  iconMenu(shop),
  headlines(),
  couponBlock(4, { toneConfig: choice(1) }),
  flashSaleStrip(shop),
  promotionCube(shop),
  groupBuyRow(shop),
  rankingBlock(shop, 0, { toneConfig: choice(1) }),
  tabbedGoods(shop, { toneGoodsConfig: choice(1), goodsPriceColor: color(EMBER), bntStyleConfig: choice(1) }),
]
