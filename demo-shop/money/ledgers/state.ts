import Big, { type BigSource } from 'big.js'
import { ACCOUNTS, userById, type User } from '../../account/users/state'
import { refuse } from '../../core/call'
import { DAY, HOUR, now } from '../../core/clock'
import { sum } from '../../core/money'
import { defineState, type Shop } from '../../core/shop'
import { HISTORY } from './seed'

/** Each ledger's figure in the user's record, and the refusal to go below zero. */
const LEDGERS = {
  balance: { field: 'now_money', isMoney: true, tooLittle: '余额不足' },
  points: { field: 'integral', isMoney: false, tooLittle: '积分不足' },
  /** Shopping red packets. */
  voucher: { field: 'voucher_balance', isMoney: true, tooLittle: '购物红包不足' },
  commission: { field: 'brokerage_price', isMoney: true, tooLittle: '可提现佣金不足' },
  compute: { field: 'ai_balance', isMoney: false, tooLittle: '算力不足' },
} satisfies Record<string, { field: keyof User; isMoney: boolean; tooLittle: string }>

export type Ledger = keyof typeof LEDGERS

export interface Reason {
  /** What lists filter by: "order", "refund", "recharge", "lottery", "sign", "withdrawal" and the like. */
  kind: string
  /** What the user reads. */
  mark: string
  /** The number of the order or other record behind it. */
  link?: string
}

export interface Entry extends Reason {
  id: number
  uid: number
  ledger: Ledger
  /** 1 when it came in, 0 when it went out. */
  pm: 0 | 1
  /** The amount without its sign, and the figure after it. Money has two decimals. */
  number: string
  balance: string
  /** Unix seconds. */
  time: number
}

const figureText = (ledger: Ledger, figure: Big) => figure.toFixed(LEDGERS[ledger].isMoney ? 2 : undefined)

const movement = (ledger: Ledger, amount: Big, after: Big) => ({
  ledger,
  pm: amount.gt(0) ? (1 as const) : (0 as const),
  number: figureText(ledger, amount.abs()),
  balance: figureText(ledger, after),
})

const figureOf = (user: User, ledger: Ledger) => Big(user[LEDGERS[ledger].field] ?? 0)

/** The seeded history, worked back from the figures that the users have now. */
function seedEntries(shop: Shop): Entry[] {
  const seeded = HISTORY.flatMap(({ account, ledger, rows }) => {
    const { uid } = ACCOUNTS[account]
    let after = figureOf(userById(shop, uid), ledger)
    return rows.map(([daysAgo, amount, kind, mark], index) => {
      const time = now() - daysAgo * DAY - (index + 1) * HOUR
      const entry = { uid, kind, mark, time, ...movement(ledger, Big(amount), after) }
      after = after.minus(amount)
      return entry
    })
  })
  return seeded
    .sort((a, b) => b.time - a.time)
    .map((entry, index) => ({ ...entry, id: seeded.length - index }))
}

const entries = defineState(seedEntries)

/** A user's records in one ledger, newest first. */
export const entriesOf = (shop: Shop, uid: number, ledger: Ledger): Entry[] =>
  entries(shop).filter((entry) => entry.uid === uid && entry.ledger === ledger)

/**
 * The one way to change a user's balance, points, red packets, commission or compute points: adds the
 * amount and records it. A negative one is taken, or refused if there is too little. Zero leaves no record.
 */
export function book(shop: Shop, uid: number, ledger: Ledger, amount: BigSource, reason: Reason): void {
  const change = Big(amount)
  if (change.eq(0)) return
  const all = entries(shop)
  const user = userById(shop, uid)
  const { field, isMoney, tooLittle } = LEDGERS[ledger]
  const after = figureOf(user, ledger).plus(change)
  if (after.lt(0)) refuse(tooLittle)
  if (ledger === 'commission') {
    // Some commission is frozen; whatever is booked moves the part that can be withdrawn.
    const free = sum([user.commissionCount ?? 0, change])
    if (free.lt(0)) refuse(tooLittle)
    user.commissionCount = free.toFixed(2)
  }
  Object.assign(user, { [field]: isMoney ? after.toFixed(2) : after.toNumber() })
  all.unshift({ ...reason, ...movement(ledger, change, after), id: all.length + 1, uid, time: now() })
}
