/*
 * Runs each validator over good and bad samples, and checks the masking of phone numbers.
 */
import { expect, it } from 'vitest'
import * as validators from './validators'

// The 15-character identity number has a two-digit year, the 18-character one four digits. Both
// bad samples of full length fail on the date: month 13 and day 32.
it.each([
  ['isMobile', ['13800138000', '16600001111'], ['12800138000', '1380013800', '138001380001', '']],
  ['isEmail', ['a.b+c@mail.example.cn'], ['a@b', 'a..b@c.cn']],
  [
    'isIdCard',
    ['110101900307123', '11010119900307123x'],
    ['110101901307123', '11010119900332123X', '1101011990030712'],
  ],
  ['isPassword', ['abc123'], ['abcdef', '123456', 'ab12', 'abc 123']],
  ['isAccount', ['user_1'], ['user', '用户名称五']],
  ['hasTaxNumber', ['91330106MA27XY1234', '税号91330106MA27XY1234。'], ['91330106MO27XY1234']],
] as const)('%s', (name, good, bad) => {
  // Good samples come first and `filter` keeps order, so a wrongly refused or accepted one breaks
  // the equality.
  expect([...good, ...bad].filter(validators[name])).toEqual(good)
})

it('masks only phone numbers of 11 characters', () => {
  expect([13800138000, '88886666', null].map(validators.maskPhone)).toEqual(['138****8000', '88886666', ''])
})
