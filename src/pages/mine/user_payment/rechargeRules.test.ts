/*
 * Pins how a figure of points is written and what a wallet offers when its own terms are missing
 * or unusable.
 */
import { expect, test } from 'vitest'
import { fmtNum, rechargeTerms } from './rechargeRules'

// Zeros after the point are dropped, those of the whole number stay: "250.0" reads 250. Negative
// and missing values read 0.
test.each([
  [123.456, '123.46'],
  ['1000000', '1,000,000'],
  [2.5, '2.5'],
  ['250.0', '250'],
  [10.05, '10.05'],
  [0.004, '0'],
  [-3, '0'],
  [null, '0'],
])('%j points read %s', (value, text) => expect(fmtNum(value)).toBe(text))

// A rate of zero or less and an empty list of packages count as not given.
test.each([{}, { recharge_rate: '0', packages: [] }, { recharge_rate: -2, recharge_attention: '' }])(
  'a wallet of %j offers the defaults',
  (wallet) => {
    expect(rechargeTerms(wallet)).toEqual({
      rechargeRate: 1,
      packages: [50, 100, 200, 500],
      showAttention: [],
    })
  },
)

test('the notes are the trimmed lines that say something', () => {
  expect(rechargeTerms({ recharge_attention: ' 一 \r\n\r\n二\n' }).showAttention).toEqual(['一', '二'])
})
