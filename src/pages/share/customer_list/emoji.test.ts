import { expect, it } from 'vitest'
import { EMOJI_PAGES, splitEmoji, spritePosition } from './emoji'

it('deals the 95 codes into pages of 21, without a number 2', () => {
  expect(EMOJI_PAGES.map((page) => page.length)).toEqual([21, 21, 21, 21, 11])
  expect(EMOJI_PAGES.flat().slice(0, 2)).toEqual(['em-tlj-1', 'em-tlj-3'])
})

it.each([
  ['em-tlj-1', '0.00% 0.00%'],
  ['em-tlj-11', '100.00% 0.00%'],
  ['em-tlj-96', '44.44% 100.00%'],
])('finds the cell of %s', (code, position) => expect(spritePosition(code)).toBe(position))

it('takes only known codes for emoji and loses no text', () => {
  const text = '好[em-tlj-1][em-tlj-2][em-" onload="x][em-tlj-97][[em-tlj-96]'
  const runs = splitEmoji(text)
  expect(runs.flatMap((run) => run.code ?? [])).toEqual(['em-tlj-1', 'em-tlj-96'])
  expect(runs.map((run) => run.text).join('')).toBe(text)
})
