import Big from 'big.js'
import type { MerchantRefund } from '@/api/staff/afterSales'
import { productById, skuOf } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'
import { APPLY, openSale, saleLines, type OrderSale } from '../../trade/after-sales/record'
import { refundSale, salesIn } from '../../trade/after-sales/state'
import type { Order } from '../../trade/orders/order'
import { stockCardOf } from '../goods/stockCards'
import { ordersFor } from '../scope'
import type { Staff } from '../state'

const STOCK_IN = { good: 1, defective: 2 }

/** The staff's notes, by the record's id. */
export const saleRemarks = defineState(() => new Map<number, string>())

/** The requests that a staff member may see, newest first. Withdrawn ones need no answer. */
export const salesForStaff = (shop: Shop, staff: Staff): OrderSale[] =>
  salesIn(ordersFor(shop, staff)).filter(({ sale }) => !sale.withdrawn)

function checkedAmount(order: Order, price: string): string {
  if (!/^\d+(\.\d{1,2})?$/.test(price)) refuse('请输入正确的退款金额')
  const left = Big(order.pay_price).minus(order.refunded_price ?? 0)
  return left.lt(price) ? refuse('退款金额不能大于可退金额') : Big(price).toFixed(2)
}

/** Goods that never left are good stock again, whatever was chosen. */
function stockIn(shop: Shop, found: OrderSale, choice: number): void {
  for (const line of saleLines(found)) {
    const product = productById(shop, Number(line.product_id))
    const sku = skuOf(product, line.product_attr_unique)
    if (!found.order.status || choice === STOCK_IN.good) sku.stock += Number(line.cart_num)
    else if (choice === STOCK_IN.defective)
      stockCardOf(shop, product, sku).defective_stock += Number(line.cart_num)
  }
}

/** Pays a request back and takes its goods into stock. */
export function payBack(shop: Shop, found: OrderSale, price: string, stock_in_type: number): void {
  refundSale(shop, found.sale.order_id, checkedAmount(found.order, price))
  stockIn(shop, found, stock_in_type)
}

/** A refund without a request. It leaves a finished record of its own. */
export function refundUnasked(shop: Shop, order: Order, refund: MerchantRefund): void {
  const chosen = refund.cart_ids.filter(({ cart_num }) => Number(cart_num) > 0)
  if (!chosen.length) refuse('请选择退款商品')
  const amount = checkedAmount(order, String(refund.refund_price))
  const sale = openSale(order, chosen, { apply_type: APPLY.byMerchant, reason: '商家主动退款' })
  payBack(shop, { order, sale }, amount, refund.stock_in_type)
}
