import type { CartItem } from '@/api/trade/cart'
import type { LineQuantity } from '@/api/staff/orders'
import { refuse } from '../../core/call'
import { now } from '../../core/clock'
import { countOver, nextId } from '../../core/lists'
import { defineState, type Shop } from '../../core/shop'
import { hasWriteOffCode, markReceived, type Order } from '../../trade/orders/order'

/** What is written off of an order: a line of its goods, or one of a card's items. */
export interface Usable {
  id: number
  goods: CartItem
  product_type: number
  times: number
  used: number
  /** Neither used nor taken into after-sales. */
  left: number
}

interface WriteOffEntry {
  id: number
  order: Order
  goods: CartItem
  num: number
  staffUid: number
  /** Unix seconds. */
  time: number
}

/** Every line of every write-off, newest first. */
export const writeOffs = defineState((): WriteOffEntry[] => [])

/** The code that stands for all of a member's orders. */
export const memberCodeOf = (uid: number): string => String(880_000_000_000 + uid * 7_919_113)

export const canBeWrittenOff = (order: Order): boolean =>
  Boolean(order.paid) && hasWriteOffCode(order) && order.refund_status !== 2

/** The records that count an order's uses. */
const countersOf = (order: Order) => (order.benefits.length ? order.benefits : order.cartInfo)

export function usablesOf(order: Order): Usable[] {
  const isClosed = order.status === 2 || order.refund_status !== 0
  return countersOf(order).map((counter) => {
    const [times, unused] = [Number(counter.write_times), Number(counter.write_surplus_times)]
    const isItem = 'cart_info' in counter
    const refunded = isItem ? 0 : (counter.refund_num * times) / counter.cart_num
    return {
      id: counter.id,
      goods: isItem ? counter.cart_info : counter,
      product_type: Number(counter.product_type),
      times,
      used: times - unused,
      left: isClosed ? 0 : Math.max(0, unused - refunded),
    }
  })
}

export const usesOf = (order: Order, count: 'used' | 'left'): number =>
  countOver(usablesOf(order), (usable) => usable[count])

/** Plays the staff: writes off so many of these lines. The last use completes the order. */
export function writeOff(shop: Shop, order: Order, wanted: LineQuantity[], staffUid: number): void {
  if (!canBeWrittenOff(order)) refuse('该订单不能核销')
  if (!wanted.length) refuse('请选择要核销的商品')
  const uses = wanted.map(({ cart_id, cart_num }) => {
    const usable = usablesOf(order).find(({ id }) => id === Number(cart_id)) ?? refuse('核销商品不存在')
    const num = Number(cart_num)
    if (!Number.isInteger(num) || num < 0) refuse('核销数量有误')
    if (num > usable.left) refuse('核销数量超出剩余可核销数量')
    return { ...usable, num }
  })

  const time = now()
  for (const { id, goods, num } of uses.filter((use) => use.num).reverse()) {
    const counter = countersOf(order).find((each) => each.id === id)
    if (counter) counter.write_surplus_times = Number(counter.write_surplus_times) - num
    writeOffs(shop).unshift({ id: nextId(writeOffs(shop)), order, goods, num, staffUid, time })
  }
  if (!usesOf(order, 'left')) markReceived(order, time)
}
