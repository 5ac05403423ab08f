import { expect, it } from 'vitest'
import { monthGrid, rewardBubbles, signedDates, stripDays, stripTarget } from './signRules'

const march = (day: number) => new Date(2026, 2, day)

it.each([
  ['a Sunday', 1, 1, '周一,周二,周三,周四,周五,周六,今天,'],
  ['a Monday', '1', 2, '今天,周二,周三,周四,周五,周六,周日,'],
  ['a month strip', 2, 2, '1,2,3,4,5,6,7,8'],
])('labels the strip on %s', (_, signMode, day, labels) => {
  const signList = [...'12345678'].map((day) => ({ day }))
  const days = stripDays({ signMode, signList }, march(day))
  expect(days.map((entry) => entry.day).join()).toBe(labels)
})

it.each([
  [30, 1, 0],
  [30, 3, undefined],
  [30, 20, 16],
  [30, 30, 29],
  [7, 20, undefined],
])('scrolls a strip of %i on day %i to %s', (entries, day, target) => {
  expect(stripTarget(entries, day)).toBe(target)
})

it('draws a bubble for each reward but experience and those of nothing', () => {
  expect(
    rewardBubbles({ signData: { sign_exp: 5, sign_point: 10, gift: '券', cash: '0.00', none: null } }),
  ).toEqual([
    { name: '签到领积分', value: 10 },
    { name: '', value: '券' },
  ])
})

it('marks signed, missed and today only in their own month', () => {
  const signList = [
    { day: '03/01', is_sign: 1 },
    { day: '03/02', is_sign: 0 },
    { day: '3/3', is_sign: true },
    null,
  ]
  const signed = signedDates('2026-3', { signList })
  const { blanks, cells } = monthGrid(march(1), signed, march(4))
  expect([blanks, cells.length]).toEqual([6, 31])
  expect(cells.slice(0, 5).map((cell) => cell.state)).toEqual([
    'signed',
    'missed',
    'signed',
    'today',
    'plain',
  ])

  const yearBefore = monthGrid(new Date(2025, 2), signed, march(4))
  expect(new Set(yearBefore.cells.map((cell) => cell.state))).toEqual(new Set(['plain']))
})
