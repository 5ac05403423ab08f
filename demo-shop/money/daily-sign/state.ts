import dayjs, { type Dayjs } from 'dayjs'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'
import { book, entriesOf, type Entry } from '../ledgers/state'

export const SIGN_REWARD = { points: 10, experience: 5 }
/** Every so many days in a row earn these points on top. */
export const STREAK_BONUS = { days: 7, point: 50 }

/** `mode` 1 shows the week, any other the month. `reminded` holds the users who switched the reminder on. */
export const signSettings = defineState(() => ({ mode: 1, reminded: new Set<number>() }))

/** A user's sign-ins, newest first: each is a record of the points ledger. */
export const signsOf = (shop: Shop, uid: number): Entry[] =>
  entriesOf(shop, uid, 'points').filter((entry) => entry.kind === 'sign')

export const signedOn = (shop: Shop, uid: number, day: Dayjs): boolean =>
  signsOf(shop, uid).some((sign) => day.isSame(dayjs.unix(sign.time), 'day'))

/** The days signed in a row, up to today or yesterday. */
export function streakOf(shop: Shop, uid: number): number {
  const last = dayjs().subtract(signedOn(shop, uid, dayjs()) ? 0 : 1, 'day')
  let streak = 0
  while (signedOn(shop, uid, last.subtract(streak, 'day'))) streak++
  return streak
}

/** What today's sign-in earns, or has earned. */
export function pointsToday(shop: Shop, uid: number): number {
  const streak = streakOf(shop, uid) + (signedOn(shop, uid, dayjs()) ? 0 : 1)
  return SIGN_REWARD.points + (streak % STREAK_BONUS.days ? 0 : STREAK_BONUS.point)
}

/** Signs a user in for today, and gives the points won. */
export function signToday(shop: Shop, uid: number): number {
  if (signedOn(shop, uid, dayjs())) refuse('今日已签到，请明天再来')
  const points = pointsToday(shop, uid)
  book(shop, uid, 'points', points, { kind: 'sign', mark: '签到奖励' })
  return points
}

const signDays = (shop: Shop, uid: number, first: Dayjs, length: number) =>
  Array.from({ length }, (_, offset) => {
    const day = first.add(offset, 'day')
    const type = [0, 3].includes(day.day()) ? 2 : 1
    return { day: day.format('MM/DD'), type, is_sign: signedOn(shop, uid, day) }
  })

/** This week, Monday first. */
export const signWeek = (shop: Shop, uid: number) =>
  signDays(shop, uid, dayjs().subtract((dayjs().day() + 6) % 7, 'day'), 7)

export const signMonth = (shop: Shop, uid: number, month = dayjs()) =>
  signDays(shop, uid, month.startOf('month'), month.daysInMonth())
