import { refuse } from '../../core/call'
import { now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import type { Step } from '../../core/step'
import { cancelOrder, orders, shipOrder } from '../../trade/orders/state'
import { COMPANY } from './partners'
import { auditorOf, flowLevel, isInRefund, openLeg, STATUS, statusOf, type ReportedOrder } from './record'
import { seededNumber, type ReportName } from './seed'
import { audit, collect, note } from './steps'

/** Everybody's reports, newest first. */
export const reports = (shop: Shop): ReportedOrder[] =>
  orders(shop).filter((order): order is ReportedOrder => !!order.report)

/** By its id or its number. */
export const reportBy = (shop: Shop, key: string | number): ReportedOrder =>
  reports(shop).find(({ id, order_id }) => String(id) === String(key) || order_id === key) ??
  refuse('报单不存在')

/** One of the seeded reports. */
export const reportIn = (shop: Shop, name: ReportName): ReportedOrder => reportBy(shop, seededNumber(name))

const toBePaidBy = (shop: Shop, uid: number) => reports(shop).filter((order) => openLeg(order)?.payer === uid)

/** What a store owes its upper, submitted or not. */
export const owedBy = (shop: Shop, uid: number): ReportedOrder[] =>
  toBePaidBy(shop, uid).filter((order) => !order.report.rejection)

export const rejectedFor = (shop: Shop, uid: number): ReportedOrder[] =>
  toBePaidBy(shop, uid).filter((order) => order.report.rejection)

/** What lower stores have submitted to a store as paid. */
export const receivableBy = (shop: Shop, uid: number): ReportedOrder[] =>
  reports(shop).filter((order) => openLeg(order)?.payee === uid && openLeg(order)?.purchasedAt)

/** The refunds that wait for a store's audit. */
export const auditsFor = (shop: Shop, uid: number): ReportedOrder[] =>
  reports(shop).filter((order) => auditorOf(order) === uid)

export function cancelReport(shop: Shop, order: ReportedOrder): void {
  if (flowLevel(order)) refuse('上级已收单，请申请退单')
  cancelOrder(shop, order.order_id)
  if (order.report.refund?.status === 'pending') order.report.refund.status = 'revoked'
  note(shop, order, { type: 'cancel', message: '取消了订单', uid: order.uid, time: now() })
}

/** What waits for the company, at the top of every chain. */
export const companySteps = (shop: Shop): Step[] =>
  reports(shop).flatMap((order): Step[] => {
    const number = order.order_id
    const leg = openLeg(order)
    if (auditorOf(order) === COMPANY)
      return [[`${number} refunded`, () => audit(shop, order, true, '同意退单')]]
    if (leg?.payee === COMPANY && leg.purchasedAt)
      return [[`${number} collected`, () => collect(shop, order)]]
    const isDue = statusOf(order) === STATUS.toShip && !isInRefund(order)
    return isDue ? [[`${number} shipped`, () => shipOrder(shop, number)]] : []
  })
