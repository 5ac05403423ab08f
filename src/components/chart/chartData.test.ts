import { expect, test } from 'vitest'
import { isBlank, readTrend, tooltipAt } from './chartData'
import type { Chart } from './types'

test.each<[Chart, boolean]>([
  [{ type: 'line', data: null }, true],
  [{ type: 'area', data: [] as object }, true],
  [{ type: 'area', data: { categories: ['1日'], series: [{ name: '销售额', data: null }] } }, true],
  [{ type: 'line', data: { categories: ['1日'], series: [{ data: ['0.00'] }] } }, false],
  [{ type: 'ring', data: [{ name: '甲店', value: '0.00' }] }, true],
  [{ type: 'ring', data: [{ value: null }, { value: '0.01' }] }, false],
])('%j is blank: %s', (chart, blank) => {
  expect(isBlank(chart)).toBe(blank)
})

test('figures are drawn as numbers, and told as they were sent', () => {
  const data = { categories: [9, 10], series: [{ name: '销售额', data: [null, '12.50'] }] }
  expect(readTrend(data).series[0]!.data).toEqual([0, 12.5])
  expect(tooltipAt({ type: 'area', data }, 1, ['green'])).toEqual([
    { text: '10' },
    { text: '销售额：12.50', dot: 'green' },
  ])
})
