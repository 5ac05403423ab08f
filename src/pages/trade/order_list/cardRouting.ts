import { recordsOf } from '@/api/client/reply'
import type { OrderRow } from '@/api/trade/order'
import { ORDER_STATUS } from '@/features/order/orderKinds'
import { evaluateTap, openRefundDetails } from '@/features/order/orderPages'
import { openPage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { listOf, toNumber } from '@/utils/values'

export function openDetails({ order_id }: OrderRow) {
  if (order_id) openPage('/pages/trade/order_details/index', { order_id })
  else void Tips('缺少订单号无法查看订单详情')
}

function openRefund({ refund }: OrderRow) {
  const order_id = listOf(refund)[0]?.order_id
  if (order_id) openRefundDetails(order_id)
  else void Tips('缺少退款订单号无法查看订单详情')
}

/** The status bar is a short cut to what the status is about: the only line's review, or the refund. */
export function followStatus(order: OrderRow) {
  const code = toNumber(order._status?._type)
  const [line, ...others] = recordsOf(order.cartInfo)
  if (code === ORDER_STATUS.refunded) openRefund(order)
  else if (code === ORDER_STATUS.toReview && line && !others.length) evaluateTap(line.unique, order.order_id)
  else openDetails(order)
}
