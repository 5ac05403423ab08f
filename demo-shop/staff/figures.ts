/*
 * Reckons the sales and to-do figures on staff screens. `paidBetween` picks orders by the time of
 * payment, `salesOf` and `buyersOf` reduce them to a total and a number of buyers, and the larger
 * functions combine these for a period or a store. Times are Unix seconds, and a period of so many
 * days includes today. Totals stay decimal objects through the arithmetic and become text only in
 * the result.
 */
import dayjs from 'dayjs'
import type { OrderTimeStats } from '@/api/staff/statistics'
import type { StoreStaging, TodoCounts } from '@/api/staff/workbench'
import { DAY } from '../core/clock'
import { percentOf, sum } from '../core/money'
import type { Shop } from '../core/shop'
import { isPending } from '../trade/after-sales/record'
import type { Order } from '../trade/orders/order'
import { isInTab, TO_SHIP } from '../trade/orders/records'
import { sourceOf } from './orders/records'
import { isLowOnStock, isSoldOut, ordersFor, productsFor } from './scope'
import type { Staff } from './state'
import { takingsFor, type Taking } from './statistics/takings'

/** The shop counts no visits, so it reckons so many for each order. */
export const VISITS_PER_ORDER = 37
/**
 * Applied to the last 30 days' sales for `rate_price`: sales of 1000 give 30.
 */
const REBATE_PERCENT = 3

/** The start of a period of so many days that ends today. */
export const periodStart = (days: number): number => dayjs().startOf('day').unix() - (days - 1) * DAY

/**
 * The start is included and the end is not, so an order paid exactly between two adjoining periods
 * counts only in the later one. Orders without a payment time are left out.
 */
export const paidBetween = <Paid extends Taking>(orders: Paid[], from: number, to = Infinity): Paid[] =>
  orders.filter(({ times: { pay } }) => pay !== undefined && pay >= from && pay < to)

export const salesOf = (orders: Taking[]) => sum(orders.map((order) => order.pay_price))

/**
 * A buyer with three orders counts once.
 */
export const buyersOf = (orders: Taking[]): number => new Set(orders.map((order) => order.uid)).size

export function todoCounts(shop: Shop, staff: Staff): TodoCounts {
  const [orders, goods] = [ordersFor(shop, staff), productsFor(shop, staff)]
  // The administrator's list first shows only what the platform itself ships.
  const isListed = (order: Order) => staff.role !== 'admin' || sourceOf(shop, order) === 0
  // Only the orders to ship are narrowed by `isListed`. Refunds are counted by after-sales record,
  // so an order with two pending records adds two.
  return {
    unshipped_count: orders.filter((order) => isInTab(order, TO_SHIP) && isListed(order)).length,
    refunding_count: orders.flatMap((order) => order.afterSales).filter(isPending).length,
    outofstock: goods.filter(isSoldOut).length,
    policeforce: goods.filter(isLowOnStock).length,
  }
}

/** A period's figures, and how its sales compare with those of the period before. */
export function periodStats(orders: Taking[], days: number): OrderTimeStats {
  const start = periodStart(days)
  const paid = paidBetween(orders, start)
  // The period before has the same length and ends where this one starts. For 7 days, this one
  // starts six days before today and the other covers the seven days before that.
  const before = salesOf(paidBetween(orders, start - days * DAY, start))
  // The rate and the difference are given without a sign, and the status carries the direction, 1
  // for up or level and 2 for down. Sales of 150 after 200 give a difference of 50.00, a rate of
  // 25 and status 2. With no earlier sales the rate is 0, which avoids dividing by zero.
  const rise = salesOf(paid).minus(before)
  return {
    after_price: salesOf(paid).toFixed(2),
    after_number: paid.length,
    after_pay_number: buyersOf(paid),
    today_visits: paid.length * VISITS_PER_ORDER,
    growth_rate: before.eq(0) ? 0 : rise.abs().times(100).div(before).toFixed(0),
    increase_time: rise.abs().toFixed(2),
    increase_time_status: rise.gte(0) ? 1 : 2,
  }
}

/**
 * `asManager` is passed on to choose the takings and also picks between the fixed recharge and
 * membership amounts; the to-do counts do not depend on it.
 */
export function storeStaging(shop: Shop, staff: Staff, asManager: boolean): StoreStaging {
  const orders = takingsFor(shop, staff, asManager)
  const today = paidBetween(orders, periodStart(1))
  // Today is the last of the 30 days, so today's orders are in both lists.
  const month = paidBetween(orders, periodStart(30))
  return {
    todayPrice: salesOf(today).toFixed(2),
    statistics: [
      { title: '今日订单数', value: today.length },
      { title: '近30天订单数', value: month.length },
      { title: '近30天销售额', value: salesOf(month).toFixed(2) },
    ],
    staging: {
      ...todoCounts(shop, staff),
      recharge_price: asManager ? '1350.00' : '350.00',
      svip_price: asManager ? '594.00' : '198.00',
      rate_price: percentOf(salesOf(month), REBATE_PERCENT),
    },
  }
}
