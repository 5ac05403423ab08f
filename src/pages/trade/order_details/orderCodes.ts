import type { UserOrder } from '@/api/trade/order'
import { isKind } from '@/features/goods/productTypes'
import { ORDER_TYPE } from '@/features/order/orderKinds'
import { isOn, toNumber } from '@/utils/values'

/** The codes that the rules of this page turn on, as numbers. */
export const codesOf = (order: UserOrder) => ({
  code: toNumber(order._status?._type),
  type: toNumber(order.type),
  shipping: toNumber(order.shipping_type),
  paid: isOn(order.paid),
})

export const inAfterSales = (order: UserOrder) => isOn(order.refund_status)

export const isCardItem = (order: UserOrder) => toNumber(order.type) === ORDER_TYPE.cardItem

export const isReservation = (order: UserOrder) => isKind(order, 'reservation')
