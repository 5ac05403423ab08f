/*
 * Reads the coupons that points can buy, as a paged list or one in detail; both calls keep the
 * default options of `request`.
 */
import { path } from './path'
import { request } from './request'
import type { Flag, Id, Numeric, Paging } from './types'

/** A coupon on sale for points. */
export interface CouponExchangeItem {
  id: number
  title: string
  coupon_type: Numeric
  face_value: Numeric
  threshold_text: string
  integral: Numeric
  sales: Numeric
}

export interface CouponExchangeDetail extends CouponExchangeItem {
  coupon_type_text: string
  face_text: string
  scope_text: string
  valid_text: string
  stock_text: string
  product_id: Id
  can_exchange: Flag
  deny_reason: string
  max_qty: Numeric
  my_integral: Numeric
}

/**
 * `my_integral` comes once beside the rows, not in each of them, while a detail carries its own
 * copy.
 */
export const getCouponExchangeList = (query: Paging) =>
  request.get<{ list: CouponExchangeItem[]; my_integral: Numeric }>('coupon_exchange/list', query)

export const getCouponExchangeDetail = (id: Id) =>
  request.get<CouponExchangeDetail>(path`coupon_exchange/detail/${id}`)
