import { expect, it } from 'vitest'
import type { InventoryLine } from '@/api/staff/inventory'
import { differenceOf, differenceText, loadedLine, savedLine, STOCK_KINDS, totalsOf } from './countRules'

const line = (fields: Partial<InventoryLine>) =>
  loadedLine({ product_id: 1, unique: 'a', product_name: '', stock: 10, defective_stock: '2', ...fields })

it.each([
  [10, 13, '盘盈+3'],
  ['10', '0', '盘亏-10'],
  [10, 10, '无盈亏'],
  [10, '-1', '无盈亏'],
  [10, '', '无盈亏'],
  [null, 4, '无盈亏'],
])('a book stock of %j counted as %j reads %s', (stock, count_stock, text) => {
  expect(differenceText(differenceOf(line({ stock, count_stock }), STOCK_KINDS[0]))).toBe(text)
})

it('sums gains and losses apart, over both kinds of stock', () => {
  const lines = [line({ count_stock: 13, count_defective_stock: 4 }), line({ count_stock: 6 })]
  expect(totalsOf(lines)).toEqual({ overStock: 5, lossStock: -4 })
})

it('sends an uncounted quantity back empty, and a counted 0 as 0', () => {
  const saved = savedLine(line({ count_stock: '0', count_defective_stock: -1 }))
  expect(saved).toMatchObject({ count_stock: 0, count_defective_stock: '' })
})
