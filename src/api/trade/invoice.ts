import { path } from '@/api/client/path'
import { CHANGES, NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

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

type SpecialFields = 'bank' | 'card_number' | 'address' | 'tell'

/** An empty `id` adds a title. The special fields travel only with a special invoice. */
export type InvoiceTitleSave = Omit<InvoiceTitle, SpecialFields> & Partial<Pick<InvoiceTitle, SpecialFields>>

/** The request for an order's invoice, with the title data that it was made with. */
export interface InvoiceRecord extends Omit<InvoiceTitle, 'tell' | 'is_default'> {
  id: number
  /** 0 waiting, 1 issued, -1 refused. */
  is_invoice: Numeric
  /** "0.00" until the issuer sets it. */
  invoice_amount: Money
  invoice_number: string
  /** The issuer's note, or the reason for a refusal. */
  remark: string
  /** When the request was handled. */
  invoice_time: string
  add_time: string
}

export interface InvoiceRecordRow extends Pick<
  InvoiceRecord,
  'id' | 'is_invoice' | 'type' | 'header_type' | 'add_time'
> {
  order?: {
    order_id: string
    pay_price: Money
    cartInfo?: { productInfo?: { image: string; store_name: string; attrInfo?: { suk: string } } }[]
  }
}

export interface InvoiceableItem {
  id: Id
  pay_time_text: string
  price: Money
}

export interface RechargeInvoiceItem extends InvoiceableItem {
  recharge_id: Id
  order_sn: string
}

export interface SalonInvoiceItem extends InvoiceableItem {
  signup_id: Id
  sign_no: string
  salon_title: string
}

export interface InvoiceablePage<Item> {
  count?: Numeric
  data?: Item[]
}

/** An invoice already requested for a recharge or a sign-up. */
export interface InvoiceApplication {
  id: Id
  /** The title's name. */
  name: string
  /** 0 while waiting. */
  is_invoice: Numeric
  status_text: string
  add_time_text: string
  amount: Money
  /** The recharge's or the sign-up's number. */
  order_sn: string
}

export const getInvoiceList = (query?: Partial<Paging>) =>
  request.get<InvoiceTitle[]>('v2/invoice', query, NO_AUTH)

/** Asks for an invoice for a paid order. */
export const makeUpInvoice = (data: { invoice_id: Id; order_id: Id }) =>
  request.post('v2/order/make_up_invoice', data)

/** Asks again; `id` is the refused request. */
export const reapplyInvoice = (data: { invoice_id: Id; id: Id }) =>
  request.post('v2/order/make_once_invoice', data)

export const getInvoiceDetail = (id: Id) => request.get<OrEmpty<InvoiceTitle>>(path`v2/invoice/detail/${id}`)

export const saveInvoice = (title: InvoiceTitleSave) =>
  request.post<{ id?: Id } | null>('v2/invoice/save', title, NO_AUTH)

export const deleteInvoice = (id: Id) => request.get(path`v2/invoice/del/${id}`, {}, CHANGES)

export const getOrderInvoiceList = (paging: Paging) =>
  request.get<InvoiceRecordRow[]>('v2/order/invoice_list', paging)

export const getOrderInvoiceDetail = (orderId: Id) =>
  request.get<{ invoice: OrEmpty<InvoiceRecord>; pay_price: Money }>(path`v2/order/invoice_detail/${orderId}`)

export const getInvoiceableRecharges = (paging: Paging) =>
  request.get<InvoiceablePage<RechargeInvoiceItem>>('v2/order/recharge_invoice_able_list', paging)

export const getRechargeInvoices = () => request.get<InvoiceApplication[]>('v2/order/recharge_invoice_list')

export const applyRechargeInvoice = (data: { recharge_id: Id; invoice_id: number }) =>
  request.post('v2/order/recharge_invoice', data)

export const getInvoiceableSignups = (paging: Paging) =>
  request.get<InvoiceablePage<SalonInvoiceItem>>('v2/order/salon_invoice_able_list', paging)

export const getSalonInvoices = () => request.get<InvoiceApplication[]>('v2/order/salon_invoice_list')

export const applySalonInvoice = (data: { signup_id: Id; invoice_id: number }) =>
  request.post('v2/order/salon_invoice', data)
