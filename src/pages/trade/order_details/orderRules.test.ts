import { expect, test } from 'vitest'
import type { CartItem } from '@/api/trade/cart'
import type { CardBenefitItem, UserOrder } from '@/api/trade/order'
import { combinedPaymentText } from '@/features/payment/combinedPayment'
import { bottomActionVisible } from './bottomActions'
import { benefitAction, lineState, placesOf, priceRows } from './screenRules'

const lineWith = (fields: Partial<CartItem> = {}) =>
  ({ cart_num: 2, is_support_refund: 1, write_times: 2, write_surplus_times: 2, ...fields }) as CartItem

/** A paid, plain order of one line, to an address. */
const orderAt = (_type: number | string, fields: Partial<UserOrder> = {}) =>
  ({
    _status: { _type },
    paid: _type === 0 ? 0 : 1,
    shipping_type: 1,
    pay_price: '10.00',
    cartInfo: [lineWith()],
    ...fields,
  }) as UserOrder

const express = { delivery_type: 'express' } as const
const twoLines = { is_apply_refund: 1, cartInfo: [lineWith(), lineWith()] }
const lineAndGift = { is_apply_refund: 1, cartInfo: [lineWith(), lineWith({ cart_type: 1 })] }
const refund = [{ order_id: 'R1' }]

test.each<[string, UserOrder, string]>([
  ['unpaid', orderAt(0), 'CancelOrder PayNow'],
  ['unpaid and removed', orderAt(0, { is_user_del: 1, is_again_buy: 1 }), 'CancelOrder AgainBuy'],
  ['to be paid offline', orderAt(9, { paid: 0 }), 'CancelOrder'],
  ['in after-sales', orderAt(2, { ...express, refund_status: 1 }), ''],
  ['to ship', orderAt(1, twoLines), 'BatchRefund'],
  ['one line and a gift', orderAt(1, lineAndGift), ''],
  ['a table order', orderAt(1, { ...twoLines, type: 10 }), ''],
  [
    'shipped, all in text',
    orderAt('2', { ...express, ...twoLines, type: '0', refund_status: '0' }),
    'MoreBtn Logistics ConfirmReceive',
  ],
  ['shipped in parts', orderAt(2, { ...express, split: [{}] }), 'MoreBtn'],
  ['a shipped flash sale', orderAt(2, { ...twoLines, type: 1 }), 'BatchRefund ConfirmReceive'],
  ['completed', orderAt(4, { ...express, ...twoLines, is_again_buy: 1 }), 'Logistics DeleteOrder AgainBuy'],
  [
    'a completed flash sale',
    orderAt(4, { ...express, ...twoLines, seckill_id: 3 }),
    'DeleteOrder BatchRefund',
  ],
  ['cancelled points', orderAt(-1, { type: 4, is_user_del: 1, is_again_buy: 1 }), 'DeleteOrder'],
  ['a group buy', orderAt(1, { type: 3 }), 'JoinPink'],
  ['shared and shipped', orderAt(2, { ...twoLines, type: 9 }), 'MoreBtn CollageDetail ConfirmReceive'],
  ['not booked', orderAt(5, { product_type: 6, reservation_status: -1 }), 'ReservationNow'],
  ['booked', orderAt(5, { product_type: 6, reservation_status: 0 }), 'ReservationList'],
  ['invoiceable', orderAt(1, { invoice_func: 1 }), 'InvoiceApply'],
  ['less than a cent', orderAt(1, { invoice_func: 1, pay_price: '0.004' }), ''],
  [
    'a refused invoice',
    orderAt(1, { invoice_func: 1, invoice: { id: 1, is_invoice: '-1' } }),
    'InvoiceRetry',
  ],
])('the actions of an order: %s', (_, order, expected) => {
  expect(bottomActionVisible(order).join(' ').replaceAll('show', '')).toBe(expected)
})

