/*
 * Turns stored orders into what the shopper's pages show, without writing to them. An order's
 * flags are first reduced to one status name, and the tables below give that name its code, texts
 * and icon. Tabs, counters and the full record all start from that name, so a changed status rule
 * reaches all three. The full record calls itself for the packages of an order, which arrive in
 * the shape of orders.
 */
import type { CartItem } from '@/api/trade/cart'
import type { UserOrder } from '@/api/trade/order'
import type { OrderStatusNum } from '@/api/account/user'
import { storeById } from '../../catalogue/stores/state'
import { SITE_NAME } from '../../content/site/state'
import { DAY, dateText, dayText, MINUTE } from '../../core/clock'
import { countOver } from '../../core/lists'
import type { Shop } from '../../core/shop'
import { isPending } from '../after-sales/record'
import { ORDER_TYPE, PRODUCT_TYPE } from '../checkout/state'
import { withPackages } from './packages'
import { boughtLines, hasWriteOffCode, verifyCodeOf, type Order, type OrderLine } from './order'

/**
 * Each entry holds code, title, message and icon name, and is read by position. Codes may repeat:
 * 1 covers both paid states that still wait for goods, so they share a tab while their texts
 * differ.
 */
const STATUSES = {
  cancelled: [-1, '已取消', '订单已取消，感谢您的支持', 'close-circle-fill'],
  refunded: [-2, '已退款', '已为您退款，感谢您的支持', 'refund-2-fill'],
  unpaid: [0, '待付款', '请在30分钟内完成支付', 'wallet-3-fill'],
  offline: [9, '线下付款', '等待商家确认收款', 'hand-coin-fill'],
  toShip: [1, '待发货', '商家正在备货，请耐心等待', 'box-3-fill'],
  partlyShipped: [1, '部分发货', '部分商品已发出，请在待收货中查看', 'box-3-fill'],
  shipped: [2, '待收货', '商品已发出，请注意查收', 'truck-fill'],
  toWriteOff: [5, '待核销', '请到门店出示核销码', 'qr-code-fill'],
  toReview: [3, '待评价', '已收货，快去评价一下吧', 'chat-smile-3-fill'],
  done: [4, '已完成', '交易完成，感谢您的支持', 'checkbox-circle-fill'],
} as const

/**
 * Keyed by the stored `pay_type`. A type without an entry, such as that of an unpaid order, ends
 * up as an empty name in the record.
 */
const PAY_NAMES: Record<string, string> = {
  weixin: '微信支付',
  alipay: '支付宝支付',
  yue: '余额支付',
  offline: '线下支付',
  combination: '组合支付',
  integral: '积分支付',
  report: '线下转账',
}

export const TO_SHIP = 1

/** The list's tabs that stand for several codes. */
const TAB_CODES: Record<number, number[]> = { 0: [0, 9], 10: [2, 5] }

/** The `pid` of an order that leaves in packages. */
const SPLIT = -1

/**
 * The first match wins, so the order of the tests matters: a cancelled order is usually unpaid too
 * and must not show as such. `orders` in `state.ts` closes overdue orders by the name `unpaid`, so
 * one that has a `pay_type` but no payment yet is `offline` and stays open.
 */
export function statusOf(order: Order): keyof typeof STATUSES {
  if (order.is_del) return 'cancelled'
  if (order.refund_status === 2) return 'refunded'
  if (!order.paid) return order.pay_type ? 'offline' : 'unpaid'
  // Has to precede the next test, which would call an order for pick-up `toShip`.
  if (order.status === 0 && order.shipping_type === 2) return 'toWriteOff'
  if (order.status === 0) return order.packages.length ? 'partlyShipped' : 'toShip'
  if (order.status === 1) return 'shipped'
  // Gift lines are left out, so they can't keep an order from being done.
  return boughtLines(order).every((line) => line.is_reply) ? 'done' : 'toReview'
}

/**
 * A tab without an entry in `TAB_CODES` stands for its own code: 1 accepts `toShip` and
 * `partlyShipped`, while 10 accepts `shipped` and `toWriteOff`.
 */
export const isInTab = (order: Order, tab: number): boolean =>
  (TAB_CODES[tab] ?? [tab]).includes(STATUSES[statusOf(order)][0])

