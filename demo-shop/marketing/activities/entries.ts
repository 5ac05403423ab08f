import type { Product, Sku } from '../../catalogue/goods/product'
import { GOODS, productById, skuOf } from '../../catalogue/goods/state'
import type { Picture } from '../../catalogue/goods/table'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'
import { ORDER_TYPE } from '../../trade/checkout/state'
import { flashSales, GROUP_BUYS, NEWCOMER_GOODS, slotRecord, type FlashSlot, type Offers } from './state'

/** One product in one activity. The lists, the details and the cart all read it from here. */
export interface Entry {
  id: number
  product: Product
  /** The percentage of the usual price that is left to pay. */
  percent: number
}

/** Activity ids count from here, so that one is never taken for a product's. */
const FIRST_ACTIVITY_ID = 910

/** How many of each SKU an activity sells, by order type. */
export const ALLOWANCE: Partial<Record<number, number>> = {
  [ORDER_TYPE.flashSale]: 30,
  [ORDER_TYPE.groupBuy]: 50,
  [ORDER_TYPE.newcomer]: 50,
}

export const entriesOf = (shop: Shop, offers: Offers): Entry[] =>
  Object.entries(offers).map(([picture, percent]) => {
    const product = productById(shop, GOODS[picture as Picture])
    return { id: Number(product.activity?.id ?? FIRST_ACTIVITY_ID + product.id), product, percent }
  })

/** In whole jiao. */
export const priceIn = ({ percent }: Entry, sku: Sku): string =>
  (Math.round((Number(sku.price) * percent) / 10) / 10).toFixed(2)

export const groupSize = ({ id }: Entry): number => 2 + (id % 2)

const entryAmong = (shop: Shop, offers: Offers, id: number) =>
  entriesOf(shop, offers).find((entry) => entry.id === id)

const isRunning = (slot: FlashSlot) => slotRecord(slot).status === 1

/** The slot in which an entry sells now; failing that the wanted one, or any that lists it. */
export function flashSlotOf(shop: Shop, id: number, wanted = 0): FlashSlot {
  const slots = flashSales(shop)
    .slots()
    .filter((slot) => entryAmong(shop, slot.offers, id))
  return slots.find(isRunning) ?? slots.find((slot) => slot.id === wanted) ?? slots[0] ?? refuse('活动已下架')
}

export const entryIn = (shop: Shop, offers: Offers, id: number): Entry =>
  entryAmong(shop, offers, id) ?? refuse('活动已下架')

/** The entry that can be bought just now. */
export function entryOnSale(shop: Shop, orderType: number, id: number): Entry {
  if (orderType === ORDER_TYPE.groupBuy) return entryIn(shop, GROUP_BUYS, id)
  if (orderType === ORDER_TYPE.newcomer) return entryIn(shop, NEWCOMER_GOODS, id)
  const slot = flashSlotOf(shop, id)
  return isRunning(slot) ? entryIn(shop, slot.offers, id) : refuse('不在秒杀时间内')
}

const quotas = defineState(() => new Map<string, { left: number }>())

/** What is left of a SKU's allowance in the activity of an order type; change it in place. */
export function quotaOf(shop: Shop, orderType: number, productId: number, unique = ''): { left: number } {
  const key = `${orderType} ${skuOf(productById(shop, productId), unique).unique}`
  const quota = quotas(shop).get(key) ?? { left: ALLOWANCE[orderType] ?? Infinity }
  quotas(shop).set(key, quota)
  return quota
}
