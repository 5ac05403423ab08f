/*
 * Translates the settings of a goods list into the query for its products. The source decides
 * which one of the saved choices is sent; the other filters stay empty strings, so leftovers from
 * an earlier source have no effect.
 */
import type { ProductQuery } from '@/api/goods'
import { toNumber } from '@/utils/values'
import type { Settings } from '../../settings'

/** The codes of `typeConfig`. Any other lists all goods. */
export const SOURCE = { chosen: 1, brands: 2, categories: 3, labels: 4 }

export const DEFAULT_COUNT = 6

export function goodsQuery(settings: Settings): ProductQuery {
  const source = toNumber(settings.field('typeConfig', 'activeValue'))
  // Hand-picked goods return early, without sorting or limit.
  if (source === SOURCE.chosen) return { ids: settings.ids('goodsList', 'ids') }

  // At most one order is "desc", since a single code is compared; a code outside 1 to 4 leaves all
  // four empty.
  const order = (code: number) => (settings.choice('goodsSort') === code ? 'desc' : '')
  return {
    salesOrder: order(1),
    priceOrder: order(2),
    commentOrder: order(3),
    newOrder: order(4),
    brand_id: source === SOURCE.brands ? settings.ids('brandList', 'brandVal') : '',
    cate_id: source === SOURCE.categories ? settings.ids('classList', 'classVal') : '',
    store_label_id: source === SOURCE.labels ? settings.ids('goodsLabel', 'activeValue') : '',
    limit: settings.number('numberConfig', DEFAULT_COUNT),
  }
}
