/*
 * Turns products and SKUs into the records that staff see, and files products under categories.
 * Prices and stock come from the SKU, while cost and price range come from its stock card. The
 * ticked categories are kept apart from `cate_ids`, so that the form shows staff their own choice
 * and not the parents added to it.
 */
import type { MerchantGoods, MerchantSpec } from '@/api/staff/goods'
import type { Product, Sku } from '../../catalogue/goods/product'
import { labelRecord, listItem } from '../../catalogue/goods/records'
import { stockOf } from '../../catalogue/goods/state'
import { CATEGORIES } from '../../catalogue/goods/table'
import { defineState, type Shop } from '../../core/shop'
import { stockCardOf } from './stockCards'

/** The platform categories as staff ticked them, by product. */
const tickedCategories = defineState(() => new Map<number, number[]>())

/** Shoppers also find the product under the categories above the ticked ones. */
export function fileUnder(shop: Shop, product: Product, ids: number[]): void {
  // `children` is keyed by category id, so `in` finds the parent of a ticked child.
  const parents = CATEGORIES.filter(({ children }) => ids.some((id) => id in children)).map(({ id }) => id)
  // Parents come first, and the set drops a parent that was ticked as well. Ticking 12 under
  // category 1 gives `[1, 12]`.
  product.cate_ids = [...new Set([...parents, ...ids])]
  tickedCategories(shop).set(product.id, ids)
}

/**
 * The id joins product and position: the second SKU of product 7 becomes 701. `sku` must be the
 * very object in `product.skus`, or `indexOf` gives -1.
 */
export function specRecord(shop: Shop, product: Product, sku: Sku): MerchantSpec {
  const { suk, unique, price, ot_price, stock } = sku
  const { cost, price_range_min, price_range_max, price_range_status } = stockCardOf(shop, product, sku)
  return {
    id: product.id * 100 + product.skus.indexOf(sku),
    product_id: product.id,
    product_type: product.product_type,
    ...{ suk, unique, price, cost, ot_price, stock, price_range_min, price_range_max, price_range_status },
  }
}

export function goodsRecord(shop: Shop, product: Product): MerchantGoods {
  const { id, image, store_name, sales, star, is_show, pid, relation_id, product_type, skus } = product
  const { is_presale_product, activity } = listItem(product)
  // A product without attributes carries its one spec along, others send an empty list. If nothing
  // was ever ticked, the last of `cate_ids` stands in for `cate_id`.
  return {
    ...{ id, image, store_name, sales, star, is_show, pid, relation_id, product_type },
    ...{ is_presale_product, activity },
    price: skus[0].price,
    stock: stockOf(product),
    spec_type: Number(product.attrs.length > 0),
    attr_value: product.attrs.length ? [] : specRecord(shop, product, skus[0]),
    cate_id: (tickedCategories(shop).get(id) ?? product.cate_ids.slice(-1)).join(),
    store_cate_id: product.store_cate_ids?.join() ?? '',
    store_label_id: product.label_ids.map(labelRecord),
  }
}
