/*
 * Lets a store collect or reject the payments due to it for reported orders and look back on those
 * it has collected. Each list starts by pairing orders with the caller's payment and its margin,
 * then filters, groups by payer and adds up. Changes first pass askedReport, which admits only the
 * payee of the payment that is due, before a step is taken.
 */
import type * as api from '@/api/report'
import type { Call } from '../../core/call'
import { minuteText } from '../../core/clock'
import { get, post, put } from '../../core/routes'
import { askedReason, askedReport, runBatch } from './asked'
import { nameOf, partner } from './partners'
import { legTo, marginOf, stands, type ReportedOrder } from './record'
import { receivableBy, reports } from './state'
import { collect, reject } from './steps'
import { goodsOf, grouped, rowOf, statusText } from './view'

/** Each order with its payment to the calling store. */
const paymentsOf = ({ uid }: Call, orders: ReportedOrder[]) =>
  orders.flatMap((order) => {
    // An order without a payment to this store disappears, because flatMap flattens the empty
    // array to nothing. marginOf supplies the cost and diff that the totals read.
    const leg = legTo(order, uid)
    return leg ? { order, leg, amount: leg.amount, ...marginOf(order, leg) } : []
  })

type Payments = ReturnType<typeof paymentsOf>

const waiting = (call: Call) => paymentsOf(call, receivableBy(call.shop, call.uid))

/**
 * Orders that do not pass `stands` are dropped first, so a payment on them is left out even if it
 * has a collectedAt.
 */
const collected = (call: Call) =>
  paymentsOf(call, reports(call.shop).filter(stands)).filter(({ leg }) => leg.collectedAt)

/**
 * The Set keeps payers in the order they first appear. Payments from payers 5, 8 and 5 give two
 * groups: 5 with two payments, then 8 with one.
 */
const byPayer = (payments: Payments) =>
  [...new Set(payments.map(({ leg }) => leg.payer))].map(
    (payer) => [payer, payments.filter(({ leg }) => leg.payer === payer)] as const,
  )

const total = (payments: Payments, key: 'amount' | 'cost' | 'diff') =>
  grouped(payments.map((payment) => payment[key]))

export const collectRoutes = [
  get<typeof api.getReportReceiveList>('report/receive_list', (call) => ({
    list: byPayer(waiting(call)).map(([payer, payments]) => ({
      ...partner(call.shop, payer),
      count: payments.length,
      amount: total(payments, 'amount'),
      diff: total(payments, 'diff'),
      order_no: payments.map(({ order }) => order.order_id).join(','),
    })),
  })),

  get<typeof api.getReportReceiveDetail>('report/receive_detail', (call) => {
    const isAsked = (uid: number) => partner(call.shop, uid).store_id === call.number('belong_store_id')
    // This searches all reports and not just the waiting ones, so the submitter is still shown
    // once nothing is left to collect. A store that has no payment to the caller gives an empty
    // array.
    const known = paymentsOf(call, reports(call.shop)).find(({ leg }) => isAsked(leg.payer))
    const payments = waiting(call).filter(({ leg }) => isAsked(leg.payer))
    return {
      submitter: known ? partner(call.shop, known.leg.payer) : [],
      sum: total(payments, 'amount'),
      list: call
        .page(payments)
        .map(({ order, leg, diff }) => ({ ...rowOf(order, leg), diff, status_text: '待收单' })),
    }
  }),

  put<typeof api.receiveReport>('report/receive/:id', (call) =>
    collect(call.shop, askedReport(call, 'payee')),
  ),

  post<typeof api.receiveAllReports>('report/receive_all', (call) =>
    runBatch(call, 'payee', (order) => collect(call.shop, order)),
  ),

  put<typeof api.rejectReport>('report/reject/:id', (call) => {
    // Both arguments are evaluated before reject runs, so a refused order or a blank reason leaves
    // the report as it was, and the message is set only after success.
    reject(call.shop, askedReport(call, 'payee'), askedReason(call))
    call.msg = '已驳回，等待对方重新提交'
  }),

  get<typeof api.getReceiveHistory>('report/receive_history', (call) => {
    // Both searches are trimmed, and a blank one matches everything. They run before grouping, so
    // a payer's count and totals cover only the payments found.
    const found = collected(call)
      .filter(({ leg }) => nameOf(call.shop, leg.payer).includes(call.text('keyword').trim()))
      .filter(({ order }) => order.order_id.includes(call.text('order_sn').trim()))
    // Each group has at least one payment, so Math.max always has a time to work with and gives
    // the latest collection.
    return {
      list: byPayer(found).map(([uid, payments]) => ({
        uid,
        name: nameOf(call.shop, uid),
        count: payments.length,
        amount: total(payments, 'amount'),
        purchase_amount: total(payments, 'cost'),
        profit_amount: total(payments, 'diff'),
        last_receive_str: minuteText(Math.max(...payments.map(({ leg }) => leg.collectedAt ?? 0))),
      })),
    }
  }),

  get<typeof api.getReceiveHistoryDetail>('report/receive_history_detail', (call) => {
    // The list is not paged, so the three sums match the rows shown. collected has already removed
    // payments without a collectedAt, so the 0 used below is only a fallback for the type.
    const payments = collected(call).filter(({ leg }) => leg.payer === call.number('submitter_uid'))
    return {
      sum_receive: total(payments, 'amount'),
      sum_purchase: total(payments, 'cost'),
      sum_profit: total(payments, 'diff'),
      list: payments.map(({ order, leg, cost, diff }) => ({
        ...goodsOf(order),
        order_no: order.order_id,
        status_text: statusText(order),
        create_str: minuteText(order.times.add),
        receive_str: minuteText(leg.collectedAt ?? 0),
        receive_amount: leg.amount,
        purchase_amount: cost,
        profit_amount: diff,
      })),
    }
  }),
]
