import Big from 'big.js'
import { ungrouped } from './values'

/** A number or numeric text, also "1,200.00". Whatever is neither, such as an empty field, counts as 0. */
export type Amount = number | string | null | undefined

function decimal(value: Amount): Big {
  try {
    return new Big(ungrouped(String(value).trim()))
  } catch {
    return new Big(0)
  }
}

// Adding 0 turns -0 into 0.
const plain = (value: Big) => value.toNumber() + 0

/** Exact decimal arithmetic. Dividing by zero gives 0. */
export const $h = {
  Add: (a: Amount, b: Amount) => plain(decimal(a).plus(decimal(b))),
  Sub: (a: Amount, b: Amount) => plain(decimal(a).minus(decimal(b))),
  Mul: (a: Amount, b: Amount) => plain(decimal(a).times(decimal(b))),
  Div: (a: Amount, b: Amount) => (decimal(b).eq(0) ? 0 : plain(decimal(a).div(decimal(b)))),
}

export const sumMoney = (values: readonly Amount[]) => values.reduce<number>($h.Add, 0)

/** The amount with a fixed number of decimals, rounded half up. */
export const formatMoney = (value: Amount, digits = 2) => decimal(value).round(digits).toFixed(digits)

/** At most two decimals, and no trailing zeros: "12.5". */
export const shortMoney = (value: Amount) => decimal(value).round(2).toFixed()

/** The amount without what lies beyond whole cents. */
export const cutToCents = (value: Amount) => plain(decimal(value).round(2, Big.roundDown))

/** Like `formatMoney`, with thousands separators: "1,200.00". */
export const groupedMoney = (value: Amount, digits = 2) =>
  formatMoney(value, digits).replace(/\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','))

/** Negative, zero or positive as `a` is less than, equal to or greater than `b`. */
export const compareMoney = (a: Amount, b: Amount): number => decimal(a).cmp(decimal(b))

export const isPositive = (value: Amount) => decimal(value).gt(0)

/** Whether typed text is an amount: no sign, no leading zeros, two decimals at most. */
export const isValidMoney = (text: Amount) => /^(0|[1-9]\d*)(\.\d{1,2})?$/.test(String(text))
