/*
 * Checks `validityText` with a day count, a full date span, an end alone and nothing at all, where
 * both 0 and '0' mean unset.
 */
import { expect, test } from 'vitest'
import { validityText } from './couponTexts'

test.each([
  [{ coupon_time: '7', start_time: '0', end_time: '0' }, '领取后7天内可用'],
  [{ coupon_time: '0', start_time: '2026/01/01', end_time: '2026/02/01' }, '2026/01/01-2026/02/01'],
  [{ coupon_time: '0', start_time: '0', end_time: '2026/02/01' }, '2026/02/01'],
  [{ coupon_time: 0, start_time: 0, end_time: '0' }, ''],
])('a date that was never set is left out of the validity: %j', (coupon, text) => {
  expect(validityText(coupon)).toBe(text)
})
