import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

/** Who receives a store's money. */
export interface ReportContact {
  has_upper?: Flag
  receiver_name?: string
  receiver_level_name?: string
  receiver_uid?: Id
  /** 0 when the company receives. */
  receiver_store_id?: Id
  receiver_phone?: string
  /** The second choice for a call. */
  phone?: string
  /** The phone number of the receiver's payee details, despite its name. */
  wechat?: string
  wechat_qrcode_url?: string
}

/** What waits for the user in the level centre. */
export interface LevelEntry {
  has?: Flag
  text?: string
  /** "apply", "rejected" or "pending". */
  action?: string
  reject_reason?: string
}

/** The report points that have built up and may be exchanged. */
export interface ZonePoints {
  total_points?: Numeric
  list?: { id: Id; order_no: string; add_time?: string; points: Numeric }[]
}

export interface ZoneInfo {
  has_upper?: Flag
  todo?: OrEmpty<{ receive_todo?: Numeric; refund_todo?: Numeric }>
  month?: OrEmpty<{ order_amount?: Money }>
  points?: OrEmpty<ZonePoints>
  level_entry?: OrEmpty<LevelEntry>
  tips?: string
  contact?: OrEmpty<ReportContact>
}

/** The store to which a user is bound by invitation. */
export interface InvitationStore {
  store_id?: Id
  store_wechat?: string
  wechat_qrcode?: string
}

interface ReportFlow {
  /** "report" when buying the product is a purchase to declare to the upper store. */
  flow: string
  contact?: ReportContact
}

export interface PayeeFields {
  /** The payee's phone number, despite its name. */
  wechat: string
  wechat_qrcode_url: string
}

export interface PayeeContact extends Partial<PayeeFields> {
  can_edit?: Flag
  /** Why the store may not leave a contact. */
  reason?: string
  store_id?: Id
  store_name?: string
  level_name?: string
}

export const getReportZone = () => request.get<OrEmpty<ZoneInfo>>('report/zone')

export const getInvitationStore = () => request.get<OrEmpty<InvitationStore>>('invite/my_store')

export const getReportFlow = (query?: { product_id: Id }) => request.get<ReportFlow>('report/flow', query)

export const getReportPayee = () => request.get<OrEmpty<PayeeContact>>('report/payee')

export const saveReportPayee = (payee: PayeeFields) => request.post('report/payee', payee)

/** Turns all of the store's report points into platform points. */
export const exchangeReportPoints = () => request.post<OrEmpty<{ msg?: string }>>('report/exchange_points')
