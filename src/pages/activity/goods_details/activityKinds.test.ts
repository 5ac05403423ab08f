/*
 * Checks the footer of each kind of activity against status, quota and stock, with numbers given
 * as text in some rows. A flash sale yet to start says so even with nothing left. Kinds 6 and 7
 * sell at a quota of 0, because only their stock counts.
 */
import { expect, it } from 'vitest'
import { ACTIVITY_KINDS } from './activityKinds'

// A grey button stands in brackets.
it.each([
  [1, { status: '1' }, '5', 5, '单独购买 立即购买'],
  [1, { status: 1 }, '0', 5, '单独购买 [已售罄]'],
  [1, { status: 1 }, 5, 0, '单独购买 [已售罄]'],
  [1, { status: 2 }, 0, 0, '单独购买 [未开始]'],
  [1, { status: '0' }, 5, 5, '单独购买 [已结束]'],
  [1, { status: 3 }, 5, 5, '单独购买'],
  [1, { status: 3 }, 0, 5, '单独购买 [已售罄]'],
  [3, {}, 5, 5, '单独购买 立即开团'],
  [3, {}, '0', 5, '单独购买 [已售罄]'],
  [4, {}, 5, 5, '立即兑换'],
  [4, {}, undefined, 5, '[已售罄]'],
  [6, { presale_pay_status: '1' }, 0, 5, '[未开始]'],
  [6, { presale_pay_status: 3 }, 0, 5, '[已结束]'],
  [6, { presale_pay_status: 2 }, 0, 5, '立即购买'],
  [6, {}, 5, 0, '[已售罄]'],
  [7, {}, 0, 5, '立即购买'],
  [7, {}, 5, 0, '[已售罄]'],
])('kind %i with %j, quota %s and stock %i offers %s', (type, product, quota, stock, labels) => {
  const buttons = ACTIVITY_KINDS[type]?.buttons(product, { quota, stock })
  expect(buttons?.map(({ label, action }) => (action ? label : `[${label}]`)).join(' ')).toBe(labels)
})
