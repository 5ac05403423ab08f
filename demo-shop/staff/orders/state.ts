import Big from 'big.js'
import { refuse, type Call } from '../../core/call'
import { least, sum } from '../../core/money'
import { defineState, type Shop } from '../../core/shop'
import { boughtLines, type Order } from '../../trade/orders/order'
import { withPackages } from '../../trade/orders/packages'
import { assertUnpaid, isNamed, ORDERS } from '../../trade/orders/state'
import { ordersFor } from '../scope'
import { findStaff, type Staff } from '../state'

/** What staff keep about an order and the shopper does not see. */
interface Handling {
  remark: string
  /** 0 when no supplier ships it. */
  supplier_id: number
  /** Set while a delivery platform has turned the order down. */
  mayReissue: boolean
}

const SEEDS: Record<string, Partial<Handling>> = {
  [ORDERS.withGifts]: { supplier_id: 1 },
  [ORDERS.shipped]: { remark: '老顾客，多放一个冰袋' },
}

const handlings = defineState(() => new Map<number, Handling>())

/** A package is handled as its order is. */
export function handlingOf(shop: Shop, { pid, ...order }: Order): Handling {
  const id = Number(pid) || order.id
  const blank = { remark: '', supplier_id: 0, mayReissue: false }
  const handling = handlings(shop).get(id) ?? { ...blank, ...SEEDS[order.order_id] }
  handlings(shop).set(id, handling)
  return handling
}

/** While `open` is set, an outside system manages the orders. */
export const erp = defineState(() => ({ open: false }))

export function refuseUnderErp(shop: Shop): void {
  if (erp(shop).open) refuse('订单由ERP系统管理，请前往ERP操作')
}

/** An order that a staff member may act on, by its own or a package's number or id. */
export const orderForStaff = (shop: Shop, staff: Staff, key: string): Order =>
  ordersFor(shop, staff).find((order) => withPackages(order).some(isNamed(key))) ?? refuse('订单不存在')

/** For reading: an order or a package within the caller's reach, if the caller is a staff member. */
export function viewedByStaff({ shop, uid }: Call, key: string): Order | undefined {
  const staff = findStaff(shop, uid)
  return staff && ordersFor(shop, staff).flatMap(withPackages).find(isNamed(key))
}

/** Sets what is due, and spreads it over the lines so that their refunds add up to it. */
export function changePrice(order: Order, price: string): void {
  assertUnpaid(order)
  if (!/^\d+(\.\d{1,2})?$/.test(price)) refuse('请输入正确的金额')
  const postage = least(order.pay_postage ?? 0, price)
  const spread = (field: 'sum_true_price' | 'postage_price', amount: Big) => {
    const lines = boughtLines(order)
    let weight = sum(lines.map((line) => line[field]))
    for (const line of lines) {
      const share = weight.eq(0) ? amount : amount.times(line[field]).div(weight).round(2)
      ;[amount, weight] = [amount.minus(share), weight.minus(line[field])]
      line[field] = share.toFixed(2)
    }
  }
  spread('sum_true_price', Big(price).minus(postage))
  spread('postage_price', postage)
  Object.assign(order, { pay_price: Big(price).toFixed(2), pay_postage: postage.toFixed(2) })
}
