import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { ReportGoods, ReportRow } from './orders'

/** An order on its way up the chain. Its durations come as texts. */
export interface FlowOrder extends ReportRow {
  flow_text?: string
  submitter?: string
  receiver?: string
  /** How long it has stood at its step; "已完成流转" once its flow is over. */
  stuck_text?: string
  stuck_hours?: Numeric
  total_text?: string
}

export interface FlowList {
  list?: FlowOrder[]
  sum?: Money
  /** Of all the store's orders in flow, those that have stood for more than 24 hours. */
  stuck_count?: Numeric
}

export interface TrackNode {
  title: string
  time_str?: string
  desc?: string
  manager?: string
  duration_text?: string
  /** The order stands here now. */
  active?: Flag
}

export interface FlowTrackInfo {
  /** The summary may be shown. */
  ok?: Flag
  order_no?: string
  status_text?: string
  total_text?: string
  ended?: Flag
  stuck_text?: string
  nodes?: TrackNode[]
}

export interface ReportRefund {
  id: Id
  refund_no: string
  /** "pending", "passed", "rejected" or "revoked". */
  status: string
  status_text?: string
  applicant?: string
  origin_no?: string
  /** The applicant's upper store, to which the phone numbers and the code belong. */
  distributor?: string
  phone?: string
  /** The phone number of its payee details, despite its name. */
  wechat?: string
  wechat_qrcode?: string
  goods?: ReportGoods[]
  reason?: string
  auditor?: string
  audit_reason?: string
  can_audit?: Flag
}

export interface RefundList {
  list?: ReportRefund[]
  todo_count?: Numeric
}

/** `stuck` is "all", "gt24" or "lt24". */
export const getReportFlowList = (query: { keyword: string; stuck: string }) =>
  request.get<OrEmpty<FlowList>>('report/flow_list', query)

export const getReportTrack = (id: Id) => request.get<OrEmpty<FlowTrackInfo>>(path`report/track/${id}`)

/** An empty `status` asks for all of them. */
export const getReportRefunds = (query: { status: string; keyword: string }) =>
  request.get<OrEmpty<RefundList>>('report/refund_list', query)

export const auditReportRefund = (data: { id: Id; pass: 0 | 1; remark: string }) =>
  request.put('report/refund_audit', data)
