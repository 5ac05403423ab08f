import { path } from '@/api/client/path'
import { CHANGES, NO_AUTH, request } from '@/api/client/request'
import type { Flag, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface SignDay {
  is_sign?: Flag
  /** 1 or 2; it chooses the reward icon. */
  type?: Numeric
  day?: string
}

export interface SignConfig {
  continuousSignDays?: Numeric
  cumulativeSignDays?: Numeric
  /** The user's reminder is on. */
  signRemindStatus?: Flag
  /** Reminders are offered at all. */
  signRemindSwitch?: Flag
  /** Today's rewards by name, such as "sign_point" and "sign_exp". */
  signData?: OrEmpty<Record<string, Numeric | null>>
  signList?: OrEmpty<SignDay>[]
  /** 1 when the strip is a week, Monday first. */
  signMode?: Numeric
}

export interface SignRecord {
  title: string
  add_time: string
  /** The experience and the points won. */
  exp_num?: Numeric
  number?: Numeric
}

export interface SignCalendar {
  continuousSignDays?: Numeric
  /** Each `day` is written like "03/05". */
  signList?: OrEmpty<SignDay>[]
}

export const getSignConfig = () => request.get<OrEmpty<SignConfig>>('sign/config', {}, NO_AUTH)

export const getSignList = (query: Paging) => request.get<SignRecord[]>('sign/list', query, NO_AUTH)

/** `time` is a month without a leading zero: "2026-3". */
export const getSignCalendar = (time: string) =>
  request.get<OrEmpty<SignCalendar>>('sign/calendar', { time }, NO_AUTH)

/** Pages by months, not by records. */
export const getSignMonths = (query: Paging) =>
  request.get<{ month: string; list: SignRecord[] }[]>('sign/month', query, NO_AUTH)

export const signToday = () => request.post<OrEmpty<{ sign_point?: Numeric }>>('sign/integral')

export const setSignRemind = (status: 0 | 1) => request.get(path`sign/remind/${status}`, {}, CHANGES)
