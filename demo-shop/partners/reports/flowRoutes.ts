/*
 * Answers a store's questions about where reports are held up and lets it audit refunds. The list
 * and the track derive their times from an order's sorted log on each call, so no duration is
 * stored. Visibility follows the chain of payments: a store sees orders in which it pays or is to
 * be paid next, and refunds that have reached it. Only the audit route changes an order, through
 * the `audit` step.
 */
import type * as api from '@/api/report'
import { refuse } from '../../core/call'
import { dateText, DAY, HOUR, MINUTE, now } from '../../core/clock'
import { get, put } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { askedReason } from './asked'
import { COMPANY, nameOf, partner } from './partners'
import { auditorOf, flowLevel, legFrom, logOf, openLeg, STATUS, statusOf, type ReportedOrder } from './record'
import { auditsFor, reportBy, reports } from './state'
import { audit } from './steps'
import { goodsOf, grouped, REFUND_TEXTS, statusText } from './view'

const STEP_TITLES: Record<string, string> = {
  create: '提交报单',
  purchase: '提交进货',
  receive: '确认收单',
  reject: '驳回报单',
  resubmit: '重新提交',
  refund_apply: '申请退单',
  refund_audit: '退单审核',
  cancel: '取消订单',
  ship: '公司发货',
  take: '确认收货',
}

/**
 * Keeps the two largest units and rounds down, so 26 hours 30 minutes reads 1天2小时, and less than a
 * minute reads 0分钟.
 */
function durationText(seconds: number): string {
  const days = Math.floor(seconds / DAY)
  const hours = Math.floor((seconds % DAY) / HOUR)
  const minutes = Math.floor((seconds % HOUR) / MINUTE)
  if (days) return `${days}天${hours}小时`
  return hours ? `${hours}小时${minutes}分` : `${minutes}分钟`
}

/** An order's flow ends when the company ships it, or when it is called off. */
function timesOf(order: ReportedOrder) {
  // Relies on the numeric order of `STATUS`: shipped, cancelled, refunded and done all lie above
  // `toShip`.
  const ended = statusOf(order) > STATUS.toShip
  const lastStep = logOf(order).at(-1)?.time ?? order.times.add
  // Zero for an ended order, so the total below stops at its last step. For a running one the
  // total reaches up to now.
  const stuck = ended ? 0 : now() - lastStep
  // Tenths are cut off, not rounded: 23.96 hours gives 23.9 and does not yet count as stalled.
  return {
    ended,
    stuck_hours: Math.floor((stuck / HOUR) * 10) / 10,
    stuck_text: ended ? '已完成流转' : durationText(stuck),
    total_text: durationText(lastStep + stuck - order.times.add),
  }
}

const isStalled = (order: ReportedOrder) => timesOf(order).stuck_hours >= 24

const refundNumber = ({ order_id }: ReportedOrder) => order_id.replace(/^\D+/, 'TD')

/** A refund reaches the buyer's upper at once, and a higher store when its turn has come. */
const reaches = (order: ReportedOrder, uid: number) =>
  [
    order.report.legs[0].payee,
    auditorOf(order),
    ...(order.report.refund?.audits ?? []).map((each) => each.uid),
  ].includes(uid)

/**
 * Gives one row or none, for `flatMap`. The contact details are those of the buyer's direct upper,
 * whoever audits at the moment.
 */
function refundRows(shop: Shop, uid: number, order: ReportedOrder): api.ReportRefund[] {
  const { refund, legs } = order.report
  if (!refund || !reaches(order, uid)) return []
  const { store_name, phone, wechat, wechat_qrcode } = partner(shop, legs[0].payee)
  const last = refund.audits.at(-1)
  // `auditorOf` is undefined once the refund is no longer pending, so this turns false for
  // everybody.
  const canAudit = auditorOf(order) === uid
  const row = {
    id: order.id,
    refund_no: refundNumber(order),
    origin_no: order.order_id,
    status: refund.status,
    status_text: refund.status === 'pending' && !canAudit ? '待上级审核' : REFUND_TEXTS[refund.status],
    applicant: nameOf(shop, order.uid),
    distributor: store_name,
    goods: goodsOf(order).goods,
    reason: refund.reason,
    auditor: last && nameOf(shop, last.uid),
    audit_reason: last?.remark,
    can_audit: canAudit,
  }
  return [{ ...row, phone, wechat, wechat_qrcode }]
}

