/*
 * Checks money arithmetic, rounding, grouping and input validation with values that binary
 * floating point or loose parsing would get wrong.
 */
import { expect, it } from 'vitest'
import { $h, formatMoney, groupedMoney, isValidMoney, sumMoney } from './money'

// "1,2" is not a grouped number, so it counts as 0 and adding 1 gives 1, whereas "1,200.50" loses
// its comma and is read in full.
it.each([
  ['Add', '0.1', '0.2', 0.3],
  ['Sub', 100, 0.6, 99.4],
  ['Mul', 3, '19.9', 59.7],
  ['Div', 0.3, 0.1, 3],
  ['Div', 5, '0.00', 0],
  ['Add', '', ' 2 ', 2],
  ['Add', '1,200.50', '-1,000', 200.5],
  ['Add', '1,2', 1, 1],
  ['Mul', null, -1, 0],
] as const)('%s of %j and %j is %j', (operation, a, b, result) => {
  expect($h[operation](a, b)).toBe(result)
})

it('sums and rounds without floating-point error', () => {
  expect(sumMoney(['0.1', 0.2, undefined, 'abc'])).toBe(0.3)
  expect([1.005, '12', null, -0.001].map((value) => formatMoney(value))).toEqual([
    '1.01',
    '12.00',
    '0.00',
    '0.00',
  ])
})

// 999.995 first becomes 1000.00 and only then gets its comma; grouping before rounding would miss
// it.
it('groups thousands after rounding', () => {
  const amounts = [1000.005, '-1,234,567.8', 999.995].map((value) => groupedMoney(value))
  expect(amounts).toEqual(['1,000.01', '-1,234,567.80', '1,000.00'])
})

it('accepts only plain amounts as typed money', () => {
  expect(['0', '0.5', '12.34', '', '-1', '01', '1.', '1.234', '1e3'].filter(isValidMoney)).toEqual([
    '0',
    '0.5',
    '12.34',
  ])
})
