import { ACCOUNTS } from '../../account/users/state'
import { refuse } from '../../core/call'
import type { Shop } from '../../core/shop'
import { book } from '../../money/ledgers/state'
import { orders, type Order } from '../orders/state'
import { APPLY, isPending, markRefunded, updateSale, type OrderSale } from './record'
import { STAGE, type AfterSale } from './sale'
import { stateOf, type SaleState } from './view'

export { APPLY, openSale } from './record'
export { STAGE } from './sale'

export const salesIn = (list: Order[]): OrderSale[] =>
  list
    .flatMap((order) => order.afterSales.map((sale) => ({ order, sale })))
    .sort((a, b) => b.sale.time - a.sale.time || b.sale.id - a.sale.id)

/** Everybody's after-sales records, each with its order, newest first. */
export const afterSales = (shop: Shop): OrderSale[] => salesIn(orders(shop))

/** The records that a user sees. */
export const salesOf = (shop: Shop, uid: number): OrderSale[] =>
  afterSales(shop).filter(({ order, sale }) => order.uid === uid && !sale.removed)

/** Finds a record by its number or its id. */
export const findSale = (among: OrderSale[], key: string): OrderSale =>
  among.find(({ sale }) => sale.order_id === key || String(sale.id) === key) ?? refuse('售后订单不存在')

/** The shopper's newest record in a state; the seeds have one in each. */
export const saleIn = (shop: Shop, state: SaleState): AfterSale =>
  salesOf(shop, ACCOUNTS.shopper.uid).find(({ sale }) => stateOf(sale) === state)?.sale ??
  refuse('售后订单不存在')

function pendingSale(shop: Shop, number: string): OrderSale {
  const found = findSale(afterSales(shop), number)
  return isPending(found.sale) ? found : refuse('该售后已处理')
}

/** The merchant agrees to take the goods back. */
export function acceptReturn(shop: Shop, number: string): void {
  const found = pendingSale(shop, number)
  if (found.sale.stage !== STAGE.underReview || found.sale.apply_type === APPLY.refundOnly)
    refuse('该售后无需退货')
  updateSale(found, { stage: STAGE.awaitingGoods })
}

export function refuseSale(shop: Shop, number: string, refusal = '不符合售后条件'): void {
  updateSale(pendingSale(shop, number), { stage: STAGE.refused, refusal })
}

/** The merchant pays back the amount that was asked, or another one. */
export function refundSale(shop: Shop, number: string, amount?: string): void {
  const found = pendingSale(shop, number)
  if (amount) updateSale(found, { amount })
  markRefunded(found)
  const reason = { kind: 'refund', mark: '订单退款到余额', link: found.sale.order_id }
  book(shop, found.order.uid, 'balance', found.sale.toBalance, reason)
}
