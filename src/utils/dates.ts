import dayjs, { type Dayjs } from 'dayjs'
import { toNumber, type Numeric } from './values'

/** The first and the last day of a period, as YYYY/MM/DD. */
export interface DateRange {
  start: string
  end: string
}

const rangeOf = (first: Dayjs, last = first): DateRange => ({
  start: first.format('YYYY/MM/DD'),
  end: last.format('YYYY/MM/DD'),
})

export const getCurrentTodayRange = () => rangeOf(dayjs())

export const getCurrentYesterdayRange = () => rangeOf(dayjs().subtract(1, 'day'))

/** Monday to Sunday. */
export function getCurrentWeekRange(): DateRange {
  const today = dayjs()
  const monday = today.subtract((today.day() + 6) % 7, 'day')
  return rangeOf(monday, monday.add(6, 'day'))
}

export const getCurrentMonthRange = () => rangeOf(dayjs().startOf('month'), dayjs().endOf('month'))

/** The clock time, written like the times of a reservation slot. */
export const getCurrentTime = () => dayjs().format('HH:mm')

function secondsOfDay(clock: string): number {
  const [hours, minutes, seconds] = String(clock).split(':')
  return toNumber(hours) * 3600 + toNumber(minutes) * 60 + toNumber(seconds)
}

/** Negative, zero or positive as the first clock time is before, at or after the second. */
export const compareTime = (first: string, second: string) => secondsOfDay(first) - secondsOfDay(second)

export const isDateGreaterThanToday = (date: string) => dayjs(date).isAfter(dayjs(), 'day')

/**
 * Writes a moment in local time. Numbers and numeric texts are Unix seconds, as the server sends them.
 * No moment (0, empty or unreadable) gives an empty text.
 */
export function formatDate(moment: Numeric | Date | null | undefined, pattern = 'YYYY-MM-DD'): string {
  const seconds = moment instanceof Date ? NaN : Number(moment ?? 0)
  if (seconds === 0) return ''
  const date = Number.isNaN(seconds) ? dayjs(moment) : dayjs.unix(seconds)
  return date.isValid() ? date.format(pattern) : ''
}
