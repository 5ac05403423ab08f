import type { Id, Money, Numeric } from '@/api/client/types'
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
