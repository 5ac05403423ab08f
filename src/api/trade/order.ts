import type { CartItem } from './cart'
import type { FilledCustomForm } from './customForm'
import { path } from '@/api/client/path'
import type { PayPart } from './payment'
import type { OrderStatusNum } from '@/api/account/user'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { ShopStore } from '@/api/goods/store'

export interface OrderStatusInfo {
  /**
   * 0 unpaid, 1 to ship, 2 shipped, 3 to review, 4 completed, 5 to write off,
   * 9 may still be cancelled, -1 cancelled, -2 refunded.
   */
  _type: Numeric
  _title: string
  _msg: string
  /** The name of the payment method. */
  _payType?: string
}

export interface PromotionDetail {
  title: string
  promotions_price: Money
}

export interface GiftCoupon {
  coupon_title: string
}

export interface VirtualCard {
  card_no: string
  card_pwd: string
}

/** What a row of the order list is sure to carry. */
export interface OrderRow {
  /** The order's number. Most calls take this one. */
  order_id: string
  _status?: OrderStatusInfo
  /** Gifts included. */
  cartInfo: CartItem[]
  pay_price: Money
  total_num: Numeric
  /** 1 when the deal was cancelled. */
  is_del: Numeric
  /** Its after-sales records. */
  refund?: { order_id: string }[]
  pink_name?: string
  /** The seller's name. */
  plate_name?: string
  /** 0 when no store sells it. */
  store_id: Numeric
}

export interface OrderKind {
  /**
   * 0 plain, 1 flash sale, 2 bargain, 3 group buy, 4 points, 5 bundle, 6 presale, 7 newcomer,
   * 8 lottery prize, 9 shared, 10 table code, 11 card item, 12 reservation, 13 purchase report.
   */
  type: Numeric
  /** 0 physical, 1 virtual cards, 4 times card, 5 card item, 6 reservation. */
  product_type: Numeric
  seckill_id?: Numeric
  bargain_id?: Numeric
  combination_id?: Numeric
  discount_id?: Numeric
  pink_id?: Numeric
  /** 2 once the group is complete. */
  pinkStatus?: Numeric | null
  /** The parent order; -1 hides the lines' review buttons. */
  pid?: Numeric
  /** The sub-orders it was split into. Only their number matters. */
  split?: unknown[]
  /** -1 not booked, 0 waiting, 1 in service, anything else done. */
  reservation_status?: Numeric
  /** 2 in the store, 3 at the door. */
  reservation_type?: Numeric
}

export interface OrderAmounts {
  /** The goods at member prices; `vip_true_price` is what those saved. */
  total_price: Money
  vip_true_price?: Money
  pay_postage?: Money
  first_order_price?: Money
  coupon_id?: Numeric
  coupon_price?: Money
  /** The points deducted, and the money they took off. */
  use_integral?: Numeric
  deduction_price?: Money
  /** The price of a points order. */
  pay_integral?: Numeric
  promotions_detail?: PromotionDetail[]
  refunded_price?: Money
  paid: Flag
  /** A pay channel, "cash", "online_pay", "combination" (see `combine_pay_info`) or "report". */
  pay_type: string
  combine_pay_info?: PayPart[]
  give_coupon?: GiftCoupon[]
  give_integral?: Numeric
}

export interface OrderDelivery {
  /** 1 to the address, 2 pick-up, 3 delivered by the store, 4 table code. */
  shipping_type: Numeric
  /** 2 for same-city delivery, which has an `estimate_time`. */
  store_delivery_type?: Numeric
  estimate_time?: string
  /** How it was shipped; "" before that. */
  delivery_type?: 'express' | 'send' | 'fictitious' | ''
  /** The company and the tracking number, or for "send" the courier's name and phone. */
  delivery_name?: string
  delivery_id?: string
  delivery_time?: string
  delivery_info?: OrEmpty<{ porter_name: string; porter_phone: string }>
  /** The proof of delivery. */
  delivery_voucher?: string
  delivery_voucher_img?: string[]
  fictitious_content?: string
  virtual_info?: VirtualCard[] | string | null
  real_name?: string
  user_phone?: string
  user_address?: string
  system_store?: OrEmpty<ShopStore>
  /** The write-off code for the QR image, and as it is shown. */
  verify_code?: string
  _verify_code?: string
  write_day?: string
  /** The write-offs needed, and those done. */
  write_times?: Numeric
  write_off?: Numeric
}

