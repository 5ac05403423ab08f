import type { Flag, Id, Money, Numeric, Paging } from '../types'

/** Who writes off: 1 the administrator, 2 a courier, 3 whoever the server finds, 4 store staff. */
export type VerifyAuth = Numeric

export interface StaffInfo {
  /** Absent or empty when the user is no staff member. */
  id?: Id
  store_id?: Id
  staff_name?: string
  avatar?: string
  phone?: string
  is_manager?: Numeric
  verify_status?: Numeric
  mall_unique_auth?: string[]
  store_info?: { name: string }
}

/** An order or an after-sales order as staff see it. */
export interface MerchantOrder {
  id: number
  order_id: string
  pay_price: Money
  total_num: number
  remark?: string
}

export interface OrderRemark {
  order_id: Id
  remark: string
}

export type RefundDecision = { order_id: Id; stock_in_type?: Numeric } & (
  { type: 1; price: Money } | { type: 2; refuse_reason: string }
)

export interface DeliveryOrder {
  id: number
  real_name: string
  user_phone: string
  user_address: string
  config_export_open: Flag
}

/** The sender and the delivery switches. */
export interface DeliveryInfo {
  to_name: string
  to_tel: string
  to_add: string
  weight: Numeric
  self_delivery_status: Flag
  dada_delivery_status: Flag
  uu_delivery_status: Flag
  city_delivery_status: Flag
}

export interface ExpressTemplate {
  temp_id: string
  title: string
  pic: string
}

export interface Courier {
  uid: number
  wx_name: string
  phone: string
  avatar?: string
}

export interface CourierChoice {
  sh_delivery_name: string
  /** The courier's phone. */
  sh_delivery_id: string
  sh_delivery_uid: Id
}

/** Which further fields go along depends on `type`, the way of shipping. */
export interface Shipment extends Partial<CourierChoice> {
  type: Numeric
  [field: string]: unknown
}

export interface DeliveryProof {
  order_id: Id
  delivery_id?: Id
  delivery_voucher?: string
  delivery_voucher_img?: string | string[]
}

/** A goods line with what is left of it to ship or to write off. */
export interface OpenLine {
  id: number
  cart_id: Id
  surplus_num: number
  cart_info: Record<string, unknown>
}

export interface LineQuantity {
  cart_id: Id
  cart_num: Numeric
}

export interface WriteOffCartInfo {
  id: number
  order_id: string
  product_type: number
  total_num: number
  writeoff_count: Numeric
  cart_info: OpenLine[]
}

export interface OrderTimeStats {
  after_price: Money
  after_number: Numeric
  after_pay_number: Numeric
  today_visits: Numeric
  growth_rate: Numeric
  increase_time: Numeric
  /** 1 for a rise. */
  increase_time_status: Numeric
}

export interface MerchantSpec {
  id: number
  suk: string
  unique: string
  price: Money
  cost: Money
  ot_price: Money
  stock: Numeric
}

export interface ProductLabel {
  id: number
  label_name: string
  children?: ProductLabel[]
}

export interface MerchantCategory {
  id: number
  cate_name: string
  children: MerchantCategory[]
}

export interface CustomerQuery extends Partial<Paging> {
  nickname?: string
  group_id?: Id
  level?: Id
  label_id?: Id
}

export interface Customer {
  uid: number
  avatar: string
  nickname: string
  phone: string
  integral: Numeric
  now_money: Money
  isMember: Flag
  level: Numeric
}

export interface CustomerLabelGroup {
  name: string
  label: { id: number; label_name: string }[]
}

export type CustomerChange =
  | { type: 1; uid: Id; level: Id }
  | { type: 2; uid: Id; days_status: 1 | 2; days: Numeric }
  | { type: 3; uid: Id | Id[]; coupon_id: Id }
  | { type: 4; uid: Id | Id[]; group_id: Id }
  | { type: 5; uid: Id | Id[]; label_id: Id[] }
