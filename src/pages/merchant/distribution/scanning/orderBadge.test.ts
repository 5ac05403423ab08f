/*
 * Checks the badge for pairs of stage and status, including numbers sent as text and pairs without
 * a badge.
 */
import { expect, test } from 'vitest'
import { orderBadge } from './orderBadge'

test.each([
  [4, 5, '部分核销'],
  ['12', '5', '部分核销'],
  [4, 1, '未核销'],
  [11, 5, '未核销'],
  [5, 2, '已核销'],
  [12, 1, ''],
  [4, 0, ''],
])('_status %s with status %s reads "%s"', (_status, status, badge) => {
  expect(orderBadge({ _status, status })).toBe(badge)
})
