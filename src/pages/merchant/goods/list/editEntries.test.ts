/*
 * Checks which entries `editEntries` offers, in which order, and which code guards the stock
 * entry.
 */
import { expect, test } from 'vitest'
import { editEntries, MAY } from './editEntries'

// A pid of 7 marks a copy, while 0 must count as none both as text and as a number.
test.each([
  ['0', false, false, ['price', 'stock', 'category', 'label'], MAY.stock],
  [7, false, false, ['storePrice', 'stock'], MAY.stock],
  [7, false, true, ['storePrice', 'stock', 'category'], MAY.stock],
  [0, true, false, ['stock', 'category', 'label'], MAY.price],
  [7, true, false, ['stock'], MAY.price],
])(
  'pid %s, administrator %s, store categories %s',
  (pid, isAdmin, hasStoreCategories, editors, stockCode) => {
    const entries = editEntries({ pid }, { isAdmin, hasStoreCategories })
    expect(entries.map(({ action }) => action)).toEqual(editors)
    expect(entries.find(({ action }) => action === 'stock')?.auth).toBe(stockCode)
  },
)
