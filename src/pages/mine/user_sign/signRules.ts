import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { SignCalendar, SignConfig, SignDay } from '@/api/wallet/dailySign'
import { isOn, toNumber } from '@/utils/values'

const WEEK_MODE = 1
const WEEKDAYS = ['周一', '周二', '周三', '周四', '周五', '周六', '周日']

/** 0 for Monday. */
const weekdayOf = (date: Date) => (date.getDay() + 6) % 7

/** A month as the server writes it: "2026-3". */
export const monthText = (date: Date) => `${date.getFullYear()}-${date.getMonth() + 1}`

/** The days of the strip. A week is labelled by weekday; other modes keep the server's labels. */
export function stripDays({ signList, signMode }: SignConfig, today: Date): SignDay[] {
  if (toNumber(signMode) !== WEEK_MODE) return recordsOf(signList)
  return recordsOf(signList).map((entry, at) => ({
    ...entry,
    day: at === weekdayOf(today) ? '今天' : WEEKDAYS[at],
  }))
}

/** The position that the strip scrolls to, if it has it. */
export function stripTarget(entries: number, dayOfMonth: number): number | undefined {
  const target = dayOfMonth - (dayOfMonth === 1 || dayOfMonth === entries ? 1 : 4)
  return target >= 0 && target < entries ? target : undefined
}

/** Today's rewards, but for experience and those of nothing. */
export const rewardBubbles = ({ signData }: SignConfig) =>
  Object.entries(recordOrNull(signData) ?? {})
    .filter(([key, value]) => key !== 'sign_exp' && value && Number(value) !== 0)
    .map(([key, value]) => ({ name: key === 'sign_point' ? '签到领积分' : '', value }))

/** The signed days of a month, written like "2026-3-05". */
export const signedDates = (month: string, { signList }: SignCalendar) =>
  recordsOf(signList)
    .filter((entry) => isOn(entry.is_sign))
    .map((entry) => `${month}-${String(entry.day).split('/')[1]}`)

interface DayCell {
  day: number
  state: 'signed' | 'missed' | 'today' | 'plain'
}

const withoutZeros = (date: string) => date.split('-').map(Number).join('-')

/** The cells of the month that begins on `first`, and the empty ones before them in a week from Monday. */
export function monthGrid(first: Date, signed: string[], today: Date): { blanks: number; cells: DayCell[] } {
  const month = monthText(first)
  const signedDays = new Set(signed.map(withoutZeros))
  const length = new Date(first.getFullYear(), first.getMonth() + 1, 0).getDate()

  function stateOf(day: number): DayCell['state'] {
    if (signedDays.has(`${month}-${day}`)) return 'signed'
    if (month !== monthText(today) || day > today.getDate()) return 'plain'
    return day === today.getDate() ? 'today' : 'missed'
  }

  const cells = Array.from({ length }, (_, at) => ({ day: at + 1, state: stateOf(at + 1) }))
  return { blanks: weekdayOf(first), cells }
}
