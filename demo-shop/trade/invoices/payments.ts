/*
 * Keeps paid recharges and training sign-ups in one list, along with the invoice requested for
 * each. A payment counts as open until `requestInvoice` sets its `request`; from then on it leaves
 * `invoiceablePage` and appears in `applicationsOf`. All three go through `ownPayments`, so a call
 * reaches only its own user's payments of the kind asked for.
 */
import type { InvoiceApplication } from '@/api/trade/invoice'
import { ACCOUNTS } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { DAY, dateText, now } from '../../core/clock'
import { defineState } from '../../core/shop'
import { ownTitle } from './titles'

type Kind = 'recharge' | 'salon'

/** A paid recharge or training sign-up, which can be invoiced once. */
interface InvoiceablePayment {
  /**
   * Needed beside the id to find a payment, as recharges and sign-ups are numbered separately and
   * both have a 1 and a 2.
   */
  kind: Kind
  /** The recharge's or the sign-up's id. */
  id: number
  uid: number
  number: string
  /** The training's title. */
  subject: string
  price: string
  paidAt: number
  /**
   * Absent until an invoice is asked for; its presence alone closes the payment to further
   * requests.
   */
  request?: { name: string; time: number; issued: boolean }
}

function seed(kind: Kind, id: number, price: string, daysAgo: number, subject = ''): InvoiceablePayment {
  const paidAt = now() - daysAgo * DAY
  // Recharge 3 becomes CZ260000000003.
  const number = `${kind === 'recharge' ? 'CZ' : 'BM'}2600${String(id).padStart(8, '0')}`
  // Payments older than 20 days start with an issued invoice, here those of 30 and 40 days ago;
  // the other three are open.
  const request = daysAgo > 20 ? { name: '林小满', time: paidAt + DAY, issued: true } : undefined
  return { kind, id, uid: ACCOUNTS.shopper.uid, number, subject, price, paidAt, request }
}

/** Newest first. The recharges are those in the shopper's ledger of compute points. */
export const invoiceablePayments = defineState(() => [
  seed('recharge', 3, '5.00', 2),
  seed('recharge', 2, '3.00', 9),
  seed('recharge', 1, '2.00', 30),
  seed('salon', 2, '199.00', 5, '时令家宴烹饪课'),
  seed('salon', 1, '99.00', 40, '亲子烘焙体验课'),
])

const ownPayments = ({ shop, uid }: Call, kind: Kind) =>
  invoiceablePayments(shop).filter((payment) => payment.uid === uid && payment.kind === kind)

/**
 * `ownFields` adds the names that each kind's API uses for the id and number.
 */
export function invoiceablePage<Own>(
  call: Call,
  kind: Kind,
  ownFields: (payment: InvoiceablePayment) => Own,
) {
  // Filtered before paging, so `count` covers all open payments and not just this page.
  const open = ownPayments(call, kind).filter((payment) => !payment.request)
  const data = call.page(open).map((payment) => ({
    id: payment.id,
    price: payment.price,
    pay_time_text: dateText(payment.paidAt),
    ...ownFields(payment),
  }))
  return { count: open.length, data }
}

export const applicationsOf = (call: Call, kind: Kind): InvoiceApplication[] =>
  ownPayments(call, kind).flatMap(({ id, number, price, request }) => {
    // An empty list makes `flatMap` drop the payment.
    if (!request) return []
    return {
      id,
      name: request.name,
      is_invoice: Number(request.issued),
      status_text: request.issued ? '已开票' : '待开票',
      add_time_text: dateText(request.time),
      amount: price,
      order_sn: number,
    }
  })

export function requestInvoice(call: Call, kind: Kind, id: number): void {
  const payment = ownPayments(call, kind).find((own) => own.id === id) ?? refuse('支付记录不存在')
  if (payment.request) refuse('已申请过发票')
  // Looked up before the request is set, so a missing title leaves the payment open. The name is
  // copied and doesn't follow later edits of the title.
  const { name } = ownTitle(call.shop, call.uid, call.number('invoice_id'))
  payment.request = { name, time: now(), issued: false }
}