export interface UserOrder extends OrderRow, OrderKind, OrderAmounts, OrderDelivery {
  /** The record's id, which after-sales, card benefits and write-off records take. */
  id: number
  /** The raw stage of fulfilment, 0 until it is shipped. */
  status: Numeric
  status_pic?: string
  /** Removed on the shopper's side. */
  is_user_del?: Flag
  is_again_buy?: Flag

  is_apply_refund?: Flag
  /** Anything but 0 means that the whole order is in after-sales. */
  refund_status?: Numeric
  refund_explain?: string
  refund_goods_explain?: string
  refund_img?: string[]
  refund_goods_img?: string[]

  invoice_func?: Flag
  special_invoice?: Flag
  /** `is_invoice`: 0 waiting, 1 issued, -1 refused. */
  invoice?: { id: number; is_invoice: Numeric } | null

  mark?: string
  custom_form?: FilledCustomForm | null
  /** Unix seconds, or a date as text. */
  add_time?: Numeric
  add_time_y?: string
  add_time_h?: string
  /** Each is "" until it has happened; `_delivery_time` is the receipt. */
  _add_time?: string
  _pay_time?: string
  _shipping_time?: string
  _delivery_time?: string
}

export interface OrderFilter {
  /** The order type; "" for all. */
  type?: Numeric
  search?: string
}

export interface OrderListQuery extends OrderFilter, Paging {
  /** A status code, 10 for "shipped or to write off", "" for all. */
  status?: Numeric
  order_view_type?: string
}

export interface ExpressStep {
  status: string
  time: string
}

export interface OrderExpressInfo {
  order: {
    delivery_name: string
    delivery_id: string
    user_name?: string
    user_phone?: string
    user_city?: string
    send_city?: string
    cartInfo?: CartItem[]
  }
  /** The latest step first. */
  express?: ExpressStep[]
}

export interface CardBenefitItem {
  id: number
  /** Its key for a review. */
  unique: string
  cart_info: CartItem
  write_times: Numeric
  write_surplus_times: Numeric
  /** Not 0 for a service that is booked before use. */
  product_type: Numeric
  /** Uses booked and not yet served. */
  waiting_service?: Numeric
  is_reply?: Flag
}

export const getOrderList = (query: OrderListQuery) => request.get<UserOrder[]>('order/list', query)

export const getOrderCounts = (filter: OrderFilter) => request.get<OrderStatusNum>('order/data', filter)

export const getOrderDetail = (uni: Id) => request.get<UserOrder>(path`order/detail/${uni}`)

/** Takes the order's number, though the field is called `id`. */
export const cancelOrder = (id: Id) => request.post('order/cancel', { id })

export const deleteOrder = (uni: Id) => request.post('order/del', { uni })

/** Confirms receipt. */
export const takeOrder = (uni: Id) => request.post('order/take', { uni })

/** Makes buy-now lines from the order's goods. `cateId` holds their ids; the server spells it so. */
export const buyOrderAgain = (uni: Id) => request.post<{ cateId: Id }>('order/again', { uni })

/** The trace of an order, or with `type` "refund" of an after-sales record's return parcel. */
export const getOrderExpress = (uni: Id, type?: Id) =>
  request.get<OrderExpressInfo>(
    type && type !== '0' ? path`order/express/${uni}/${type}` : path`order/express/${uni}`,
  )

/** Takes the order's `id`, not its number. */
export const getCardOrderBenefits = (id: Id) =>
  request.get<CardBenefitItem[]>(path`card/order/benefits/${id}`)

/** A code picture of an order, a card or an activity. */
export const getQrcode = (
  type: Id,
  id: Id,
  query: { order_id?: Id; time?: Numeric; status?: Numeric } = {},
) => request.get<{ code?: string }>(path`get_qrcode/${type}/${id}`, query)

/** Whether customer service may be asked about the order yet. */
export const checkOrderService = (uni: Id) =>
  request.get<OrEmpty<{ allowed: Flag; tips?: string }>>(path`report/kefu_check/${uni}`)
