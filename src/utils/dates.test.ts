/*
 * Checks the date helpers against a pinned clock and fixed inputs. The expected values hold only
 * where local time is UTC+8.
 */
import { afterEach, expect, it, vi } from 'vitest'
import * as dates from './dates'

// Also undoes `setSystemTime`, which would otherwise leave the pinned date in place for the next
// test.
afterEach(() => vi.useRealTimers())

it('counts periods in local days, with Sunday at the end of its week', () => {
  // A Sunday: `day()` is 0, so the week start goes back (0 + 6) % 7 = 6 days, to 26 August.
  vi.setSystemTime('2024-09-01T00:30:00+08:00')
  expect(dates.getCurrentYesterdayRange()).toEqual({ start: '2024/08/31', end: '2024/08/31' })
  expect(dates.getCurrentWeekRange()).toEqual({ start: '2024/08/26', end: '2024/09/01' })
  expect(dates.getCurrentMonthRange()).toEqual({ start: '2024/09/01', end: '2024/09/30' })
  expect(['2024-09-01', '2024-09-02'].map(dates.isDateGreaterThanToday)).toEqual([false, true])
})

it('compares clock times by value, whatever their form', () => {
  expect(dates.compareTime('9:30', '10:00')).toBeLessThan(0)
  expect(dates.compareTime('10:00:00', '10:00')).toBe(0)
})

it('formats Unix seconds and date texts, and nothing for no moment', () => {
  const moments = [1725121800, '1725121800', '2024-09-01 00:30:00', 0, '', undefined, 'soon']
  expect(moments.map((moment) => dates.formatDate(moment, 'MM-DD HH:mm'))).toEqual([
    '09-01 00:30',
    '09-01 00:30',
    '09-01 00:30',
    '',
    '',
    '',
    '',
  ])
})
