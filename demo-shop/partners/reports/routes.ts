/*
 * Joins the route groups of the reports and adds those that concern a user's own orders: counts,
 * list, detail, receipt and refund application. Reads select from the shop's reports by status and
 * by place in the chain, and the two changes are passed on to the order state and the steps.
 */
import type * as api from '@/api/report'
import { refuse } from '../../core/call'
import { get, post, put } from '../../core/routes'
import { receiveOrder } from '../../trade/orders/state'
import { askedReason, askedReport } from './asked'
import { collectRoutes } from './collectRoutes'
import { flowRoutes } from './flowRoutes'
import { hasUpper } from './partners'
import { purchaseRoutes } from './purchaseRoutes'
import { isInRefund, legFrom, legTo, STATUS, statusOf } from './record'
import { auditsFor, owedBy, receivableBy, rejectedFor, reportBy, reports } from './state'
import { applyRefund } from './steps'
import { reportRecord } from './view'
import { zoneRoutes } from './zoneRoutes'

export const reportRoutes = [
  ...collectRoutes,
  ...purchaseRoutes,
  ...flowRoutes,
  ...zoneRoutes,

  get<typeof api.getReportTodoCount>('report/todo_count', ({ shop, uid }) => {
    const inStatus = (...wanted: number[]) =>
      reports(shop).filter((order) => wanted.includes(statusOf(order)))
    // An order counts under either purchase or reject, depending on its rejection. `flow` counts
    // orders whose payment this store has confirmed but which have not been shipped.
    return {
      receive: receivableBy(shop, uid).length,
      purchase: owedBy(shop, uid).length,
      reject: rejectedFor(shop, uid).length,
      flow: inStatus(STATUS.climbing, STATUS.toShip).filter((order) => legTo(order, uid)?.collectedAt).length,
      refund: auditsFor(shop, uid).length,
      mine: inStatus(STATUS.shipped).filter((order) => order.uid === uid).length,
    }
  }),

  get<typeof api.getMyReports>('report/my_list', (call) => {
    const { shop, uid } = call
    // A store also answers for an order of a lower store that came back rejected from above.
    const rejected = rejectedFor(shop, uid)
    // If C buys from B and B from A, a rejection by A puts C's order into B's list, since B must
    // pay again.
    const found = reports(shop)
      .filter((order) => order.uid === uid || rejected.includes(order))
      .filter((order) => call.ids('report_status').includes(statusOf(order)))
      .filter((order) => order.order_id.includes(call.text('keyword').trim()))
    return {
      has_upper: Number(hasUpper(shop, uid)),
      list: call.page(found).map((order) => reportRecord(shop, order)),
    }
  }),

  get<typeof api.getReportDetail>('report/detail/:id', (call) => {
    const order = reportBy(call.shop, call.text('id'))
    // Anyone who pays nothing in the chain gets an empty array here, not a refusal.
    return legFrom(order, call.uid) ? reportRecord(call.shop, order) : []
  }),

  put<typeof api.takeReport>('report/take/:id', (call) => {
    const order = askedReport(call, 'buyer')
    // A pending refund leaves the status at shipped, so it needs its own check.
    if (statusOf(order) !== STATUS.shipped || isInRefund(order)) refuse('订单状态不支持确认收货')
    receiveOrder(call.shop, order.order_id)
    return { message: '收货成功，差价已结算' }
  }),

  post<typeof api.applyReportRefund>('report/refund_apply', (call) => {
    applyRefund(call.shop, askedReport(call, 'buyer'), askedReason(call))
    return { message: '退单申请已提交，等待上级审核' }
  }),
]
