/*
 * Builds the sample reports by playing the real steps on new orders at times in the past. Each row
 * of the table names a buyer, an age, goods and moves. `seedReport` prices and starts the order,
 * then runs the moves in sequence. Since the steps refuse when not due, a row must list its moves
 * in an order that the flow allows.
 */
import { ACCOUNTS, userById, type AccountName } from '../../account/users/state'
import { GOODS } from '../../catalogue/goods/state'
import { HOUR, MINUTE, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { priceOrder } from '../../trade/checkout/pricing'
import {
  BY_EXPRESS,
  markCancelled,
  markReceived,
  markShipped,
  newOrder,
  orderNumber,
} from '../../trade/orders/order'
import { openLeg, type ReportedOrder } from './record'
import { applyRefund, audit, collect, note, purchase, reject, startReport } from './steps'

const MOVES = {
  pay: purchase,
  collect,
  // Pays and confirms leg by leg until none is open. Two legs take four steps, the last 188
  // minutes after the given time, so the next move must lie later than that.
  climb(shop, order, time) {
    while (openLeg(order)) for (const step of [purchase, collect]) step(shop, order, (time += 47 * MINUTE))
  },
  reject: (shop, order, time) => reject(shop, order, '货款未到账，请核对转账记录', time),
  // Neither this nor `take` writes a note, because `logOf` adds those entries from the order's
  // times.
  ship: (_, order, time) => markShipped(order, BY_EXPRESS, time),
  take: (_, order, time) => markReceived(order, time),
  refund: (shop, order, time) => applyRefund(shop, order, '客户临时取消了团购', time),
  agree: (shop, order, time) => audit(shop, order, true, '情况属实，货款已原路退回', time),
  decline: (shop, order, time) => audit(shop, order, false, '货已备好，无法退单', time),
  // `cancelReport` would stamp the present time. A refund left pending would still have an auditor
  // after the cancellation.
  cancel(shop, order, time) {
    markCancelled(order)
    if (order.report.refund) order.report.refund.status = 'revoked'
    note(shop, order, { type: 'cancel', message: '取消了订单', uid: order.uid, time })
  },
} satisfies Record<string, (shop: Shop, order: ReportedOrder, time: number) => void>

type Goods = [productId: number, num: number][]
type Seed = [buyer: AccountName, hoursAgo: number, goods: Goods, ...moves: (keyof typeof MOVES)[]]

const RICE = GOODS.reportGoods
/**
 * Needs the catalogue to number this product directly after the first.
 */
const OIL = RICE + 1

/** Newest first. The moves of an order are spread over the first half of its age. */
// prettier-ignore
const SEEDS = {
  owed:           ['lowerStore', 0.2, [[RICE, 10]]],
  submitted:      ['lowerStore', 0.5, [[RICE, 12], [OIL, 6]], 'pay'],
  middleOwes:     ['middleStore', 2, [[OIL, 20]]],
  submittedEarly: ['lowerStore', 3, [[OIL, 4]], 'pay'],
  owedEarly:      ['lowerStore', 4, [[OIL, 8], [RICE, 5]]],
  middlePaid:     ['middleStore', 5, [[RICE, 30]], 'pay'],
  rejected:       ['lowerStore', 7, [[RICE, 6]], 'pay', 'reject'],
  topOwes:        ['storeOwner', 9, [[RICE, 50]]],
  inRefund:       ['lowerStore', 20, [[OIL, 5]], 'pay', 'collect', 'refund'],
  atTheTop:       ['lowerStore', 26, [[RICE, 15]], 'pay', 'collect', 'pay'],
  toShip:         ['lowerStore', 30, [[OIL, 10]], 'climb'],
  stalled:        ['lowerStore', 60, [[RICE, 8], [OIL, 2]], 'pay', 'collect'],
  shipped:        ['lowerStore', 72, [[RICE, 20], [OIL, 10]], 'climb', 'ship'],
  refundDeclined: ['lowerStore', 96, [[RICE, 9]], 'climb', 'refund', 'decline', 'ship'],
  cancelled:      ['lowerStore', 120, [[OIL, 3]], 'refund', 'cancel'],
  refunded:       ['lowerStore', 150, [[RICE, 7]], 'pay', 'refund', 'agree'],
  done:           ['lowerStore', 200, [[OIL, 24]], 'climb', 'ship', 'take'],
  middleDone:     ['middleStore', 260, [[RICE, 40]], 'climb', 'ship', 'take'],
} satisfies Record<string, Seed>

export type ReportName = keyof typeof SEEDS

/**
 * The order of the rows decides the ids: with 18 rows the first gets 8018 and the last 8001. An
 * inserted row raises the ids of those above it by one.
 */
const NAMES = Object.keys(SEEDS) as ReportName[]

/** Clear of the ids that new orders get. */
const idOf = (name: ReportName) => 8000 + NAMES.length - NAMES.indexOf(name)

/**
 * `reportIn` finds a seeded report by this number.
 */
export const seededNumber = (name: ReportName): string => orderNumber(idOf(name))

function seedReport(shop: Shop, name: ReportName): ReportedOrder {
  const [buyer, hoursAgo, goods, ...moves]: Seed = SEEDS[name]
  const { uid, phone, real_name } = userById(shop, ACCOUNTS[buyer].uid)
  const age = Math.round(hoursAgo * HOUR)
  const add = now() - age
  const purchases = goods.map(([productId, num]) => ({ id: productId, productId, unique: '', num }))
  const recipient = { real_name, user_phone: phone, user_address: '浙江省 杭州市 西湖区 翠苑街道 学院路58号' }
  const bill = priceOrder(shop, uid, purchases)
  const order = startReport(shop, newOrder(shop, idOf(name), uid, bill, { ...recipient, times: { add } }))
  // With an age of 60 hours and two moves, they fall 15 and 30 hours after the start. The order
  // has then waited 30 hours since its last move, enough to count as stalled.
  moves.forEach((move, i) => MOVES[move](shop, order, add + Math.round((age * (i + 1)) / moves.length / 2)))
  return order
}

export const seedReports = (shop: Shop): ReportedOrder[] => NAMES.map((name) => seedReport(shop, name))
