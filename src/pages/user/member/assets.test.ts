/*
 * Checks which assets come out, in what order and with what value, by comparing joined texts such
 * as 余额 0.00. The balance comes first even where its id is listed last.
 */
import { expect, test } from 'vitest'
import { assetList } from './assets'

test.each([
  [[2, 0], { now_money: '0.00' }, 0, ['积分 0']],
  [[2, 0], { now_money: '0.00' }, 1, ['余额 0.00', '积分 0']],
  [[6, 7, 8], { spread_open: 0 }, 1, []],
  [[7, 4], { spread_open: 1, spread_user_count: 3 }, 1, ['推广人 3']],
  [['2'], { integral: '5' }, 1, ['积分 5']],
  [undefined, {}, 1, []],
])('ids %j for %j with balance switch %i', (ids, user, balanceStatus, shown) => {
  expect(assetList(ids, user, balanceStatus).map(({ label, value }) => `${label} ${value}`)).toEqual(shown)
})
