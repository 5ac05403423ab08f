export type Direction = '' | 'asc' | 'desc'

export const SORTS = [
  { label: '默认排序', field: 'defaultOrder' },
  { label: '最新', field: 'timeOrder' },
  { label: '价值', field: 'priceOrder' },
] as const

export interface CouponSort {
  field: (typeof SORTS)[number]['field']
  direction: Direction
}

const NEXT: Record<Direction, Direction> = { '': 'asc', asc: 'desc', desc: '' }

/** A label starts rising, then falls, then sorts by nothing while it stays the active one. */
export const sortAfterTap = (sort: CouponSort, field: CouponSort['field']): CouponSort => ({
  field,
  direction: NEXT[field === sort.field ? sort.direction : ''],
})

export const sortQuery = ({ field, direction }: CouponSort) => ({
  defaultOrder: '',
  timeOrder: '',
  priceOrder: '',
  [field]: field === 'defaultOrder' ? 1 : direction,
})
