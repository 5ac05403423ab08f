import { expect, test } from 'vitest'
import type { PayChannel } from '@/api/trade/payment'
import {
  orderPayment,
  payList,
  payType,
  readChannels,
  startChoice,
  yueChange,
  type PayChoice,
} from './payChoice'

const ALL = 'weixin alipay offline yue'

/** The enabled channels, the default one marked with "*". A disabled default always comes first. */
const channelsOf = (kind: string, enabled: string) =>
  readChannels(kind, [
    { pay_type: 'alipay', status: '0', is_default: 1 },
    ...enabled.split(' ').map((name) => ({
      pay_type: name.replace('*', '') as PayChannel,
      status: 1,
      is_default: Number(name.endsWith('*')),
    })),
  ])

/** The choice for paying 50.00. */
const arrive = (
  kind: string,
  enabled: string,
  now_money: string,
  yue_pay_status = 1,
  before = startChoice(kind),
) =>
  payList(before, channelsOf(kind, enabled), {
    now_money,
    pay_price: '50.00',
    invalid_time: 0,
    yue_pay_status,
  })

/** The switch, then the rows with the ticked one in brackets. */
const seen = ({ yuePayStatus, payTypeList, active }: PayChoice) =>
  [yuePayStatus ? 'on' : 'off', ...payTypeList.map((row, i) => (i === active ? `[${row}]` : row))].join(' ')

test.each([
  ['order', `${ALL}*`, '100.00', 'on weixin alipay offline', 'yue'],
  ['order', `${ALL}*`, '50', 'on weixin alipay offline', 'yue'],
  ['order', `${ALL}*`, '9.00', 'on [weixin] alipay offline', 'combination'],
  ['order', `${ALL}*`, '0.00', 'on [weixin] alipay offline', 'combination'],
  ['order', 'weixin alipay* yue', '100.00', 'off weixin [alipay]', 'alipay'],
  ['order', 'weixin alipay* yue', '9.00', 'off weixin [alipay]', 'alipay'],
  ['order', ALL, '100.00', 'off [weixin] alipay offline', 'weixin'],
  ['order', 'offline', '100.00', 'off [offline]', 'offline'],
  ['recharge', `${ALL}*`, '100.00', 'off [weixin] alipay', 'weixin'],
  ['vip', ALL, '100.00', 'off [yue] weixin alipay', 'yue'],
  ['vip', 'weixin* yue', '100.00', 'off yue [weixin]', 'weixin'],
  ['vip', `${ALL}*`, '49.99', 'off yue [weixin] alipay', 'weixin'],
  ['vip', 'yue*', '49.99', 'off yue', ''],
])('%s with %s and a balance of %s: %s', (kind, enabled, balance, screen, paytype) => {
  const choice = arrive(kind, enabled, balance)
  expect([seen(choice), orderPayment(choice).paytype]).toEqual([screen, paytype])
})

test('a membership that the balance may not pay has no balance row', () => {
  expect(seen(arrive('vip', `${ALL}*`, '100.00', 0))).toBe('off [weixin] alipay')
})

test.each([
  ['recharge', 'offline yue', true],
  ['vip', 'offline', true],
  ['vip', 'yue', false],
  ['order', 'yue', false],
])('%s with only %s lacks an online way: %s', (kind, enabled, lacks) => {
  expect(channelsOf(kind, enabled).noOnlineWay).toBe(lacks)
})

test('a covering balance and a method replace each other, and a switch that is off stays off', () => {
  const byBalance = arrive('order', `${ALL}*`, '100.00')
  const byAlipay = payType(byBalance, 1)
  expect(seen(byAlipay)).toBe('off weixin [alipay] offline')
  expect(yueChange(byAlipay)).toEqual(byBalance)
  expect(seen(yueChange(byBalance))).toBe('off [weixin] alipay offline')
  expect(arrive('order', `${ALL}*`, '100.00', 1, byAlipay).yuePayStatus).toBe(false)
})

test('a short balance combines to the cent, and an empty one cannot be switched on', () => {
  const combined = payType(arrive('order', `${ALL}*`, '49.90'), 1)
  expect(orderPayment(combined)).toEqual({
    paytype: 'combination',
    combine_pay: [
      { pay_type: 'yue', pay_price: '49.90' },
      { pay_type: 'alipay', pay_price: 0.1 },
    ],
  })
  expect(orderPayment(yueChange(combined)).paytype).toBe('alipay')
  expect(seen(yueChange(arrive('order', ALL, '0.00')))).toBe('off [weixin] alipay offline')
})
