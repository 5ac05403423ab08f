import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty, Paging } from '@/api/client/types'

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

export type ExchangedCoupon = Pick<
  CouponExchangeDetail,
  'title' | 'face_text' | 'coupon_type_text' | 'scope_text' | 'product_id'
>

export interface CouponExchangeResult {
  order_no?: string
  qty?: Numeric
  /** The points spent, and those left. */
  spent?: Numeric
  remain?: Numeric
  valid_from?: string
  valid_to?: string
  done_time?: string
  coupon?: OrEmpty<ExchangedCoupon>
}

export interface CouponExchangeRecord {
  id: number
  coupon_title: string
  coupon_type: Numeric
  /** Yuan, or the figure of a discount. */
  coupon_price: Numeric
  /** 0 to use, 1 used, 2 expired. */
  status: Numeric
  status_text: string
  valid_text?: string
  integral: Numeric
  add_time_str: string
}

export const getCouponExchangeList = (query: Paging) =>
  request.get<{ list: CouponExchangeItem[]; my_integral: Numeric }>('coupon_exchange/list', query)

export const getCouponExchangeDetail = (id: Id) =>
  request.get<CouponExchangeDetail>(path`coupon_exchange/detail/${id}`)

export const exchangeCoupon = (id: Id, qty: number) =>
  request.post<OrEmpty<CouponExchangeResult>>('coupon_exchange/exchange', { id, qty })

export const getCouponExchangeRecords = (query: Paging) =>
  request.get<{ list: CouponExchangeRecord[] }>('coupon_exchange/records', query)
