import { expect, test } from 'vitest'
import { couponScopes, couponValidity, personalRows } from './customerTexts'

test.each([
  [{ type: '0', applicable_type: 0 }, ['通用优惠券']],
  [{ type: 3, applicable_type: '1' }, ['品类优惠券', '品牌优惠券']],
  [{ type: '', applicable_type: 2 }, ['商品优惠券']],
  [{ type: 7 }, []],
])('the scopes of %o', (coupon, labels) => {
  expect(couponScopes(coupon)).toEqual(labels)
})

test.each([
  [{ coupon_time: 7, end_time: '2026/05/31' }, '有效期：7天'],
  [{ coupon_time: '0', start_time: '2026/05/01', end_time: '2026/05/31' }, '有效期：2026/05/01-2026/05/31'],
  [{ start_time: 0, end_time: '2026/05/31' }, '有效期：2026/05/31'],
])('the validity of %o', (coupon, text) => {
  expect(couponValidity(coupon)).toBe(text)
})

test('empty personal fields have no row', () => {
  const rows = personalRows({ real_name: '', birthday: '0', card_id: null, addres: '文三路' })
  expect(rows).toEqual([{ label: '地址', value: '文三路' }])
})
