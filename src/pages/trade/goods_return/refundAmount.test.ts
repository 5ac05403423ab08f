import { expect, test } from 'vitest'
import { pickableLine, refundAmount, totalCount, type PricedLine } from './refundAmount'

const goods = (fields: Partial<PricedLine> = {}): PricedLine => ({
  ...{ product_type: 0, cart_num: 3, refund_num: 3 },
  ...{ truePrice: '3.33', sum_true_price: '10.00', postage_price: '5.00' },
  ...fields,
})
const card = (fields: Partial<PricedLine> = {}): PricedLine => ({
  ...{ product_type: '4', cart_num: 2, truePrice: '50.00', sum_true_price: '100.00', writeTruePrice: '9.90' },
  ...{ write_times: 10, write_surplus_times: '10', write_unit_times: 5 },
  ...fields,
})
const single = goods({
  ...{ cart_num: '1', refund_num: 1, truePrice: '0.10', sum_true_price: '0.10' },
  postage_price: '0.20',
})

test.each<[string, PricedLine[], [count: number, picker: boolean, shipped: number, unshipped: number]]>([
  ['no lines', [], [0, false, 0, 0]],
  ['one piece', [single], [1, false, 0.1, 0.3]],
  ['several pieces start at one', [goods()], [3, true, 3.33, 5]],
  ['postage divided by refund_num', [goods({ refund_num: 2 })], [3, true, 3.33, 5.83]],
  ['or by cart_num when that is 0', [goods({ refund_num: '0' })], [3, true, 3.33, 5]],
  ['several lines', [goods({ refund_num: 0 }), single], [4, false, 10.1, 15.3]],
  ['one of three pieces, priced as all three', [goods({ cart_num: 1 }), single], [2, false, 3.43, 5.3]],
  ['an empty line brings no postage', [goods({ cart_num: 0 }), single], [1, false, 0.1, 0.3]],
  ['an unused times card', [card()], [2, false, 100, 100]],
  ['a times card in use', [card({ write_surplus_times: 6 })], [2, false, 59.4, 59.4]],
  ['a times card without uses per piece', [card({ write_unit_times: 0 })], [10, false, 100, 100]],
  ['a times card adds to earlier lines', [single, card()], [3, false, 100.1, 100.3]],
  [
    'a reservation counts what is left',
    [goods({ product_type: 6, write_surplus_times: 1 })],
    [1, false, 3.33, 5],
  ],
])('%s', (_, lines, expected) => {
  const amounts = [refundAmount(lines, false), refundAmount(lines, true)]
  expect([totalCount(lines), !!pickableLine(lines), ...amounts]).toEqual(expected)
})

test.each([
  ['10.00', 6.66],
  ['5.00', 5],
  ['0.00', 6.66],
])('picking both of two pieces whose line says %s comes to %s', (sum_true_price, amount) => {
  expect(refundAmount([goods({ cart_num: 2, sum_true_price })], false, 2)).toBe(amount)
})

test.each([
  [1, 3.33, 5],
  [2, 6.66, 9.99],
  [3, 10, 15],
])('picking %i of 3 pieces', (picked, shipped, unshipped) => {
  const lines = [goods({ refund_num: 2 })]
  expect([refundAmount(lines, false, picked), refundAmount(lines, true, picked)]).toEqual([
    shipped,
    unshipped,
  ])
})
