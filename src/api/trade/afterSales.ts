import type { CartItem } from './cart'
import type { OrderStatusInfo, UserOrder } from './order'
import { path } from '@/api/client/path'
import { CHANGES, READS, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface RefundStatusInfo extends OrderStatusInfo {
  desc?: string
  pic?: string
  /** Where the goods go back to. */
  refund_name?: string
  refund_phone?: string
  refund_address?: string
  latitude?: Numeric
  longitude?: Numeric
}

/** An after-sales record. It has the shape of an order, with its own number in `order_id`. */
export interface RefundOrder extends UserOrder {
  /** The number of the order that it belongs to. */
  store_order_sn: string
  _status?: RefundStatusInfo
  /** 1 refund only, 2 return by express, 3 return in store, 4 started by the merchant. */
  apply_type: Numeric
  /** 0 to 2 under review, 3 refused, 4 waiting for the goods, 5 goods on their way, 6 refunded. */
  refund_type: Numeric
  is_cancel: Flag
  is_again_apply?: Flag
  /** The amount asked, and the pieces. */
  refund_price: Money
  refund_num?: Numeric
  refund_reason?: string
  refund_goods_type?: Numeric
  /** How a "combination" payment is paid back; other payments name their way in `refund_price_type`. */
  refund_pay_info?: { pay_type: string; refund_price: Money }[]
  refund_price_type?: string
  /** The note that the shopper sees, and the one that staff see. */
  remark?: string
  refuse_reason?: string
  /** The return parcel; `refund_explain` and `refund_goods_img` belong to it too. */
  refund_express_name?: string
  refund_express?: string
  refund_phone?: string
  /** The lines once more, and the companies, for sending the goods back. */
  cart_info?: CartItem[]
  express_list?: { name: string }[]
  custom_form_title?: string
  reservation_time_id?: Numeric
}

/** What a row of the after-sales list is sure to carry. */
export type RefundRow = Pick<
  RefundOrder,
  | 'id'
  | 'order_id'
  | 'apply_type'
  | 'refund_type'
  | 'is_cancel'
  | 'is_again_apply'
  | 'refund_price'
  | '_status'
  | 'cartInfo'
>

interface RefundListQuery extends Paging {
  /** 5 pending, 4 refunded, "" all. */
  refund_type: Numeric
  search: string
}

/** A line of an order with the pieces that can still be refunded. */
interface RefundableRow {
  id: Id
  cart_id: Id
  cart_type: Numeric
  surplus_num: Numeric
  cart_info: CartItem
}

export interface ChosenLine {
  cart_id: Id
  cart_num: Numeric
}

export interface RefundLine extends CartItem {
  /** The uses in one piece of a times card, and the price of one use. */
  write_unit_times?: Numeric
  writeTruePrice?: Money
}

interface RefundPreview {
  _status?: OrEmpty<OrderStatusInfo>
  cartInfo: RefundLine[]
  /** Not 0 once goods of the order are in after-sales. */
  refund_num?: Numeric
}

export interface RefundApplication {
  /** The reason. */
  text: string
  refund_reason_wap_explain: string
  /** Picture addresses joined by ",". */
  refund_reason_wap_img: string
  /** Becomes the record's `apply_type`. */
  refund_type: number
  /** The order's number. */
  uni: Id
  /** None stands for the whole order. */
  cart_ids: ChosenLine[]
  refund_price: number
}

interface ReturnShipment {
  id: Id
  refund_express: string
  refund_express_name: string
  refund_explain: string
  /** Picture addresses joined by ",". */
  refund_img: string
}

/** This and the next take the order's `id`, not its number; so does `applyRefund`. */
export const getRefundableLines = (id: Id) => request.get<RefundableRow[]>(path`order/refund/cart_info/${id}`)

export const getRefundPreview = (id: Id, cart_ids: ChosenLine[]) =>
  request.post<RefundPreview>('order/refund/cart_info', { id, cart_ids }, READS)

export const getRefundReasons = () => request.get<string[]>('order/refund/reason')

export const applyRefund = (id: Id, application: RefundApplication) =>
  request.post(path`order/refund/apply/${id}`, application)

export const getRefundList = (query: RefundListQuery) =>
  request.get<RefundRow[]>('order/refund/list', { type: -3, ...query })

export const sendReturnShipment = (shipment: ReturnShipment) => request.post('order/refund/express', shipment)

export const deleteRefundOrder = (uni: Id) => request.get(path`order/refund/del/${uni}`, {}, CHANGES)

export const getRefundOrderDetail = (uni: Id) => request.get<RefundOrder>(path`order/refund/detail/${uni}`)

export const cancelRefundApply = (uni: Id) => request.post(path`order/refund/cancel/${uni}`)

/** Takes the record's `id`, where the other calls take its number. */
export const reapplyRefund = (id: Id) => request.post(path`order/refund/again/${id}`)
