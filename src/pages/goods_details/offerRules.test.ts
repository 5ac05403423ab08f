import { expect, it } from 'vitest'
import type { EstimateCoupon, Promotion } from '@/api/goods'
import { giveNum, savings } from './offerRules'

const listed = [{ id: 4, coupon_type: 2, coupon_price: '90.00', use_min_price: 100 }]

it.each<[string, EstimateCoupon, string]>([
  ['0.00', { id: 9, coupon_type: 2 }, '无门槛券'],
  ['100', { id: 9, coupon_type: '1' }, '满100减30'],
  ['100', { id: 9, coupon_type: 2, coupon_price: '85.00' }, '满100享8.5折'],
  ['100', { id: '4', coupon_type: 2 }, '满100享9折'],
  ['100', { id: 9, coupon_type: 2 }, ''],
])('lists only real savings, and words a coupon from %s, %j', (coupon_use_min_price, coupon, caption) => {
  const amounts = {
    sum_price: 200,
    pay_price: 165,
    first_order_price: '0.00',
    vip_price: 5,
    coupon_price: 30,
  }
  expect(savings({ deduction: { ...amounts, coupon_use_min_price }, coupon }, listed)).toEqual([
    { amount: 5, caption: '会员优惠' },
    { amount: 30, caption },
  ])
})

it('counts the gift goods of every promotion, but the coupons of the last gift promotion only', () => {
  const goods = (once_num: string) => [{ image: '', store_name: '', once_num }]
  const coupon = { coupon_title: '' }
  const discount: Promotion[] = [
    { id: 1, promotions_type: 4, giveProducts: goods('2'), giveCoupon: [coupon, coupon] },
    { id: 2, promotions_type: '4', giveProducts: goods('1'), giveCoupon: [coupon] },
    { id: 3, promotions_type: 1 },
  ]
  expect(giveNum(discount)).toBe(4)
})
