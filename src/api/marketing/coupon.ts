import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, Paging } from '@/api/client/types'

/** A coupon issue, or a shopper's copy of one. Each list sends its own choice of the fields. */
export interface Coupon {
  id: number
  /** On a shopper's copy: the issue's id. */
  cid?: number
  coupon_title?: string
  /** The title again; checkout and the cart read this one. */
  title?: string
  /** 1 an amount off, otherwise a discount. */
  coupon_type: Numeric
  /** The amount, or the percentage left to pay: 85 is 8.5折. */
  coupon_price: Money
  /** The threshold; 0 for none. */
  use_min_price: Money
  /** The scope of an issue: 0 all goods, 1 a category, 2 chosen goods, 3 a brand. */
  type?: Numeric
  /** The scope again, on copies and gifts. */
  applicable_type?: Numeric
  /** 1 ordinary, 2 for members. */
  category?: Numeric
  category_id?: Id
  /** 1 when `category_id` is of the first level. */
  category_type?: Numeric
  category_name?: string
  /** Ids joined by ",". */
  product_id?: Id
  brand_id?: Id
  coupon_issue_type?: Numeric
  receive_type?: Numeric
  /** Days of validity after receiving; 0 or empty with fixed dates. */
  coupon_time?: Numeric
  start_time?: Numeric
  /** A date as text, or 0 for no end. */
  end_time?: Numeric
  add_time?: string
  start_use_time?: Numeric
  end_use_time?: Numeric
  rule?: string
  /** 0 can be received, 1 (or true) received, 2 none left. */
  is_use?: Flag
  is_claimed?: Flag
  quantity_count?: Numeric
  /** The shopper's copies of an issue; `status` is "未使用" for one still to use. */
  used?: { id: number; status: string; end_time?: Numeric }[]
  unused?: Flag
}

export interface CouponQuery extends Partial<Paging> {
  product_id?: Id
  /** The scope. */
  type?: Numeric
  relation_id?: Id
  defaultOrder?: Numeric
  timeOrder?: Numeric
  priceOrder?: Numeric
}

export interface CouponOffer {
  list?: Coupon[]
  image?: string
  /** New-user offer: the shopper still counts as new. */
  show?: Flag
}

/** `count` holds the number of coupons of each scope, 0 to 3. */
export const getCoupons = (query: CouponQuery) =>
  request.get<{ list?: Coupon[]; count?: number[] }>('v2/coupons', query, NO_AUTH)

/** Takes an issue's id and answers with that of the shopper's copy. */
export const receiveCoupon = (couponId: Id) => request.post<{ id: number }>('coupon/receive', { couponId })

export const getTodayCoupons = () => request.get<CouponOffer>('v2/get_today_coupon', {}, NO_AUTH)

export const getNewUserCoupons = () => request.get<CouponOffer>('v2/new_coupon', {}, NO_AUTH)
