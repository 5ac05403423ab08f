/*
 * Checks and saves changes to a product's SKUs in two steps. Each change looks up its SKU and
 * refuses bad values at once, then returns a function that does the writing, so a caller can check
 * many entries before it runs any save.
 */
import type { MerchantSpec } from '@/api/staff/goods'
import type { Product } from '../../catalogue/goods/product'
import { products, skuOf } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import type { Shop } from '../../core/shop'
import { stockCardOf } from './stockCards'

type Entry = Partial<MerchantSpec>

/** Checks one entry, and gives what saves it. Nothing is saved until every entry has passed. */
type SpecChange = (shop: Shop, product: Product, entry: Entry) => () => void

/**
 * A missing or empty amount counts as "0.00", and 12.5 becomes "12.50". Negative numbers and text
 * are refused.
 */
export const amountOf = (value: unknown): string =>
  Number(value ?? 0) >= 0 ? Number(value ?? 0).toFixed(2) : refuse('请填写正确的金额')

/**
 * Unlike an amount, a missing or empty count is refused, as are -1 and 3.5.
 */
export const countOf = (value: unknown): number =>
  /^\d+$/.test(String(value)) ? Number(value) : refuse('请填写正确的库存')

export const changeStock: SpecChange = (_shop, product, entry) => {
  const [sku, stock] = [skuOf(product, entry.unique), countOf(entry.stock)]
  return () => (sku.stock = stock)
}

/** Of its copy a store sets only the price, and that within the platform's range. */
export const changePrices: SpecChange = (shop, product, entry) => {
  const sku = skuOf(product, entry.unique)
  // Taken during the check, a new card is still seeded from the old price.
  const card = stockCardOf(shop, product, sku)
  const [price, ot_price, cost] = [amountOf(entry.price), amountOf(entry.ot_price), amountOf(entry.cost)]
  if (!Number(price) && !product.integral) refuse('售价必须大于0')
  if (!product.pid) return () => [Object.assign(sku, { price, ot_price }), (card.cost = cost)]

  if (!card.price_range_status && price !== sku.price) refuse('该商品不支持门店改价')
  // A maximum of "0.00" turns into `Infinity`, so it sets no limit. Both bounds are themselves
  // allowed.
  const [lowest, highest] = [Number(card.price_range_min), Number(card.price_range_max) || Infinity]
  if (Number(price) < lowest || Number(price) > highest) refuse('售价超出平台设置的调价区间')
  return () => (sku.price = price)
}

/** The range holds for the stores' copies too. */
export const changeRange: SpecChange = (shop, product, entry) => {
  // Copies are matched by position, so they must keep their SKUs in the mall product's order.
  const position = product.skus.indexOf(skuOf(product, entry.unique))
  const range = {
    price_range_min: amountOf(entry.price_range_min),
    price_range_max: amountOf(entry.price_range_max),
  }
  const versions = products(shop).filter(({ id, pid }) => id === product.id || pid === product.id)
  return () =>
    versions.forEach((version) => Object.assign(stockCardOf(shop, version, version.skus[position]), range))
}
