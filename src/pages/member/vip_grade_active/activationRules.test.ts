/*
 * Checks which field values stop an activation and how the lines of the switched-on gifts read,
 * with the field cases covering empty optional fields and a format that has no control.
 */
import { expect, test } from 'vitest'
import type { ActivateField } from '@/api/wallet/memberCentre'
import { activationGifts, fails } from './activationRules'

test.each([
  ['text', 0, '  ', true],
  ['mail', 0, '', false],
  ['mail', 0, 'lan@shop', true],
  ['num', true, '', true],
  ['num', 0, '-1', true],
  ['num', 1, '三', false],
  ['phone', '1', '12800000000', true],
  ['id', 1, '33010619900307123x', false],
  ['id', 1, '330106199013071234', true],
  ['address', 1, null, true],
  ['date', '0', '', false],
  ['signature', 1, '', false],
])('a %s field (required: %j) with %j fails: %s', (format, required, value, failing) => {
  // An optional field is still checked once it is filled: '-1' fails, while '' returns before any
  // check.
  expect(fails({ format, required, value } as ActivateField)).toBe(failing)
})

test.each([
  [
    [1, 1, 1],
    ['激活领200积分', '激活赠5.00余额', '赠价值10元优惠券'],
  ],
  [
    [1, '0', '1'],
    ['激活领200积分', '赠价值10元优惠券'],
  ],
  [[0, 1, 0], ['激活会员卡领5.00余额']],
  [['0', 0, 0], []],
])(
  'the gifts switched %j read %j',
  ([level_integral_status, level_money_status, level_coupon_status], lines) => {
    // The amounts are the same in each case, so the switches alone decide; money by itself gets
    // the longer row text.
    const gifts = activationGifts({
      ...{ level_integral_status, level_money_status, level_coupon_status },
      ...{ level_give_integral: 200, level_give_money: '5.00', level_give_coupon_price: 10 },
    })
    expect(gifts.map(({ line }) => line)).toEqual(lines)
  },
)
