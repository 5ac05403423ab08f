import { NO_AUTH, request } from './request'
import type { Flag, Id, Numeric, Paging } from './types'

export interface InvoiceTitle {
  id: Id
  /** 1 an ordinary invoice, 2 a special one. */
  type: Numeric
  /** 1 a person, 2 a company. */
  header_type: Numeric
  name: string
  /** The tax number. */
  duty_number: string
  drawer_phone: string
  email: string
  bank: string
  card_number: string
  address: string
  /** The company's phone. */
  tell: string
  is_default: Flag
}

export const getInvoiceList = (query?: Partial<Paging>) =>
  request.get<InvoiceTitle[]>('v2/invoice', query, NO_AUTH)

/** Asks for an invoice for a paid order. */
export const makeUpInvoice = (data: { invoice_id: Id; order_id: Id }) =>
  request.post('v2/order/make_up_invoice', data)

/** Asks again; `id` is the refused request. */
export const reapplyInvoice = (data: { invoice_id: Id; id: Id }) =>
  request.post('v2/order/make_once_invoice', data)
