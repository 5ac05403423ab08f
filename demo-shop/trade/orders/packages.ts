import { countOver } from '../../core/lists'
import { now } from '../../core/clock'
import { sum } from '../../core/money'
import { cutLines, refundedFromPackages } from '../after-sales/record'
import { markReceived, markShipped, type Order, type OrderLine, type Package } from './order'

/** The pieces of a line that after-sales hold and that this package brought, or must have brought. */
function refundedIn(order: Order, { order_id, pieces }: Package, id: number): number {
  const line = order.cartInfo.find((each) => each.id === id)
  if (!line) return 0
  const elsewhere = line.cart_num - (pieces[id] ?? 0)
  return Math.max(refundedFromPackages(order, line, order_id), line.refund_num - elsewhere)
}

/** A package in the shape of an order. It is a copy: changing it changes nothing. */
function packageOrder(order: Order, each: Package): Order {
  const { order_id, pieces, shipment, time, takenAt = order.times.take, removed = false } = each
  const cartInfo = cutLines(order, pieces).map(
    (line) => ({ ...line, refund_num: refundedIn(order, each, Number(line.id)) }) as OrderLine,
  )
  const afterSales = order.afterSales.filter(
    ({ pieces: asked, sentIn = order_id }) => sentIn === order_id && cartInfo.some(({ id }) => asked[id]),
  )
  const goods = sum(cartInfo.map((line) => line.sum_true_price))
  const postage = sum(cartInfo.map((line) => line.postage_price))
  const copy: Order = {
    ...order,
    ...{ id: order.id * 100 + order.packages.indexOf(each) + 1, order_id, pid: order.id, packages: [] },
    ...{ cartInfo, removed, times: { ...order.times }, trace: [], giftCoupons: [], give_integral: 0 },
    afterSales,
    refund: order.refund.filter((asked) => afterSales.some((sale) => sale.order_id === asked.order_id)),
    ...{
      total_price: goods.toFixed(2),
      pay_postage: postage.toFixed(2),
      pay_price: goods.plus(postage).toFixed(2),
    },
    ...{ vip_true_price: 0, first_order_price: 0, coupon_id: 0, use_integral: 0, promotions_detail: [] },
    ...(order.pay_type === 'combination' && { pay_type: order.combine_pay_info?.at(-1)?.pay_type }),
    ...{ delivery_name: '', delivery_id: '', fictitious_content: '' },
  }
  markShipped(copy, shipment, time)
  if (takenAt) markReceived(copy, takenAt)
  return copy
}

/** An order, and after it the packages that have left. */
export const withPackages = (order: Order): Order[] => [
  order,
  ...order.packages.map((each) => packageOrder(order, each)),
]

export const piecesSent = (order: Order, line: OrderLine): number =>
  countOver(order.packages, ({ pieces }) => pieces[line.id] ?? 0)

/** The shopper confirms the receipt of one package. The last one completes the order. */
export function receivePackage(order: Order, number: string): void {
  for (const each of order.packages) if (each.order_id === number) each.takenAt = now()
  if (order.status === 1 && order.packages.every(({ takenAt }) => takenAt)) markReceived(order)
}
