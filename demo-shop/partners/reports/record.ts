import Big from 'big.js'
import type { Order } from '../../trade/orders/order'
import { COMPANY } from './partners'
import type { Leg, LogEntry, Report } from './types'

export type ReportedOrder = Order & { report: Report }

export const STATUS = { placed: 1, climbing: 2, toShip: 3, shipped: 4, cancelled: 5, refunded: 7, done: 8 }

/** How many payments have been confirmed. */
export const flowLevel = ({ report }: ReportedOrder): number =>
  report.legs.filter((leg) => leg.collectedAt).length

export function statusOf(order: ReportedOrder): number {
  if (order.is_del) return STATUS.cancelled
  if (order.report.refund?.status === 'passed') return STATUS.refunded
  if (order.status) return order.status === 1 ? STATUS.shipped : STATUS.done
  if (flowLevel(order) === order.report.legs.length) return STATUS.toShip
  return flowLevel(order) ? STATUS.climbing : STATUS.placed
}

/** Neither cancelled nor refunded, so its money counts. */
export const stands = (order: ReportedOrder): boolean =>
  ![STATUS.cancelled, STATUS.refunded].includes(statusOf(order))

export const isInRefund = ({ report }: ReportedOrder): boolean => report.refund?.status === 'pending'

/** The payment that the order waits for. A refund application holds it up. */
export const openLeg = (order: ReportedOrder): Leg | undefined =>
  stands(order) && !isInRefund(order) ? order.report.legs[flowLevel(order)] : undefined

/** Each order with the payment that it waits for. */
export const withOpenLegs = (orders: ReportedOrder[]) =>
  orders.flatMap((order) => {
    const leg = openLeg(order)
    return leg ? { order, leg } : []
  })

/** Who must audit the refund next: it climbs as far as the order has. */
export const auditorOf = ({ report: { legs, refund } }: ReportedOrder): number | undefined =>
  refund?.status === 'pending' ? legs[refund.audits.length]?.payee : undefined

export const legTo = ({ report }: ReportedOrder, payee: number): Leg | undefined =>
  report.legs.find((leg) => leg.payee === payee)

export const legFrom = ({ report }: ReportedOrder, payer: number): Leg | undefined =>
  report.legs.find((leg) => leg.payer === payer)

/** What a leg's payee pays upwards for the same goods, and the difference that it keeps. */
export function marginOf(order: ReportedOrder, { payee, amount }: Leg) {
  const cost = legFrom(order, payee)?.amount ?? amount
  return { cost, diff: Big(amount).minus(cost).toFixed(2) }
}

export function logOf({ report, times, uid, delivery_name }: ReportedOrder): LogEntry[] {
  const log = [...report.log]
  if (times.ship)
    log.push({ type: 'ship', message: `公司已发货，${delivery_name}承运`, time: times.ship, uid: COMPANY })
  if (times.take) log.push({ type: 'take', message: '已确认收货，各级差价已结算', time: times.take, uid })
  return log.sort((a, b) => a.time - b.time)
}
