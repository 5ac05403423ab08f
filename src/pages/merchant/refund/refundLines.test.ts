import { expect, it } from 'vitest'
import type { CartItem } from '@/api/trade/cart'
import { refundLinesOf, refundTotal } from './refundLines'

const line = (refund_price: string, cart_num: number | string, more: Partial<CartItem> = {}) =>
  ({ id: 1, refund_price, cart_num, ...more }) as CartItem

it.each([
  ['a whole line that does not divide', [line('10.00', 3)], 10],
  ['its last piece', [line('10.00', '3', { refund_num: '2' })], 3.33],
  ['its last two', [line('10.00', 3, { refund_num: 1 })], 6.67],
  ['lines rounded one by one', [1, 2].map(() => line('0.10', 3, { refund_num: 2 })), 0.06],
  ['amounts that floats get wrong', [line('0.10', 1), line('0.20', 1)], 0.3],
  [
    'a refunded line and a gift',
    [line('5.00', 2, { refund_num: 2 }), line('9.00', 1, { cart_type: '1' })],
    0,
  ],
])('the refund of %s', (_, cartInfo, total) => {
  expect(refundTotal(refundLinesOf(cartInfo))).toBe(total)
})