/**
 * In Unix seconds. The message of `unpaid` also states the 30 minutes, so change both together.
 */
export const payDeadline = (order: Order): number => order.times.add + 30 * MINUTE

/**
 * Counts list entries: two packages on their way add two to `received_count`. After-sales are
 * counted by object identity instead, which works because package copies hold the same record
 * objects.
 */
export function orderCounts(orders: Order[]): OrderStatusNum {
  const count = (tab: number) => orders.filter((order) => isInTab(order, tab)).length
  return {
    unpaid_count: count(0),
    unshipped_count: count(1),
    received_count: count(10),
    evaluated_count: count(3),
    // A package shares its order's.
    refunding_count: new Set(orders.flatMap((order) => order.afterSales).filter(isPending)).size,
  }
}

const total = (lines: OrderLine[], key: 'cart_num' | 'write_times' | 'write_surplus_times') =>
  countOver(lines, (line) => line[key])

/**
 * A line with 10 uses of which 7 are left has 3 written off; `is_writeoff` becomes 1 only when
 * none are left.
 */
const lineRecord = (line: OrderLine): CartItem => ({
  ...line,
  surplus_num: line.cart_num - line.refund_num,
  is_writeoff: Number(line.write_surplus_times === 0),
  writeoffed_num: line.write_times - line.write_surplus_times,
})

function writeOffFacts(order: Order): Partial<UserOrder> {
  const lines = boughtLines(order)
  const code = verifyCodeOf(order)
  // The period runs 90 days from the day of the order, not of payment, and only times cards show
  // it.
  const [from, to] = [0, 90].map((days) => dayText(order.times.add + days * DAY))
  return {
    verify_code: code,
    _verify_code: code.replace(/(\d{4})(?=\d)/g, '$1 '),
    write_day: order.product_type === PRODUCT_TYPE.timesCard ? `${from} 至 ${to}` : '',
    write_times: total(lines, 'write_times'),
    write_off: total(lines, 'write_times') - total(lines, 'write_surplus_times'),
  }
}

interface OrderRecord extends Omit<UserOrder, 'split'> {
  split: OrderRecord[]
}

/** An order, or a package in the shape of one, as the shopper's list and details have it. */
export function orderRecord(shop: Shop, order: Order): OrderRecord {
  // What is named here stays out of `stored`, and so out of the spread below; some of it returns
  // there under other names.
  const { giftCoupons, benefits, trace, times, removed, afterSales, report, packages, ...stored } = order
  const [_type, _title, _msg, icon] = STATUSES[statusOf(order)]
  const store = order.store_id ? storeById(shop, order.store_id) : null
  const lines = boughtLines(order)
  const timeText = (seconds?: number) => (seconds ? dateText(seconds) : '')
  // Later keys replace those of `stored`, so the spread must come first. The recursion in `split`
  // ends after one level, since a package's copy has no packages.
  return {
    ...stored,
    ...(packages.length && { pid: SPLIT }),
    ...(hasWriteOffCode(order) && writeOffFacts(order)),
    split: withPackages(order)
      .slice(1)
      .map((each) => orderRecord(shop, each)),
    _status: { _type, _title, _msg, _payType: PAY_NAMES[order.pay_type] ?? '' },
    status_pic: shop.url(`/uploads/icons/${icon}.png`),
    cartInfo: order.cartInfo.map(lineRecord),
    total_num: total(lines, 'cart_num'),
    give_coupon: giftCoupons.map(({ coupon_title }) => ({ coupon_title })),
    plate_name: store?.name ?? SITE_NAME,
    system_store: store,
    is_again_buy: order.type === ORDER_TYPE.plain,
    is_apply_refund:
      Boolean(order.paid) && lines.some((line) => line.is_support_refund && line.refund_num < line.cart_num),
    invoice_func: true,
    special_invoice: true,
    add_time: times.add,
    add_time_y: dayText(times.add),
    add_time_h: dateText(times.add, 'HH:mm:ss'),
    _add_time: timeText(times.add),
    _pay_time: timeText(times.pay),
    _shipping_time: timeText(times.ship),
    _delivery_time: timeText(times.take),
  }
}
