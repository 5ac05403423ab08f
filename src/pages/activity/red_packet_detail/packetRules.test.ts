import { expect, it } from 'vitest'
import { lockReason, stockText } from './packetRules'

const terms = { integral: '500', stock: 0, used_count: 0, per_limit: 0, remain_limit: 0 }

it.each<[string, object, number, string, string]>([
  ['just enough points, no limits', { used_count: 99 }, 500, '', '不限量'],
  ['a point short', { stock: '10', used_count: '9' }, 499, '积分不足', '1 份'],
  ['oversold, and short', { stock: 10, used_count: 12 }, 0, '已兑完', '0 份'],
  [
    'everything at once',
    { stock: 1, used_count: 1, per_limit: 2, remain_limit: '0' },
    0,
    '已达兑换上限',
    '0 份',
  ],
  ['one more allowed', { stock: 5, used_count: null, per_limit: 2, remain_limit: 1 }, 500, '', '5 份'],
])('%s', (_, fields, points, reason, stock) => {
  expect(lockReason({ ...terms, ...fields }, points)).toBe(reason)
  expect(stockText({ ...terms, ...fields })).toBe(stock)
})
