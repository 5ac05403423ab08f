/*
 * Pins the pure rules of the checkout: submitting, contact checks, price rows, level savings,
 * parcels and the gift sentence. Orders are built by the real readPreview, so its conversion of
 * strings and its splitting of gifts are tested along with the rules. The fixtures are partial
 * objects cast to the full types and hold little beyond what a case needs.
 */
import { describe, expect, it } from 'vitest'
import type { CartItem } from '@/api/trade/cart'
import type { OrderConfirmInfo, PriceGroup } from '@/api/trade/checkout'
import { giftSentence } from './giftSentence'
import { levelSaveLabel, parcelGroupCount, readPreview } from './preview'
import { priceRows } from './priceRows'
import { contactChecks, isSubmittable } from './submitRules'

const line = (fields: object = {}) => ({ cart_num: 1, cart_type: 0, is_valid: 1, ...fields }) as CartItem
const gift = (product_type: number) => line({ cart_type: '1', product_type })
const prices = (fields: Partial<PriceGroup>) => fields as PriceGroup

/**
 * By default one of two lines is deliverable and the goods need an address; the fields given
 * override this.
 */
const preview = (fields: Partial<OrderConfirmInfo> = {}) =>
  readPreview({ orderKey: 'key', product_type: 0, valid_count: 1, cartInfo: [line(), line()], ...fields })

describe('submitting', () => {
  // Shipping type 1 and address 7 stay fixed, so the product type, bundle and valid count decide.
  // Bundle 3 fails as 1 of 2 lines is valid, but passes with a gift, which is split off first and
  // leaves 1 of 1. An id of "0" is read as no bundle.
  it.each<[string, Partial<OrderConfirmInfo>, boolean]>([
    ['one deliverable line of two', {}, true],
    ['no key yet', { orderKey: '', product_type: 1 }, false],
    ['nothing deliverable', { valid_count: '0' }, false],
    ['a bundle with an undeliverable line', { discount_id: 3 }, false],
    ['a whole bundle with a gift', { discount_id: '3', cartInfo: [line(), gift(0)] }, true],
    ['a bundle id of "0"', { discount_id: '0' }, true],
    ['virtual goods', { product_type: '1', valid_count: 0 }, true],
    ['virtual goods with a gift to send', { product_type: 1, valid_count: 0, cartInfo: [gift(0)] }, false],
    ['a reservation', { product_type: 6 }, false],
  ])('%s', (_, fields, expected) => expect(isSubmittable(preview(fields), 1, 7)).toBe(expected))

  // Only the first failing check speaks, so the order of the checks matters: 林 with a wrong number
  // hears about the phone, not the name. One character is too short for a name, and a space is not
  // allowed in it.
  it.each([
    ['', '13800000001', '请填写联系人或联系人电话'],
    ['林', '12800000001', '请填写正确的手机号'],
    ['林', '13800000001', '请填写您的真实姓名'],
    ['林 小满', '13800000001', '请填写您的真实姓名'],
    ['林小满', '13800000001', undefined],
  ])('checks the contact "%s" %s', (name, phone, message) =>
    expect(contactChecks(name, phone).find(([holds]) => !holds)?.[1]).toBe(message),
  )
})

it('lists what is added and taken off, to the cent and without empty rows', () => {
  const priceGroup = prices({
    ...{ firstOrderPrice: '3', storePostage: 0.1, storePostageDiscount: '0.2' },
    ...{ storeFreePostage: '88.00', poorFreeShipping: 16.9 },
  })
  // 1.005 has to round up to 1.01, which plain toFixed(2) would miss. The amounts "0.00" and ""
  // must leave no row.
  const rows = priceRows(preview({ priceGroup, whole_free_shipping: 1 }), {
    ...{ coupon_price: '0.00', deduction_price: 12.8, voucher_price: '1.005' },
    promotions_detail: [
      { title: '满减', promotions_price: '5' },
      { title: '满送', promotions_price: '0.00' },
      { title: '折扣', promotions_price: '' },
    ],
  })
  expect(rows.map(({ label, tip = '', amount }) => label + tip + amount)).toEqual([
    '新人首单优惠 -￥3',
    '配送运费满88包邮，还差16.9元￥0.30',
    '会员运费优惠-￥0.20',
    '积分抵扣-￥12.80',
    '购物红包抵扣-￥1.01',
    '满减-￥5.00',
  ])
})

// A saving is worded only with a level name, a discount above 0 and below 100, and a positive
// vipPrice.
it.each([
  ['金卡', '95', '7.9', '金卡 95折已省 ¥7.90'],
  ['金卡', 100, '7.9', ''],
  ['金卡', 0, '7.9', ''],
  ['金卡', 95, '0.00', ''],
  ['', 95, '7.9', ''],
])('words the saving of level "%s" at %s on %s', (level_name, level_discount, vipPrice, label) => {
  const userInfo = { integral: 0, level_name, level_discount }
  expect(levelSaveLabel(preview({ userInfo, priceGroup: prices({ vipPrice }) }))).toBe(label)
})

it('counts one parcel for each owner of a deliverable line', () => {
  const owned = (type: unknown, relation_id: unknown, is_valid = 1) =>
    line({ is_valid, productInfo: { type, relation_id } })
  // Type 0 is the platform whatever its relation_id, 1 and "1" are one owner, and the last line is
  // not deliverable. That leaves platform, s_1 and s_2.
  const cartInfo = [owned(0, 4), owned('0', 5), owned(2, 1), owned(2, '1'), owned(2, 2), owned(2, 3, 0)]
  expect(parcelGroupCount(preview({ cartInfo }))).toBe(3)
})

// Counts may arrive as strings: 2 and "1" must add up to 3, and "0" points must stay out.
it.each([
  [[2, '1'], 100, 1, '3件商品、100积分和1张优惠券'],
  [[1], '0', 2, '1件商品和2张优惠券'],
  [[], 100, 0, '100积分'],
  [[], 0, 1, '1张优惠券'],
])('words the gifts %j, %s points and %s coupons', (counts, give_integral, coupons, sentence) => {
  const give_coupon = Array.from({ length: coupons }, () => ({ coupon_title: '券' }))
  const goods = counts.map((cart_num) => ({ cart_num }))
  expect(giftSentence(goods, { give_integral, give_coupon })).toBe(sentence)
})
