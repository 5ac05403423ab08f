import { $h } from '@/utils/money'
import { toNumber } from '@/utils/values'

/** Paying 85 percent of the price is 8.5 tenths. Gives 0 for no discount, which the server writes as 0 or 100. */
export function discountTenths(percent: unknown): number {
  const share = toNumber(percent)
  return share > 0 && share < 100 ? $h.Div(share, 10) : 0
}

/** 90 percent of the price reads "9.0折"; no discount reads as nothing. */
export function discountText(percent: unknown, unit = '折'): string {
  const tenths = discountTenths(percent)
  return tenths ? `${tenths.toFixed(1)}${unit}` : ''
}
