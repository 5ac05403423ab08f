import { ACCOUNTS } from '#demo/account/users/state'
import { storeProductId } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { usablesOf, writeOff } from '#demo/staff/write-off/state'
import { priceOrder } from '#demo/trade/checkout/pricing'
import { placeOrder, settleOrder, type Order } from '#demo/trade/orders/state'

export const WRITE_OFF_ROUTES = {
  entry: 'pages/merchant/order_cancellation/index',
  redPacket: 'pages/merchant/redpacket_writeoff/index',
  orders: 'pages/merchant/distribution/scanning/index',
  goods: 'pages/merchant/distribution/scanning/detail/index',
  cardItem: 'pages/merchant/distribution/scanning/detail/card',
  countedCard: 'pages/merchant/writeOffCard/index',
  records: 'pages/merchant/writeRecordList/index',
  result: 'pages/merchant/offOrderResult/index',
  courierHome: 'pages/merchant/distribution/index',
  delivery: 'pages/merchant/distribution/orderDetail/index',
  deliveryProof: 'pages/merchant/delivery_confirm/index',
  contactCard: 'pages/merchant/spread/index',
} as const

/** The shopper buys so many of each product for pick-up at a store, and pays. */
export function pickUpOrder(shop: Shop, goods: [productId: number, num: number][], store_id = 1): Order {
  const { uid } = ACCOUNTS.shopper
  const purchases = goods.map(([id, num]) => ({
    id,
    productId: storeProductId(id, store_id),
    unique: '',
    num,
  }))
  const bill = priceOrder(shop, uid, purchases, { shippingType: 2 })
  const order = placeOrder(shop, uid, bill, { store_id, shipping_type: 2 })
  settleOrder(shop, order.order_id, 'weixin')
  return order
}

/** The clerk writes off so many of each of the order's lines. */
export function useUp(shop: Shop, order: Order, counts: number[]): Order {
  const lines = usablesOf(order).map(({ id }, index) => ({ cart_id: id, cart_num: counts[index] ?? 0 }))
  writeOff(shop, order, lines, ACCOUNTS.clerk.uid)
  return order
}

export const leftOf = (order: Order): number[] => usablesOf(order).map(({ left }) => left)
