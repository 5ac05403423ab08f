import { request } from '@/api/client/request'
import type { Counted, Flag, Id, Money, Numeric, Paging } from '@/api/client/types'
import type { ProductListItem } from '@/api/goods'

export interface Visit {
  /** Of the visit, not of the product. */
  id: Id
  product_id: Id
  image?: string
  product_price: Money
  stock: Numeric
  is_show: Flag
  /** The day, as its heading. */
  time_key: string
}

export interface FavouriteGoods extends ProductListItem {
  product_id: Id
  is_show: Flag
  /** "member" when `vip_price` applies. */
  price_type?: string
}

export interface FavouriteRecipe {
  recipe_id: Id
  cover?: string
  title: string
  cate_name_show?: string
  /** Minutes. */
  cook_time?: Numeric
  difficulty_text?: string
  /** The recipe is still published. */
  is_valid: Flag
  collect_time_str?: string
}

/** `time` lists the days of this page, in order. */
export const getVisits = (paging: Paging) =>
  request.get<Counted<Visit> & { time: string[] }>('user/visit_list', paging)

/** `ids` are product ids. */
export const deleteVisits = (ids: Id[]) => request.delete('user/visit', { ids })

export const getFavouriteGoods = (paging: Paging) =>
  request.get<Counted<FavouriteGoods>>('collect/user', { ...paging, category: 'product' })

export const getFavouriteRecipes = (paging: Paging) =>
  request.get<Counted<FavouriteRecipe>>('marketing/recipe/collect_list', paging)

export const deleteFavouriteRecipes = (id: Id[]) => request.post('marketing/recipe/collect_del', { id })
