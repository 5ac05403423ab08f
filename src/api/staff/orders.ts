import { path } from '../path'
import { request } from '../request'
import type { Flag, Id, Money, Numeric } from '../types'
import type { StaffSide } from './mode'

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

export const orderCalls = (side: StaffSide) => ({
  setOrderPrice: (data: { order_id: Id; price: Money }) => request.post(path`${side}/order/price`, data),
  // The server has no store path for remarks.
  setOrderRemark: (data: OrderRemark) => request.post('admin/order/remark', data),
  confirmOfflinePay: (data: { order_id: Id }) => request.post(path`${side}/order/offline`, data),
})

/** While `open_erp` is set, staff cannot act on orders here. */
export const getErpConfig = () => request.get<{ open_erp: Flag }>('admin/erp/config')

export const getAdminOrderDetail = (id: Id) => request.get<MerchantOrder>(path`admin/order/detail/${id}`)
