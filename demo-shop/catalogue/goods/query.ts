/*
 * Turns the parameters of a call into a list of goods: one function filters, another sorts what it
 * is given. A parameter that is absent or empty narrows nothing, and without a requested order the
 * listing order stays.
 */
import type { Call } from '../../core/call'
import { couponCovers, issueById } from '../../marketing/coupons/state'
import { promotionsOf } from './offers'
import type { Product } from './product'
import { brandName, labelRecord } from './records'
import { listedProducts } from './state'
import { categoryName } from './table'

/**
 * Of the categories just the last id adds its name. The text is lower-cased because the keyword is
 * too.
 */
const searchText = (product: Product) =>
  [
    product.store_name,
    brandName(product.brand_id),
    ...product.label_ids.map((id) => labelRecord(id).label_name),
    ...product.cate_ids.slice(-1).map(categoryName),
  ]
    .join(' ')
    .toLowerCase()

/** The listed goods that pass every filter of a call. */
export function matchingProducts(call: Call): Product[] {
  const { shop } = call
  // An empty keyword is contained in any text and so lets all goods through.
  const keyword = call.text('keyword').trim().toLowerCase()
  const source = call.text('source')
  const coupon = call.number('coupon_id') && issueById(shop, call.number('coupon_id'))
  // Ids under one key are alternatives, while different keys must all hold: brand_id 1,2 with cid
  // 3 means either brand within that category.
  const passes = (key: string, values: number[]) =>
    !call.ids(key).length || call.ids(key).some((id) => values.includes(id))

  return listedProducts(shop).filter((product) => {
    const promotions = promotionsOf(shop, product)
    return (
      ['cid', 'sid', 'tid', 'cate_id'].every((key) => passes(key, product.cate_ids)) &&
      ['productId', 'ids'].every((key) => passes(key, [product.id])) &&
      passes('brand_id', [product.brand_id]) &&
      passes('store_label_id', product.label_ids) &&
      passes(
        'promotions_id',
        promotions.map(({ id }) => id),
      ) &&
      passes(
        'promotions_type',
        promotions.map(({ promotions_type }) => promotions_type),
      ) &&
      (!source || (source === 'supplier') === (product.type === 2)) &&
      (!coupon || couponCovers(coupon, product)) &&
      searchText(product).includes(keyword)
    )
  })
}

const MEASURES = {
  priceOrder: (product: Product) => Number(product.skus[0].price),
  salesOrder: (product: Product) => product.sales,
  commentOrder: (product: Product) => Number(product.star),
  newOrder: (product: Product) => product.id,
}

export type Order = keyof typeof MEASURES

/**
 * Any direction but 'asc' sorts downwards. `toSorted` copies, so the caller's list keeps its
 * order.
 */
export const sortedBy = (goods: Product[], order: Order, direction = 'desc'): Product[] =>
  goods.toSorted((a, b) => (MEASURES[order](a) - MEASURES[order](b)) * (direction === 'asc' ? 1 : -1))

/** The goods in the order that a call asks for; an explicit order wins over `defaultOrder`. */
export function inAskedOrder(call: Call, goods: Product[]): Product[] {
  // When several orders are sent, the first in `MEASURES` wins: price before sales.
  const asked = (Object.keys(MEASURES) as Order[]).find((order) => call.text(order))
  if (asked) return sortedBy(goods, asked, call.text(asked))
  // `defaultOrder` is an index here: 1 sorts by rating, 2 by the highest id. 0 or a number past
  // the end gives undefined and leaves the goods as they are.
  const fallback = ([undefined, 'commentOrder', 'newOrder'] as const)[call.number('defaultOrder')]
  return fallback ? sortedBy(goods, fallback) : goods
}
