import type { LineQuantity } from '@/api/staff/orders'
import { refuse } from '../../core/call'
import { now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { refundedFromPackages } from '../../trade/after-sales/record'
import type { Order, OrderLine, Shipment } from '../../trade/orders/order'
import { piecesSent } from '../../trade/orders/packages'
import { isInTab, TO_SHIP } from '../../trade/orders/records'
import { shipOrder } from '../../trade/orders/state'

/** The pieces of a line that have neither left nor gone into after-sales. */
export function piecesToShip(order: Order, line: OrderLine): number {
  const refundedUnsent = line.refund_num - refundedFromPackages(order, line)
  return Math.max(0, line.cart_num - piecesSent(order, line) - refundedUnsent)
}

export const linesToShip = (order: Order): OrderLine[] =>
  order.cartInfo.filter((line) => piecesToShip(order, line))

/** Ships the chosen pieces as a package, or without a choice all that is left. The last piece ships the order. */
export function shipPieces(shop: Shop, order: Order, shipment: Shipment, chosen?: LineQuantity[]): void {
  if (!isInTab(order, TO_SHIP)) refuse('订单状态不支持发货')
  const { packages } = order
  const open = linesToShip(order)
  if (!open.length) refuse('订单售后中，暂不能发货')
  if (!chosen && !packages.length) return shipOrder(shop, order.order_id, shipment)

  const left = Object.fromEntries(open.map((line) => [line.id, piecesToShip(order, line)]))
  const pieces = chosen
    ? Object.fromEntries(chosen.map((line) => [line.cart_id, Number(line.cart_num)]))
    : left
  const counts = Object.entries(pieces)
  const fits = ([id, count]: [string, number]) =>
    Number.isInteger(count) && count > 0 && count <= (left[id] ?? 0)
  if (!counts.length || !counts.every(fits)) refuse('发货商品或数量有误')

  packages.push({ order_id: `${order.order_id}_${packages.length + 1}`, pieces, shipment, time: now() })
  if (linesToShip(order).length) return
  // Each package has its carrier. Only a courier who brings them all confirms the whole order.
  const byCourier = packages.every((each) => each.shipment.delivery_type === 'send')
  shipOrder(shop, order.order_id, byCourier ? shipment : { delivery_type: '' })
}
