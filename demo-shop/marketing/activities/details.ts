/*
 * Builds the detail pages of flash sales, group buys and newcomer goods. Each route finds the
 * entry for the asked id, and `activityDetail` lays the entry's price and remaining quota over the
 * product's usual details. The order type passed along must fit the activity, because it selects
 * the allowance that the quotas are counted against.
 */
import type * as api from '@/api/marketing/activityProduct'
import { detailRecord } from '../../catalogue/goods/records'
import type { Call } from '../../core/call'
import { HOUR, now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { get } from '../../core/routes'
import { ORDER_TYPE } from '../../trade/checkout/state'
import { ALLOWANCE, entryIn, flashSlotOf, groupSize, priceIn, quotaOf, type Entry } from './entries'
import { GROUP_BUYS, NEWCOMER_GOODS, slotRecord } from './state'

const GROUP_BUYERS = ['小满', '阿禾', '林晚秋', '一颗柚子']

/** The product's usual details, on the terms of an entry. */
function activityDetail(
  { shop, visitor }: Call,
  orderType: number,
  entry: Entry,
  more: Partial<api.ActivityProduct> = {},
): api.ActivityDetail {
  const { product } = entry
  const usual = detailRecord(shop, visitor, product)
  const skus = product.skus.map((sku) => {
    // The quota caps the stock shown: with 80 in stock and 30 left in the activity, the SKU offers
    // 30.
    const quota = quotaOf(shop, orderType, product.id, sku.unique).left
    return {
      ...sku,
      price: priceIn(entry, sku),
      ot_price: sku.price,
      quota,
      stock: Math.min(sku.stock, quota),
    }
  })
  // Later fields replace the usual ones, and `more` comes last so that a route has the final word.
  // `quota_show` is the full allowance, 4 × 30 = 120 for a flash sale of four SKUs, whereas
  // `quota` adds up what is left.
  return {
    ...usual,
    productValue: product.attrs.length ? Object.fromEntries(skus.map((sku) => [sku.suk, sku])) : [],
    storeInfo: {
      ...usual.storeInfo,
      id: entry.id,
      product_id: product.id,
      title: product.store_name,
      info: product.store_info,
      price: priceIn(entry, product.skus[0]),
      ot_price: product.skus[0].price,
      product_price: product.skus[0].price,
      stock: countOver(skus, (sku) => sku.stock),
      quota: countOver(skus, (sku) => sku.quota),
      quota_show: skus.length * (ALLOWANCE[orderType] ?? 0),
      ...more,
    },
  }
}

export const activityDetailRoutes = [
  get<typeof api.getSeckillDetail>('seckill/detail/:id', (call) => {
    // A running slot wins over the asked `time_id`, so price, status and end time all come from
    // the same slot.
    const slot = flashSlotOf(call.shop, call.number('id'), call.number('time_id'))
    const entry = entryIn(call.shop, slot.offers, call.number('id'))
    return activityDetail(call, ORDER_TYPE.flashSale, entry, {
      status: slotRecord(slot).status,
      last_time: slot.stop,
    })
  }),

  get<typeof api.getCombinationDetail>('combination/detail/:id', (call) => {
    const entry = entryIn(call.shop, GROUP_BUYS, call.number('id'))
    const people = groupSize(entry)
    // Shows two open groups: for a group of three, one has 1 member and 7.4 hours left, the other
    // 2 members and 18.5 hours.
    return {
      ...activityDetail(call, ORDER_TYPE.groupBuy, entry, { people }),
      pink_ok_sum: entry.product.sales % 900,
      pink_ok_list: GROUP_BUYERS.map((name) => `${name}拼团成功`),
      pink: [2, 5].map((avatar, index) => ({
        avatar: call.shop.url(`/uploads/avatars/${avatar}.png`),
        count: index ? people - 1 : 1,
        stop_time: now() + avatar * 3.7 * HOUR,
      })),
    }
  }),

  get<typeof api.getNewcomerProductDetail>('marketing/newcomer/product_detail/:id', (call) =>
    activityDetail(call, ORDER_TYPE.newcomer, entryIn(call.shop, NEWCOMER_GOODS, call.number('id'))),
  ),
]
