import { expect, test } from 'vitest'
import { rotationTo } from './wheel'

test.each([
  [0, 0, 8, 2857.5],
  [0, 7, 8, 2542.5],
  [2857.5, 0, 8, 2857.5 + 7 * 360],
  [2857.5, 7, 8, 2857.5 + 2205],
  [0, 2, 6, 2730],
])('from %d° sector %i of %i lies under the pointer at %d°', (from, sector, count, to) => {
  expect(rotationTo(from, sector, count)).toBe(to)
})
