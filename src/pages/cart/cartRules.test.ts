/*
 * Exercises the cart's rules as plain functions: lines are built in memory, no server or component
 * is involved, and each result is compared as a whole value. The cases mix numbers with numeric
 * text, because the rules must read both alike. Where a rule has a fallback, a case with an empty,
 * absent or unreadable value pins it down.
 */
import { expect, test } from 'vitest'
import type { CartItem, CartProduct, CartPromotion } from '@/api/trade/cart'
import { breakdownRows, deliveryOf, groupsInZone, heldCopyId, isSelectable, promotionText } from './cartRules'

/**
 * `fields` is spread last, so a case can override the defaults, which describe a line that can be
 * settled.
 */
const line = (product: Partial<CartProduct>, fields: Partial<CartItem> = {}) =>
  ({ attrStatus: true, cart_type: 0, productInfo: product, ...fields }) as CartItem

test('a gift and a line without a spec cannot be settled', () => {
  const lines = [line({}), line({}, { cart_type: '1' }), line({}, { attrStatus: false })]
  expect(lines.map(isSelectable)).toEqual([true, false, false])
})

test('every type but 0 is wholesale, and a group keeps its promotions in each zone', () => {
  const promotions = [{ id: 1 } as CartPromotion]
  // Text that is no number counts as 0 and so does a missing type, which keeps both in retail.
  const retail = [line({ type: '0' }), line({}), line({ type: 'x' })]
  const [store, supplier] = [line({ type: 1 }), line({ type: '2' })]
  const onlyWholesale = { valid: [supplier], promotions: [] }
  const groups = [{ valid: [...retail, store], promotions }, onlyWholesale]
  // The group with only wholesale lines disappears here, since a group left without lines is
  // dropped.
  expect(groupsInZone(groups, 'retail')).toEqual([{ valid: retail, promotions }])
  expect(groupsInZone(groups, 'wholesale')).toEqual([{ valid: [store], promotions }, onlyWholesale])
})

test.each([
  ['0.00', 1, '满减'],
  ['12.50', '1', '满减 还差12.50元'],
  [2, 2, '满减 还差2件'],
])('a promotion that lacks %s of kind %s reads "%s"', (differ_threshold, threshold_type, text) => {
  expect(promotionText({ desc: '满减', differ_threshold, threshold_type } as CartPromotion)).toBe(text)
})

// The values are compared as numbers: of '10', 3 and '2' the lowest is 2, whereas text order would
// put '10' first. An empty list needs its own case, as the minimum of nothing is Infinity.
test.each([
  [line({ delivery_type: ['10', 3, '2'], type: 1, relation_id: 7 }), 2, 7],
  [line({ delivery_type: [3], type: 2, relation_id: 7 }), 3, 0],
  [line({ delivery_type: [] }), 1, 0],
  [undefined, 1, 0],
])('the checkout gets the lowest delivery type, and only a store as store (%#)', (first, type, store) => {
  expect(deliveryOf(first)).toEqual({ delivery_type: type, store_id: store })
})

test('a held copy is found in a list or a record', () => {
  // An empty list and null both end in undefined, so the caller can test the id alone.
  const ids = [[{ id: 5 }], { id: 6 }, [], null].map((used) => heldCopyId({ id: 1, coupon_title: '', used }))
  expect(ids).toEqual([5, 6, undefined, undefined])
})

test('the breakdown sums the savings only beside a member discount', () => {
  const none = { first_order_price: '0.00', promotions_price: 0, vip_price: '0.00' }
  // 30.30 less 20.10 is 10.2. The sum is calculated, so it loses the trailing zero that the
  // server's own amounts keep.
  const deduction = { ...none, sum_price: '30.30', pay_price: '20.10', coupon_price: '10.00' }
  const texts = (vip_price: string) =>
    breakdownRows({ ...deduction, vip_price }, '满减券').map(({ label, text }) => label + text)
  expect(texts('0.00')).toEqual(['商品总价￥30.30', '满减券-￥10.00'])
  expect(texts('0.20').slice(2)).toEqual(['会员优惠-￥0.20', '优惠合计-￥10.2'])
})
