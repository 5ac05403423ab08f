/*
 * Serves the paying side of a report: what a store owes its upper, submitting those payments, and
 * sending rejected ones again. The lists pair each order with its open leg, and the changes go
 * through the steps, which refuse when they are not due. A rejected order leaves the owed list and
 * appears in the rejected one until it is resubmitted.
 */
import type * as api from '@/api/report'
import { dateText } from '../../core/clock'
import { get, post, put } from '../../core/routes'
import { askedReport, runBatch } from './asked'
import { hasUpper, nameOf, partner, upperOf } from './partners'
import { withOpenLegs } from './record'
import { cancelReport, owedBy, rejectedFor } from './state'
import { purchase, resubmit } from './steps'
import { grouped, rowOf } from './view'

export const purchaseRoutes = [
  get<typeof api.getReportPurchaseInfo>('report/purchase_info', ({ shop, uid }) => {
    // Only a user who owns no store and has none among the referrers ends here.
    if (!hasUpper(shop, uid)) return { has_upper: 0, upper: [], list: [] }
    const { store_name, discount, ...upper } = partner(shop, upperOf(shop, uid))
    const owed = withOpenLegs(owedBy(shop, uid))
    // A submitted payment stays in `owed` until the payee confirms it, but no longer counts as
    // pending.
    const pending = owed.filter(({ leg }) => !leg.purchasedAt)
    // A discount of 85 shows as 8.5折, and 100 as 无折扣.
    return {
      has_upper: 1,
      upper: { ...upper, name: store_name, discount: discount < 100 ? `${discount / 10}折` : '无折扣' },
      count: owed.length,
      sum: grouped(owed.map(({ leg }) => leg.amount)),
      pending_count: pending.length,
      pending_sum: grouped(pending.map(({ leg }) => leg.amount)),
      tips: '请先通过微信转账给收款方，再提交进货',
      list: owed.map(({ order, leg }) => ({
        ...rowOf(order, leg),
        status_text: leg.purchasedAt ? '待确认' : '待进货',
        purchased: Boolean(leg.purchasedAt),
      })),
    }
  }),

  put<typeof api.purchaseReport>('report/purchase/:id', (call) => {
    purchase(call.shop, askedReport(call, 'payer'))
    return { message: '已提交进货，等待收款方确认' }
  }),

  post<typeof api.purchaseAllReports>('report/purchase_all', (call) =>
    runBatch(call, 'payer', (order) => purchase(call.shop, order)),
  ),

  put<typeof api.cancelReport>('report/cancel/:id', (call) =>
    cancelReport(call.shop, askedReport(call, 'buyer')),
  ),

  get<typeof api.getRejectedReports>('report/reject_list', (call) => {
    const rejected = withOpenLegs(rejectedFor(call.shop, call.uid))
    // Counts every rejected order, while the list holds just the requested page.
    return {
      count: rejected.length,
      list: call.page(rejected).map(({ order, leg }) => {
        const { reason, time = 0 } = order.report.rejection ?? {}
        return {
          ...rowOf(order, leg),
          reject_store_name: nameOf(call.shop, leg.payee),
          reject_time_str: dateText(time),
          reject_reason: reason,
        }
      }),
    }
  }),

  put<typeof api.resubmitReport>('report/resubmit/:id', (call) => {
    // Resubmitting also marks the payment as made, so no `purchase` follows.
    resubmit(call.shop, askedReport(call, 'payer'))
    call.msg = '已重新提交，等待对方确认'
  }),
]
