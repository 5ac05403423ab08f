/*
 * Checks the month's spending and the recharge total over one mixed list of bills.
 */
import { expect, test } from 'vitest'
import type { AiBill } from '@/api/ai'
import { summarise } from './summary'

/**
 * March spending is 0.10 + 12.4 = 12.5, as 很多 adds nothing. Recharges are 200 + 100 = 300, without
 * the 70 of 充值赠送.
 */
const bills = [
  { pm: '0', number: '0.10', add_time_text: '2026-03-02 10:00' },
  { pm: 0, number: 12.4, add_time_text: '2026-03-01 00:00', type_text: '充值' },
  { pm: 0, number: '很多', add_time_text: '2026-03-01 00:00' },
  { pm: 0, number: 50, add_time_text: '2026-02-28 23:59' },
  { pm: 1, number: '200', add_time_text: '2025-01-01', type_text: '充值' },
  { pm: 1, number: 100, add_time_text: '2026-03-01', type_text: '后台充值' },
  { pm: 1, number: 70, add_time_text: '2026-03-01', type_text: '充值赠送' },
] as AiBill[]

// 300 points at a rate of 10 make 30.00. A zero or absent rate counts as 1.
test.each([
  [{ recharge_rate: '10' }, '30.00'],
  [{ recharge_rate: '0.00' }, '300.00'],
  [{}, '300.00'],
  [undefined, '0.00'],
])('with the wallet %o the recharges come to %s', (wallet, totalRecharge) => {
  expect(summarise(bills, wallet, new Date(2026, 2, 15))).toEqual({ monthUsed: '12.5', totalRecharge })
})
