/*
 * Keeps the titles to which invoices are made out, and turns one into an invoice record.
 * `ownTitle` is the way to a single title and refuses an id that isn't the user's. A record copies
 * the title's fields, so editing or deleting the title later leaves existing invoices alone.
 */
import type { InvoiceRecord, InvoiceTitle } from '@/api/trade/invoice'
import { ACCOUNTS } from '../../account/users/state'
import { refuse } from '../../core/call'
import { dateText } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'

interface Title extends InvoiceTitle {
  id: number
  uid: number
}

export const NO_BANK = { bank: '', card_number: '', address: '', tell: '' }

const personal: Title = {
  ...{ id: 1, uid: ACCOUNTS.shopper.uid, type: 1, header_type: 1, is_default: 1, ...NO_BANK },
  name: '林小满',
  duty_number: '',
  drawer_phone: ACCOUNTS.shopper.phone,
  email: 'xiaoman@example.com',
}
/**
 * Takes phone and email from the personal title, but must reset `is_default`, which would be
 * copied too.
 */
const company: Title = {
  ...{ ...personal, id: 2, header_type: 2, is_default: 0 },
  name: '杭州小满设计工作室',
  duty_number: '91330106MA2B0X7K4T',
}
const special: Title = {
  ...{ ...company, id: 3, type: 2, tell: company.drawer_phone },
  name: '杭州青穗餐饮管理有限公司',
  duty_number: '91330108MA2C1Y8L5U',
  bank: '青禾银行杭州文三支行',
  card_number: '6200123456789012',
  address: '杭州市西湖区文三路100号',
}

/** The shopper's titles in a new shop. */
export const TITLES = { personal, company, special }

/**
 * Cloned for each shop, since titles are edited in place and `TITLES` must stay as it is for the
 * seeded invoices.
 */
export const titles = defineState((): Title[] => structuredClone(Object.values(TITLES)))

/**
 * A new array of the stored objects: changing a title in it changes the shop's, while adding to it
 * or removing from it doesn't.
 */
export const titlesOf = (shop: Shop, uid: number): Title[] =>
  titles(shop).filter((title) => title.uid === uid)

export const ownTitle = (shop: Shop, uid: number, id: number): Title =>
  titlesOf(shop, uid).find((title) => title.id === id) ?? refuse('发票抬头不存在')

/** A waiting request for an order's invoice. It keeps the title as it is now. */
export function invoiceRequest(id: number, title: Title, time: number): InvoiceRecord {
  // Takes out the fields that don't belong on an invoice; the rest describes the buyer.
  const { uid, tell, is_default, ...buyer } = title
  const outcome = { is_invoice: 0, invoice_amount: '0.00', invoice_number: '', remark: '', invoice_time: '' }
  // `id` comes after the buyer's fields, so the order's id replaces the title's.
  return { ...buyer, ...outcome, id, add_time: dateText(time) }
}
