import type { MerchantOrderDetail } from '@/api/staff/orders'
import { isKind } from '@/features/goods/productTypes'
import { BY_STORE_COURIER, ORDER_STATUS, ORDER_TYPE, SERVED, SHIPPING } from '@/features/order/orderKinds'
import { ORDER_BUTTONS, shownButtons, type OrderButton } from '@/features/staff-orders/orderButton'
import { awaitsWriteOff, WRITTEN_OFF } from '@/features/staff-orders/writeOffPage'
import { compareMoney } from '@/utils/money'
import { isOn, listOf, toNumber } from '@/utils/values'

export type DetailAction = Exclude<keyof typeof ORDER_BUTTONS, 'remind'>

const { refunded, cancelled, unpaid, toShip, shipped, toReview, completed, toWriteOff, cancellable } =
  ORDER_STATUS

const MESSAGES: Record<number, string> = {
  [cancelled]: '已取消，订单交易取消～',
  [refunded]: '已退款，订单已退款～',
  [toShip]: '用户已付款，需要您尽快送货哦～',
  [shipped]: '商品配送中，等待用户收货',
  [toReview]: '已收货,快去评价一下吧',
  [completed]: '已评价，交易完成',
  [toWriteOff]: '需用户出示二维码或数字即可核销',
}

const REFUNDABLE_STAGES = [0, 1, 5]
const RETURN_ASKED = 2
const GROUP_COMPLETE = 2

const WORK_UNDER_ERP: DetailAction[] = ['cancel', 'remark', 'trace', 'writeOff']

export const stateOf = (order: MerchantOrderDetail): number => toNumber(order._status?._type, NaN)

export const statusMessage = (order: MerchantOrderDetail): string => MESSAGES[stateOf(order)] ?? ''

export const isByCourier = (order: MerchantOrderDetail): boolean =>
  toNumber(order.store_delivery_type) === BY_STORE_COURIER

export const isOfType = (order: MerchantOrderDetail, type: keyof typeof ORDER_TYPE): boolean =>
  toNumber(order.type) === ORDER_TYPE[type]

export const awaitsOnlinePayment = (order: MerchantOrderDetail): boolean =>
  toNumber(order.status, NaN) === 0 && toNumber(order.paid, NaN) === 0 && order.pay_type !== 'offline'

export const hasConsignee = (order: MerchantOrderDetail): boolean =>
  isKind(order, 'ordinary', 'reservation') && isOn(order.uid) && !isOfType(order, 'tableCode')

export const hasAddress = ({ shipping_type, reservation_type }: MerchantOrderDetail): boolean =>
  shipping_type === SHIPPING.express ||
  shipping_type === SHIPPING.fromStore ||
  toNumber(reservation_type) === SERVED.atHome

export function hasWriteOffRecords(order: MerchantOrderDetail): boolean {
  const status = toNumber(order.status)
  const collected = status === WRITTEN_OFF.wholly && toNumber(order.shipping_type) === SHIPPING.pickUp
  return awaitsWriteOff(order) || status === WRITTEN_OFF.partly || collected
}

/** The action bar. Shipping, payment and write-off are offered only for codes that come as numbers. */
export function detailButtons(order: MerchantOrderDetail, openErp: boolean): OrderButton<DetailAction>[] {
  const state = stateOf(order)
  const refundStage = toNumber(order.refund_type, NaN)
  const byCourier = isByCourier(order)
  const mayRefund =
    !listOf(order.refund).length &&
    REFUNDABLE_STAGES.includes(refundStage) &&
    isOn(order.paid) &&
    compareMoney(order.pay_price, 0) >= 0
  const mayShip =
    order.shipping_type === SHIPPING.express &&
    (order.pinkStatus === null || order.pinkStatus === GROUP_COMPLETE)

  return shownButtons<DetailAction>([
    [state === unpaid, ORDER_BUTTONS.changePrice],
    [state === cancellable, ORDER_BUTTONS.cancel],
    [true, ORDER_BUTTONS.remark],
    [mayRefund, ORDER_BUTTONS.refund],
    [refundStage === RETURN_ASKED, ORDER_BUTTONS.agreeReturn],
    [state !== cancelled && order.paid === 0, ORDER_BUTTONS.offlinePay],
    [state === toShip && mayShip, ORDER_BUTTONS.ship],
    [state === toShip && byCourier && toNumber(order._status?.is_reissue_order) === 1, ORDER_BUTTONS.reissue],
    [state === toShip && byCourier, ORDER_BUTTONS.dispatch],
    [state === shipped && byCourier, ORDER_BUTTONS.reassign],
    [state === shipped && byCourier, ORDER_BUTTONS.confirmDelivery],
    [state === shipped && order.delivery_type === 'express', ORDER_BUTTONS.trace],
    [awaitsWriteOff(order) && order.refund_status === 0, { ...ORDER_BUTTONS.writeOff, label: '立即核销' }],
  ]).map((button) => ({ ...button, greyed: openErp && !WORK_UNDER_ERP.includes(button.action) }))
}
