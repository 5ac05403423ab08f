/*
 * Answers a partner's calls about to-dos, contacts, points, income and the figures of a period.
 * The reads work their numbers out afresh from the shop's orders, summing money to text with
 * `amountOf` or `grouped` and points to a number with `pointsIn`. Two calls write: one stores the
 * contact details a partner shows to lower stores, the other books the open points and then marks
 * them as exchanged.
 */
import dayjs from 'dayjs'
import type * as api from '@/api/report'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { dateText, minuteText } from '../../core/clock'
import { countOver } from '../../core/lists'
import { get, post } from '../../core/routes'
import { book } from '../../money/ledgers/state'
import { levelEntryOf } from '../applications/upgrade'
import { earningsOf, markExchanged, openPointsOf, settledIn, whole, type Period } from './figures'
import { COMPANY, hasUpper, isPartner, nameOf, partner, payees, receiverOf, upperOf } from './partners'
import { marginOf, type ReportedOrder } from './record'
import { auditsFor, receivableBy } from './state'
import { grouped } from './view'

const NO_STORE = '开通优选店后，才能设置给下级看的联系方式'

/**
 * Functions rather than fixed ranges, so that a period is reckoned from the moment of the call and
 * `custom` can read its own two dates.
 */
const PERIODS: Record<string, (call: Call) => Period> = {
  today: () => whole('day'),
  yesterday: () => whole('day', 1),
  week: () => whole('week', 1),
  month: () => whole('month'),
  last_month: () => whole('month', 1),
  // The stop day counts in full: with 5 March as both start and stop, the period runs from that
  // midnight to the day's last millisecond, and so passes the order check in `report/data_center`.
  custom: (call) => [dayjs(call.text('start')), dayjs(call.text('stop')).endOf('day')],
}

/**
 * An order without a `take` time shows when it was placed.
 */
const finishedAt = ({ times }: ReportedOrder) => minuteText(times.take ?? times.add)
const pointsIn = (earnings: { points: number }[]) => countOver(earnings, ({ points }) => points)
const amountOf = (payments: { leg: { amount: string } }[]) => grouped(payments.map(({ leg }) => leg.amount))

