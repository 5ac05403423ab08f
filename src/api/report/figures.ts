import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

export interface IncomeRow {
  id: Id
  /** "seller" or "direct", "receiver" or "diff", "team", or a kind that only `role_name` explains. */
  role: string
  role_name?: string
  level_name?: string
  order_no?: string
  time?: string
  amount: Money
  /** "settled" or "pending". */
  state?: string
  state_text?: string
}

export interface IncomeReport {
  /** `direct` is the seller's price difference, `diff` the receiver's, `team` the report points' value. */
  summary?: OrEmpty<Partial<Record<'total' | 'direct' | 'diff' | 'team', Money>>>
  list?: IncomeRow[]
  /** The points of the `count` orders that wait for settlement. */
  points?: OrEmpty<{ count?: Numeric; total_points?: Numeric; total_amount?: Money }>
}

/** Both are written "YYYY-MM-DD HH:mm:ss". */
export interface ReportRange {
  start?: string
  end?: string
}

export interface BusinessReport {
  range?: OrEmpty<ReportRange>
  store_name?: string
  has_upper?: Flag
  purchase_amount?: Money
  order_count?: Numeric
  receive_count?: Numeric
  order_amount?: Money
  receive_amount?: Money
  retail_diff?: Money
  brand_discount?: Money
}

export const getReportIncome = () => request.get<OrEmpty<IncomeReport>>('report/my_income')

/** `start` and `stop` are days, and empty for every period but "custom". */
export const getBusinessReport = (query: { period: string; start: string; stop: string }) =>
  request.get<OrEmpty<BusinessReport>>('report/data_center', query)
