import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface ReportGoods {
  name: string
  spec?: string
  num: Numeric
  image?: string
}

/** What the lists of collected, owed and rejected orders say of each. */
export interface ReportRow {
  id: number
  order_no: string
  status_text?: string
  /** Unix seconds. */
  create_at?: Numeric
  total_num?: Numeric
  goods?: ReportGoods[]
  amount: Money
}

/** How long an order must still wait before customer service takes questions about it. */
export interface ServiceWait {
  /** Seconds, at the time of the reply. */
  kefu_left?: Numeric
  /** No wait, whatever `kefu_left` says. */
  kefu_open?: Flag
}

export interface BatchResult {
  success?: Numeric
  fail?: Numeric
  /** Here `order_id` is the order's id, not its number. */
  failList?: { order_id: Id; message?: string }[]
  message?: string
}

/** The reply of a write that may word its own success. */
export type Worded = OrEmpty<{ message?: string }>

export interface StatusLogEntry {
  change_type?: string
  change_message?: string
  change_time?: Numeric
  change_time_str?: string
}

export interface ReportOrder {
  id: number
  /** The order's number, which is also that of the shop order. */
  order_id: string
  report_status: Numeric
  status_text?: string
  type_text?: string
  goods?: ReportGoods[]
  total_num?: Numeric
  pay_price: Money
  /** The receiver has confirmed the money. */
  paid?: Flag
  /** Empty for the company. */
  receiver_name?: string
  receiver_label?: string
  /** "pending", "passed" or "rejected"; empty without an application. */
  refund_state?: string
  refund_state_text?: string
  delivery_id?: string
  delivery_name?: string
  /** Unix seconds. */
  delivery_time?: Numeric
  add_time_str?: string
  store_name?: string
  /** The stores that the order passes, without the company. */
  chain_names?: string[] | Record<string, string> | null
  flow_level?: Numeric
  retail_diff?: Money
  /** In tenths. */
  buyer_discount?: Numeric
  receiver_discount?: Numeric
  status_log?: StatusLogEntry[]
}

export type ReportTodoCount = Partial<
  Record<'receive' | 'purchase' | 'reject' | 'flow' | 'refund' | 'mine', Numeric>
>

export const getReportTodoCount = () => request.get<OrEmpty<ReportTodoCount>>('report/todo_count')

/** `report_status` is one status, or several joined by ",". */
export const getMyReports = (query: Paging & { report_status: string; keyword: string }) =>
  request.get<{ has_upper?: Flag | null; list?: ReportOrder[] }>('report/my_list', query)

export const getReportDetail = (id: Id) => request.get<OrEmpty<ReportOrder>>(path`report/detail/${id}`)

/** Confirms that the goods have arrived, which settles every level's price difference. */
export const takeReport = (id: Id) => request.put<Worded>(path`report/take/${id}`)

export const applyReportRefund = (data: { id: Id; reason: string }) =>
  request.post<Worded>('report/refund_apply', data)
