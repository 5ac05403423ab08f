/*
 * Checks the rules for price ranges, batch entries and stock changes against tables of worked
 * cases. Figures come both as text and as numbers, and the rules have to take either.
 */
import { expect, test } from 'vitest'
import {
  filledFields,
  isStorePriceAllowed,
  overdraws,
  rangeProblem,
  rangeText,
  stockAfter,
} from './specRules'

const spec = (price: string, min: string | number, max: string | number) => ({
  price,
  price_range_min: min,
  price_range_max: max,
})

// Both ends belong to the range, and a maximum of 0.00 means no upper limit, so 100 fits 5.00 to
// 0.00. Figures are compared as numbers: as text, "9" would come after "10.00". An empty price is
// no range problem, yet is not allowed for a store.
test.each([
  ['15', '10.00', '20.00', '', true],
  ['9', '10.00', '100.00', '最小值应小于等于售价', false],
  ['25', '10.00', '20.00', '最大值应大于等于售价', false],
  ['20', '20.00', '20.00', '', true],
  ['100', '5.00', '0.00', '', true],
  ['3', '5.00', '0.00', '最小值应小于等于售价', false],
  ['25', '-1', '20', '调价区间需大于等于0', false],
  ['', '10.00', '20.00', '', false],
  ['-1', '0.00', '0.00', '', true],
  ['15', '', '', '', true],
  ['1100', '900.00', '1,200.00', '', true],
])('the price "%s" within %s and %s', (price, min, max, problem, allowedForStore) => {
  expect(rangeProblem(spec(price, min, max))).toBe(problem)
  expect(isStorePriceAllowed(spec(price, min, max))).toBe(allowedForStore)
})

// The figures are shown as given, 5 as well as "0.00"; only a maximum of zero is replaced by
// words.
test.each([
  [5, 0, '5~不限制'],
  ['0.00', '0.00', '0.00~不限制'],
  ['10.00', '20.00', '10.00~20.00'],
])('the range from %s to %s reads %s', (min, max, text) => {
  expect(rangeText(spec('', min, max))).toBe(text)
})

test('a batch takes over a typed 0, and no empty field', () => {
  expect(filledFields({ price: '0', cost: '', ot_price: ' ', stock: '7' })).toEqual({
    price: '0',
    stock: '7',
  })
})

// Direction 0 adds and 1 takes away. A fraction is cut off, so 3 and "12.5" make 15, and an empty
// entry changes nothing. Going from 10 to 0 is accepted and to -1 refused, but a stock already at
// -2 may stay there.
test.each([
  ['10', 0, '3', 13, false],
  [10, 1, '10', 0, false],
  [10, 1, '11', -1, true],
  [3, 0, '12.5', 15, false],
  [3, 1, '', 3, false],
  [3, 0, '-4', -1, true],
  [-2, 0, '0', -2, false],
])('a stock of %s in direction %s by "%s"', (stock, current, currentStock, after, refused) => {
  expect(stockAfter(stock, { current, currentStock })).toBe(after)
  expect(overdraws(stock, { current, currentStock })).toBe(refused)
})
