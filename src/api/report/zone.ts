import { request } from '../request'
import type { Flag, Id, Money, Numeric } from '../types'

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

export interface ReportFlow {
  /** "report" when buying the product is a purchase to declare to the upper store. */
  flow: string
  contact?: ReportContact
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

export const getReportFlow = (query?: { product_id: Id }) => request.get<ReportFlow>('report/flow', query)

export const getReportPayee = () => request.get<PayeeContact>('report/payee')

export const saveReportPayee = (payee: Pick<PayeeContact, 'wechat' | 'wechat_qrcode_url'>) =>
  request.post('report/payee', payee)

/** Turns all of the store's report points into platform points. */
export const exchangeReportPoints = () => request.post<{ msg?: string }>('report/exchange_points')
