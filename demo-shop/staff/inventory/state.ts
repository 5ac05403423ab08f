/*
 * Holds the stock counts of all stores and works out their totals. Each line keeps the book
 * figures next to what was found, so surplus and loss can be worked out later without the current
 * stock. `counts` starts with three sample counts for store 1, and `countRecord` turns a count
 * into what the list shows.
 */
import type { InventoryCount } from '@/api/staff/inventory'
import { DAY, dateText, HOUR, now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { defineState } from '../../core/shop'
import { specsInStore } from '../goods/stockCards'

/**
 * Zero is a real result, an empty shelf, so "not counted" needs a number that no count can give.
 */
export const NOT_COUNTED = -1

export interface CountLine {
  unique: string
  /** The book figures at the time of the count. */
  stock: number
  defective_stock: number
  /**
   * What was found, or `NOT_COUNTED`. The same holds for the defective figure below.
   */
  count_stock: number
  count_defective_stock: number
}

export interface Count {
  id: number
  store_id: number
  /** 0 a draft, 1 finished. */
  status: number
  remark: string
  /** Unix seconds. */
  time: number
  lines: CountLine[]
}

/** The ids of the first store's counts. */
export const COUNTS = { draft: 3, goodStockOnly: 2, monthEnd: 1 }

/** Every store's counts, newest first. */
export const counts = defineState((shop): Count[] => {
  // SKUs without stock are left out of the samples.
  const specs = specsInStore(shop, 1).filter(({ sku }) => sku.stock)
  // Each pair holds the differences in good and defective stock for one SKU. `[2, 0]` finds two
  // more good ones and the expected defective ones, while `[-3]` finds three fewer and leaves the
  // defective ones uncounted.
  const seed = (id: number, status: number, age: number, remark: string, differences: number[][]): Count => ({
    ...{ id, store_id: 1, status, remark, time: now() - age },
    lines: specs.slice(0, differences.length).map(({ sku, card }, i) => {
      const [good = 0, defective] = differences[i] ?? []
      return {
        ...{ unique: sku.unique, stock: sku.stock, defective_stock: card.defective_stock },
        count_stock: sku.stock + good,
        count_defective_stock: defective === undefined ? NOT_COUNTED : card.defective_stock + defective,
      }
    }),
  })
  return [
    seed(COUNTS.draft, 0, 2 * HOUR, '烘焙柜台，晚班继续', [[2, 0], [-3]]),
    seed(COUNTS.goodStockOnly, 1, 6 * DAY, '', [[0], [-1], [4]]),
    seed(COUNTS.monthEnd, 1, 20 * DAY, '月末例行盘点', [
      [-5, 2],
      [1, 0],
      [-2, 1],
    ]),
  ]
})

/**
 * Count 3 ends in 0003. Ids of more than four digits are kept whole.
 */
export const countNumber = ({ id, time }: Count): string =>
  `PD${dateText(time, 'YYYYMMDD')}${String(id).padStart(4, '0')}`

function figures({ lines }: Count, kind: 'stock' | 'defective_stock') {
  // Without this filter the -1 of an uncounted line would enter the totals as a quantity.
  const counted = lines.filter((line) => line[`count_${kind}`] !== NOT_COUNTED)
  const difference = (line: CountLine) => line[`count_${kind}`] - line[kind]
  // Surplus and loss are not set off against each other: differences of -5, 1 and -2 give 1 over
  // and 7 lost. `found` stays `NOT_COUNTED` when no line was counted, to tell that from a total of
  // 0.
  return {
    found: counted.length ? countOver(counted, (line) => line[`count_${kind}`]) : NOT_COUNTED,
    over: countOver(counted, (line) => Math.max(0, difference(line))),
    loss: countOver(counted, (line) => Math.max(0, -difference(line))),
  }
}

export function countRecord(count: Count): InventoryCount {
  const { id, status, remark, time } = count
  const [good, defective] = [figures(count, 'stock'), figures(count, 'defective_stock')]
  return {
    ...{ id, order_id: countNumber(count), status, remark, add_time: dateText(time) },
    ...{ count_stock: good.found, over_count_stock: good.over, loss_count_stock: good.loss },
    count_defective_stock: defective.found,
    over_count_defective_stock: defective.over,
    loss_count_defective_stock: defective.loss,
  }
}
