import Big from 'big.js'
import type { PayPart } from '@/api/trade/payment'
import { productById, skuOf } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import { now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import { quotaOf } from '../../marketing/activities/entries'
import { grantCoupon, heldCoupons } from '../../marketing/coupons/state'
import { book } from '../../money/ledgers/state'
import { seedReports } from '../../partners/reports/seed'
import type { Bill } from '../checkout/pricing'
import { seedMemberOrders } from './memberSeed'
import { withPackages } from './packages'
import { BY_EXPRESS, markCancelled, markPaid, markReceived, markShipped, newOrder, type Order } from './order'
import { payDeadline, statusOf } from './records'
import { seedOrders } from './seed'

export { BY_COURIER, BY_EXPRESS, type Order, type OrderLine } from './order'
export { ORDERS } from './seed'

const storedOrders = defineState((shop): Order[] => {
  const shoppers = seedOrders(shop)
  const bought = [...shoppers, ...seedMemberOrders(shop, shoppers.length + 1)]
  return [...bought.sort((a, b) => b.times.add - a.times.add), ...seedReports(shop)]
})

/** Everybody's orders, newest first; the seeded purchase reports come last. An unpaid one closes when its time is up. */
export function orders(shop: Shop): Order[] {
  const stored = storedOrders(shop)
  for (const order of stored)
    if (statusOf(order) === 'unpaid' && now() >= payDeadline(order)) close(shop, order)
  return stored
}

/** The orders that a user sees. */
export const ordersOf = (shop: Shop, uid: number): Order[] =>
  orders(shop).filter((order) => order.uid === uid && !order.removed)

export const orderByNumber = (shop: Shop, number: string): Order =>
  orders(shop).find((order) => order.order_id === number) ?? refuse('订单不存在')

export const isNamed = (key: string) => (order: Order) => order.order_id === key || String(order.id) === key

/** One of a user's own orders, by its own or a package's number or id. */
export const ownOrder = (shop: Shop, uid: number, key: string): Order =>
  ordersOf(shop, uid).find((order) => withPackages(order).some(isNamed(key))) ?? refuse('订单不存在')

/** For reading: the same, but a package's key leads to the package in the shape of an order. */
export const shownOrder = (shop: Shop, uid: number, key: string): Order =>
  withPackages(ownOrder(shop, uid, key)).find(isNamed(key)) ?? refuse('订单不存在')

/** What a user's list shows. Once all of an order has left, its packages stand for it. */
export const listedOrders = (shop: Shop, uid: number): Order[] =>
  ordersOf(shop, uid)
    .flatMap(withPackages)
    .filter((order) => !order.removed && !(order.packages.length && order.status))

export const isFirstOrder = (shop: Shop, uid: number): boolean =>
  !orders(shop).some((order) => order.uid === uid && !order.is_del)

/** Takes (1) or gives back (-1) what an order uses up: stock, quota, coupon, points and red packets. */
function reserve(shop: Shop, order: Order, direction: 1 | -1): void {
  for (const line of order.cartInfo) {
    skuOf(productById(shop, line.product_id), line.product_attr_unique).stock -= direction * line.cart_num
    quotaOf(shop, Number(order.type), line.product_id, line.product_attr_unique).left -=
      direction * line.cart_num
  }
  const coupon = heldCoupons(shop, order.uid).find(({ id }) => id === order.coupon_id)
  if (coupon) coupon.used = direction > 0
  const reason = { kind: 'order', mark: direction > 0 ? '下单抵扣' : '取消订单退回', link: order.order_id }
  book(shop, order.uid, 'points', -direction * order.use_integral, reason)
  book(shop, order.uid, 'voucher', Big(order.voucher_price).times(-direction), reason)
}

function close(shop: Shop, order: Order): void {
  markCancelled(order)
  reserve(shop, order, -1)
}

export function placeOrder(shop: Shop, uid: number, bill: Bill, details: Partial<Order> = {}): Order {
  const order = newOrder(shop, orders(shop).length + 1, uid, bill, details)
  orders(shop).unshift(order)
  reserve(shop, order, 1)
  return order
}

export function assertUnpaid(order: Order): void {
  if (order.is_del) refuse('订单已取消')
  if (order.paid) refuse('订单已支付')
}

export function cancelOrder(shop: Shop, number: string): void {
  const order = orderByNumber(shop, number)
  assertUnpaid(order)
  close(shop, order)
}

/** The money has arrived: a points order takes its points, and the gifts are handed over. */
export function settleOrder(shop: Shop, number: string, payType = 'offline', parts: PayPart[] = []): void {
  const order = orderByNumber(shop, number)
  assertUnpaid(order)
  const reason = { kind: 'order', link: number }
  book(shop, order.uid, 'points', -order.pay_integral, { ...reason, mark: '积分兑换商品' })
  book(shop, order.uid, 'points', order.give_integral, { ...reason, mark: '购买商品赠送积分' })
  markPaid(order, payType, parts)
  for (const issue of order.giftCoupons) grantCoupon(shop, order.uid, issue)
}

export function shipOrder(shop: Shop, number: string, shipment = BY_EXPRESS): void {
  const order = orderByNumber(shop, number)
  if (!order.paid || order.status !== 0) refuse('订单状态不支持发货')
  markShipped(order, shipment)
}

/** The shopper confirms receipt, or a store writes the whole order off. */
export function receiveOrder(shop: Shop, number: string): void {
  const order = orderByNumber(shop, number)
  const waitsAt = order.shipping_type === 2 ? 0 : 1
  if (!order.paid || order.status !== waitsAt) refuse('订单状态错误')
  markReceived(order)
}
