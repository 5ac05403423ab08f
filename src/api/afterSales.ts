import type { OrderStatusInfo, UserOrder } from './order'
import { path } from './path'
import { request } from './request'
import type { Flag, Id, Money, Numeric } from './types'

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
}

export const getRefundOrderDetail = (uni: Id) => request.get<RefundOrder>(path`order/refund/detail/${uni}`)

export const cancelRefundApply = (uni: Id) => request.post(path`order/refund/cancel/${uni}`)

export const reapplyRefund = (uni: Id) => request.post(path`order/refund/again/${uni}`)
