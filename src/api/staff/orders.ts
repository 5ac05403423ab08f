import { path } from '@/api/client/path'
import { CHANGES, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { ShopStore } from '@/api/goods/store'
import type { CartItem } from '@/api/trade/cart'
import type { OrderDelivery, OrderKind, OrderStatusInfo, UserOrder } from '@/api/trade/order'
import type { StaffSide } from './mode'

/** What the rows of the order list and of the after-sales list have in common. */
export interface StaffOrderRow {
  /** The record's id, which the paths of actions take. */
  id: number
  /** The number, which request bodies and the details take. */
  order_id: string
  /** The tag beside the number, for a store and for the administrator. */
  pink_name?: string
  plat_name?: string
  /** The lines, as a list or by key. */
  _info?: { cart_info: CartItem }[] | Record<string, { cart_info: CartItem }> | null
  total_num: Numeric
  pay_price: Money
  pay_postage?: Money
  total_price?: Money
  /** The raw stage of fulfilment: 0 until it is shipped, 5 when written off in part. */
  status: Numeric
  /** 0 none, 1 under way, 2 refunded, 3 refused. */
  refund_status?: Numeric
  /** The stage of its after-sales request, as in `RefundOrder`. */
  refund_type?: Numeric
  /** The staff's note. */
  remark?: string | null
}

interface StaffOrderFields {
  /** The customer; 0 for a guest. */
  uid: Numeric
  /** 0 when no supplier ships it. */
  supplier_id?: Numeric
  /** The receiver's position. */
  latitude?: Numeric | null
  longitude?: Numeric | null
}

/** A row of the order list. */
export interface MerchantOrder
  extends
    StaffOrderRow,
    StaffOrderFields,
    OrderKind,
    OrderDelivery,
    Pick<UserOrder, 'store_id' | 'paid' | 'pay_type' | 'combine_pay_info' | 'refund'> {
  /**
   * -1 cancelled, 1 unpaid, 2 to ship, 4 shipped, 5 to review, 11 and 12 not or partly written off.
   * These are not the codes of the details.
   */
  _status: Numeric
  status_name?: OrEmpty<{ status_name: string; is_reissue_order?: Numeric }>
  /** Its after-sales request covers the whole order. */
  is_all_refund?: Flag
}

/** One part of an order that was shipped in parts. It has details of its own. */
export interface OrderPackage {
  order_id: string
  _status?: { _title: string }
  cartInfo: CartItem[]
}

/** An order in its details. */
export interface MerchantOrderDetail
  extends UserOrder, StaffOrderFields, Pick<StaffOrderRow, 'remark' | 'refund_type'> {
  _status?: OrderStatusInfo & { is_reissue_order?: Numeric; _deliveryType?: string }
  /** `refund_price` is what a refund of the whole line comes to; `surplus_num` counts what is not written off. */
  cartInfo: (CartItem & { refund_price?: Money })[]
  split?: OrderPackage[]
  /** The end of the time to pay, in Unix seconds. */
  stop_time?: Numeric
  store?: OrEmpty<ShopStore>
  reservation_time?: string
  reservation_show_time?: string
  reservation_time_id?: Numeric
  custom_form_title?: string
  table_info?: OrEmpty<{
    category?: { name?: string } | null
    table_number?: Numeric
    number_diners?: Numeric
  }>
}

export interface MerchantOrderQuery extends Paging {
  /** 0 unpaid, 1 to ship, 10 shipped or to write off, 3 to review, -3 in after-sales, "" all. */
  status: Numeric
  keyword: string
  /** A start and an end, joined by "-". */
  data: string
  type: Numeric
  /** 1 WeChat, 2 balance, 3 offline, 4 Alipay. */
  pay_type: Numeric
  /** For the administrator: 0 the platform's, 1 stores', 2 suppliers', -1 all. */
  plat_type?: Numeric
}

export interface OrderRemark {
  order_id: Id
  remark: string
}

/** A goods line with what is left of it to ship or to write off. */
export interface OpenLine {
  id: number
  cart_id: Id
  surplus_num: number
  cart_info: CartItem
}

export interface LineQuantity {
  cart_id: Id
  cart_num: Numeric
}

export const orderCalls = (side: StaffSide) => ({
  getOrderList: (query: MerchantOrderQuery) => request.get<MerchantOrder[]>(path`${side}/order/list`, query),
  getOrderDetail: (id: Id) => request.get<MerchantOrderDetail>(path`${side}/order/detail/${id}`),
  cancelOrder: (id: Id) => request.post(path`${side}/order/cancel/${id}`),
  setOrderPrice: (data: { order_id: Id; price: Money }) => request.post(path`${side}/order/price`, data),
  // The server has no store path for remarks.
  setOrderRemark: (data: OrderRemark) => request.post('admin/order/remark', data),
  confirmOfflinePay: (data: { order_id: Id }) => request.post(path`${side}/order/offline`, data),
})

/** While `open_erp` is set, staff cannot act on orders here. */
export const getErpConfig = () => request.get<{ open_erp: Flag }>('admin/erp/config')

export const getAdminOrderDetail = (id: Id) =>
  request.get<MerchantOrderDetail>(path`admin/order/detail/${id}`)

/** Asks the order's supplier to ship it. */
export const remindSupplier = (id: Id) => request.get(path`admin/order/delivery/remind/${id}`, {}, CHANGES)
