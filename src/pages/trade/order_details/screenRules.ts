import type { CartItem } from '@/api/cart'
import type { CardBenefitItem, UserOrder } from '@/api/order'
import type { Money } from '@/api/types'
import { $h, compareMoney, formatMoney, isPositive } from '@/utils/money'
import { listOf, toNumber } from '@/utils/values'
import { codesOf, inAfterSales } from './orderCodes'

/** Which of the cards and rows about delivery and stores an order has. */
export function placesOf(order: UserOrder, crossStore: boolean) {
  const { product, shipping, reservation } = codesOf(order)
  const atTheDoor = product === 6 && reservation === 3
  return {
    address: atTheDoor || (product === 0 && [1, 3].includes(shipping)),
    store:
      (product === 6 && reservation === 2) ||
      ([0, 4].includes(product) && shipping === 2) ||
      (product === 5 && [2, 4].includes(shipping)),
    courier: order.delivery_type === 'send' && !!order.verify_code,
    countInStoreCard: crossStore && product === 6,
    countOverGoods: crossStore && ([4, 5].includes(product) || atTheDoor),
  }
}

export function arrivalText(order: UserOrder): string {
  const { code } = codesOf(order)
  if (toNumber(order.store_delivery_type) !== 2) return ''
  if (code === 1 || code === 2) return `预计送达时间：${order.estimate_time ?? ''}`
  return code === 3 || code === 4 ? '订单已送达' : ''
}

function writeOffNotes(order: UserOrder, line: CartItem): string[] {
  const { code, product, shipping } = codesOf(order)
  const usesCode = shipping === 2 || product === 4 || (order.delivery_type === 'send' && shipping !== 3)
  if (!usesCode || ![1, 2, 3, 5].includes(code)) return []
  if (toNumber(line.is_writeoff)) return ['已核销']
  return [
    toNumber(line.writeoffed_num) > 0 ? `已核销${line.writeoffed_num}件` : '',
    toNumber(line.write_surplus_times) === toNumber(line.write_times) ? '未核销' : '',
  ].filter(Boolean)
}

/** What the row under a bought line says and offers. */
export function lineState(order: UserOrder, line: CartItem) {
  const { code, type, paid } = codesOf(order)
  const refunding = toNumber(line.refund_num)
  return {
    notes: [...writeOffNotes(order, line), ...(refunding && code !== -2 ? [`${refunding}件退款中`] : [])],
    canRefund:
      paid &&
      !!toNumber(order.is_apply_refund) &&
      !inAfterSales(order) &&
      ![8, 10].includes(type) &&
      !!toNumber(line.is_support_refund) &&
      refunding !== toNumber(line.cart_num),
    canReview:
      code === 3 && toNumber(order.pid) !== -1 && !toNumber(line.is_reply) && !toNumber(line.cart_type),
  }
}

export function benefitAction(order: UserOrder, benefit: CardBenefitItem) {
  if ([0, 3, 4].includes(codesOf(order).code) || listOf(order.refund).length) return undefined
  if (toNumber(benefit.is_reply)) return '已评价'
  if (toNumber(benefit.write_surplus_times) <= 0) return '去评价'
  return toNumber(benefit.product_type) ? '去预约' : '去核销'
}

const yuan = (amount?: Money) => `￥${formatMoney(amount)}`

/** The rows of the price card above "实付款". */
export function priceRows(order: UserOrder): { label: string; value: string }[] {
  const row = (shown: boolean, label: string, value: string) => (shown ? [{ label, value }] : [])
  const saving = (shown: boolean, label: string, amount?: Money) => row(shown, label, `-${yuan(amount)}`)
  return [
    row(true, '商品总价', yuan($h.Add(order.total_price, order.vip_true_price))),
    row(isPositive(order.pay_postage), '运费', yuan(order.pay_postage)),
    saving(isPositive(order.first_order_price), '首单优惠', order.first_order_price),
    saving(isPositive(order.vip_true_price), '会员优惠', order.vip_true_price),
    saving(!!toNumber(order.coupon_id), '优惠券抵扣', order.coupon_price),
    saving(isPositive(order.use_integral), '积分抵扣', order.deduction_price),
    row(codesOf(order).type === 4, '实付积分', `-${order.pay_integral ?? 0}`),
    ...listOf(order.promotions_detail).map(({ title, promotions_price }) =>
      saving(compareMoney(promotions_price, 0) !== 0, title, promotions_price),
    ),
  ].flat()
}
