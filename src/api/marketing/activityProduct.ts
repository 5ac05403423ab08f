import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Id, Money, Numeric } from '@/api/client/types'
import type { ProductDetail, ProductDetailInfo } from '@/api/goods'

/** A product on an activity's terms. Its `id` is the activity's, except in a presale. */
export interface ActivityProduct extends ProductDetailInfo {
  product_id?: Id
  title?: string
  /** A one-line description. */
  info?: string
  /** The price outside the activity. */
  product_price?: Money
  /** The whole allowance, of which `quota` is left. */
  quota_show?: Numeric
  sales?: Numeric
  /** Flash sale: 1 running, 2 not started, 0 and 3 ended. */
  status?: Numeric
  /** Flash sale: its end, in Unix seconds. */
  last_time?: Numeric
  /** The size of a group. */
  people?: Numeric
}

export interface OpenGroup {
  avatar?: string
  /** How many members are missing. */
  count: Numeric
  /** Unix seconds. */
  stop_time: Numeric
}

export interface ActivityDetail extends ProductDetail {
  storeInfo: ActivityProduct
  pink?: OpenGroup[]
  /** A line about each group that was completed lately. */
  pink_ok_list?: string[]
  pink_ok_sum?: Numeric
}

export const getSeckillDetail = (id: Id, query: { time_id: Id }) =>
  request.get<ActivityDetail>(path`seckill/detail/${id}`, query, NO_AUTH)

export const getCombinationDetail = (id: Id) =>
  request.get<ActivityDetail>(path`combination/detail/${id}`, {}, NO_AUTH)

export const getNewcomerProductDetail = (id: Id) =>
  request.get<ActivityDetail>(path`marketing/newcomer/product_detail/${id}`, {}, NO_AUTH)
