import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { RefundOrder, RefundStatusInfo } from '@/api/trade/afterSales'
import type { StaffSide } from './mode'
import type { LineQuantity, MerchantOrderDetail, OrderRemark, StaffOrderRow } from './orders'

/** A row of the after-sales list. Its `pay_price` is the amount asked for. */
export interface StaffRefundRow extends StaffOrderRow, Pick<RefundOrder, 'apply_type'> {}

/** An after-sales record in its details: the shape of an order, with the request laid over it. */
export interface StaffRefundDetail extends MerchantOrderDetail, Omit<RefundOrder, keyof MerchantOrderDetail> {
  _status?: MerchantOrderDetail['_status'] & RefundStatusInfo
  /** When the request was made. */
  _refund_time?: string
}

interface StaffRefundQuery extends Paging {
  /** The search text. */
  order_id: string
  /** 5 pending, 0 under review, 2 awaiting the goods, 6 finished. */
  refundTypes: number
  apply_type: Numeric
  /** For the administrator: 0 the platform's, 1 stores', 2 suppliers', -1 all. */
  plat_type?: Numeric
}

/** `type` 1 pays `price` back, 2 refuses. */
interface RefundDecision {
  order_id: Id
  type: 1 | 2
  stock_in_type: number
  price?: Money
  refuse_reason?: string
}

/** A refund that the shopper has not asked for. */
export interface MerchantRefund {
  refund_price: Money
  type: 1
  is_split_order: number
  stock_in_type: number
  cart_ids: LineQuantity[]
}

export const afterSalesCalls = (side: StaffSide) => ({
  setRefundRemark: (data: OrderRemark) => request.post('admin/refund_order/remark', data),
  getRefundOrderList: (query: StaffRefundQuery) =>
    request.get<StaffRefundRow[]>(path`${side}/refund_order/list`, query),
  getRefundOrderDetail: (id: Id) => request.get<StaffRefundDetail>(path`${side}/refund_order/detail/${id}`),
  refundOrder: (decision: RefundDecision) => request.post(path`${side}/order/refund`, decision),
  agreeRefund: (id: Id) => request.post(path`${side}/order/refund_agree/${id}`),
})

/** Takes the order's `id`, in both modes. The reply may name the order to show next. */
export const openRefund = (id: Id, refund: MerchantRefund) =>
  request.post<OrEmpty<{ order_id?: string }>>(path`admin/order/open/refund/${id}`, refund)
