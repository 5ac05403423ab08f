/*
 * Answers the requests for categories, product lists, rankings, search filters and search history.
 * The lists follow one path: filter the goods, sort them, cut the page, then build the rows.
 * Sorting after the cut would order just the goods within a page. The search history is a shared
 * live array, changed in place by a search and by clearing.
 */
import type {
  getCategoryList,
  getCategoryVersion,
  getLevelCategory,
  CategoryNode,
} from '@/api/goods/category'
import type * as api from '@/api/goods'
import { putFirst } from '../../core/lists'
import { get } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { searchesOf } from './history'
import { promotionsOf } from './offers'
import { inAskedOrder, matchingProducts, sortedBy, type Order } from './query'
import { offersCart } from '../../content/site/state'
import { brandName, labelRecord, listItem } from './records'
import { goodsPicture, listedProducts, stockOf } from './state'
import { CATEGORIES } from './table'

const HOT_KEYWORDS = ['草莓', '牛排', '三文鱼', '有机', '大米', '酸奶', '龙井', '礼盒']

/** By sales, by rating and by favourites, for which the dearest goods stand in. */
const RANKINGS: Record<string, Order> = { 1: 'salesOrder', 2: 'commentOrder', 3: 'priceOrder' }

function categoryTree(shop: Shop): CategoryNode[] {
  // A category borrows the icon of the first listed product in it; an empty category gets an empty
  // text.
  const node = (id: number, cate_name: string) => {
    const sample = listedProducts(shop).find((product) => product.cate_ids.includes(id))
    return { id, cate_name, pic: sample ? goodsPicture(shop, sample.picture, '-icon') : '' }
  }
  // Object keys are always texts, so a child's id is turned back into a number to match those in
  // `cate_ids`.
  return CATEGORIES.map(({ id, name, children }) => ({
    ...node(id, name),
    children: Object.entries(children).map(([childId, childName]) => node(Number(childId), childName)),
  }))
}

/**
 * Keeps the headquarters' own ordinary goods that can be bought now; type 0 and product type 0 are
 * the ones that pass.
 */
const retailInStock = (shop: Shop) =>
  listedProducts(shop).filter((product) => !product.type && !product.product_type && stockOf(product) > 0)

/**
 * Also drops 0 and empty texts, such as the brand id of a product without a brand. Objects count
 * as equal only by identity, which works for promotions because `promotionsOf` returns the stored
 * ones.
 */
const distinct = <Value>(values: Value[]) => [...new Set(values)].filter(Boolean)

export const searchRoutes = [
  get<typeof getCategoryList>('category', (call) => categoryTree(call.shop)),

  get<typeof getCategoryVersion>('category_version', () => ({ version: 'autumn' })),

  get<typeof getLevelCategory>('level_category', (call) => {
    const levels = categoryTree(call.shop).map((node) => node.children ?? [])
    // Finds the group of subcategories that holds the id, so the reply includes its siblings. The
    // id of a top category is not searched for, and no match gives an empty list.
    return levels.find((level) => level.some((node) => node.id === call.number('id'))) ?? []
  }),

  get<typeof api.getProductList>('products', (call) => {
    const keyword = call.text('keyword').trim()
    // The keyword is remembered even if nothing matches it. It is trimmed but keeps its case,
    // while the matching ignores case.
    if (keyword && call.visitor) putFirst(searchesOf(call.shop, call.visitor), keyword)
    const rows = call.page(inAskedOrder(call, matchingProducts(call))).map(listItem)
    // When the site does not offer the cart in lists, the button is switched off in the finished
    // rows, whatever the product allows.
    return offersCart(call.shop) ? rows : rows.map((row) => ({ ...row, cart_button: 0 }))
  }),

  get<typeof api.getHotProducts>('product/hot', (call) =>
    call.page(sortedBy(retailInStock(call.shop), 'salesOrder')).map(listItem),
  ),

  get<typeof api.getSearchFilter>('search/filter', (call) => {
    // The choices come from the goods that already match, so each brand, label or promotion
    // offered occurs on at least one of them.
    const goods = matchingProducts(call)
    const promotions = distinct(goods.flatMap((product) => promotionsOf(call.shop, product)))
    return {
      brand: distinct(goods.map((product) => product.brand_id)).map((id) => ({
        id,
        brand_name: brandName(id),
      })),
      store_label: distinct(goods.flatMap((product) => product.label_ids)).map(labelRecord),
      promotions: promotions.map(({ id, desc }) => ({ id, desc })),
    }
  }),

  get<typeof api.getHotKeywords>('search/hot_keyword', () =>
    HOT_KEYWORDS.map((name, i) =>
      i < 2
        ? { name, color: '#BE491A', bg_color: '#FFF1EA' }
        : { name, color: '#333333', bg_color: '#F5F5F5' },
    ),
  ),

  get<typeof api.getSearchSuggestions>('search/keyword', (call) => {
    const keyword = call.text('keyword').trim()
    // An empty keyword would match all goods, so it is answered with no suggestions instead.
    const goods = keyword ? matchingProducts(call) : []
    return { keyword, list: goods.map(({ id, store_name }) => ({ id, store_name })) }
  }),

  get<typeof api.getSearchRecommend>('search/recommend/:type', (call) =>
    sortedBy(retailInStock(call.shop), RANKINGS[call.text('type')] ?? 'salesOrder')
      .slice(0, 6)
      .map(listItem),
  ),

  get<typeof api.getProductRank>('product/rank/:type', (call) =>
    call.page(sortedBy(retailInStock(call.shop), RANKINGS[call.text('type')] ?? 'salesOrder')).map(listItem),
  ),

  get<typeof api.getSearchHistory>('v2/user/search_list', (call) =>
    call.page(searchesOf(call.shop, call.visitor)).map((keyword) => ({ keyword })),
  ),

  get<typeof api.clearSearchHistory>('v2/user/clean_search', (call) => {
    // Empties the stored array itself; assigning a new one here would leave the history unchanged.
    searchesOf(call.shop, call.uid).length = 0
    call.msg = '删除成功'
  }),
]
