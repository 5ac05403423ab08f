/*
 * Describes each kind of activity goods in one table: how its detail is loaded, which fields carry
 * its ids, which sku is chosen first, and what its price card, poster and footer show. An entry's
 * `load` fetches the product; `buttons` and `struck` then work on that product and the chosen sku.
 * They are plain functions without state, so they can be called again at each change of sku. A
 * `type` without an entry gives undefined.
 */
import type { ApiResponse, Id, Money } from '@/api/client/types'
import { getPointsProductDetail, getProductDetail } from '@/api/goods'
import {
  getCombinationDetail,
  getNewcomerProductDetail,
  getSeckillDetail,
  type ActivityDetail,
  type ActivityProduct,
} from '@/api/marketing/activityProduct'
import { FLASH_SALE, GROUP_BUY, NEWCOMER_GOODS, POINTS_GOODS, PRESALE } from '@/features/goods/toGoodsDetail'
import { firstInStockOrFirst, firstWithQuota, type DefaultRule } from '@/features/sku/skuRules'
import type { SelectedSku } from '@/features/sku/types'
import { toNumber } from '@/utils/values'

export const FLASH_STATUS = { ended: 0, running: 1, upcoming: 2, closed: 3 }
const PRESALE_STATUS = { upcoming: 1, ended: 3 }

interface FooterButton {
  label: string
  /** Absent for a grey, inert button. */
  action?: 'openAlone' | 'goCat'
}

/**
 * Partial, so that the buttons can be worked out while fields are missing.
 */
type Offered = Partial<ActivityProduct>
type Chosen = Pick<SelectedSku, 'stock' | 'quota' | 'ot_price'>

interface ActivityKind {
  /**
   * Only the flash sale passes `time_id` on; the other kinds load by `id` alone.
   */
  load(id: Id, time_id: Id): Promise<ApiResponse<ActivityDetail>>
  /** The field under which the page's `id` goes to the cart. */
  cartKey: 'secKillId' | 'combinationId' | 'storeIntegralId' | 'newcomerId' | 'productId'
  /** The field of the product with which the stores are asked for. */
  storesKey: 'id' | 'product_id'
  defaultRule: DefaultRule
  /**
   * Left out for points goods and newcomer goods.
   */
  priceCard?: {
    label: string
    background: string
    struck(product: Offered, chosen: Chosen): Money | undefined
  }
  salesLabel: string
  poster: { title: 'title' | 'store_name'; otPrice: 'product_price' | 'ot_price' }
  buttons(product: Offered, chosen: Chosen): FooterButton[]
}

const ALONE: FooterButton = { label: '单独购买', action: 'openAlone' }
const SOLD_OUT = { label: '已售罄' }
const UPCOMING = { label: '未开始' }
const ENDED = { label: '已结束' }

/**
 * Both must leave something: a quota of 5 with a stock of 0 is sold out, and so is a missing
 * quota.
 */
const inQuota = ({ quota, stock }: Chosen) => toNumber(quota) > 0 && stock > 0
const buyIf = (available: boolean, label: string): FooterButton =>
  available ? { label, action: 'goCat' } : SOLD_OUT

function flashButtons({ status }: Offered, chosen: Chosen): FooterButton[] {
  // The fallback NaN keeps a missing status apart from 0, which means ended. It matches no case,
  // so only the separate purchase is offered.
  switch (toNumber(status, NaN)) {
    case FLASH_STATUS.running:
      return [ALONE, buyIf(inQuota(chosen), '立即购买')]
    case FLASH_STATUS.upcoming:
      return [ALONE, UPCOMING]
    case FLASH_STATUS.ended:
      return [ALONE, ENDED]
    case FLASH_STATUS.closed:
      // A closed sale never offers its own purchase; the grey button is added only when quota or
      // stock is used up.
      return inQuota(chosen) ? [ALONE] : [ALONE, SOLD_OUT]
    default:
      return [ALONE]
  }
}

function presaleButtons({ presale_pay_status }: Offered, { stock }: Chosen): FooterButton[] {
  // Here a missing status needs no NaN, since 0 is neither upcoming nor ended. It goes on to the
  // check of the stock, as status 2 does.
  const status = toNumber(presale_pay_status)
  if (status === PRESALE_STATUS.upcoming) return [UPCOMING]
  return [status === PRESALE_STATUS.ended ? ENDED : buyIf(stock > 0, '立即购买')]
}

/** What differs between the activities, by the link's `type`. */
export const ACTIVITY_KINDS: Partial<Record<number, ActivityKind>> = {
  [FLASH_SALE]: {
    load: (id, time_id) => getSeckillDetail(id, { time_id }),
    cartKey: 'secKillId',
    storesKey: 'id',
    defaultRule: firstWithQuota,
    priceCard: {
      label: '秒杀价',
      background: 'product/seckill_background.png',
      // The struck price comes from the chosen sku and so changes with the choice, while the other
      // price cards take it from the product.
      struck: (_, sku) => sku.ot_price,
    },
    salesLabel: '销量',
    poster: { title: 'title', otPrice: 'product_price' },
    buttons: flashButtons,
  },
  [GROUP_BUY]: {
    load: (id) => getCombinationDetail(id),
    cartKey: 'combinationId',
    storesKey: 'product_id',
    defaultRule: firstWithQuota,
    priceCard: {
      label: '拼团价',
      background: 'product/pink_background.png',
      struck: (goods) => goods.product_price,
    },
    salesLabel: '销量',
    poster: { title: 'title', otPrice: 'product_price' },
    buttons: (_, chosen) => [ALONE, buyIf(inQuota(chosen), '立即开团')],
  },
  [POINTS_GOODS]: {
    load: (id) => getPointsProductDetail(id),
    cartKey: 'storeIntegralId',
    storesKey: 'product_id',
    defaultRule: firstWithQuota,
    salesLabel: '已兑换',
    poster: { title: 'title', otPrice: 'product_price' },
    // Points goods have no separate purchase, so the exchange is the only button.
    buttons: (_, chosen) => [buyIf(inQuota(chosen), '立即兑换')],
  },
  [PRESALE]: {
    // A presale loads the ordinary product detail, which is why its cart key is `productId` and
    // its stores are asked for by `id`.
    load: (id) => getProductDetail(id),
    cartKey: 'productId',
    storesKey: 'id',
    defaultRule: firstInStockOrFirst,
    priceCard: {
      label: '预售价',
      background: 'product/presell_background.png',
      struck: (goods) => goods.ot_price,
    },
    salesLabel: '已预定',
    poster: { title: 'store_name', otPrice: 'ot_price' },
    buttons: presaleButtons,
  },
  [NEWCOMER_GOODS]: {
    load: (id) => getNewcomerProductDetail(id),
    cartKey: 'newcomerId',
    storesKey: 'product_id',
    defaultRule: firstInStockOrFirst,
    salesLabel: '销量',
    poster: { title: 'store_name', otPrice: 'product_price' },
    // The quota is ignored here, in line with the default rule above, which goes by stock.
    buttons: (_, { stock }) => [buyIf(stock > 0, '立即购买')],
  },
}
