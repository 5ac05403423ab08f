import { path } from '@/api/client/path'
import { NO_AUTH, READS, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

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

/** A row of the member's consumption records. */
export interface ConsumptionRecord {
  title: string
  /** 1 a consumption, 7 a paid membership. */
  type: Numeric
  type_name: string
  day: string
  price: Money
}

interface IntegralRecord extends BillRecord {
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
  packet_type_text?: string
  /** 0 to collect, 1 collected, 2 expired. */
  status: number
  status_text: string
  /** The status as its holder reads it; it wins over `status_text`. */
  user_status_text?: string
  verify_code: string
  /** The cash that was handed over, which may differ from the face value. */
  real_value_text?: string
  writeoff_time_str?: string
  writeoff_admin_name?: string
  /** Shown under the code, and once it has been collected. */
  writeoff_attention?: string
  received_tip?: string
  add_time_str: string
  expire_time_str: string
}

export type RedPacketCounts = Record<'wait' | 'used' | 'expired', Numeric>

/** One movement of the shopping red packets. */
export interface VoucherRecord {
  remark?: string
  /** Only 1 means that the amount came in. */
  pm: Numeric
  amount: Money
  after_balance: Money
  add_time_str: string
}

export interface VoucherAccount {
  balance?: Money
  /** Deduction at checkout is on. */
  status?: Flag
  /** The most that one order may deduct, in percent of its amount. */
  deduct_ratio?: Numeric
  list?: VoucherRecord[]
}

/** Each flag asks for one group of fields. */
export const querySignUser = (flags: { sign?: 1; integral?: 1; all?: 1 }) =>
  request.post<SignSummary>('sign/user', flags, { ...NO_AUTH, ...READS })

/** The totals of all the records that a filter matches. */
export interface MoneyTotals {
  income?: Money
  expend?: Money
}

/** Balance or commission records. `start` and `stop` are Unix seconds. */
export const getMoneyList = <Row = BillRecord>(
  query: Paging & { start?: Numeric; stop?: Numeric; keyword?: string },
  type: Id,
) => request.get<{ list: Row[] } & MoneyTotals>(path`v2/user/money_list/${type}`, query)

/** `times` are the month headings of the page. */
export const getIntegralList = (query: Paging) =>
  request.get<{ list: IntegralRecord[]; times: string[] }>('integral/list', query)

/** `integral_effective_status`: points expire. */
export const getIntegralConfig = () =>
  request.get<OrEmpty<{ integral_effective_status?: Flag }>>('integral/config', {}, NO_AUTH)

export const getVoucherAccount = (query: Paging) => request.get<VoucherAccount>('user/voucher', query)

export const getRedPacketOptions = () =>
  request.get<{ integral: Numeric; list: RedPacketOption[] }>('marketing/red_packet/options')

/** `status` -1 asks for all. */
export const getMyRedPackets = (query: Paging & { status: number }) =>
  request.get<{ list: UserRedPacket[]; stat?: OrEmpty<RedPacketCounts> }>(
    'marketing/red_packet/my/list',
    query,
  )

export const getMyRedPacket = (id: Id) =>
  request.get<OrEmpty<UserRedPacket>>(path`marketing/red_packet/my/info/${id}`)
