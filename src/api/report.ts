/*
 * Reads and writes a store's purchase reports, the orders it declares to the store above it, and
 * keeps no state between calls. Reads are GET requests with a typed reply; a single order is
 * declared by PUT with its id in the path, while batches and payee details go by POST. The types
 * describe what the server is expected to send, and nothing here checks a reply against them.
 */
import { path } from './path'
import { request } from './request'
import type { Flag, Id, Money, Numeric } from './types'

/** Who receives a store's money. */
export interface ReportContact {
  receiver_name?: string
  receiver_level_name?: string
}

export interface ZoneInfo {
  has_upper: Flag
  todo: { refund_todo?: Numeric }
  month: { order_amount?: Money }
  points: { total_points?: Numeric }
  level_entry: { has: Flag; text?: string }
  tips?: string
  contact: ReportContact
}

export interface ReportOrder {
  id: number
  order_id: string
  receiver_label?: string
  receiver_name?: string
  pay_price: Money
  add_time_str: string
}

export interface ReportFlow {
  /** "report" when buying the product is a purchase to declare to the upper store. */
  flow: string
  contact?: ReportContact
}

/** The orders of one lower store that wait for confirmation. */
export interface CollectGroup {
  store_id: number
  store_name: string
  level_name: string
  avatar: string
  phone: string
  count: number
  amount: Money
}

/**
 * `Partial` makes each of the six counts optional, so an absent one reads as undefined and not as
 * 0.
 */
export type ReportTodoCount = Partial<
  Record<'receive' | 'purchase' | 'reject' | 'flow' | 'refund' | 'mine', Numeric>
>

/**
 * `sum` and `count` cover the listed orders, `pending_sum` and `pending_count` only those not yet
 * submitted. With three orders listed and one submitted, `count` is 3 and `pending_count` is 2.
 */
export interface PurchaseInfo {
  has_upper?: Flag
  upper: { name?: string; avatar?: string; level_name?: string; phone?: string }
  sum: Money
  count: number
  pending_sum: Money
  pending_count: number
  list: ReportOrder[]
}

/**
 * A batch can succeed in part, so a resolved request alone does not mean that every order went
 * through: three ids with one refused would give `success` 2 and `fail` 1.
 */
export interface BatchResult {
  success: number
  fail: number
  message?: string
}

export interface PayeeContact {
  can_edit: Flag
  reason?: string
  store_id: number
  store_name: string
  level_name: string
  /** The payee's phone number, despite its name. */
  wechat: string
  wechat_qrcode_url: string
}

export const getReportZone = () => request.get<ZoneInfo>('report/zone')

export const getReportDetail = (id: Id) => request.get<ReportOrder>(path`report/detail/${id}`)

/**
 * Without a query the request names no product.
 */
export const getReportFlow = (query?: { product_id: Id }) => request.get<ReportFlow>('report/flow', query)

export const getReportReceiveList = (query?: { keyword?: string; store_name?: string }) =>
  request.get<{ list: CollectGroup[] }>('report/receive_list', query)

export const getReportTodoCount = () => request.get<ReportTodoCount>('report/todo_count')

export const getReportPurchaseInfo = (query?: { keyword?: string }) =>
  request.get<PurchaseInfo>('report/purchase_info', query)

export const purchaseReport = (id: Id) => request.put(path`report/purchase/${id}`)

export const purchaseAllReports = (data: { order_ids: Id[] }) =>
  request.post<BatchResult>('report/purchase_all', data)

export const getReportPayee = () => request.get<PayeeContact>('report/payee')

/**
 * `Pick` narrows the declared payload to the two editable fields. `can_edit` is not consulted
 * here, so the caller has to look at it first.
 */
export const saveReportPayee = (payee: Pick<PayeeContact, 'wechat' | 'wechat_qrcode_url'>) =>
  request.post('report/payee', payee)

/** Turns all of the store's report points into platform points. */
export const exchangeReportPoints = () => request.post<{ msg?: string }>('report/exchange_points')
