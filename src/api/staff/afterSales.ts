import { path } from '../path'
import { request } from '../request'
import type { Id, Money, Numeric, Paging } from '../types'
import type { StaffSide } from './mode'
import type { MerchantOrderDetail, OrderRemark, StaffOrderRow } from './orders'

export type RefundDecision = { order_id: Id; stock_in_type?: Numeric } & (
  { type: 1; price: Money } | { type: 2; refuse_reason: string }
)

export const afterSalesCalls = (side: StaffSide) => ({
  setRefundRemark: (data: OrderRemark) => request.post('admin/refund_order/remark', data),
  getRefundOrderList: (query: Paging) => request.get<StaffOrderRow[]>(path`${side}/refund_order/list`, query),
  getRefundOrderDetail: (id: Id) => request.get<MerchantOrderDetail>(path`${side}/refund_order/detail/${id}`),
  refundOrder: (decision: RefundDecision) => request.post(path`${side}/order/refund`, decision),
  agreeRefund: (id: Id) => request.post(path`${side}/order/refund_agree/${id}`),
})
