import { recordsOf } from '@/api/client/reply'
import type { MerchantOrderDetail } from '@/api/staff/orders'
import type { OrderAmounts } from '@/api/trade/order'
import type { PayPart } from '@/api/trade/payment'
import { $h, compareMoney, formatMoney, isPositive, type Amount } from '@/utils/money'
import { isOn } from '@/utils/values'

const CHANNELS: Record<string, string | undefined> = {
  yue: '余额',
  weixin: '微信',
  alipay: '支付宝',
  offline: '线下',
  cash: '现金',
  online_pay: '微信/支付宝',
}

const isCombined = (order: OrderAmounts) => order.pay_type === 'combination'

/** Only the second part has a "+" before it. */
const partsText = (order: OrderAmounts, text: (name: string, part: PayPart) => string) =>
  recordsOf(order.combine_pay_info)
    .map((part, index) => ['', '+', ' '][Math.min(index, 2)] + text(CHANNELS[part.pay_type] ?? '', part))
    .join('')

export const payMethodText = (order: OrderAmounts & Pick<MerchantOrderDetail, '_status'>): string =>
  isCombined(order) ? partsText(order, (name) => name) : (order._status?._payType ?? '')

const saving = (amount: Amount) => `-￥${formatMoney(amount)}`

/** The rows above "实付款". An after-sales record's goods total stands as it was sent. */
export function moneyRows(order: OrderAmounts, isAfterSales: boolean): { label: string; value: string }[] {
  const goods = isAfterSales
    ? order.total_price
    : formatMoney($h.Add(order.total_price, order.vip_true_price))
  const paid = partsText(order, (name, part) => `${name && `${name}: `}￥${part.pay_price ?? ''}`)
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
