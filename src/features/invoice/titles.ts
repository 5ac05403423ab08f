import type { InvoiceTitle } from '@/api/trade/invoice'
import { toNumber, type Numeric } from '@/utils/values'

export const ORDINARY = 1
export const SPECIAL = 2
export const PERSON = 1
export const COMPANY = 2

export const TITLE_FORM = '/pages/mine/user_invoice_form/index'

type Kinds = Pick<InvoiceTitle, 'type' | 'header_type'>

export const isOrdinary = ({ type }: Kinds) => toNumber(type) === ORDINARY
export const isPersonal = ({ header_type }: Kinds) => toNumber(header_type) === PERSON

export const typeText = (kinds: Kinds) => (isOrdinary(kinds) ? '普通' : '专用')
export const headerText = (kinds: Kinds) => (isPersonal(kinds) ? '个人' : '企业')

/** Such as 专用发票抬头-企业. */
export const titleLabel = (kinds: Kinds) => `${typeText(kinds)}发票抬头-${headerText(kinds)}`

/** Such as 企业专用发票. */
export const invoiceName = (kinds: Kinds) => `${headerText(kinds)}${typeText(kinds)}发票`

/** The titles that may be used: the special ones only where special invoices are allowed. */
export const offeredTitles = (titles: readonly InvoiceTitle[], allowsSpecial: boolean) =>
  titles.filter((title) => isOrdinary(title) || (allowsSpecial && toNumber(title.type) === SPECIAL))

/** Reads a request's `is_invoice`. Whatever is neither waiting nor issued counts as refused. */
export function requestState(is_invoice: Numeric | undefined): 'waiting' | 'issued' | 'refused' {
  const state = toNumber(is_invoice)
  return state === 0 ? 'waiting' : state === 1 ? 'issued' : 'refused'
}
