import type { UserOrder } from '@/api/order'
import { splitGifts } from '@/features/order/cartLines'
import { getOrderStatus, type OrderDisplayStatus } from '@/features/order/orderStatus'
import { formatMoney, isPositive } from '@/utils/money'
import { listOf, toNumber } from '@/utils/values'
import { codesOf, inAfterSales } from './orderCodes'

interface Context {
  status?: Partial<OrderDisplayStatus>
  /** None of a card item's benefits has been used. */
  hasSurplusTimes?: boolean
}

function flagsOf(order: UserOrder, { status = getOrderStatus(order), hasSurplusTimes = false }: Context) {
  const { code, type, product, shipping, paid } = codesOf(order)
  const { cartInfo } = splitGifts(order.cartInfo)
  const { invoice } = order
  const invoices = !!toNumber(order.invoice_func)
  const refused = toNumber(invoice?.is_invoice) === -1
  const userDeleted = !!toNumber(order.is_user_del)
  const unsplit = !listOf(order.split).length
  const unbooked = toNumber(order.reservation_status) === -1
  // Neither a shared order that is not picked up, nor a plain order on its way.
  const settled = (type !== 9 || shipping === 2) && !(type === 0 && code === 2)
  const showAgainBuy =
    (status.class_status === 5 || userDeleted) && type !== 4 && !!toNumber(order.is_again_buy)

  return {
    showMoreBtn: code === 2 && (type === 0 || (type === 9 && shipping === 1)),
    showInvoiceApply:
      paid &&
      invoices &&
      !invoice &&
      type !== 8 &&
      status.type !== -2 &&
      settled &&
      !userDeleted &&
      isPositive(formatMoney(order.pay_price)),
    showInvoiceRetry: invoices && !!invoice && refused,
    showInvoiceView: invoices && !!invoice && !refused,
    showCardRefund:
      type === 11 &&
      paid &&
      !!toNumber(cartInfo[0]?.is_support_refund) &&
      hasSurplusTimes &&
      !listOf(order.refund).length,
    showCancelOrder: status.type === 0 || status.type === -9,
    showPayNow: status.type === 0 && !userDeleted,
    showReservationList: product === 6 && !unbooked && paid && !toNumber(order.is_del),
    showReservationNow: product === 6 && unbooked && paid,
    showJoinPink: type === 3 && paid,
    // Classes 3 and 5 are only ever shipped, received or completed orders.
    showLogistics:
      order.delivery_type === 'express' &&
      (status.class_status === 3 || status.class_status === 5) &&
      unsplit,
    showCollageDetail: type === 9,
    showDeleteOrder: (status.type === 4 && unsplit) || status.type === -2 || code === -1 || code === 3,
    showAgainBuy,
    showBatchRefund:
      !showAgainBuy &&
      !!toNumber(order.is_apply_refund) &&
      cartInfo.length > 1 &&
      paid &&
      type !== 10 &&
      settled,
    showConfirmReceive: status.class_status === 3 && unsplit,
  }
}

export type ActionFlag = keyof ReturnType<typeof flagsOf>

/** The actions that an order's state allows. The invoice flags have no button; they only keep the bar shown. */
export function bottomActionVisible(order: UserOrder, context: Context = {}): ActionFlag[] {
  if (inAfterSales(order)) return []
  const flags = flagsOf(order, context)
  return (Object.keys(flags) as ActionFlag[]).filter((flag) => flags[flag])
}
