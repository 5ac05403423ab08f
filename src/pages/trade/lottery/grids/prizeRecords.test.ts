import { expect, test } from 'vitest'
import type { LotteryRecord } from '@/api/marketing/lottery'
import { actionOf } from './prizeRecords'

test.each([
  [{ type: '2' }, { text: '去查看', url: '/pages/mine/user_integral/index' }],
  [{ type: 3 }, { text: '去查看', url: '/pages/mine/user_money/index' }],
  [
    { type: 4, wechat_state: 'WAIT_USER_CONFIRM', order_id: 'hb&1' },
    { text: '去领取', url: '/pages/mine/user_withdrawal/receiving?type=2&id=hb%261' },
  ],
  [{ type: 4, wechat_state: 'SUCCESS' }, { text: '已领取' }],
  [{ type: 5 }, { text: '去查看', url: '/pages/mine/user_coupon/index' }],
  [
    { type: 6, is_receive: '0', oid: '0' },
    { text: '去领取', claims: true },
  ],
  [
    { type: 6, is_receive: 1, oid: 0 },
    { text: '去查看', claims: true },
  ],
  [
    { type: 6, is_receive: 1, oid: '7' },
    { text: '去查看', url: '/pages/trade/order_details/index?order_id=7' },
  ],
  [{ type: 8, is_receive: 0 }, { text: '去查看' }],
])('%j leads to %j', (record, action) => {
  expect(actionOf(record as LotteryRecord)).toEqual(action)
})