test('a card item can be returned until a benefit is used or after-sales has begun', () => {
  const card = orderAt(5, { type: 11 })
  expect(bottomActionVisible(card, { hasSurplusTimes: true })).toEqual(['showCardRefund'])
  expect(bottomActionVisible(card, { hasSurplusTimes: false })).toEqual([])
  expect(bottomActionVisible({ ...card, refund }, { hasSurplusTimes: true })).toEqual([])
})

test.each<[Partial<UserOrder>, string[]]>([
  [{ product_type: 0 }, ['address']],
  [{ delivery_type: 'send', verify_code: '1' }, ['address', 'courier']],
  [{ shipping_type: 2 }, ['store']],
  [{ product_type: 1 }, []],
  [{ product_type: 5, shipping_type: 4 }, ['store', 'countOverGoods']],
  [{ product_type: 6, reservation_type: 2 }, ['store', 'countInStoreCard']],
  [{ product_type: 6, reservation_type: 3 }, ['address', 'countInStoreCard', 'countOverGoods']],
])('the places of %o', (fields, expected) => {
  const places = Object.entries(placesOf(orderAt(1, fields), true))
  expect(places.filter(([, shown]) => shown).map(([name]) => name)).toEqual(expected)
})

test.each<[number, Partial<UserOrder>, Partial<CartItem>, object]>([
  [1, {}, { refund_num: 1 }, { notes: ['1件退款中'], canRefund: true }],
  [1, {}, { refund_num: '2' }, { notes: ['2件退款中'], canRefund: false }],
  [-2, { refund_status: 2 }, { refund_num: 1 }, { notes: [], canRefund: false }],
  [1, { type: 8 }, {}, { canRefund: false }],
  [5, { shipping_type: 2 }, {}, { notes: ['未核销'] }],
  [5, { shipping_type: 2 }, { writeoffed_num: 1, write_surplus_times: 1 }, { notes: ['已核销1件'] }],
  [3, { delivery_type: 'send' }, { is_writeoff: 1 }, { notes: ['已核销'], canReview: true }],
  [3, { delivery_type: 'send', shipping_type: 3, pid: -1 }, {}, { notes: [], canReview: false }],
])('under a line at status %i of %o with %o', (code, order, line, expected) => {
  expect(lineState(orderAt(code, { is_apply_refund: 1, ...order }), lineWith(line))).toMatchObject(expected)
})

test.each<[UserOrder, Partial<CardBenefitItem>, string | undefined]>([
  [orderAt(5), { is_reply: 1 }, '已评价'],
  [orderAt(5), { product_type: 6 }, '去预约'],
  [orderAt(5), { product_type: '0' }, '去核销'],
  [orderAt(5), { write_surplus_times: 0 }, '去评价'],
  [orderAt(3), {}, undefined],
  [orderAt(5, { refund }), {}, undefined],
])('the action of a card benefit, case %#', (order, fields, expected) => {
  expect(benefitAction(order, { write_surplus_times: 1, ...fields } as CardBenefitItem)).toBe(expected)
})

test('the price rows add the member discount back and skip what saved nothing', () => {
  const promotions_detail = [
    { title: '满减', promotions_price: '5' },
    { title: '满赠', promotions_price: '0.00' },
  ]
  const amounts = {
    total_price: '0.1',
    vip_true_price: '0.2',
    pay_postage: '0.00',
    coupon_id: '0',
    use_integral: 50,
  }
  const rows = priceRows(orderAt(1, { ...amounts, deduction_price: 0.5, promotions_detail }))
  expect(rows.map(({ label, value }) => label + value)).toEqual([
    '商品总价￥0.30',
    '会员优惠-￥0.20',
    '积分抵扣-￥0.50',
    '满减-￥5.00',
  ])
})

test('a combined payment and its refund name cash differently', () => {
  const parts = ['yue', 'cash', 'gift'].map((pay_type) => ({
    pay_type,
    pay_price: '3.00',
    refund_price: '1.00',
  }))
  expect(combinedPaymentText(parts, 'pay_price')).toBe('余额: ￥3.00 + 现金支付: ￥3.00 ￥3.00')
  expect(combinedPaymentText(parts, 'refund_price')).toBe('余额: ￥1.00 + 现金: ￥1.00 ￥1.00')
})
