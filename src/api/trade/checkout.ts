import type { CartItem } from './cart'
import type { Coupon } from '@/api/marketing/coupon'
import type { CustomFormDesign, FilledCustomForm } from './customForm'
import type { ProductLabel } from '@/api/goods'
import type { GiftCoupon, PromotionDetail } from './order'
import { path } from '@/api/client/path'
import { READS, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

/** The refusal of a preview whose address can't be served. The server gives it no status of its own. */
export const OUT_OF_RANGE_MESSAGE = '地址有误、商家自配未开启、不在配送范围内!'

/** The lines being bought. */
interface CheckoutLines {
  /** Their ids, joined by ",". */
  cartId: string
  /** 1 when they were made by buying at once. */
  new: number
}

export interface CheckoutDelivery {
  /** 1 express, 3 a store's order; 0 while it isn't known. */
  shipping_type: number
  /** 1 when the store sends by express, else 0. */
  is_store_delivery_type: number
  store_id: Id
}

export interface OrderConfirmRequest extends CheckoutLines, CheckoutDelivery {
  addressId: Id
  couponId: Id
  luckRecordId: Id
}

export interface PriceGroup {
  /** The goods at the prices charged. */
  totalPrice: Money
  /** The goods at their list prices. */
  sumPrice: Money
  /** What membership saves. */
  vipPrice: Money
  /** While this is 0, no coupon id may go to the computation or the creation. */
  couponPrice: Money
  firstOrderPrice: Money
  /** The postage to pay, after the member's `storePostageDiscount`. */
  storePostage: Money
  storePostageDiscount: Money
  /** The free-shipping threshold, and what is missing to reach it. */
  storeFreePostage: Money
  poorFreeShipping: Money
  /** What is missing to reach the store's minimum amount. */
  poorDeliveryPrice: Money
}

export interface CheckoutUser {
  integral: Numeric
  real_name?: string
  /** The stored contact phone; the server spells it so. */
  record_pone?: string
  level_name?: string
  /** Below 100 when the member level gives a discount. */
  level_discount?: Numeric
}

export interface CheckoutReservation {
  /** 2 at the store, 3 at home. */
  reservation_type?: Numeric
  reservation_time?: string
  reservation_show_time?: string
  reservation_time_id?: Numeric
  cart_num?: Numeric
}

export interface OrderConfirmInfo {
  orderKey: string
  /** Gifts included. */
  cartInfo: CartItem[]
  priceGroup: PriceGroup
  /** As on `UserOrder`. */
  type: Numeric
  product_type: Numeric
  /** How many lines can be delivered. */
  valid_count: Numeric
  userInfo: CheckoutUser
  discount_id?: Numeric
  seckill_id?: Numeric
  bargain_id?: Numeric
  combination_id?: Numeric
  /** 1 when points may be deducted. */
  integral_ratio_status?: Numeric
  /** 1 when shopping red packets may be deducted. */
  voucher_status?: Numeric
  voucher_balance?: Money
  svip_status?: Flag
  svip_price?: Money
  whole_free_shipping?: Flag
  /** 1 when the address in `addressInfo` must be saved again. */
  upgrade_addr?: Flag
  addressInfo?: OrEmpty<{ id: number }>
  reservationInfo?: OrEmpty<CheckoutReservation>
  custom_form?: CustomFormDesign | null
  custom_form_title?: string
  /** 1 asks for one copy of the form for each booked person. */
  system_form_type?: Numeric
}

export interface ComputeOrderRequest extends CheckoutDelivery {
  addressId: Id
  couponId: Id
  useIntegral: number
  useVoucher: number
  payType: string
}

export interface PriceResult {
  pay_price: Money
  pay_integral: Numeric
  pay_postage: Money
  coupon_price: Money
  /** The money that points take off, and the points left afterwards. */
  deduction_price: Money
  SurplusIntegral: Numeric
  voucher_price?: Money
  promotions_detail?: PromotionDetail[]
  give_integral?: Numeric
  give_coupon?: GiftCoupon[]
  storePostageDiscount: Money
  storeFreePostage: Money
  poorFreeShipping: Money
  poorDeliveryPrice: Money
}

export interface OrderCreateRequest extends CheckoutDelivery {
  addressId: Id
  couponId: Id
  /** True or false here, unlike in the computation; 0 for a purchase report. */
  useIntegral: boolean | 0
  useVoucher: number
  payType: string
  new: number
  /** 1 for a store's purchase report. */
  report: number
  real_name: string
  phone: string
  mark: string
  custom_form: FilledCustomForm
  invoice_id: Id
  bargainId: number
  combinationId: number
  discountId: number
  seckill_id: number
  pinkId: number
  collate_code_id: number
  formId: string
  from: string
  estimate_time: string
  quitUrl: string
}

interface AddOnQuery {
  store_id: Id
  poorDeliveryPrice: Money
  is_recommend: number
  /** The price band; 0 leaves that end open. */
  min_price: number
  max_price: number
}

export interface AddOnProduct {
  id: number
  image: string
  store_name: string
  brand_name?: string
  store_label?: ProductLabel[]
  price: Money
  ot_price?: Money
  vip_price?: Money
  spec_type: Flag
  cart_num?: Numeric
}

/** The shipping types that all the lines allow. */
export const checkShipping = (lines: CheckoutLines) =>
  request.post<{ type?: Numeric[] }>('order/check_shipping', lines, READS)

export const confirmOrder = (data: OrderConfirmRequest) =>
  request.post<OrderConfirmInfo>('order/confirm', data, READS)

export const computeOrder = (orderKey: string, data: ComputeOrderRequest) =>
  request.post<{ result?: OrEmpty<PriceResult> }>(path`order/computed/${orderKey}`, data, READS)

/** The shopper's coupons that these lines can use. */
export const getOrderCoupons = (price: Money, query: CheckoutLines & CheckoutDelivery) =>
  request.get<Coupon[]>(path`coupons/order/${price}`, query)

/** Goods with which a store's order can reach its minimum amount. */
export const getAddOnProducts = (query: AddOnQuery) =>
  request.get<AddOnProduct[]>('order/group/product', {
    ...query,
    shipping_type: 3,
    is_store_delivery_type: 2,
  })

export const createOrder = (orderKey: string, data: OrderCreateRequest) =>
  request.post<{ result: { order_id: string } }>(path`order/create/${orderKey}`, data)
