/*
 * Feeds getOrderStatus a raw status code with the order's kind fields, and compares the whole
 * result.
 */
import { expect, it } from 'vitest'
import { getOrderStatus } from './orderStatus'

it.each([
  [undefined, {}, 0, 4],
  ['2', {}, 2, 3],
  [9, {}, -9, 0],
  [1, {}, 1, 0],
  [1, { combination_id: '8' }, 1, 1],
  [3, { type: '0', seckill_id: '0' }, 3, 5],
  [3, { type: 4 }, 3, 0],
  [4, {}, 4, 5],
  [4, { seckill_id: 2 }, 4, 4],
  [4, { discount_id: 2 }, 4, 4],
])('status %s with %o shows as type %i, class %i', (_type, kind, type, class_status) => {
  // Undefined drops `_status` itself, and the order must then read as code 0.
  const _status = _type === undefined ? undefined : { _type }
  expect(getOrderStatus({ ...kind, _status })).toEqual({ type, class_status })
})
