import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { BatchResult, ReportRow, ServiceWait, Worded } from './orders'

/** The store that a purchase is paid to. */
export interface UpperStore {
  uid?: Id
  name?: string
  avatar?: string
  level_name?: string
  /** A text; "无折扣" stands for none. */
  discount?: string
  phone?: string
  /** The phone number of the store's payee details, despite its name. */
  wechat?: string
  wechat_qrcode?: string
}

export interface PurchaseOrder extends ReportRow, ServiceWait {
  /** Submitted as paid, and not yet confirmed by the payee. */
  purchased?: Flag
}

export interface PurchaseInfo {
  has_upper?: Flag
  upper?: OrEmpty<UpperStore>
  /** Of all listed orders. */
  sum?: Money
  count?: Numeric
  /** Of those not yet submitted. */
  pending_sum?: Money
  pending_count?: Numeric
  tips?: string
  list?: PurchaseOrder[]
}

export const getReportPurchaseInfo = (query?: { keyword?: string }) =>
  request.get<OrEmpty<PurchaseInfo>>('report/purchase_info', query)

/** Tells the payee that an order's money has been transferred. */
export const purchaseReport = (id: Id) => request.put<Worded>(path`report/purchase/${id}`)

export const purchaseAllReports = (data: { order_ids: Id[] }) =>
  request.post<OrEmpty<BatchResult>>('report/purchase_all', data)

export const cancelReport = (id: Id) => request.put(path`report/cancel/${id}`)
