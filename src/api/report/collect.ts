import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { BatchResult, ReportGoods, ReportRow, ServiceWait } from './orders'

export interface SubmitterInfo {
  store_name?: string
  uid?: Id
  level_name?: string
  avatar?: string
  phone?: string
  wechat_qrcode?: string
}

/** The orders of one lower store that wait for confirmation. */
export interface CollectGroup extends SubmitterInfo {
  store_id: Id
  /** The phone number of the store's payee details, despite its name. */
  wechat?: string
  count?: Numeric
  amount: Money
  /** The retail price difference. */
  diff: Money
  /** The text that a search by order number looks into. */
  order_no?: string
}

export interface ReceivableOrder extends ReportRow, ServiceWait {
  diff?: Money
}

interface ReceiveDetail {
  submitter?: OrEmpty<SubmitterInfo>
  sum?: Money
  list?: ReceivableOrder[]
}

export interface RejectedReport extends ReportRow {
  reject_store_name?: string
  reject_time_str?: string
  reject_reason?: string
}

/** What a store has collected from one submitter. */
export interface HistoryGroup {
  uid?: Id
  name?: string
  amount: Money
  purchase_amount: Money
  profit_amount: Money
  last_receive_str?: string
  count: Numeric
}

interface HistoryOrder {
  order_no: string
  status_text?: string
  create_str?: string
  receive_str?: string
  goods?: ReportGoods[]
  total_num?: Numeric
  receive_amount: Money
  purchase_amount: Money
  profit_amount: Money
}

interface HistoryDetail {
  /** Stands in for a missing `sum_receive`. */
  sum?: Money
  sum_receive?: Money
  sum_purchase?: Money
  sum_profit?: Money
  list?: HistoryOrder[]
}

export const getReportReceiveList = (query = { keyword: '', store_name: '' }) =>
  request.get<OrEmpty<{ list?: CollectGroup[] }>>('report/receive_list', query)

export const getReportReceiveDetail = (query: Paging & { belong_store_id: Id }) =>
  request.get<OrEmpty<ReceiveDetail>>('report/receive_detail', query)

/** Confirms that an order's money has arrived. */
export const receiveReport = (id: Id) => request.put(path`report/receive/${id}`)

export const receiveAllReports = (data: { order_ids: Id[] }) =>
  request.post<OrEmpty<BatchResult>>('report/receive_all', data)

export const rejectReport = (id: Id, data: { reason: string }) => request.put(path`report/reject/${id}`, data)

export const getRejectedReports = (paging: Paging) =>
  request.get<OrEmpty<{ list?: RejectedReport[]; count?: Numeric }>>('report/reject_list', paging)

export const resubmitReport = (id: Id) => request.put(path`report/resubmit/${id}`)

export const getReceiveHistory = (query: { keyword: string; order_sn: string }) =>
  request.get<OrEmpty<{ list?: HistoryGroup[] }>>('report/receive_history', query)

export const getReceiveHistoryDetail = (query: { submitter_uid: Id }) =>
  request.get<OrEmpty<HistoryDetail>>('report/receive_history_detail', query)
