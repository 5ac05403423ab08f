/*
 * Checks what a coupon row offers and says by laying a few fields over a plain coupon;
 * toMatchObject compares only the row fields that a case names.
 */
import { expect, test } from 'vitest'
import type { Coupon } from '@/api/marketing/coupon'
import { memberCoupon } from './memberCoupon'

/**
 * One copy is used up: a quantity of '2' leaves 2 - 1 = 1 to receive, while '1' leaves 0 and reads
 * as spent.
 */
const used = [{ id: 1, status: '已使用' }]

test.each<[Partial<Coupon>, object]>([
  [
    { unused: true, is_claimed: 1, quantity_count: 3 },
    { offer: 'use', spent: false },
  ],
  [
    { is_claimed: 1, quantity_count: 1, used },
    { offer: 'receive', spent: false },
  ],
  [
    { is_claimed: 0, quantity_count: '2', used },
    { offer: 'receive', spent: false },
  ],
  [
    { is_claimed: 0, quantity_count: '1', used },
    { offer: 'none', spent: true },
  ],
  [
    { use_min_price: '99.90', coupon_time: 7 },
    { threshold: '满99.9元可用', validity: '领取后7天内有效' },
  ],
  [
    { coupon_time: '0', start_use_time: '3/1', end_use_time: '3/9' },
    { threshold: '无门槛券', validity: '3/1-3/9' },
  ],
  [{ applicable_type: 3 }, { scope: 2 }],
])('a member coupon with %j has %j', (fields, row) => {
  expect(
    memberCoupon({ id: 1, coupon_type: 1, coupon_price: '10.00', use_min_price: '0.00', ...fields }),
  ).toMatchObject(row)
})
