import { $h, groupedMoney, sumMoney, type Amount } from '@/utils/money'

const LEADING_NUMBER = /^\s*\+?(-?(?:\d+\.?\d*|\.\d+))/

/** The number at the start of an amount, whose thousands may be set apart by ","; 0 when there is none. */
const toNum = (amount: Amount): number =>
  $h.Add(String(amount).replace(/,/g, '').match(LEADING_NUMBER)?.[1], 0)

/** An amount as the report pages write it: "1,234.50". */
export const money = (amount: Amount): string => groupedMoney(toNum(amount))

/** The exact sum of amounts, as money text. */
export const moneySum = (amounts: readonly Amount[]): string => money(sumMoney(amounts.map(toNum)))

/** What is left of a total without one of its amounts, as money text. */
export const moneyLeft = (total: Amount, amount: Amount): string =>
  money(Math.max(0, $h.Sub(toNum(total), toNum(amount))))

/** The first amount that was sent at all, unformatted; a 0 counts as sent. */
export const asSent = (...amounts: Amount[]): string =>
  String(amounts.find((amount) => amount || amount === 0) ?? '0.00')

/** "+30.00" for a gain, and "-30.00" for what was taken back. */
export const gainText = (amount: Amount): string => asSent(amount).replace(/^(?![-+])/, '+')

/** A total as it was sent. An empty one, which may come as the number 0, reads "0.00". */
export const totalText = (amount: Amount): string => String(amount || '0.00')
