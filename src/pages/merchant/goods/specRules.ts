import type { Numeric } from '@/api/client/types'
import type { MerchantSpec } from '@/api/staff/goods'
import { isKind } from '@/features/goods/productTypes'
import { ungrouped } from '@/utils/values'

/** A spec as it is being edited. */
export type SpecDraft = Partial<MerchantSpec>

/** NaN for an empty field, which thus passes every comparison. */
const decimalOf = (value: unknown) => parseFloat(ungrouped(String(value)))

const figuresOf = (spec: SpecDraft) => ({
  price: decimalOf(spec.price),
  min: decimalOf(spec.price_range_min) || 0,
  max: decimalOf(spec.price_range_max) || 0,
})

export const hasPriceRange = (goods: { product_type?: Numeric }) =>
  isKind(goods, 'ordinary', 'timesCard', 'cardItem', 'reservation')

/** What is wrong between a price and the range set around it; empty when nothing is. */
export function rangeProblem(spec: SpecDraft): string {
  const { price, min, max } = figuresOf(spec)
  if (min < 0 || max < 0) return '调价区间需大于等于0'
  if (min > 0 && price < min) return '最小值应小于等于售价'
  if (max > 0 && price > max) return '最大值应大于等于售价'
  return ''
}

export const OUT_OF_RANGE = '售价需在调价区间内'

export function isOutOfRange(spec: SpecDraft): boolean {
  const { price, min, max } = figuresOf(spec)
  return price < 0 || price < min || (max > 0 && price > max)
}

/** Whether a store may save this price for its copy. Without a bound it is not checked. */
export function isStorePriceAllowed(spec: SpecDraft): boolean {
  const { price, min, max } = figuresOf(spec)
  return (min <= 0 && max <= 0) || !(Number.isNaN(price) || isOutOfRange(spec))
}

export function rangeText(spec: SpecDraft): string {
  const { min, max } = figuresOf(spec)
  return `${spec.price_range_min || 0}~${min >= 0 && max === 0 ? '不限制' : spec.price_range_max}`
}

/** What a per-spec page sends of a row's prices. */
export function priceEntry(spec: SpecDraft): SpecDraft {
  const { cost, price, ot_price, unique, price_range_min, price_range_max } = spec
  return { cost, price, ot_price, unique, price_range_min, price_range_max }
}

const BATCH_FIELDS = ['price', 'cost', 'ot_price', 'price_range_min', 'price_range_max', 'stock'] as const

/** The fields of a batch change that were filled in. */
export const filledFields = (spec: SpecDraft): SpecDraft =>
  Object.fromEntries(
    BATCH_FIELDS.filter((key) => String(spec[key] ?? '').trim()).map((key) => [key, spec[key]]),
  )

const FIGURES = [...BATCH_FIELDS, 'price_range_status'] as const

/** A spec as it is now, but for what was typed since it was `stored` like that. */
export function renewed<Draft extends SpecDraft>(draft: Draft, stored: SpecDraft, now: SpecDraft): Draft {
  const untouched = FIGURES.filter((key) => key in now && String(draft[key]) === String(stored[key]))
  return { ...draft, ...Object.fromEntries(untouched.map((key) => [key, now[key]])) }
}

export const STOCK_DIRECTIONS = ['入库', '出库']

export interface StockChange {
  /** 0 stock in, 1 stock out. */
  current: number
  /** The amount as typed. */
  currentStock: string
}

export const noStockChange = (): StockChange => ({ current: 0, currentStock: '0' })

/** The whole number that a text begins with; 0 when there is none. */
export const wholeNumber = (value: unknown) => parseInt(ungrouped(String(value)), 10) || 0

export const stockAfter = (stock: Numeric | undefined, { current, currentStock }: StockChange) =>
  wholeNumber(stock) + (current ? -1 : 1) * wholeNumber(currentStock)

export const OVERDRAWN = '出库数量不能大于剩余库存'

/** A stock that is below 0 already may still stay or rise. */
export const overdraws = (stock: Numeric | undefined, change: StockChange) =>
  stockAfter(stock, change) < Math.min(0, wholeNumber(stock))
