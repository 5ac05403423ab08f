import dayjs from 'dayjs'
import { stores } from '../../catalogue/stores/state'
import { HOUR, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import type { Order } from '../../trade/orders/order'
import { ordersFor } from '../scope'
import type { Staff } from '../state'

/** What the figures need of an order, or of business done at a store's till. */
export interface Taking extends Pick<
  Order,
  'uid' | 'store_id' | 'pay_price' | 'shipping_type' | 'status' | 'times' | 'refunded_price'
> {
  till?: 'sale' | 'membership' | 'recharge' | 'referral' | 'card'
}

const PAST_DAYS = 62
const AT_COUNTER = 2
/** What a till does besides selling: the amount, and every how many days. */
const SERVICES = [
  ['membership', '99.00', 3],
  ['recharge', '200.00', 2],
  ['referral', '0.00', 1],
  ['card', '0.00', 2],
] as const

/** A figure from 0 up to 1 that looks random but is the same in every shop. */
const scatter = (seed: number) => Math.abs(Math.sin(seed) * 10_000) % 1

function tillDay(store_id: number, daysAgo: number): Taking[] {
  const midnight = dayjs().subtract(daysAgo, 'day').startOf('day').unix()
  const closes = Math.min(midnight + 22 * HOUR, now())
  const opens = Math.max(midnight, closes - 14 * HOUR)
  const seed = store_id * 1000 + daysAgo * 13
  const taking = (till: Taking['till'], pay_price: string, place: number): Taking => {
    const pay = Math.floor(opens + scatter(seed * 7 + place) * (closes - opens))
    const uid = 9000 + Math.floor(scatter(seed * 3 + place) * 120)
    return { till, uid, store_id, pay_price, shipping_type: AT_COUNTER, status: 2, times: { add: pay, pay } }
  }
  return [
    ...Array.from({ length: 3 + Math.floor(scatter(seed) * 6) }, (_, place) =>
      taking('sale', (18 + scatter(seed + place + 1) * 130).toFixed(1) + '0', place),
    ),
    ...SERVICES.filter(([, , every]) => daysAgo % every === 0).map(([till, price], place) =>
      taking(till, price, 20 + place),
    ),
  ]
}

/** The tills' business. It never passes through the app, so there is no order for it. */
const tills = defineState((shop): Taking[] =>
  stores(shop).flatMap(({ id }) =>
    Array.from({ length: PAST_DAYS }, (_, daysAgo) => tillDay(id, daysAgo)).flat(),
  ),
)

/** All business within a staff member's reach. A clerk is credited with what is done at the counter. */
export const businessFor = (shop: Shop, staff: Staff, asManager = true): Taking[] =>
  [
    ...ordersFor(shop, staff),
    ...tills(shop).filter(({ store_id }) => staff.role === 'admin' || store_id === staff.store_id),
  ].filter(({ shipping_type }) => asManager || shipping_type === AT_COUNTER)

export const isSale = ({ till = 'sale' }: Taking): boolean => till === 'sale'

/** The sales of goods among them. */
export const takingsFor = (shop: Shop, staff: Staff, asManager = true): Taking[] =>
  businessFor(shop, staff, asManager).filter(isSale)
