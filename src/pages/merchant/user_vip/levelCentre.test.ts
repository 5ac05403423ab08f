/*
 * Runs tables of inputs through the level helpers: the texts for amounts and discounts, the choice
 * and order of the store levels, and the rule for a reached performance level. The helpers take
 * plain values, so no store or page is set up.
 */
import { expect, it } from 'vitest'
import type { UpgradeMetric } from '@/api/partners/levels'
import { levelText, metricText, perfReached, standingOf } from './levelCentre'

it.each([
  [10000, '元', '¥1万'],
  ['12000.00', '元', '¥1.2万'],
  [123456, '', '¥12.35万'],
  ['9999.50', '元', '¥9999.5'],
  ['', '元', '¥0'],
  [35000, '单', '35000 单'],
])('writes %s %s as %s', (value, unit, text) => expect(metricText(value, unit)).toBe(text))

it.each([
  ['85.00', '店 · 8.5折'],
  [90, '店 · 9折'],
  [88.8, '店 · 8.88折'],
  ['0.00', '店 · 原价'],
  [100, '店 · 原价'],
  [undefined, '店 · 原价'],
])('names a level with the discount %s as %s', (discount, text) =>
  expect(levelText({ name: '店', discount })).toBe(text),
)

it('sorts the store levels, and falls back on the held level when the ladder lacks it', () => {
  const level = (grade: number | string, name: string) => ({ id: Number(grade), grade, name })
  // Grades come as text and as numbers. Of the two levels with grade 1, 会员 is dropped and 创业团长
  // stays because of its name.
  const level_list = [level('10', '总代'), level(1, '会员'), level(1, '创业团长'), level('2', '店主')]
  const standing = standingOf({ level_list, level_info: level(2, '旧名') })
  expect(standing.storeVipList.map(({ name }) => name)).toEqual(['创业团长', '店主', '总代'])
  expect(standing.currentLevel?.name).toBe('店主')
  expect(standingOf({ level_list, level_info: level(7, '特约') }).currentLevel?.name).toBe('特约')
})

it.each([
  ['performance', [], true],
  ['performance', [true, 1], true],
  ['performance', [true, '0'], false],
  ['entry', [], false],
])('counts a level by %s with the metrics %j as reached: %s', (upgrade_type, flags, expected) => {
  // `all_reached` contradicts the expected result, so a `perfReached` that trusted it instead of
  // the metrics would fail the performance rows.
  const metrics = flags.map((reached) => ({ reached }) as UpgradeMetric)
  expect(perfReached({ upgrade_type, metrics, all_reached: !expected })).toBe(expected)
})
