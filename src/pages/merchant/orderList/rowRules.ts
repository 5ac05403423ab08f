import { recordOrNull } from '@/api/client/reply'
import type { MerchantOrder } from '@/api/staff/orders'
import { BY_STORE_COURIER } from '@/features/order/orderKinds'
import { ORDER_BUTTONS, shownButtons } from '@/features/staff-orders/orderButton'
import { awaitsWriteOff } from '@/features/staff-orders/writeOffPage'
import { isOn, listOf, toNumber } from '@/utils/values'

/** The codes of a list row's `_status`. The details have others. */
export const LIST_STATUS = { cancelled: -1, unpaid: 1, toShip: 2, shipped: 4, toReview: 5 }

const REFUND_TEXTS: Record<number, string> = { 1: '退款中', 2: '已退款', 3: '拒绝退款' }

export type RowAction = Exclude<keyof typeof ORDER_BUTTONS, 'cancel' | 'refund' | 'agreeReturn'>

const stageOf = (order: MerchantOrder) => ({
  toShip: toNumber(order._status) === LIST_STATUS.toShip,
  shipped: toNumber(order._status) === LIST_STATUS.shipped,
  byCourier: toNumber(order.store_delivery_type) === BY_STORE_COURIER,
})

export const isClosed = (order: MerchantOrder): boolean =>
  toNumber(order._status) === LIST_STATUS.cancelled || toNumber(order.refund_status) === 2

/** Pending after-sales are named only under a status filter other than "unpaid". */
export function statusText(order: MerchantOrder, statusFilter: string): string {
  const name =
    REFUND_TEXTS[toNumber(order.refund_status)] ?? recordOrNull(order.status_name)?.status_name ?? ''
  if (isOn(order.refund_status) || !listOf(order.refund).length || !isOn(statusFilter)) return name
  return name + (isOn(order.is_all_refund) ? '，退款中' : '，部分退款中')
}

export function showsEstimate(order: MerchantOrder): boolean {
  const { toShip, shipped, byCourier } = stageOf(order)
  return byCourier && (toShip || shipped)
}

export function rowButtons(order: MerchantOrder) {
  const { toShip, shipped, byCourier } = stageOf(order)
  const status = toNumber(order._status)
  const mayReissue = toNumber(recordOrNull(order.status_name)?.is_reissue_order) === 1
  return shownButtons<RowAction>([
    [true, ORDER_BUTTONS.remark],
    [status === LIST_STATUS.unpaid, ORDER_BUTTONS.changePrice],
    [status !== LIST_STATUS.cancelled && toNumber(order.paid, NaN) === 0, ORDER_BUTTONS.offlinePay],
    [toShip && isOn(order.supplier_id), ORDER_BUTTONS.remind],
    [toShip && !byCourier, ORDER_BUTTONS.ship],
    [toShip && byCourier && mayReissue, ORDER_BUTTONS.reissue],
    [toShip && byCourier, ORDER_BUTTONS.dispatch],
    [shipped && byCourier, ORDER_BUTTONS.reassign],
    [shipped && byCourier, ORDER_BUTTONS.confirmDelivery],
    [shipped && order.delivery_type === 'express', ORDER_BUTTONS.trace],
    [awaitsWriteOff(order) && !isOn(order.refund_status), ORDER_BUTTONS.writeOff],
  ])
}
