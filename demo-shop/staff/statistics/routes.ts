/*
 * Answers the administrator's sales trend and daily table, and a store's own figures, trends and
 * busy days. Handlers collect the takings within the caller's reach, cut them to a period and turn
 * each part into a count or an amount. The store's routes share one table of figures, whose order
 * ties the `type` of a request to a figure.
 */
import type * as api from '@/api/staff/statistics'
import { refuse, type Call } from '../../core/call'
import { sum } from '../../core/money'
import { get } from '../../core/routes'
import { paidBetween, salesOf, VISITS_PER_ORDER } from '../figures'
import { staffOf } from '../guard'
import { busyDays, lastDays, namedPeriod, trendOf } from './periods'
import { regionFigureRoutes } from './region'
import { businessFor, isSale, takingsFor, type Taking } from './takings'

const TABLE_DAYS = 90

const isDelivery = ({ shipping_type }: Taking) => shipping_type === 3
/**
 * A taking without a till matches no kind here, not even 'sale', although isSale counts it as one.
 */
const atTill = (kind: Taking['till']) => (taking: Taking) => taking.till === kind

/** A store's figures with what each one covers, in the order of their types. */
const STORE_FIGURES: [keyof api.StoreFigures, (taking: Taking) => unknown][] = [
  ['price', isSale],
  ['send_price', isDelivery],
  ['send_count', isDelivery],
  ['refund_price', (taking) => taking.refunded_price],
  ['cashier_price', atTill('sale')],
  ['writeoff_price', ({ till, shipping_type, status }) => !till && shipping_type === 2 && status === 2],
  ['svip_price', atTill('membership')],
  ['recharge_price', atTill('recharge')],
  ['spread_count', atTill('referral')],
  ['card_count', atTill('card')],
]

const amountOf = (field: string, paid: Taking[]) =>
  (field === 'refund_price' ? sum(paid.map((each) => each.refunded_price ?? 0)) : salesOf(paid)).toFixed(2)

/**
 * The suffix decides: send_price and send_count cover the same takings, but the first gives a sum
 * as text and the second a number.
 */
const valueOf = (field: string, paid: Taking[]) =>
  field.endsWith('_count') ? paid.length : amountOf(field, paid)

const platformTakings = (call: Call) => takingsFor(call.shop, staffOf(call, 'admin'))

function storeBusiness(call: Call): Taking[] {
  const staff = staffOf(call, 'store')
  // Only a manager who asks for it sees the whole store's business; for the rest businessFor keeps
  // just what was done at the counter.
  return businessFor(call.shop, staff, Boolean(staff.is_manager && call.number('is_manager')))
}

function askedFigure(call: Call) {
  // `type` counts from 1: 3 reads index 2, send_count. With ten figures, 0 or 11 finds nothing and
  // is refused.
  const [field, covers] = STORE_FIGURES[call.number('type') - 1] ?? refuse('统计类型有误')
  // The takings are filtered by figure but not yet by time; trendOf and busyDays cut them to the
  // period.
  return { field, takings: storeBusiness(call).filter(covers), period: namedPeriod(call.text('time')) }
}

export const statisticsRoutes = [
  ...regionFigureRoutes,

  get<typeof api.getOrderTrend>('admin/order/time/chart', (call) =>
    trendOf(platformTakings(call), lastDays(call.number('type', 1))).map(({ label, paid }) => ({
      time: label,
      price: salesOf(paid).toFixed(2),
      num: paid.length,
    })),
  ),

  get<typeof api.getDailyFigures>('admin/order/data', (call) =>
    call.page(busyDays(platformTakings(call), lastDays(TABLE_DAYS))).map(({ label, paid }) => ({
      time: label,
      count: paid.length,
      price: salesOf(paid).toFixed(2),
      visit: paid.length * VISITS_PER_ORDER,
    })),
  ),

  get<typeof api.getStoreFigures>('store/staff/statistics', (call) => {
    const paid = paidBetween(storeBusiness(call), ...namedPeriod(call.text('data')))
    // The figures overlap: a delivery with money paid back counts under price, send_price,
    // send_count and refund_price.
    const figures = STORE_FIGURES.map(([field, covers]) => [field, valueOf(field, paid.filter(covers))])
    return Object.fromEntries(figures) as api.StoreFigures
  }),

  get<typeof api.getStoreTrend>('store/staff/chart/:type', (call) => {
    const { field, takings, period } = askedFigure(call)
    // For a count figure `number` equals `num`, while `price` still gives the amount behind it.
    return trendOf(takings, period).map(({ label, paid }) => ({
      time: label,
      number: valueOf(field, paid),
      price: amountOf(field, paid),
      num: paid.length,
    }))
  }),

  get<typeof api.getStoreDays>('store/staff/data/:type', (call) => {
    const { field, takings, period } = askedFigure(call)
    return busyDays(takings, period).map(({ label, paid }) => ({
      day: label,
      count: paid.length,
      price: amountOf(field, paid),
    }))
  }),
]
