import type { UserOrder } from '@/api/trade/order'
import { splitGifts } from '@/features/order/cartLines'
import { ORDER_STATUS, ORDER_TYPE, SHIPPING } from '@/features/order/orderKinds'
import { getOrderStatus, type OrderDisplayStatus } from '@/features/order/orderStatus'
import { formatMoney, isPositive } from '@/utils/money'
import { isOn, listOf, toNumber } from '@/utils/values'
import { codesOf, inAfterSales, isReservation } from './orderCodes'

interface Context {
  status?: Partial<OrderDisplayStatus>
  /** None of a card item's benefits has been used. */
  hasSurplusTimes?: boolean
}

function flagsOf(order: UserOrder, { status = getOrderStatus(order), hasSurplusTimes = false }: Context) {
  const { code, type, shipping, paid } = codesOf(order)
  const { cartInfo } = splitGifts(order.cartInfo)
  const { invoice } = order
  const invoices = isOn(order.invoice_func)
  const refused = toNumber(invoice?.is_invoice) === -1
  const userDeleted = isOn(order.is_user_del)
  const unsplit = !listOf(order.split).length
  const unbooked = toNumber(order.reservation_status) === -1
  // Neither a shared order that is not picked up, nor a plain order on its way.
  const settled =
    (type !== ORDER_TYPE.shared || shipping === SHIPPING.pickUp) &&
    !(type === ORDER_TYPE.plain && code === ORDER_STATUS.shipped)
  const showAgainBuy =
    (status.class_status === 5 || userDeleted) && type !== ORDER_TYPE.points && isOn(order.is_again_buy)

  return {
    showMoreBtn:
      code === ORDER_STATUS.shipped &&
      (type === ORDER_TYPE.plain || (type === ORDER_TYPE.shared && shipping === SHIPPING.express)),
    showInvoiceApply:
      paid &&
      invoices &&
      !invoice &&
      type !== ORDER_TYPE.prize &&
      status.type !== ORDER_STATUS.refunded &&
      settled &&
      !userDeleted &&
      isPositive(formatMoney(order.pay_price)),
    showInvoiceRetry: invoices && !!invoice && refused,
    showInvoiceView: invoices && !!invoice && !refused,
    showCardRefund:
      type === ORDER_TYPE.cardItem &&
      paid &&
      isOn(cartInfo[0]?.is_support_refund) &&
      hasSurplusTimes &&
      !listOf(order.refund).length,
    showCancelOrder: status.type === ORDER_STATUS.unpaid || status.type === -ORDER_STATUS.cancellable,
    showPayNow: status.type === ORDER_STATUS.unpaid && !userDeleted,
    showReservationList: isReservation(order) && !unbooked && paid && !isOn(order.is_del),
    showReservationNow: isReservation(order) && unbooked && paid,
    showJoinPink: type === ORDER_TYPE.groupBuy && paid,
    // Classes 3 and 5 are only ever shipped, received or completed orders.
    showLogistics:
      order.delivery_type === 'express' &&
      (status.class_status === 3 || status.class_status === 5) &&
      unsplit,
    showCollageDetail: type === ORDER_TYPE.shared,
    showDeleteOrder:
      (status.type === ORDER_STATUS.completed && unsplit) ||
      status.type === ORDER_STATUS.refunded ||
      code === ORDER_STATUS.cancelled ||
      code === ORDER_STATUS.toReview,
    showAgainBuy,
    showBatchRefund:
      !showAgainBuy &&
      isOn(order.is_apply_refund) &&
      cartInfo.length > 1 &&
      paid &&
      type !== ORDER_TYPE.tableCode &&
      settled,
    showConfirmReceive: status.class_status === 3 && unsplit,
  }
}

export type ActionFlag = keyof ReturnType<typeof flagsOf>

/** The actions that an order's state allows. */
export function bottomActionVisible(order: UserOrder, context: Context = {}): ActionFlag[] {
  if (inAfterSales(order)) return []
  const flags = flagsOf(order, context)
  return (Object.keys(flags) as ActionFlag[]).filter((flag) => flags[flag])
}
