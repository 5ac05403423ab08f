import { recordsOf } from '@/api/client/reply'
import type { Money } from '@/api/client/types'
import type { CartItem } from '@/api/trade/cart'
import type { CardBenefitItem, UserOrder } from '@/api/trade/order'
import { isKind } from '@/features/goods/productTypes'
import { benefitStep } from '@/features/order/benefitStep'
import { ORDER_STATUS, ORDER_TYPE, SERVED, SHIPPING } from '@/features/order/orderKinds'
import { $h, compareMoney, formatMoney, isPositive } from '@/utils/money'
import { isOn, listOf, toNumber } from '@/utils/values'
import { codesOf, inAfterSales, isReservation } from './orderCodes'

const SAME_CITY = 2
const WRITE_OFF_STAGES = [
  ORDER_STATUS.toShip,
  ORDER_STATUS.shipped,
  ORDER_STATUS.toReview,
  ORDER_STATUS.toWriteOff,
]
const IDLE_CARD_STAGES = [ORDER_STATUS.unpaid, ORDER_STATUS.toReview, ORDER_STATUS.completed]

/** Which of the cards and rows about delivery and stores an order has. */
export function placesOf(order: UserOrder, crossStore: boolean) {
  const { shipping } = codesOf(order)
  const servedAt = isReservation(order) && toNumber(order.reservation_type)
  return {
    address:
      servedAt === SERVED.atHome ||
      (isKind(order, 'ordinary') && [SHIPPING.express, SHIPPING.fromStore].includes(shipping)),
    store:
      servedAt === SERVED.inStore ||
      (isKind(order, 'ordinary', 'timesCard', 'cardItem') && shipping === SHIPPING.pickUp) ||
      (isKind(order, 'cardItem') && shipping === SHIPPING.tableCode),
    courier: order.delivery_type === 'send' && !!order.verify_code,
    countInStoreCard: crossStore && isReservation(order),
    countOverGoods: crossStore && (isKind(order, 'timesCard', 'cardItem') || servedAt === SERVED.atHome),
  }
}

export function arrivalText(order: UserOrder): string {
  const { code } = codesOf(order)
  if (toNumber(order.store_delivery_type) !== SAME_CITY) return ''
  if (code === ORDER_STATUS.toShip || code === ORDER_STATUS.shipped)
    return `预计送达时间：${order.estimate_time ?? ''}`
  return code === ORDER_STATUS.toReview || code === ORDER_STATUS.completed ? '订单已送达' : ''
}

function writeOffNotes(order: UserOrder, line: CartItem): string[] {
  const { code, shipping } = codesOf(order)
  const usesCode =
    shipping === SHIPPING.pickUp ||
    isKind(order, 'timesCard') ||
    (order.delivery_type === 'send' && shipping !== SHIPPING.fromStore)
  if (!usesCode || !WRITE_OFF_STAGES.includes(code)) return []
  if (isOn(line.is_writeoff)) return ['已核销']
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
    notes: [
      ...writeOffNotes(order, line),
      ...(refunding && code !== ORDER_STATUS.refunded ? [`${refunding}件退款中`] : []),
    ],
    canRefund:
      paid &&
      isOn(order.is_apply_refund) &&
      !inAfterSales(order) &&
      ![ORDER_TYPE.prize, ORDER_TYPE.tableCode].includes(type) &&
      isOn(line.is_support_refund) &&
      refunding !== toNumber(line.cart_num),
    canReview:
      code === ORDER_STATUS.toReview &&
      toNumber(order.pid) !== -1 &&
      !isOn(line.is_reply) &&
      !toNumber(line.cart_type),
  }
}

export function benefitAction(order: UserOrder, benefit: CardBenefitItem) {
  if (IDLE_CARD_STAGES.includes(codesOf(order).code) || listOf(order.refund).length) return undefined
  return benefitStep(benefit)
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
    saving(toNumber(order.coupon_id) !== 0, '优惠券抵扣', order.coupon_price),
    saving(isPositive(order.use_integral), '积分抵扣', order.deduction_price),
    row(codesOf(order).type === ORDER_TYPE.points, '实付积分', `-${order.pay_integral ?? 0}`),
    ...recordsOf(order.promotions_detail).map(({ title, promotions_price }) =>
      saving(compareMoney(promotions_price, 0) !== 0, title, promotions_price),
    ),
  ].flat()
}
