/*
 * Turns an invoice request into labelled rows for three panels. Whether the title is a company's,
 * whether the invoice is ordinary and how far the request has come decide which rows appear.
 * Optional rows go through `when`, which gives them or an empty list to spread, so the others keep
 * their order.
 */
import type { InvoiceRecord } from '@/api/trade/invoice'
import { headerText, isOrdinary, isPersonal, requestState, typeText } from '@/features/invoice/titles'

type Fact = [label: string, value: string]

const STATE_TEXTS = { waiting: '待开票', issued: '已开票', refused: '已拒绝' }

export const stateText = (invoice: InvoiceRecord) => STATE_TEXTS[requestState(invoice.is_invoice)]

/**
 * The facts are built before the condition is looked at, so they may hold undefined values that
 * are then thrown away.
 */
const when = (condition: unknown, ...facts: Fact[]) => (condition ? facts : [])

/** The rows of the three panels. The result has none until the request has been handled. */
export function invoicePanels(invoice: InvoiceRecord): Record<'title' | 'contact' | 'result', Fact[]> {
  // Decides on the tax number and the phone's label; the bank rows also need an invoice that is
  // not ordinary.
  const company = !isPersonal(invoice)
  // A remark is labelled by this state: a refused request with one shows 开票结果, 拒绝原因 and 操作时间, an
  // issued one has 发票备注 in the middle.
  const state = requestState(invoice.is_invoice)
  return {
    title: [
      ['发票类型', `电子${typeText(invoice)}发票`],
      ['抬头类型', headerText(invoice)],
      ['抬头名称', invoice.name],
      ...when(company, ['单位税号', invoice.duty_number]),
      ...when(
        company && !isOrdinary(invoice),
        ['开户银行', invoice.bank],
        ['银行账号', invoice.card_number],
        ['企业地址', invoice.address],
      ),
      ...when(invoice.invoice_number, ['发票编号', invoice.invoice_number]),
    ],
    contact: [
      [company ? '企业电话' : '联系电话', invoice.drawer_phone],
      ['电子邮箱', invoice.email],
      ['申请时间', invoice.add_time],
    ],
    result: when(
      state !== 'waiting',
      ['开票结果', stateText(invoice)],
      ...when(invoice.remark, [state === 'issued' ? '发票备注' : '拒绝原因', invoice.remark]),
      ['操作时间', invoice.invoice_time],
    ),
  }
}
