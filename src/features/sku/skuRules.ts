import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { DeliveryType, ProductAttr, SkuMap, SkuValue } from '@/api/goods'
import { compareMoney } from '@/utils/money'
import { isOn, listOf, toNumber } from '@/utils/values'
import type { AttrPopupState, AttrTap, SkuData, SkuProduct } from './types'

/**
 * Gives the key of the SKU to start with. "First" is first in the map: the order of the reply,
 * except that keys made only of digits come first, ascending.
 */
export type DefaultRule = (skus: SkuMap) => string | undefined

const firstKey = (skus: SkuMap, fits: (sku: SkuValue) => unknown = () => true) =>
  Object.entries(skus).find(([, sku]) => fits(sku))?.[0]

export const inStock = (sku: SkuValue) => toNumber(sku.stock) > 0
/** A sold-out SKU can be chosen; the popup's button then says so. */
export const soldOutToo = (sku: SkuValue) => toNumber(sku.stock) >= 0
export const onSale = (sku: SkuValue) => soldOutToo(sku) && isOn(sku.is_show)
export const anySku = () => true

export const firstInStock: DefaultRule = (skus) => firstKey(skus, inStock)

export const firstInStockOrFirst: DefaultRule = (skus) => firstInStock(skus) ?? firstKey(skus)

export const firstWithQuota: DefaultRule = (skus) =>
  firstKey(skus, (sku) => toNumber(sku.quota) > 0) ?? firstKey(skus)

/** The merchant's default, unless it is sold out and another is not. */
export const flaggedFirst: DefaultRule = (skus) => {
  const stocked = (sku: SkuValue) => toNumber(sku.stock) !== 0
  const flagged = (sku: SkuValue) => isOn(sku.is_default_select)
  return (
    firstKey(skus, (sku) => stocked(sku) && flagged(sku)) ??
    firstKey(skus, stocked) ??
    firstKey(skus, flagged) ??
    firstKey(skus)
  )
}

/** For the items of a bundle, which count their stock in `product_stock`. */
export const cheapestInStock: DefaultRule = (skus) =>
  Object.entries(skus)
    .filter(([, sku]) => toNumber(sku.product_stock) > 0)
    .sort(([, a], [, b]) => compareMoney(a.price, b.price))[0]?.[0] ?? firstKey(skus)

/** The SKU key that the rows spell once the tapped value is chosen. A row without a choice adds nothing. */
export const keyAfterTap = (rows: readonly ProductAttr[], { indexw, indexn }: AttrTap) =>
  rows
    .map(({ attr_values, index }, row) =>
      row === indexw ? attr_values[indexn] : attr_values.find((value) => value === index),
    )
    .filter((value) => value !== undefined)
    .join(',')

/** A reply's rows with every value as text, so that they compare with the parts of a key. */
export const readRows = (rows: readonly ProductAttr[] | null | undefined): ProductAttr[] =>
  recordsOf(rows).map((row) => ({ ...row, attr_values: listOf(row.attr_values).map(String) }))

/** A reply's SKUs with every `suk` as text: one made of digits may come as a number. */
export const readSkus = (skus: SkuData['productValue']): SkuMap =>
  Object.fromEntries(
    Object.entries(recordOrNull(skus) ?? {})
      .filter(([, sku]) => recordOrNull(sku))
      .map(([key, sku]) => [key, { ...sku, suk: String(sku.suk ?? key) }]),
  )

export const sortDeliveryTypes = (types: readonly DeliveryType[] | undefined): DeliveryType[] =>
  [...listOf(types)].sort((a, b) => Number(a) - Number(b))

/** What points goods cost: the points of the chosen SKU, else the product's. */
export const pointsPrice = ({ attr, storeInfo }: { attr: AttrPopupState; storeInfo: SkuProduct }): number =>
  toNumber(attr.productSelect.integral) || toNumber(storeInfo.integral)
