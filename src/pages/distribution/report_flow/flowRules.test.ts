import { expect, it } from 'vitest'
import { stallLook } from './flowRules'

it.each([
  ['已完成流转', 30, 'finished'],
  ['1天', '24', 'danger'],
  ['23小时54分', 23.9, 'warning'],
])('marks a stall of %s (%j hours) as %s', (stuck_text, stuck_hours, look) => {
  expect(stallLook({ stuck_text, stuck_hours })).toBe(look)
})
