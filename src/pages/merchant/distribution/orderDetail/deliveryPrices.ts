/*
 * Turns an order's amounts into label and value rows, where the goods total stands first in any
 * case and the other rows depend on their amounts.
 */
import { recordsOf } from '@/api/client/reply'
import type { Money } from '@/api/client/types'
import type { OrderAmounts } from '@/api/trade/order'
import { $h, compareMoney, formatMoney, isPositive } from '@/utils/money'

/**
 * An empty list adds no row when it is spread. The amount is printed as it came, without
 * formatMoney.
 */
const rowOf = (label: string, sign: '' | '-', amount?: Money) =>
  isPositive(amount) ? [{ label, value: `${sign}￥${amount}` }] : []

/** The rows above the amount paid. */
export function deliveryPrices(order: Partial<OrderAmounts>) {
  // The member saving is added back here and taken off again in its own row: 0.10 paid with 0.20
  // saved shows as 0.30 and then -0.20.
  return [
    { label: '商品总价：', value: `￥${formatMoney($h.Add(order.total_price, order.vip_true_price))}` },
    ...rowOf('优惠券抵扣：', '-', order.coupon_price),
    ...rowOf('运费：', '', order.pay_postage),
    ...rowOf('积分抵扣金额：', '-', order.deduction_price),
    ...rowOf('首单优惠：', '-', order.first_order_price),
    ...rowOf('会员商品优惠：', '-', order.vip_true_price),
    ...recordsOf(order.promotions_detail)
      .filter(({ promotions_price }) => compareMoney(promotions_price, 0) !== 0)
      .map(({ title, promotions_price }) => ({
        label: `${title}：`,
        value: `-￥${formatMoney(promotions_price)}`,
      })),
  ]
}
