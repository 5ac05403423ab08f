import { expect, test } from 'vitest'
import type { SalonSignup } from '@/api/marketing/salon'
import { admits, canCancel, canPay, codeState, currentOf, groupCode } from './signups'

const signup = (fields: object) => ({ verify_code: '12345678', ...fields }) as SalonSignup
const over = { end_time: '1000' }

test.each([
  [{ status: '0', pay_status: '0', pay_price: '9.90' }, '未核销', 'pay cancel'],
  [{ status: 0, pay_status: 0, pay_price: '0.00', salon: over }, '未核销', 'cancel'],
  [{ status: 0, pay_status: '1', pay_price: 9 }, '未核销', 'cancel'],
  [{ status: '1', salon: { end_time: 0 } }, '未核销', 'cancel enter'],
  [{ status: 1, salon: over }, '已过期', 'cancel'],
  [{ status: 3, pay_status: 0, pay_price: 9 }, '已取消', ''],
  [{ status: '4', salon: over }, '已核销', ''],
])('%j reads %s and allows %j', (fields, text, allowed) => {
  const one = signup(fields)
  const may = [canPay(one) && 'pay', canCancel(one) && 'cancel', admits(one) && 'enter']
  expect([codeState(one).text, may.filter(Boolean).join(' ')]).toEqual([text, allowed])
})

test('the code shown is the one asked for, else one that admits, else any', () => {
  const rows = [
    { status: 3 },
    { status: 1, verify_code: '' },
    { status: 4 },
    { status: 1, salon: over },
    { status: 1 },
    { status: '0', verify_code: '' },
  ].map((fields, index) => signup({ id: index + 1, ...fields }))
  expect(['4', 1, 0].map((asked) => currentOf(rows, asked)?.id)).toEqual([4, 5, 5])
  expect(currentOf(rows.slice(0, 4), 0)?.id).toBe(3)
  expect(currentOf(rows.slice(0, 2), 1)).toBeUndefined()
  expect([2, 6].map((waiting) => currentOf(rows, waiting))).toEqual([undefined, undefined])
})

test('a code is grouped in fours, without a blank at its end', () => {
  expect(['1234', '12345678', '1234567890'].map(groupCode)).toEqual(['1234', '1234 5678', '1234 5678 90'])
})
