/*
 * Checks both groupings through `outline`, which writes a group as its heading, a colon and the
 * marks of its rows, so one string shows membership and order.
 */
import { expect, it } from 'vitest'
import type { DatedGroup } from '@/utils/groups'
import { groupByDay, groupByTimes } from './grouping'

const row = (mark: string, time_key: string, day?: string) => ({
  mark,
  time_key,
  day,
  add_time: '',
  number: 1,
})
const outline = (groups: DatedGroup<{ mark: string }>[]) =>
  groups.map(({ time, rows }) => `${time}:${rows.map(({ mark }) => mark).join('')}`)

it('files a bill under its day, else its month, joining earlier groups', () => {
  // 'd' joins the group that 'a' began, although 'b' and 'c' come between; 'c' has neither day nor
  // month and lands under an empty heading.
  const bills = [row('a', '03', '03-05'), row('b', '03', ''), row('c', ''), row('d', '03', '03-05')]
  expect(outline(groupByDay(bills))).toEqual(['03-05:ad', '03:b', ':c'])
})

it('keeps each heading once, in the order sent, and leaves out a record without one', () => {
  const records = [row('a', '02'), row('b', '03'), row('c', '01'), row('d', '02')]
  expect(outline(groupByTimes(records, ['03', '02', '02']))).toEqual(['03:b', '02:ad'])
})
