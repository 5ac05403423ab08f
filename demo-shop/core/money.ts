import Big, { type BigSource } from 'big.js'

export const ZERO = Big(0)

export const sum = (amounts: BigSource[]): Big =>
  amounts.reduce<Big>((total, amount) => total.plus(amount), ZERO)

export const least = (a: BigSource, b: BigSource): Big => Big(Big(a).lt(b) ? a : b)

/** So many percent of an amount, as the text that the server sends. */
export const percentOf = (amount: BigSource, percent: number): string =>
  Big(amount).times(percent).div(100).toFixed(2)
