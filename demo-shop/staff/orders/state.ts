import Big from 'big.js'
import { refuse, type Call } from '../../core/call'
import { least, sum } from '../../core/money'
import { defineState, type Shop } from '../../core/shop'
import { cutLines } from '../../trade/after-sales/record'
import { boughtLines, markShipped, type Order, type OrderLine, type Shipment } from '../../trade/orders/order'
import { assertUnpaid, ORDERS } from '../../trade/orders/state'
import { ordersFor } from '../scope'
import { findStaff, type Staff } from '../state'

/** A part of an order that left on its own. */
interface Package {
  order_id: string
  /** How many pieces of each line, by the line's id. */
  pieces: Record<number, number>
  shipment: Shipment
  time: number
}

/** What staff keep about an order and the shopper does not see. */
interface Handling {
  remark: string
  /** 0 when no supplier ships it. */
  supplier_id: number
  packages: Package[]
  /** Set while a delivery platform has turned the order down. */
  mayReissue: boolean
}

const SEEDS: Record<string, Partial<Handling>> = {
  [ORDERS.withGifts]: { supplier_id: 1 },
  [ORDERS.shipped]: { remark: '老顾客，多放一个冰袋' },
}

const handlings = defineState(() => new Map<number, Handling>())

export function handlingOf(shop: Shop, { id, order_id }: Order): Handling {
  const blank = { remark: '', supplier_id: 0, packages: [], mayReissue: false }
  const handling = handlings(shop).get(id) ?? { ...blank, ...SEEDS[order_id] }
  handlings(shop).set(id, handling)
  return handling
}

/** While `open` is set, an outside system manages the orders. */
export const erp = defineState(() => ({ open: false }))

export function refuseUnderErp(shop: Shop): void {
  if (erp(shop).open) refuse('订单由ERP系统管理，请前往ERP操作')
}

const isNamed = (key: string) => (order: Order) => order.order_id === key || String(order.id) === key

/** An order that a staff member may act on, by its number or its id. */
export const orderForStaff = (shop: Shop, staff: Staff, key: string): Order =>
  ordersFor(shop, staff).find(isNamed(key)) ?? refuse('订单不存在')

/** A package in the shape of an order. It is a copy: changing it changes nothing. */
export function packageOrder(order: Order, { order_id, pieces, shipment, time }: Package): Order {
  const cartInfo = cutLines(order, pieces).map((line) => ({ ...line, refund_num: 0 })) as OrderLine[]
  const goods = sum(cartInfo.map((line) => line.sum_true_price))
  const postage = sum(cartInfo.map((line) => line.postage_price))
  const copy: Order = {
    ...order,
    ...{
      order_id,
      pid: order.id,
      cartInfo,
      times: { ...order.times },
      trace: [],
      giftCoupons: [],
      give_integral: 0,
    },
    ...{
      total_price: goods.toFixed(2),
      pay_postage: postage.toFixed(2),
      pay_price: goods.plus(postage).toFixed(2),
    },
    ...{ vip_true_price: 0, first_order_price: 0, coupon_id: 0, use_integral: 0, promotions_detail: [] },
    ...(order.pay_type === 'combination' && { pay_type: order.combine_pay_info?.at(-1)?.pay_type }),
    ...{ delivery_name: '', delivery_id: '', fictitious_content: '' },
  }
  markShipped(copy, shipment, time)
  return { ...copy, status: Math.max(copy.status, order.status) }
}

/** For reading: an order or a package within the caller's reach, if the caller is a staff member. */
export function viewedByStaff({ shop, uid }: Call, key: string): Order | undefined {
  const staff = findStaff(shop, uid)
  const withPackages = (order: Order) => [
    order,
    ...handlingOf(shop, order).packages.map((each) => packageOrder(order, each)),
  ]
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
