import { expect, it } from 'vitest'
import { orderPrice, orderTime } from './orderTexts'

const seconds = new Date(2026, 2, 5, 8, 7, 30).getTime() / 1000

it.each([
  ['2026-03-05 08:07:30', '2026-03-05 08:07'],
  [seconds, '2026-03-05 08:07'],
  [String(seconds), '2026-03-05 08:07'],
  ['昨天', '昨天'],
  [null, ''],
])('writes the time %s as "%s"', (time, text) => expect(orderTime(time)).toBe(text))

it.each([
  [100, '0.00', '100积分'],
  [100, '5.00', '100积分+¥5.00'],
  ['0', '5.00', '¥5.00'],
])('writes %s points and %s yuan as "%s"', (pay_integral, pay_price, text) =>
  expect(orderPrice({ pay_integral, pay_price })).toBe(text),
)
