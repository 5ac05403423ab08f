import { path } from './path'
import { NO_AUTH, request } from './request'
import type { Flag, Id, Money, Numeric, Paging } from './types'

export interface SignSummary {
  /** Signed in today; the server spells it so. */
  is_day_sgin: Flag
  sum_sgin_day: Numeric
  integral?: Numeric
  sum_integral?: Numeric
  deduction_integral?: Numeric
  clear_integral?: Numeric
  /** Unix seconds. */
  clear_time?: Numeric
}

export interface BillRecord {
  mark: string
  add_time: string
  /** Set when the amount came in. */
  pm?: Flag
  number: Money
  day?: string
  time_key: string
}

export interface IntegralRecord extends BillRecord {
  id: number
  is_frozen?: Flag
}

export interface RedPacketOption {
  id: number
  name: string
  packet_value: Money
  cover: string
  integral: Numeric
  stock: number
  used_count: number
  per_limit: number
  remain_limit: number
  valid_days_text: string
}

export interface UserRedPacket {
  id: number
  name: string
  packet_value: Money
  integral: Numeric
  /** 0 to collect, 1 collected, 2 expired. */
  status: number
  status_text: string
  verify_code: string
  add_time_str: string
  expire_time_str: string
}

/** Each flag asks for one group of fields. */
export const querySignUser = (flags: { sign?: 1; integral?: 1; all?: 1 }) =>
  request.post<SignSummary>('sign/user', flags, NO_AUTH)

/** Balance or commission records. `start` and `stop` are Unix seconds. */
export const getMoneyList = (query: Paging & { start?: Numeric; stop?: Numeric }, type: Id) =>
  request.get<{ list: BillRecord[] }>(path`v2/user/money_list/${type}`, query)

/** `times` are the month headings of the page. */
export const getIntegralList = (query: Paging) =>
  request.get<{ list: IntegralRecord[]; times: string[] }>('integral/list', query)

export const getRedPacketOptions = () =>
  request.get<{ integral: Numeric; list: RedPacketOption[] }>('marketing/red_packet/options')

/** `status` -1 asks for all. */
export const getMyRedPackets = (query: Paging & { status: number }) =>
  request.get<{ list: UserRedPacket[]; stat: Record<'wait' | 'used' | 'expired', number> }>(
    'marketing/red_packet/my/list',
    query,
  )
