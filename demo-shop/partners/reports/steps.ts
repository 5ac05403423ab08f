/** The steps of a report's life. Each changes its order only, and refuses when it is not due. */
import Big from 'big.js'
import { refuse } from '../../core/call'
import { now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { ORDER_TYPE } from '../../trade/checkout/state'
import { markPaid, type Order } from '../../trade/orders/order'
import { COMPANY, nameOf, partner, upperOf } from './partners'
import { auditorOf, flowLevel, isInRefund, openLeg, stands, type ReportedOrder } from './record'
import type { Leg } from './types'

/** Writes "<who><message>" into the order's log. */
export function note(shop: Shop, order: ReportedOrder, entry: ReportedOrder['report']['log'][number]): void {
  // The name is resolved when the entry is written and becomes part of the stored text.
  order.report.log.push({ ...entry, message: nameOf(shop, entry.uid) + entry.message })
}

/** Makes a new shop order a report. Each store pays for it by its own discount. */
export function startReport(shop: Shop, order: Order): ReportedOrder {
  // This is one percent of the retail price: 170 paid at a discount of 85 gives 2, so an upper
  // store at 70 pays 140.00.
  const retail = Big(order.pay_price).div(partner(shop, order.uid).discount)
  // Climbs from payer to payee until the company is paid, so there is at least one leg and the
  // last payee is the company.
  function legsFrom(payer: number): [Leg, ...Leg[]] {
    const { discount } = partner(shop, payer)
    const payee = upperOf(shop, payer)
    const leg = { payer, payee, discount, amount: retail.times(discount).toFixed(2) }
    return payee === COMPANY ? [leg] : [leg, ...legsFrom(payee)]
  }
  const report = { legs: legsFrom(order.uid), log: [] }
  // Extends the given order itself and returns the same object.
  const reported = Object.assign(order, { type: ORDER_TYPE.report, pay_type: 'report', report })
  note(shop, reported, { type: 'create', message: '提交了进货单', uid: order.uid, time: order.times.add })
  return reported
}

/**
 * `openLeg` is undefined for cancelled orders and pending refunds too, so these are checked first
 * to give their own reason.
 */
function dueLeg(order: ReportedOrder): Leg {
  if (order.is_del) refuse('订单已取消')
  if (isInRefund(order)) refuse('订单正在退单审核中')
  return openLeg(order) ?? refuse('订单状态已变化，请刷新')
}

function submittedLeg(order: ReportedOrder): Leg {
  const leg = dueLeg(order)
  return leg.purchasedAt ? leg : refuse('对方还没有提交进货')
}

export function purchase(shop: Shop, order: ReportedOrder, time = now()): void {
  const leg = dueLeg(order)
  if (leg.purchasedAt) refuse('该单已提交进货')
  // A rejection has cleared `purchasedAt`, so the check above lets the order pass and this one
  // sends it to `resubmit`.
  if (order.report.rejection) refuse('该单已被驳回，请重新提交')
  leg.purchasedAt = time
  note(shop, order, { type: 'purchase', message: '已付款，等待收款方确认', uid: leg.payer, time })
}

export function collect(shop: Shop, order: ReportedOrder, time = now()): void {
  const leg = submittedLeg(order)
  // This raises `flowLevel`, which opens the next leg, where the present payee has to pay.
  leg.collectedAt = time
  if (leg.payee === COMPANY) markPaid(order, 'report', [], time)
  note(shop, order, { type: 'receive', message: '确认收单', uid: leg.payee, time })
}

export function reject(shop: Shop, order: ReportedOrder, reason: string, time = now()): void {
  const leg = submittedLeg(order)
  // Puts the leg back to unpaid. Legs confirmed earlier stay confirmed.
  leg.purchasedAt = undefined
  order.report.rejection = { reason, time }
  note(shop, order, { type: 'reject', message: `驳回：${reason}`, uid: leg.payee, time })
}

export function resubmit(shop: Shop, order: ReportedOrder, time = now()): void {
  const leg = dueLeg(order)
  if (!order.report.rejection) refuse('该单没有被驳回')
  order.report.rejection = undefined
  leg.purchasedAt = time
  note(shop, order, { type: 'resubmit', message: '重新提交了报单', uid: leg.payer, time })
}

export function applyRefund(shop: Shop, order: ReportedOrder, reason: string, time = now()): void {
  // A declined refund stays on the order, so there can be just one application.
  if (!stands(order) || order.report.refund) refuse('该订单不能申请退单')
  order.report.refund = { status: 'pending', reason, time, audits: [] }
  note(shop, order, { type: 'refund_apply', message: `申请退单：${reason}`, uid: order.uid, time })
}

/** The answer of `auditorOf`. The refund passes with the last payee that the order has reached. */
export function audit(shop: Shop, order: ReportedOrder, agrees: boolean, remark: string, time = now()): void {
  const uid = auditorOf(order)
  const { refund } = order.report
  if (uid === undefined || !refund) refuse('该退单已处理')
  // Added before the comparison below, which counts this audit too. With one confirmed payment the
  // second agreement passes the refund. With all confirmed, the count can't exceed the level, so
  // the company's agreement decides.
  refund.audits.push({ uid, remark, time })
  // One refusal ends the audit, and the order can move on.
  if (!agrees) refund.status = 'rejected'
  else if (uid === COMPANY || refund.audits.length > flowLevel(order)) {
    refund.status = 'passed'
    order.refund_status = 2
  }
  note(shop, order, {
    type: 'refund_audit',
    message: `${agrees ? '同意' : '拒绝'}退单：${remark}`,
    uid,
    time,
  })
}
