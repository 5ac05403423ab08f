import { expect, test } from 'vitest'
import { scaleFor } from './images'

test.each([
  ['a photo', [4000, 3000], [1600, 1200]],
  ['a photo held upright', [2160, 3840], [900, 1600]],
  ['a long detail picture', [790, 7000], [790, 7000]],
  ['a screenshot of a chat', [1170, 12000], [900, 9231]],
  ['a panorama', [12000, 2500], [4320, 900]],
  ['one that no canvas on iOS holds', [790, 30000], [649, 24649]],
])('%s is uploaded at a readable size', (_, [width = 0, height = 0], expected) => {
  const scale = scaleFor({ width, height })
  expect([width, height].map((side) => Math.round(side * scale))).toEqual(expected)
})
