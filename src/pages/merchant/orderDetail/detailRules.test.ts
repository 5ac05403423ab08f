import { expect, it } from 'vitest'
import type { MerchantOrderDetail } from '@/api/staff/orders'
import { detailButtons } from './detailRules'
import { moneyRows, payMethodText } from './moneyRows'

type Fields = Partial<MerchantOrderDetail>

const PAID = {
  paid: 1,
  pay_price: '0.00',
  status: 0,
  shipping_type: 1,
  pinkStatus: null,
  refund_status: 0,
  refund_type: 0,
}
const order = (_type: number, fields: Fields) =>
  ({ ...PAID, _status: { _type, is_reissue_order: 1 }, ...fields }) as MerchantOrderDetail

it.each<[number, Fields, string]>([
  [0, { paid: 0 }, '一键改价 订单备注 确认付款'],
  [9, { paid: 0 }, '取消订单 订单备注 确认付款'],
  [-1, { paid: 0 }, '订单备注'],
  [1, {}, '订单备注 立即退款 发送货'],
  [1, { pinkStatus: 2, refund: [{ order_id: 'SH1' }] }, '订单备注 发送货'],
  [1, { pinkStatus: 1 }, '订单备注 立即退款'],
  [1, { pinkStatus: undefined }, '订单备注 立即退款'],
  [1, { shipping_type: '1', refund_type: 2 }, '订单备注 同意退货'],
  [1, { shipping_type: 3, store_delivery_type: 2, refund_type: 6 }, '订单备注 重新发单 派单'],
  [2, { store_delivery_type: 2, refund_type: 5 }, '订单备注 立即退款 改派 确认送达'],
  [2, { delivery_type: 'express' }, '订单备注 立即退款 查看物流'],
  [5, { shipping_type: 2, status: 5 }, '订单备注 立即退款 立即核销'],
  [5, { shipping_type: 2, refund_status: 1, refund_type: 4 }, '订单备注'],
])('state %i with %j offers %s', (state, fields, labels) => {
  expect(
    detailButtons(order(state, fields), false)
      .map(({ label }) => label)
      .join(' '),
  ).toBe(labels)
})

it('greys all but remarks, cancelling, the trace and write-off under the ERP lock', () => {
  const buttons = detailButtons(order(2, { store_delivery_type: 2, delivery_type: 'express' }), true)
  expect(buttons.filter(({ greyed }) => !greyed).map(({ label }) => label)).toEqual(['订单备注', '查看物流'])
})

const rowsOf = (fields: Fields, isAfterSales = false) =>
  moneyRows(order(1, fields), isAfterSales).map(({ label, value }) => `${label} ${value}`)

it('lists every amount that is not zero, and both parts of a combined payment', () => {
  const fields: Fields = {
    ...{ total_price: '0.1', vip_true_price: '0.2', pay_postage: '6', first_order_price: 5 },
    ...{ coupon_id: 3, coupon_price: '10', pay_integral: 200, use_integral: '100', deduction_price: 1 },
    promotions_detail: [
      { title: '满送', promotions_price: '0.00' },
      { title: '满减', promotions_price: '2.5' },
    ],
    pay_type: 'combination',
    combine_pay_info: [
      { pay_type: 'cash', pay_price: '30.00' },
      { pay_type: 'online_pay', pay_price: '8.80' },
    ],
  }
  expect(rowsOf(fields)).toEqual([
    '商品总价 ￥0.30',
    '配送运费 ￥6',
    '首单优惠 -￥5.00',
    '会员商品优惠 -￥0.20',
    '优惠券抵扣 -￥10',
    '实付积分 200',
    '积分抵扣 -￥1.00',
    '满减 -￥2.50',
    '支付金额 现金: ￥30.00+微信/支付宝: ￥8.80',
  ])
  expect(payMethodText(order(1, fields))).toBe('现金+微信/支付宝')
})

it('takes zeros sent as text for none, and leaves an after-sales total as it is', () => {
  const zeros = { pay_postage: '0.00', first_order_price: '0.00', coupon_id: '0', use_integral: '0' }
  expect(rowsOf({ total_price: '12.5', ...zeros }, true)).toEqual(['商品总价 ￥12.5'])
})
