import { path } from '@/api/client/path'
import { CHANGES, NO_AUTH, request } from '@/api/client/request'
import type { Id, Paging } from '@/api/client/types'
import type { ProductQuery } from './calls'
import type { ProductListItem } from './product'

export type SearchFilterQuery = Pick<
  ProductQuery,
  'keyword' | 'cid' | 'sid' | 'tid' | 'productId' | 'promotions_type' | 'store_id'
>

export interface SearchFilter {
  brand?: { id: number; brand_name: string }[]
  store_label?: { id: number; label_name: string }[]
  promotions?: { id: number; desc: string }[]
}

export interface HotKeyword {
  name: string
  color?: string
  bg_color?: string
  border_color?: string
  icon?: string
}

export interface SearchSuggestions {
  list?: { id: number; store_name: string }[]
  /** The keyword as the server used it. */
  keyword?: string
}

/** The brands, labels and promotions found among the goods that a query matches. */
export const getSearchFilter = (query: SearchFilterQuery) =>
  request.get<SearchFilter>('search/filter', query, NO_AUTH)

export const getHotKeywords = () => request.get<HotKeyword[]>('search/hot_keyword', {}, NO_AUTH)

export const getSearchSuggestions = (keyword: string) =>
  request.get<SearchSuggestions>('search/keyword', { keyword }, NO_AUTH)

/** A ranking: 1 by sales, 2 by rating, 3 by favourites. */
export const getSearchRecommend = (type: Id) =>
  request.get<ProductListItem[]>(path`search/recommend/${type}`, {}, NO_AUTH)

/** The same rankings in full, page by page. */
export const getProductRank = (type: Id, query: Paging & { selectId: Id }) =>
  request.get<ProductListItem[]>(path`product/rank/${type}`, query, NO_AUTH)

export const getSearchHistory = (paging: Paging) =>
  request.get<{ keyword: string }[]>('v2/user/search_list', paging, NO_AUTH)

export const clearSearchHistory = () => request.get('v2/user/clean_search', {}, CHANGES)
