/*
 * Adds up a list of bills in two ways: the points spent this month, and the recharges of all
 * dates.
 */
import type { AiBill } from '@/api/ai'
import type { KnownWallet } from '@/features/ai/wallet'
import { formatDate } from '@/utils/dates'
import { $h, formatMoney, shortMoney, sumMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'

/**
 * Compared as whole texts, so 充值赠送 does not count.
 */
const RECHARGES = ['充值', '后台充值']

const isSpending = (bill: AiBill) => toNumber(bill.pm, 1) === 0
const pointsOf = (bills: AiBill[]) => sumMoney(bills.map((bill) => bill.number))

/** This month's spending in points, and the recharges in yuan, which need a wallet for its rate. */
export function summarise(bills: AiBill[], wallet: KnownWallet, today = new Date()) {
  const month = formatDate(today, 'YYYY-MM')
  // Compares text, not dates: '2026-03-02 10:00' starts with '2026-03'. A bill without a time
  // becomes 'undefined' and never matches.
  const spent = bills.filter((bill) => isSpending(bill) && String(bill.add_time_text).startsWith(month))
  const recharged = bills.filter((bill) => !isSpending(bill) && RECHARGES.includes(bill.type_text))
  return {
    monthUsed: shortMoney(pointsOf(spent)),
    totalRecharge: formatMoney(wallet ? $h.Div(pointsOf(recharged), toNumber(wallet.recharge_rate) || 1) : 0),
  }
}
