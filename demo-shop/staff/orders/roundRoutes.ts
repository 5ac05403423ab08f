/*
 * Answers a courier's own screens from the orders whose shipment carries that courier's phone.
 * `roundOf` narrows the orders to the caller and splits them by status, and `daysOf` groups the
 * sent ones by day of delivery. The order list, the daily list and the totals are all computed
 * from these two on each call, with nothing stored in between.
 */
import dayjs from 'dayjs'
import type * as api from '@/api/staff/deliveryRounds'
import { userById } from '../../account/users/state'
import { storeById } from '../../catalogue/stores/state'
import type { Call } from '../../core/call'
import { dayText } from '../../core/clock'
import { countOver } from '../../core/lists'
import { sum } from '../../core/money'
import { get } from '../../core/routes'
import { staffOf } from '../guard'
import { ordersFor } from '../scope'
import { courierOf } from './couriers'
import { staffOrderRow } from './records'

/** The calling courier's orders. */
function roundOf(call: Call) {
  const staff = staffOf(call, 'courier')
  // A `store_id` of 0 falls back to the courier's own store.
  const storeId = call.number('store_id') || staff.store_id
  const own = ordersFor(call.shop, staff).filter(
    (order) =>
      courierOf(call.shop, order)?.uid === staff.uid &&
      order.store_id === storeId &&
      order.refund_status !== 2,
  )
  // Orders in any status but 1 and 2 fall out of both lists.
  return { unsent: own.filter(({ status }) => status === 1), sent: own.filter(({ status }) => status === 2) }
}

/** The days of the period on which something was delivered, newest first. Past days begin with made-up rounds. */
function daysOf(call: Call) {
  const { sent } = roundOf(call)
  const periods: Record<string, number[]> = { today: [0], yesterday: [1] }
  // Any period but `today` and `yesterday` means this month so far: on the 5th the offsets are 0
  // to 4.
  const daysAgo = periods[call.text('data')] ?? Array.from({ length: dayjs().date() }, (_, ago) => ago)
  return daysAgo.flatMap((ago) => {
    const time = dayText(dayjs().subtract(ago, 'day').unix())
    // Without a `take` time the order counts as 1970, so it matches none of these days.
    const delivered = sent.filter(({ times }) => dayText(times.take ?? 0) === time)
    // Derived from the offset alone, so repeated calls agree: yesterday gets 6 + 5 = 11 rounds at
    // 71.60 each, today gets none.
    const earlier = Array<string>(ago ? 6 + ((ago * 5) % 7) : 0).fill(`${58 + ((ago * 13) % 30)}.60`)
    const prices = [...earlier, ...delivered.map(({ pay_price }) => pay_price)]
    return prices.length ? { time, count: prices.length, price: sum(prices).toFixed(2) } : []
  })
}

/** What a courier's own screen asks for. */
export const roundRoutes = [
  get<typeof api.getCourierInfo>('store/delivery/info', (call) => {
    const { id, uid, name, store_id } = staffOf(call, 'courier')
    const { avatar, phone } = userById(call.shop, uid)
    return { id, avatar, phone, nickname: name, store_info: [storeById(call.shop, store_id)] }
  }),

  get<typeof api.getCourierOrders>('store/delivery/order', (call) => {
    const { unsent, sent } = roundOf(call)
    return {
      data: { unsend: unsent.length, send: sent.length },
      list: call
        .page(call.number('type') === 1 ? unsent : sent)
        .map((order) => staffOrderRow(call.shop, order)),
    }
  }),

  get<typeof api.getCourierDays>('store/delivery/data', (call) => call.page(daysOf(call))),

  get<typeof api.getCourierStatistics>('store/delivery/statistics', (call) => {
    // Adds up the unpaged days, so the totals cover the whole period.
    const days = daysOf(call)
    return {
      unsend: roundOf(call).unsent.length,
      send: countOver(days, ({ count }) => count),
      send_price: sum(days.map(({ price }) => price)).toFixed(2),
    }
  }),
]
