/*
 * Keeps one list of purchase lines for a shop, in which the cart's own lines and those made for a
 * single checkout stand side by side, told apart by `place`. Lines added or changed through these
 * functions pass `assertBuyable` before anything is written, so a refusal leaves the list as it
 * was. `buyNow` builds on `addLine` and returns the new ids, with which a checkout later finds the
 * lines through `linesById`.
 */
import type { Id } from '@/api/client/types'
import { ACCOUNTS } from '../../account/users/state'
import { GOODS, productById, skuOf, storeProductId } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'
import { quotaOf } from '../../marketing/activities/entries'
import type { CartLine, Purchase } from './types'

const cart = defineState((shop) => {
  // `sku` is a position in the product's `skus`, not an id.
  const seeds: [productId: number, sku: number, num: number, storeId?: number][] = [
    [GOODS.onPromotion, 0, 2],
    [GOODS.memberPrice, 0, 1],
    [GOODS.noodles, 0, 1],
    // This SKU has sold out, and the next product altogether.
    [GOODS.manySkus, 5, 1],
    [GOODS.soldOut, 0, 1],
    [storeProductId(GOODS.bread, 1), 0, 1, 1],
  ]
  const lines = seeds.map(([productId, sku, num, storeId = 0], i): CartLine => {
    // A position past the product's last SKU gives an empty `unique` instead of an error.
    const unique = productById(shop, productId).skus[sku]?.unique ?? ''
    // The six seeds get the ids 11 to 16, well below `nextId`, so added lines can't clash with
    // them.
    return { id: 11 + i, uid: ACCOUNTS.shopper.uid, productId, unique, num, storeId, place: 'cart' }
  })
  return { lines, nextId: 101 }
})

export const cartLines = (shop: Shop): CartLine[] => cart(shop).lines

export const cartOf = (shop: Shop, uid: number): CartLine[] =>
  cartLines(shop).filter((line) => line.uid === uid && line.place === 'cart')

/** The user's lines with these ids, which come joined by ",". */
export const linesById = (shop: Shop, uid: number, ids: string): CartLine[] =>
  [...new Set(ids.split(','))].map(
    (id) =>
      cartLines(shop).find((line) => line.uid === uid && String(line.id) === id) ??
      refuse('请提交购买的商品'),
  )

/**
 * Stops at the first broken rule. Goods bought in an activity answer to its quota and skip the
 * product's own limit and minimum; a `limit_num` of 0 means no limit.
 */
export function assertBuyable(shop: Shop, { productId, unique, num, offer }: Purchase): void {
  const product = productById(shop, productId)
  if (!product.is_show) refuse('商品不存在或已下架')
  if (!Number.isInteger(num) || num < 1) refuse('请选择购买数量')
  if (num > skuOf(product, unique).stock) refuse(`该商品库存不足${num}`)
  if (offer && num > quotaOf(shop, offer.orderType, productId, unique).left) refuse('活动商品限量不足')
  if (offer) return
  if (product.limit_num && num > product.limit_num) refuse(`该商品单次限购${product.limit_num}件`)
  if (num < product.min_buy_num) refuse(`该商品${product.min_buy_num}件起购`)
}

export function addLine(shop: Shop, fields: Omit<CartLine, 'id'>): CartLine {
  assertBuyable(shop, fields)
  // Taken after the check, so a refused purchase uses up no number.
  const serial = cart(shop).nextId++
  const { unique } = skuOf(productById(shop, fields.productId), fields.unique)
  // Serial 101 becomes 101 in the cart and "now101" elsewhere.
  const line = { ...fields, unique, id: fields.place === 'cart' ? serial : `now${serial}` }
  cartLines(shop).push(line)
  return line
}

export function changeLine(shop: Shop, line: CartLine, changes: Partial<Purchase>): CartLine {
  // Checks the line as it would become, before the real one is touched.
  assertBuyable(shop, { ...line, ...changes })
  return Object.assign(line, changes)
}

export function removeLines(shop: Shop, isMeant: (line: CartLine) => boolean): void {
  // Puts a new array in place, so one fetched from `cartLines` earlier still holds the removed
  // lines.
  cart(shop).lines = cartLines(shop).filter((line) => !isMeant(line))
}

/** Starts a checkout: the lines of these purchases, without the add-on goods of an earlier one. */
export function buyNow(shop: Shop, uid: number, purchases: Purchase[], storeId = 0): Id[] {
  removeLines(shop, (line) => line.uid === uid && line.place === 'addOn')
  return purchases.map((purchase) => addLine(shop, { ...purchase, uid, storeId, place: 'buyNow' }).id)
}