export const flowRoutes = [
  get<typeof api.getReportFlowList>('report/flow_list', (call) => {
    const { shop, uid } = call
    const passing = reports(shop).flatMap((order) => {
      const open = openLeg(order)
      // The amount is what the store is to receive, or else what it pays itself, as in its other lists.
      const leg = open?.payee === uid ? open : legFrom(order, uid)
      // Drops cancelled, refunded and finished orders, whose status numbers lie above `shipped`.
      return leg && statusOf(order) <= STATUS.shipped ? { order, leg } : []
    })
    const stuck = call.text('stuck')
    // Any value other than `all` and `gt24` keeps the orders that are not stalled.
    const found = passing
      .filter(({ order }) => order.order_id.includes(call.text('keyword')))
      .filter(({ order }) => stuck === 'all' || isStalled(order) === (stuck === 'gt24'))
    // The stalled count ignores both filters, while sum and list follow them. Once all payments
    // are confirmed, `legs[flowLevel]` is undefined and the company becomes the receiver.
    return {
      stuck_count: passing.filter(({ order }) => isStalled(order)).length,
      sum: grouped(found.map(({ leg }) => leg.amount)),
      list: found.map(({ order, leg }) => ({
        ...timesOf(order),
        id: order.id,
        order_no: order.order_id,
        status_text: statusText(order),
        flow_text: `已确认 ${flowLevel(order)} / ${order.report.legs.length} 级`,
        submitter: nameOf(shop, order.uid),
        receiver: nameOf(shop, order.report.legs[flowLevel(order)]?.payee ?? COMPANY),
        goods: goodsOf(order).goods,
        amount: grouped([leg.amount]),
      })),
    }
  }),

  get<typeof api.getReportTrack>('report/track/:id', (call) => {
    const order = reportBy(call.shop, call.text('id'))
    // Each payer in the chain may look, which includes the buyer, whose payment is the first leg.
    if (!legFrom(order, call.uid)) refuse('报单不存在或无权查看')
    const times = timesOf(order)
    const nodes = logOf(order).map(({ type, message, time, uid }, index, log) => {
      const left = log[index + 1]?.time
      // Only the last step of a running order is active, and its duration grows until now. The
      // last step of an ended order shows none.
      const active = !left && !times.ended
      return {
        title: STEP_TITLES[type] ?? type,
        time_str: dateText(time, 'MM-DD HH:mm'),
        desc: message,
        manager: nameOf(call.shop, uid),
        duration_text: left || active ? durationText((left ?? now()) - time) : '',
        active,
      }
    })
    return { ...times, ok: true, order_no: order.order_id, status_text: statusText(order), nodes }
  }),

  get<typeof api.getReportRefunds>('report/refund_list', (call) => ({
    todo_count: auditsFor(call.shop, call.uid).length,
    list: reports(call.shop)
      .filter((order) =>
        [order.order_id, refundNumber(order)].some((no) => no.includes(call.text('keyword'))),
      )
      .flatMap((order) => refundRows(call.shop, call.uid, order)),
  })),

  put<typeof api.auditReportRefund>('report/refund_audit', (call) => {
    const order = reportBy(call.shop, call.text('id'))
    // `audit` records whoever `auditorOf` names and does not learn who is calling, so the caller
    // has to be compared here.
    if (auditorOf(order) !== call.uid) refuse('该退单已处理')
    audit(call.shop, order, call.number('pass') === 1, askedReason(call, 'remark'))
  }),
]
