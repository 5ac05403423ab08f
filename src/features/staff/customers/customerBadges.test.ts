/*
 * Checks for each place which field decides whether a badge shows and which one is printed. In the
 * details `level` decides but the grade is printed: level 7 with grade 2 reads V2.
 */
import { expect, it } from 'vitest'
import { levelText } from './customerBadges'

it.each([
  [{ level_status: 1, level: '金卡会员', level_grade: 2 }, 'list', '金卡会员'],
  [{ level_status: 1, level: '无', level_grade: '0' }, 'list', ''],
  [{ level_status: '1', level_grade: 2 }, 'lookup', 'V2'],
  [{ level_status: 0, level_grade: 2 }, 'lookup', ''],
  [{ level_status: 1, level: 7, level_grade: 2 }, 'details', 'V2'],
  [{ level_status: 1, level: '0', level_grade: 2 }, 'details', ''],
  [{ level_grade: 2 }, 'order', 'V2'],
  [{ level_grade: null }, 'order', ''],
] as const)('%j in the %s reads "%s"', (customer, place, text) => {
  expect(levelText(customer, place)).toBe(text)
})
