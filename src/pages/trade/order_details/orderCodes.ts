import type { UserOrder } from '@/api/order'
import { toNumber } from '@/utils/values'

/** The codes that the rules of this page turn on, as numbers. `api/order` lists their meanings. */
export const codesOf = (order: UserOrder) => ({
  code: toNumber(order._status?._type),
  type: toNumber(order.type),
  product: toNumber(order.product_type),
  shipping: toNumber(order.shipping_type),
  reservation: toNumber(order.reservation_type),
  paid: !!toNumber(order.paid),
})

export const inAfterSales = (order: UserOrder) => !!toNumber(order.refund_status)

export const isCardItem = (order: UserOrder) => toNumber(order.type) === 11

export const isReservation = (order: UserOrder) => toNumber(order.product_type) === 6
