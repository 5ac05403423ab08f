/*
 * Checks where a coupon leads and which query goes along. The cases share one base coupon and
 * override a few fields, which shows what decides the page and the filter. The last group varies
 * the caller instead, which changes the id, the title and the threshold text.
 */
import { expect, it } from 'vitest'
import type { Coupon } from '@/api/marketing/coupon'
import { couponUseRoute, type CouponCaller } from './couponUseRoute'

/**
 * `id` and `cid` differ, so a mix-up of the two shows in `couponId`.
 */
const coupon = (fields: Partial<Coupon>): Coupon => ({
  id: 101,
  cid: 7,
  coupon_title: '果蔬券',
  category_name: '新鲜果蔬',
  coupon_type: 1,
  coupon_price: '10.00',
  use_min_price: '100.00',
  coupon_issue_type: 3,
  category_id: '0',
  product_id: '',
  brand_id: '0',
  ...fields,
})
/**
 * Caller `mine` takes 7 from `cid`; 100.00 and 10.00 become "满100减10".
 */
const offer = { title: '默认', couponId: 7, couponIssueType: 3, useMinPrice: '满100减10' }

it.each<[string, Partial<Coupon>, object]>([
  ['all goods', {}, {}],
  ['all goods, with a product id of zero', { product_id: '0' }, {}],
  ['a first-level category', { category_id: 4, category_type: '1' }, { cid: 4, title: '新鲜果蔬' }],
  ['a lower category', { category_id: 4, category_type: 2 }, { sid: 4, title: '新鲜果蔬' }],
  ['several products before a category', { category_id: 4, product_id: '5,6' }, { productId: '5,6' }],
  ['a brand before all else', { category_id: 4, product_id: '5', brand_id: 9 }, { brandId: 9 }],
  ['no threshold', { use_min_price: '0.00' }, { useMinPrice: '无门槛' }],
  ['a discount', { coupon_type: 2, coupon_price: 85, use_min_price: 200 }, { useMinPrice: '满200打8.5折' }],
])('opens the goods list for %s', (_, fields, query) => {
  expect(couponUseRoute(coupon(fields), 'mine')).toEqual({
    url: '/pages/trade/goods_list/index',
    query: { ...offer, ...query },
  })
})

it('opens the one product of a coupon, with nothing but its id', () => {
  // The number 5 comes back as the text '5', since the id passes through `String`.
  expect(couponUseRoute(coupon({ category_id: 4, product_id: 5 }), 'mine')).toEqual({
    url: '/pages/goods_details/index',
    query: { id: '5' },
  })
})

it.each<[CouponCaller, string, string?]>([
  ['centre', '果蔬券'],
  ['details', '果蔬券', '满100减10'],
  ['member', '新鲜果蔬'],
])('takes the rows of "%s" for issues', (caller, title, useMinPrice) => {
  const { query } = couponUseRoute(coupon({ category_id: 4 }), caller)
  // `toEqual` ignores undefined, so a caller without a threshold text still matches.
  expect(query).toEqual({ sid: 4, couponId: 101, couponIssueType: 3, title, useMinPrice })
})
