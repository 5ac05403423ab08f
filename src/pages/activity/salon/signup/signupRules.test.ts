import { expect, test } from 'vitest'
import type { SalonEvent } from '@/api/marketing/salon'
import { closedReason, feeFor, maxNumOf } from './signupRules'

const event = (fields: object) => fields as SalonEvent

test.each([
  [0, 3, 20],
  [50, 35, 20],
  ['50', 5, 5],
  [50, 0, 1],
  [50, '5', 20],
  [50, undefined, 20],
])('a quota of %j with %j left allows %i people', (quota, surplus_quota, most) => {
  expect(maxNumOf(event({ quota, surplus_quota }))).toBe(most)
})

test.each([
  [{ price: '99.90', is_free: '0' }, '299.70'],
  [{ price: '99.90', is_free: 1 }, '0.00'],
  [{ price: '面议' }, '0.00'],
])('three people pay for %j %s', (fields, fee) => {
  expect(feeFor(event(fields), 3)).toBe(fee)
})

test.each([
  [{ status_text: '名额已满' }, ''],
  [{ can_sign: '0', status_text: '名额已满' }, '名额已满'],
  [{ can_sign: false }, '当前不可报名'],
])('%j is closed because of %j', (fields, reason) => {
  expect(closedReason(event(fields))).toBe(reason)
})
