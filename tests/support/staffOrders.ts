import type { Shop } from '#demo/core/shop'
import { orderByNumber, ORDERS, type Order } from '#demo/trade/orders/state'

export const ORDER_ROUTES = {
  details: 'pages/merchant/orderDetail/index',
  shipping: 'pages/merchant/delivery/index',
  logistics: 'pages/merchant/logistics/index',
} as const

/** Makes a store's paid order one for its own couriers. */
export const awaitingCourier = (shop: Shop): Order =>
  Object.assign(orderByNumber(shop, ORDERS.withForm), {
    store_delivery_type: 2,
    estimate_time: '今天 17:00-18:00',
  })

/** The shipping page of the platform's order of two lines, as its list opens it. */
export function shippingPage(shop: Shop, more: Record<string, string> = {}): string {
  const { order_id, id } = orderByNumber(shop, ORDERS.toShip)
  const query = {
    id: order_id,
    listId: String(id),
    totalNum: '3',
    orderStatus: '2',
    comeType: '1',
    storeNum: '1',
  }
  return `${ORDER_ROUTES.shipping}?${new URLSearchParams({ ...query, ...more })}`
}
