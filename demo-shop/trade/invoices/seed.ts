/*
 * Builds the invoice of a seeded order in one of three states, by laying the state's outcome over
 * a fresh waiting request.
 */
import type { InvoiceRecord } from '@/api/trade/invoice'
import { DAY, dateText, HOUR } from '../../core/clock'
import type { Order } from '../orders/order'
import { invoiceRequest, TITLES } from './titles'

/**
 * For each state, the title used and the fields that differ from a waiting request.
 */
const REQUESTS = {
  waiting: [TITLES.personal, {}],
  refused: [TITLES.company, { is_invoice: -1, remark: '单位税号与抬头名称不一致，请核对后重新申请' }],
  issued: [
    TITLES.special,
    { is_invoice: 1, invoice_number: '26332000000418', remark: '发票已发送至您的邮箱' },
  ],
} as const

export type SeededInvoice = keyof typeof REQUESTS

export function seedInvoice(order: Order, state: SeededInvoice): InvoiceRecord {
  const [title, outcome] = REQUESTS[state]
  const time = order.times.add + DAY + HOUR
  // Later parts override earlier ones, and a false condition adds nothing. Requested 25 hours
  // after the order, an invoice is answered 28 hours after it.
  return {
    ...invoiceRequest(order.id, title, time),
    ...outcome,
    ...(state !== 'waiting' && { invoice_time: dateText(time + 3 * HOUR) }),
    ...(state === 'issued' && { invoice_amount: order.pay_price }),
  }
}
