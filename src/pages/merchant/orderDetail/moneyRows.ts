import { recordsOf } from '@/api/client/reply'
import type { MerchantOrderDetail } from '@/api/staff/orders'
import type { OrderAmounts } from '@/api/trade/order'
import { joinParts } from '@/features/payment/combinedPayment'
import { $h, compareMoney, formatMoney, isPositive, type Amount } from '@/utils/money'
import { isOn } from '@/utils/values'

const isCombined = (order: OrderAmounts) => order.pay_type === 'combination'

export const payMethodText = (order: OrderAmounts & Pick<MerchantOrderDetail, '_status'>): string =>
  isCombined(order) ? joinParts(order.combine_pay_info, '+', (name) => name) : (order._status?._payType ?? '')

const saving = (amount: Amount) => `-￥${formatMoney(amount)}`

/** The rows above "实付款". An after-sales record's goods total stands as it was sent. */
export function moneyRows(order: OrderAmounts, isAfterSales: boolean): { label: string; value: string }[] {
  const goods = isAfterSales
    ? order.total_price
    : formatMoney($h.Add(order.total_price, order.vip_true_price))
  const paid = joinParts(
    order.combine_pay_info,
    '+',
    (name, part) => `${name && `${name}: `}￥${part.pay_price ?? ''}`,
  )
  const rows: [shown: boolean, label: string, value: string][] = [
    [true, '商品总价', `￥${goods ?? ''}`],
    [isPositive(order.pay_postage), '配送运费', `￥${order.pay_postage}`],
    [isPositive(order.first_order_price), '首单优惠', saving(order.first_order_price)],
    [isPositive(order.vip_true_price), '会员商品优惠', saving(order.vip_true_price)],
    [isOn(order.coupon_id), '优惠券抵扣', `-￥${order.coupon_price ?? ''}`],
    [isPositive(order.pay_integral), '实付积分', `${order.pay_integral}`],
    [isPositive(order.use_integral), '积分抵扣', saving(order.deduction_price)],
    ...recordsOf(order.promotions_detail).map(({ title, promotions_price }): [boolean, string, string] => [
      compareMoney(promotions_price, 0) !== 0,
      title,
      saving(promotions_price),
    ]),
    [isCombined(order), '支付金额', paid],
  ]
  return rows.filter(([shown]) => shown).map(([, label, value]) => ({ label, value }))
}