export const zoneRoutes = [
  get<typeof api.getReportZone>('report/zone', ({ shop, uid }) => {
    const open = openPointsOf(shop, uid)
    return {
      has_upper: Number(hasUpper(shop, uid)),
      contact: receiverOf(shop, uid),
      todo: { receive_todo: receivableBy(shop, uid).length, refund_todo: auditsFor(shop, uid).length },
      month: { order_amount: amountOf(settledIn(shop, uid, whole('month')).paid) },
      points: {
        total_points: pointsIn(open),
        list: open.map(({ order, points }) => ({
          id: order.id,
          order_no: order.order_id,
          add_time: finishedAt(order),
          points,
        })),
      },
      level_entry: levelEntryOf(shop, userById(shop, uid)),
    }
  }),

  get<typeof api.getInvitationStore>('invite/my_store', ({ shop, uid }) => {
    // Directly under the company there is no store to show, and the reply is an empty list instead
    // of an object. A caller has to tell the two apart.
    if (upperOf(shop, uid) === COMPANY) return []
    const { store_id, wechat, wechat_qrcode } = partner(shop, upperOf(shop, uid))
    return { store_id, store_wechat: wechat, wechat_qrcode }
  }),

  get<typeof api.getReportPayee>('report/payee', ({ shop, uid }) => {
    // Reading without a store is answered with the reason, so that a page can show it; saving
    // below is refused with the same text.
    if (!isPartner(shop, uid)) return { can_edit: 0, reason: NO_STORE }
    const { store_id, store_name, level_name, wechat, wechat_qrcode } = partner(shop, uid)
    return { can_edit: 1, store_id, store_name, level_name, wechat, wechat_qrcode_url: wechat_qrcode }
  }),

  post<typeof api.saveReportPayee>('report/payee', (call) => {
    if (!isPartner(call.shop, call.uid)) refuse(NO_STORE)
    // Both details are written together, so a caller that changes one must send the other as well.
    payees(call.shop).set(call.uid, { wechat: call.text('wechat'), qrcode: call.text('wechat_qrcode_url') })
    call.msg = '联系方式已保存'
  }),

  post<typeof api.exchangeReportPoints>('report/exchange_points', (call) => {
    // A sum of 0 goes to `refuse`, which does not return, so an empty exchange is never booked.
    const points = pointsIn(openPointsOf(call.shop, call.uid)) || refuse('暂无可兑换的报单积分')
    book(call.shop, call.uid, 'points', points, { kind: 'report', mark: '报单积分兑换' })
    // Marking comes after booking: if `book` throws, the points stay unmarked. There is no await
    // between the sum, the booking and the marking, so no other call can slip in and change the
    // open points.
    markExchanged(call.shop, call.uid)
    call.msg = `已兑换 ${points} 平台积分`
    return { msg: call.msg }
  }),

  get<typeof api.getReportIncome>('report/my_income', ({ shop, uid }) => {
    const rows = earningsOf(shop, uid).flatMap(({ order, isSeller, diff, worth, isExchanged }) => {
      const facts = {
        order_no: order.order_id,
        time: finishedAt(order),
        level_name: partner(shop, uid).level_name,
      }
      // This state belongs to the `team` row alone. The other row of the same order is settled
      // whether or not the points were exchanged.
      const state = isExchanged
        ? { state: 'settled', state_text: '已兑换' }
        : { state: 'pending', state_text: '待线下结算' }
      // One earning gives two rows. A seller's order with a diff of 30 and a worth of 5 adds 30 to
      // `direct`, 5 to `team` and 35 to the total.
      return [
        {
          ...facts,
          role: isSeller ? 'direct' : 'diff',
          amount: diff,
          state: 'settled',
          state_text: '已结算',
        },
        { ...facts, role: 'team', amount: worth, ...state },
      ]
    })
    const total = (wanted?: string) =>
      grouped(rows.filter(({ role }) => !wanted || role === wanted).map(({ amount }) => amount))
    const open = openPointsOf(shop, uid)
    // The ids count down to 1, so three rows get 3, 2 and 1. They are places in this reply, not
    // keys by which an earning could be found.
    return {
      summary: { total: total(), direct: total('direct'), diff: total('diff'), team: total('team') },
      list: rows.map((row, index) => ({ ...row, id: rows.length - index })),
      points: {
        count: open.length,
        total_points: pointsIn(open),
        total_amount: grouped(open.map(({ worth }) => worth)),
      },
    }
  }),

  get<typeof api.getBusinessReport>('report/data_center', (call) => {
    const { shop, uid } = call
    // An unknown period falls back to today.
    const period = PERIODS[call.text('period')]?.(call) ?? whole('day')
    const [from, to] = period
    // An unreadable custom date ends here too, since a comparison with an invalid date is false.
    if (!from.isBefore(to)) refuse('开始日期不能晚于结束日期')
    const { paid, received } = settledIn(shop, uid, period)
    // `paid` holds the legs in which this partner pays and `received` those in which it is paid,
    // so the retail difference comes from the latter. `brand_discount` adds up the topmost leg of
    // the paid orders, whoever pays that leg.
    return {
      range: { start: dateText(from.unix()), end: dateText(to.unix()) },
      has_upper: Number(hasUpper(shop, uid)),
      store_name: isPartner(shop, uid) ? nameOf(shop, uid) : '',
      purchase_amount: amountOf(paid),
      order_count: paid.length,
      receive_count: received.length,
      order_amount: amountOf(paid),
      receive_amount: amountOf(received),
      retail_diff: grouped(received.map(({ order, leg }) => marginOf(order, leg).diff)),
      brand_discount: grouped(paid.map(({ order }) => order.report.legs.at(-1)?.amount ?? 0)),
    }
  }),
]
