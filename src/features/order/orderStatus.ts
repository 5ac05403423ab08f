import type { OrderKind, OrderStatusInfo } from '@/api/trade/order'
import { toNumber } from '@/utils/values'
import { ORDER_STATUS } from './orderKinds'

export interface OrderDisplayStatus {
  /** The status code, with 9 turned into -9. */
  type: number
  /** Picks the buttons: 1 group buy to ship, 3 shipped, 4 unpaid or completed, 5 plain and received, else 0. */
  class_status: 0 | 1 | 3 | 4 | 5
}

type StatusSource = Partial<OrderKind> & { _status?: Pick<OrderStatusInfo, '_type'> | null }

/** An order that came from no activity. */
const isPlain = (order: StatusSource) =>
  [order.type, order.seckill_id, order.bargain_id, order.discount_id, order.combination_id].every(
    (value) => !toNumber(value),
  )

function classOf(order: StatusSource, code: number): OrderDisplayStatus['class_status'] {
  if ((code === ORDER_STATUS.toReview || code === ORDER_STATUS.completed) && isPlain(order)) return 5
  if (code === ORDER_STATUS.unpaid || code === ORDER_STATUS.completed) return 4
  if (code === ORDER_STATUS.shipped) return 3
  return code === ORDER_STATUS.toShip && toNumber(order.combination_id) > 0 ? 1 : 0
}

export function getOrderStatus(order: StatusSource): OrderDisplayStatus {
  const code = toNumber(order._status?._type)
  return { type: code === ORDER_STATUS.cancellable ? -code : code, class_status: classOf(order, code) }
}
