import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { DeliveryType } from '@/api/goods'

export interface ShopStore {
  id: number
  name: string
  image?: string
  background_image?: string
  phone?: string
  /** The region; the street is in `detailed_address`. */
  address?: string
  detailed_address?: string
  /** The opening hours as a text. */
  day_time?: string
  day_start?: string
  day_end?: string
  latitude?: Numeric
  longitude?: Numeric
  /** From the shopper, in km. */
  range?: Numeric
  /** From the shopper, in m. */
  distance?: Numeric
  delivery_type?: DeliveryType[]
  /** 0 while the store is closed. */
  business_status?: Numeric
  /** The shopper may not switch to another store. */
  is_alone?: Flag
  delivery_config?: {
    /** 1 the shopper picks a slot within `selectable_days`, 2 the store promises `delivery_prompt`. */
    delivery_time_type?: Numeric
    selectable_days?: Numeric
    delivery_prompt?: string
  }
}

/** Both are sent as empty texts while the position is unknown. */
interface PositionQuery {
  latitude?: Numeric
  longitude?: Numeric
}

interface StoreListQuery extends PositionQuery, Paging {
  product_id?: Id
  is_store?: Numeric
  /** 1 for a flash-sale product. */
  type?: Numeric
}

export interface EntryStoreQuery extends PositionQuery {
  store_id?: Id
  select_store_id?: Id
}

export interface EntryStoreInfo {
  store_id: Id
  /** 1: the goods do not depend on the store. */
  shop_operation_type?: Numeric
  /** The rule that chose the store. */
  user_entry_name?: string
  user_entry_rules?: { name: string; is_change_store: Flag }[]
}

/** The stores lie two levels down, at `data.list.list`. */
export const getStoresByPosition = (query: StoreListQuery) =>
  request.get<{ list?: { list?: ShopStore[]; count?: Numeric } }>('store_list', query, NO_AUTH)

/** The store with the given id, or else the nearest. */
export const getNearbyStoreInfo = (query: PositionQuery & { store_id?: Id }) =>
  request.get<{ info?: OrEmpty<ShopStore> }>('nearby_store', query, NO_AUTH)

/** The server remembers the store: the goods of the new one are then asked for in the very same words. */
export const getEntryStore = (query?: EntryStoreQuery) =>
  request.get<EntryStoreInfo>('get_entry_store', query, { noAuth: true, changes: true })

/** In how many stores a product can be written off. The count comes in the reply's `msg`. */
export function countStoresFor(query: PositionQuery & { product_id?: Id }) {
  const anywhere = { store_type: 1, keyword: '', province: 0, city: 0, area: 0, is_select: 0 }
  return request.get('store/list', { ...query, ...anywhere, is_sum: 1 }, NO_AUTH)
}

export interface StoreGoods {
  id: number
  image?: string
  store_name?: string
  price?: Numeric
}

/** The nearest stores, each with `product_num` of its goods. */
export const getHomeStores = (query: PositionQuery & Paging & { product_num: number }) =>
  request.get<(ShopStore & { product?: StoreGoods[] })[]>('home/store_list', query, NO_AUTH)
