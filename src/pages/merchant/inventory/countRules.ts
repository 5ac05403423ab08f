import type { Numeric } from '@/api/client/types'
import type { InventoryCount, InventoryLine, SavedLine } from '@/api/staff/inventory'
import { toNumber } from '@/utils/values'

const NOT_COUNTED = -1

/** A line in the editor. Null is a quantity that has not been counted. */
export interface CountedLine extends InventoryLine {
  count_stock: number | null
  count_defective_stock: number | null
}

/** The two kinds of stock, with the fields of a line that hold the book figure and what was found. */
export const STOCK_KINDS = [
  { name: '良品', book: 'stock', found: 'count_stock' },
  { name: '残次品', book: 'defective_stock', found: 'count_defective_stock' },
] as const

type StockKind = (typeof STOCK_KINDS)[number]

function foundOf(quantity: Numeric | null | undefined): number | null {
  const found = toNumber(quantity, NOT_COUNTED)
  return found === NOT_COUNTED ? null : found
}

export const loadedLine = (line: InventoryLine): CountedLine => ({
  ...line,
  count_stock: foundOf(line.count_stock),
  count_defective_stock: foundOf(line.count_defective_stock),
})

export const savedLine = (line: CountedLine): SavedLine => ({
  product_id: line.product_id,
  unique: line.unique,
  stock: line.stock,
  defective_stock: line.defective_stock,
  count_stock: line.count_stock ?? '',
  count_defective_stock: line.count_defective_stock ?? '',
})

/** Found minus book; 0 while either is unknown. */
export function differenceOf(line: CountedLine, kind: StockKind): number {
  const found = line[kind.found]
  return found === null ? 0 : found - toNumber(line[kind.book], found)
}

export function differenceText(difference: number): string {
  if (!difference) return '无盈亏'
  return difference > 0 ? `盘盈+${difference}` : `盘亏${difference}`
}

/** Gains and losses do not offset each other. `lossStock` is negative or 0. */
export function totalsOf(lines: readonly CountedLine[]) {
  const differences = lines.flatMap((line) => STOCK_KINDS.map((kind) => differenceOf(line, kind)))
  return {
    overStock: differences.reduce((sum, difference) => sum + Math.max(difference, 0), 0),
    lossStock: differences.reduce((sum, difference) => sum + Math.min(difference, 0), 0),
  }
}

/** The four figures of a count in the list. */
export const figuresOf = (count: InventoryCount) =>
  STOCK_KINDS.flatMap(({ name, found }) => {
    const shown = (value: Numeric) => (toNumber(count[found]) === NOT_COUNTED ? '-' : (value ?? 0))
    return [
      { title: `${name}盘盈`, value: shown(count[`over_${found}`]), tone: 'gain' },
      { title: `${name}盘亏`, value: shown(count[`loss_${found}`]), tone: 'loss' },
    ]
  })

/** A picked range, as the list's filter takes it. */
export const rangeFilterOf = (range: readonly string[]): string =>
  range.map((end) => end.replace(/-/g, '/')).join('-')
