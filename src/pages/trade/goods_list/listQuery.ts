import type { Id } from '@/api/client/types'
import type { ProductQuery, SortOrder } from '@/api/goods'
import { asZone } from '@/features/goods/zones'
import { sameId } from '@/utils/values'

type Named = 'cid' | 'sid' | 'tid' | 'keyword' | 'source' | 'defaultOrder' | 'promotions_id' | SortKey

export type SortKey = 'priceOrder' | 'salesOrder'
export type Where = ProductQuery & Required<Pick<ProductQuery, Named>>

/** What the filter drawer hands over. Several ids are joined by ",". */
export interface FilterValues {
  promotions_id: Id
  brand_id: string
  store_label_id: string
}

export const NEXT_ORDER: Record<SortOrder, SortOrder> = { '': 'asc', asc: 'desc', desc: '' }

export const isSet = (id: Id) => id !== '' && !sameId(id, 0)

/** The product query that a link to the list asks for. The server is sent every field, set or not. */
export const whereOf = (query: Readonly<Record<string, string | undefined>>): Where => ({
  sid: query.sid || 0,
  keyword: query.searchValue || '',
  priceOrder: '',
  salesOrder: '',
  news: 0,
  cid: query.cid || 0,
  tid: query.tid || 0,
  brand_id: query.brandId || 0,
  promotions_id: (query.promotions_type && query.promotions_id) || 0,
  promotions_type: query.promotions_type || 0,
  defaultOrder: 0,
  coupon_id: query.couponId || 0,
  source: asZone(query.source),
  coupon_issue_type: query.couponIssueType || 0,
  productId: query.productId || '',
})
