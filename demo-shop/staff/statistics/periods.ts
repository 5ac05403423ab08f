import dayjs from 'dayjs'
import { refuse } from '../../core/call'
import { DAY, dateText, HOUR, now } from '../../core/clock'
import { paidBetween, periodStart } from '../figures'
import type { Taking } from './takings'

/** In Unix seconds; the end is not part of it. */
type Period = [from: number, to: number]

const LONGEST = 366 * DAY

export const lastDays = (days: number): Period => [periodStart(days), periodStart(0)]

export function namedPeriod(name: string): Period {
  if (name === 'yesterday') return [periodStart(2), periodStart(1)]
  return lastDays(name === 'month' ? dayjs().date() : 1)
}

/** Reads "2024/05/01-2024/05/31". */
export function periodOfRange(text: string): Period {
  const [from = NaN, last = NaN] = text.split('-').map((day) => dayjs(day).unix())
  return last >= from && last - from < LONGEST ? [from, last + DAY] : refuse('请选择一年以内的时间范围')
}

export const periodBefore = ([from, to]: Period): Period => [2 * from - to, from]

function cut(takings: Taking[], [from, to]: Period, step: number, format: string) {
  const count = Math.max(0, Math.ceil((Math.min(to, now() + 1) - from) / step))
  return Array.from({ length: count }, (_, place) => {
    const start = from + place * step
    return { label: dateText(start, format), paid: paidBetween(takings, start, start + step) }
  })
}

/** The points of a trend up to now: a single day by its hours, anything longer by its days. */
export function trendOf(takings: Taking[], period: Period) {
  const [from, to] = period
  if (to - from > DAY) return cut(takings, period, DAY, 'MM-DD')
  const hours = cut(takings, period, HOUR, 'HH:mm')
  return hours.slice(
    Math.max(
      0,
      hours.findIndex(({ paid }) => paid.length),
    ),
  )
}

/** The days on which something was paid, the latest first. */
export const busyDays = (takings: Taking[], period: Period) =>
  cut(takings, period, DAY, 'YYYY-MM-DD')
    .filter(({ paid }) => paid.length)
    .reverse()
