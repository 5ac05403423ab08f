import type Big from 'big.js'
import type { InvoiceRecord } from '@/api/trade/invoice'
import type { CardBenefitItem, ExpressStep, UserOrder } from '@/api/trade/order'
import type { PayPart } from '@/api/trade/payment'
import { CARD_BENEFITS } from '../../catalogue/goods/offers'
import { skuOf } from '../../catalogue/goods/state'
import { dateText, HOUR, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import type { CouponIssue } from '../../marketing/coupons/state'
import type { Report } from '../../partners/reports/types'
import type { AfterSale, Pieces } from '../after-sales/sale'
import { priceOrder, type Bill, type PricedItem } from '../checkout/pricing'
import { ORDER_TYPE, PRODUCT_TYPE } from '../checkout/state'

export interface OrderLine extends PricedItem {
  id: number
  unique: string
  postage_price: string
  /** Reviews set this; the order is complete once every bought line has it. */
  is_reply: number
  /** After-sales raise this; what is left of `cart_num` can still be refunded. */
  refund_num: number
  write_times: number
  write_surplus_times: number
}

/** A part of an order that left on its own. */
export interface Package {
  order_id: string
  pieces: Pieces
  shipment: Shipment
  time: number
  takenAt?: number
  /** Deleted by the shopper; staff still see it. */
  removed?: boolean
}

/** The one record of an order. Its status, counts and texts are derived in `records.ts`. */
export interface Order extends Omit<UserOrder, '_status' | 'total_num' | 'split'> {
  uid: number
  type: number
  product_type: number
  store_id: number
  shipping_type: number
  cartInfo: OrderLine[]
  pay_price: string
  voucher_price: string
  use_integral: number
  pay_integral: number
  give_integral: number
  giftCoupons: CouponIssue[]
  /** 0 not shipped, 1 shipped, 2 received or written off. */
  status: number
  /** The shopper sees each as an order of its own. */
  packages: Package[]
  /** Oldest first. `refund`, `refund_status` and the lines' `refund_num` follow from them. */
  afterSales: AfterSale[]
  /** The pending after-sales records; once all is refunded, those that paid it back. */
  refund: { order_id: string }[]
  /** 0 none, 1 the whole order is in after-sales, 2 refunded. */
  refund_status: number
  invoice: InvoiceRecord | null
  /** Of a partner store's purchase: its way up the chain of stores. */
  report?: Report
  benefits: CardBenefitItem[]
  trace: ExpressStep[]
  /** Unix seconds; the later ones are missing until they have happened. */
  times: { add: number; pay?: number; ship?: number; take?: number }
  /** Deleted by the shopper; staff still see it. */
  removed: boolean
}

export type Shipment = Pick<Order, 'delivery_type' | 'delivery_name' | 'delivery_id' | 'fictitious_content'>

export const BY_EXPRESS: Shipment = {
  delivery_type: 'express',
  delivery_name: '青禾速运',
  delivery_id: 'QH7310052846',
}
export const BY_COURIER: Shipment = {
  delivery_type: 'send',
  delivery_name: '赵小川',
  delivery_id: '13900000021',
}

export const orderNumber = (id: number): string => `HL2600${String(id).padStart(8, '0')}`

export const boughtLines = (order: Order): OrderLine[] => order.cartInfo.filter((line) => !line.cart_type)

export function activityIds({ type, offer }: Bill) {
  const idFor = (wanted: number) => (type === wanted && offer?.id) || 0
  return {
    seckill_id: idFor(ORDER_TYPE.flashSale),
    combination_id: idFor(ORDER_TYPE.groupBuy),
    discount_id: idFor(ORDER_TYPE.bundle),
    bargain_id: 0,
  }
}

/** Splits an amount among the bought lines by their prices, so that the parts add up to the cent. */
function shares(amount: Big, { lines, goods }: Bill): string[] {
  let [left, weightLeft] = [amount, goods]
  return lines.map(({ item }) => {
    const share = weightLeft.eq(0) ? left : left.times(item.sum_true_price).div(weightLeft).round(2)
    ;[left, weightLeft] = [left.minus(share), weightLeft.minus(item.sum_true_price)]
    return share.toFixed(2)
  })
}

function orderLines(orderId: number, bill: Bill): OrderLine[] {
  const paid = shares(bill.payable.minus(bill.postage), bill)
  const postage = shares(bill.postage, bill)
  return [...bill.lines.map(({ item }) => item), ...bill.gifts.items].map((item, i) => {
    const product = bill.lines[i]?.product
    const perPiece = product && skuOf(product, item.product_attr_unique).write_times
    const times = item.cart_num * Number(perPiece ?? 1)
    return {
      ...item,
      id: orderId * 100 + i,
      unique: `o${orderId}l${i}`,
      sku_unique: item.product_attr_unique,
      sum_true_price: paid[i] ?? '0.00',
      postage_price: postage[i] ?? '0.00',
      is_reply: 0,
      is_support_refund: Number(!item.cart_type && item.product_type !== PRODUCT_TYPE.virtual),
      refund_num: 0,
      write_times: times,
      write_surplus_times: times,
    }
  })
}

function cardBenefits(shop: Shop, uid: number, orderId: number): CardBenefitItem[] {
  const purchases = CARD_BENEFITS.map(({ productId, times }, id) => ({
    id,
    productId,
    unique: '',
    num: times,
  }))
  return priceOrder(shop, uid, purchases).lines.map(({ item }, i) => ({
    id: orderId * 100 + 50 + i,
    unique: `o${orderId}b${i}`,
    cart_info: item,
    write_times: item.cart_num,
    write_surplus_times: item.cart_num,
    product_type: item.product_type,
    waiting_service: 0,
    is_reply: 0,
  }))
}

/** The record of a new, unpaid order. Like the steps below, it changes nothing else in the shop. */
export function newOrder(shop: Shop, id: number, uid: number, bill: Bill, details: Partial<Order>): Order {
  // Services are used at a store, whatever the checkout sent.
  const isService = bill.productType >= PRODUCT_TYPE.timesCard
  return {
    ...{ id, uid, order_id: orderNumber(id), type: bill.type, product_type: bill.productType },
    ...activityIds(bill),
    ...(bill.type === ORDER_TYPE.reservation && { reservation_status: -1, reservation_type: 2 }),
    cartInfo: orderLines(id, bill),
    benefits: bill.type === ORDER_TYPE.cardItem ? cardBenefits(shop, uid, id) : [],

    total_price: bill.listTotal.minus(bill.member).toFixed(2),
    vip_true_price: bill.member.toFixed(2),
    promotions_detail: bill.promotions,
    first_order_price: bill.firstOrder.toFixed(2),
    coupon_price: bill.coupon.toFixed(2),
    use_integral: bill.pointsUsed,
    deduction_price: bill.pointsSaving.toFixed(2),
    voucher_price: bill.voucher.toFixed(2),
    pay_postage: bill.postage.toFixed(2),
    pay_price: bill.payable.toFixed(2),
    pay_integral: bill.payablePoints,
    give_integral: bill.gifts.points,
    giftCoupons: bill.gifts.coupons,

    ...{ paid: 0, pay_type: '', status: 0, is_del: 0, removed: false, times: { add: now() } },
    ...{ store_id: 0, shipping_type: 1, delivery_type: '', trace: [], pid: 0, packages: [] },
    ...{ afterSales: [], refund: [], refund_status: 0, invoice: null },
    ...details,
    ...(isService && { shipping_type: 2, store_id: details.store_id || 1 }),
  }
}

export function markPaid(order: Order, payType: string, parts: PayPart[] = [], time = now()): void {
  Object.assign(order, { paid: 1, pay_type: payType, combine_pay_info: parts })
  order.times.pay = time
  if (order.product_type !== PRODUCT_TYPE.virtual) return
  order.virtual_info = Array.from({ length: order.cartInfo[0]?.cart_num ?? 0 }, (_, i) => ({
    card_no: `6688${String(order.id * 100 + i).padStart(8, '0')}`,
    card_pwd: String(100000 + (((order.id + i) * 48271) % 900000)),
  }))
  markShipped(order, { delivery_type: 'fictitious' }, time)
}

export function markShipped(order: Order, shipment: Shipment, time = now()): void {
  Object.assign(order, shipment, { status: 1 })
  order.times.ship = time
  if (shipment.delivery_type !== 'express') return
  const steps = ['商家已发货，快递员已揽收', '快件已到达杭州转运中心', '快件正在派送中，请保持电话畅通']
  order.trace = steps
    .map((status, i) => ({ status, at: time + i * 6 * HOUR }))
    .filter(({ at }) => at <= now())
    .map(({ status, at }) => ({ status, time: dateText(at) }))
    .reverse()
}

export function markReceived(order: Order, time = now()): void {
  order.status = 2
  order.times.take = time
  if (order.delivery_type === 'express') order.trace.unshift({ status: '快件已签收', time: dateText(time) })
  if (order.delivery_type === 'send') order.delivery_time = dateText(time)
  if (hasWriteOffCode(order)) for (const line of order.cartInfo) line.write_surplus_times = 0
}

export function markCancelled(order: Order): void {
  Object.assign(order, { is_del: 1, is_user_del: 1 })
}

export const hasWriteOffCode = (order: Order): boolean =>
  order.shipping_type === 2 || order.delivery_type === 'send'

/** A package has the code of its order. */
export const verifyCodeOf = (order: Order): string =>
  String(520_000_000_000 + Number(order.pid || order.id) * 7_919_113)
