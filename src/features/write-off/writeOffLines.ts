import type { LineQuantity } from '@/api/staff/orders'
import type { WriteOffCartInfo, WriteOffLine } from '@/api/staff/writeOff'
import { isOn, toNumber } from '@/utils/values'

/** A line as a screen holds it. */
export interface ChosenLine extends WriteOffLine {
  checked: boolean
  /** The quantity to write off now. */
  surplus_num_input: number
}

const whole = (count: unknown) => Math.max(0, Math.trunc(toNumber(count)))

export const isWrittenOff = (line: WriteOffLine) => isOn(line.is_writeoff)

/** The most that can be written off now. */
export const surplusOf = (line: WriteOffLine) => (isWrittenOff(line) ? 0 : whole(line.surplus_num))

export const hasSurplusTimes = (line: WriteOffLine) => toNumber(line.write_surplus_times) > 0

export const unitOf = (goods: WriteOffLine['cart_info'], fallback: string) =>
  goods?.productInfo?.unit_name || fallback

/** What a write-off of these lines sends: whole quantities within their surplus, and no line without one. */
export const cartIdsOf = (lines: readonly ChosenLine[]): LineQuantity[] =>
  lines
    .map((line) => ({
      cart_id: line.cart_id,
      cart_num: Math.min(whole(line.surplus_num_input), surplusOf(line)),
    }))
    .filter(({ cart_num }) => cart_num > 0)

export const quantityOf = (cartIds: readonly LineQuantity[]) =>
  cartIds.reduce((sum, { cart_num }) => sum + whole(cart_num), 0)

/** Whether a write-off of so many leaves nothing of the order as it was loaded. */
export const completesOrder = (order: WriteOffCartInfo, writeOffNum: number) =>
  toNumber(order.total_num) === whole(order.writeoff_count) + writeOffNum

export function goodsStatus(line: WriteOffLine, unit: string): string {
  if (isWrittenOff(line)) return '已核销'
  const used = whole(line.cart_num) - whole(line.surplus_num)
  return used ? `已核销${used}${unit}` : '未核销'
}

export function cardStatus(line: WriteOffLine): string {
  if (isWrittenOff(line)) return '已核销'
  return toNumber(line.write_times) === toNumber(line.surplus_num) ? '未核销' : '部分核销'
}
