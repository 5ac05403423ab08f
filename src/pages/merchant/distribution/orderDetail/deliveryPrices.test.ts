/*
 * Checks which rows come out, in what order and with which signs, for an order that has both zero
 * and non-zero amounts.
 */
import { expect, test } from 'vitest'
import { deliveryPrices } from './deliveryPrices'

test('the total includes the member saving, and only amounts other than 0 get a row', () => {
  const rows = deliveryPrices({
    ...{ total_price: '0.10', vip_true_price: '0.20', coupon_price: '0.00', pay_postage: '6.00' },
    promotions_detail: [
      { title: '满减', promotions_price: 5 },
      { title: '满送', promotions_price: '0.00' },
      { title: '限时折扣', promotions_price: '1.5' },
    ],
  })
  // 0.10 and 0.20 must give exactly 0.30, a sum that plain floating-point addition misses.
  expect(rows.map(({ label, value }) => label + value)).toEqual([
    '商品总价：￥0.30',
    '运费：￥6.00',
    '会员商品优惠：-￥0.20',
    '满减：-￥5.00',
    '限时折扣：-￥1.50',
  ])
})
