/** What a store has bought, collected and earned, all worked out from the reports. */
import Big from 'big.js'
import dayjs, { type Dayjs } from 'dayjs'
import { defineState, type Shop } from '../../core/shop'
import { legFrom, legTo, marginOf, stands, STATUS, statusOf } from './record'
import { reports } from './state'

export type Period = [from: Dayjs, to: Dayjs]

export const whole = (unit: 'day' | 'week' | 'month', ago = 0): Period => {
  const within = dayjs().subtract(ago, unit)
  return [within.startOf(unit), within.endOf(unit)]
}

/** A store's payments and those to it, as far as they were confirmed within a period. */
export function settledIn(shop: Shop, uid: number, [from, to]: Period) {
  const paymentsBy = (find: typeof legFrom) =>
    reports(shop)
      .filter(stands)
      .flatMap((order) => {
        const leg = find(order, uid)
        const time = leg?.collectedAt ?? 0
        return leg && time >= from.unix() && time <= to.unix() ? { order, leg } : []
      })
  return { paid: paymentsBy(legFrom), received: paymentsBy(legTo) }
}

const YUAN_PER_POINT = 10
const POINTS_PER_YUAN = 100

/** By order id: the stores that have exchanged its points. */
const exchangedBy = defineState(() => new Map<number, number[]>())

/** What a store has earned on each finished order that it collected. */
export const earningsOf = (shop: Shop, uid: number) =>
  reports(shop).flatMap((order) => {
    const leg = legTo(order, uid)
    if (!leg || statusOf(order) !== STATUS.done) return []
    const points = Big(leg.amount).div(YUAN_PER_POINT).round(0, Big.roundDown)
    return {
      order,
      /** It sold to the buyer, and did not just pass the order on. */
      isSeller: leg.payer === order.uid,
      diff: marginOf(order, leg).diff,
      points: points.toNumber(),
      worth: points.div(POINTS_PER_YUAN).toFixed(2),
      isExchanged: Boolean(exchangedBy(shop).get(order.id)?.includes(uid)),
    }
  })

export const openPointsOf = (shop: Shop, uid: number) =>
  earningsOf(shop, uid).filter(({ isExchanged }) => !isExchanged)

export function markExchanged(shop: Shop, uid: number): void {
  for (const { order } of openPointsOf(shop, uid))
    exchangedBy(shop).set(order.id, [...(exchangedBy(shop).get(order.id) ?? []), uid])
}
