/*
 * Checks that records sharing a time land in one group, even when another time stands between
 * them.
 */
import { expect, test } from 'vitest'
import { groupRecords } from './groupRecords'

test('records join the first group of their time, wherever they stand', () => {
  const groups = groupRecords(['B', 'A', 'B', 'B'].map((time, id) => ({ time, id })))
  expect(groups.map(({ time, list }) => [time, list.map(({ id }) => id)])).toEqual([
    ['B', [0, 2, 3]],
    ['A', [1]],
  ])
})
