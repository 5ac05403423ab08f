import type { Id, Money, Numeric } from '@/api/client/types'
import { sameId } from '@/utils/values'
import type { GoodsLine } from './cartLines'

/** A row of `SplitOrder`. Callers may keep further fields in it. */
export interface SplitRow {
  id: Id
  checked: boolean
  /** The chosen quantity. */
  surplus_num: Numeric
  /** The largest quantity allowed. */
  numShow: Numeric
  cart_info: GoodsLine & { sum_true_price?: Money }
}

/** For rows that load again: the choice made in the old ones stays, except where the quantity left has changed. */
export const keepChoice = <Row extends SplitRow>(fresh: Row[], before: readonly Row[] = []): Row[] =>
  fresh.map((row) => {
    const known = before.find(({ id, numShow }) => sameId(id, row.id) && sameId(numShow, row.numShow))
    return known ? { ...row, checked: known.checked, surplus_num: known.surplus_num } : row
  })
