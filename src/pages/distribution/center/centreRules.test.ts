/*
 * Pins down the centre's texts and its monthly count with tables of input and expected output. The
 * date is passed in, so the count doesn't depend on the day of the run.
 */
import dayjs from 'dayjs'
import { expect, it } from 'vitest'
import { countJoinedThisMonth, identityOf, metricText, waitingText } from './centreRules'

// A grade discount of '0.00' gives way to the general 85, but one of 100 counts and hides it.
it.each([
  [{ grade_name: '优选店', grade_discount: '90', grade_grade: '3' }, '优选店 · 9折', '已开店'],
  [{ grade_discount: '0.00', discount: 85, open_store_step: '2' }, '门店 · 8.5折', '审核中'],
  [{ grade_discount: 100, discount: 85, open_store_step: 4 }, '门店 · 原价', '可重新提交'],
  [{}, '门店', '可申请'],
])('shows the user %j as %s, %s', (user, level, storeState) => {
  expect(identityOf(user)).toMatchObject({ level, storeState })
})

// The month needs two digits and then a separator or the end, so '2026-031' is refused.
it.each([
  ['2026-03-05 10:00:00', 1],
  [' 2026.03.05', 1],
  ['2026-03', 1],
  ['2026-3-05', 0],
  ['2026-031', 0],
  ['2025-03-05', 0],
])('counts a member of %j as %i in March 2026', (spread_time, count) => {
  expect(countJoinedThisMonth([{ spread_time }], dayjs('2026-03-20'))).toBe(count)
})

// 10500 is 1.05 times ten thousand and is rounded to 1.1万.
it.each([
  [{ reached: true, lack: 1 }, '已达标'],
  [{ unit: '元', reached: 0, lack: '9999.50', target: '20000.00' }, '还差 9999.50 / 需 2万'],
  [{ unit: '元', lack: 10500, target: 15000 }, '还差 1.1万 / 需 1.5万'],
  [{ unit: '单', lack: 3, target: 10000 }, '还差 3 / 需 10000 单'],
  [{}, '还差 0 / 需 0 '],
])('words the metric %j as %s', (metric, text) => expect(metricText(metric)).toBe(text))

it('leaves orders in flow out of what waits', () => {
  expect(waitingText({ receive: '1', purchase: 2, reject: 'x', refund: '4', flow: 5 })).toBe(
    '有 7 笔订单待处理',
  )
  expect(waitingText({ flow: 5, mine: 1 })).toBe('收单 / 进货 / 流程订单 / 我的订单')
})
