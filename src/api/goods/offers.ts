import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { Coupon } from '@/api/marketing/coupon'
import type { ProductActivity, ProductAttr, SkuMap } from './product'

export interface ProductBundle {
  id: number
  image?: string
  title: string
  products?: { store_name: string }[]
  max_discounts_price?: Money
}

export interface BundleItem {
  id: Id
  product_id: Id
  title: string
  image?: string
  productAttr?: ProductAttr[]
  productValue?: OrEmpty<SkuMap>
}

/** A bundle as it is bought. */
export interface BundleOffer {
  id: Id
  /** 0 is bought whole; of 1, the main item and any of the others. */
  type: Numeric
  title: string
  image?: string
  /** The main item comes first. */
  products: BundleItem[]
}

export interface Promotion {
  id: number
  /** 1 is limited in time, 4 gives gifts. */
  promotions_type: Numeric
  title?: string
  desc?: string
  start_time?: string
  stop_time?: string
  giveProducts?: { image: string; store_name: string; once_num: Numeric }[]
  giveCoupon?: { coupon_title: string }[]
  give_integral?: Numeric
}

/** `pay_price` is `sum_price` less the savings; `vip_price` and `coupon_price` are savings here. */
export interface PriceDeduction {
  pay_price: Money
  sum_price: Money
  first_order_price?: Money
  vip_price?: Money
  promotions_price?: Money
  coupon_price?: Money
  coupon_use_min_price?: Money
}

export interface EstimateCoupon {
  /** The shopper's own copy when `used` is set, otherwise the issue to receive. */
  id: Id
  /** The shopper already holds it. */
  used?: Flag
  coupon_title?: string
  coupon_type?: Numeric
  coupon_price?: Money
}

export interface PriceEstimate {
  deduction?: PriceDeduction
  coupon?: OrEmpty<EstimateCoupon>
}

/** The offers on a product, and what one of its SKUs comes to. */
export interface ProductActivityInfo {
  activity_background?: OrEmpty<{ image?: string }>
  activity?: ProductActivity[]
  discounts_products?: ProductBundle[]
  promotions?: Promotion[]
  coupons?: Coupon[]
  computed?: OrEmpty<PriceEstimate>
}
