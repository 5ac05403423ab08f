/*
 * Serves the sign-in page: its settings and streak, the history as a list or by month, the
 * calendar, and the sign-in itself. The history comes from the points ledger, so signing in adds
 * the very entry that the other answers read.
 */
import dayjs from 'dayjs'
import type * as api from '@/api/wallet/dailySign'
import { dateText, minuteText } from '../../core/clock'
import { get, post } from '../../core/routes'
import type { Entry } from '../ledgers/state'
import {
  pointsToday,
  SIGN_REWARD,
  signMonth,
  signSettings,
  signsOf,
  signToday,
  signWeek,
  streakOf,
} from './state'

/**
 * The ledger entry holds only points, so the experience shown is the current constant, also for
 * old sign-ins.
 */
const signRecord = ({ mark, time, number }: Entry): api.SignRecord => ({
  title: mark,
  add_time: minuteText(time),
  exp_num: SIGN_REWARD.experience,
  number,
})

const monthOf = (sign: Entry) => dateText(sign.time, 'YYYY-MM')

export const dailySignRoutes = [
  get<typeof api.getSignConfig>('sign/config', ({ shop, visitor }) => {
    const { mode, reminded } = signSettings(shop)
    // sign_point is what today brings: after six days in a row, the seventh gives 10 + 50 = 60.
    return {
      continuousSignDays: streakOf(shop, visitor),
      cumulativeSignDays: signsOf(shop, visitor).length,
      signRemindSwitch: 1,
      signRemindStatus: Number(reminded.has(visitor)),
      signData: { sign_point: pointsToday(shop, visitor), sign_exp: SIGN_REWARD.experience },
      signMode: mode,
      signList: mode === 1 ? signWeek(shop, visitor) : signMonth(shop, visitor),
    }
  }),

  get<typeof api.getSignList>('sign/list', (call) =>
    call.page(signsOf(call.shop, call.visitor)).map(signRecord),
  ),

  get<typeof api.getSignMonths>('sign/month', (call) => {
    const signs = signsOf(call.shop, call.visitor)
    // Pages count months, not sign-ins, so a month is never split over two pages. The Set keeps
    // first appearances, hence the newest month comes first.
    return call.page([...new Set(signs.map(monthOf))]).map((month) => ({
      month,
      list: signs.filter((sign) => monthOf(sign) === month).map(signRecord),
    }))
  }),

  get<typeof api.getSignCalendar>('sign/calendar', (call) => ({
    continuousSignDays: streakOf(call.shop, call.visitor),
    signList: signMonth(call.shop, call.visitor, dayjs(call.text('time'))),
  })),

  post<typeof api.signToday>('sign/integral', (call) => ({ sign_point: signToday(call.shop, call.uid) })),

  get<typeof api.setSignRemind>('sign/remind/:status', (call) => {
    const { reminded } = signSettings(call.shop)
    // Any status but 0 switches the reminder on; repeating a call changes nothing.
    if (call.number('status')) reminded.add(call.uid)
    else reminded.delete(call.uid)
  }),
]
