/*
 * Checks which rows invoicePanels adds to the five that every invoice has, read in panel order:
 * title, contact, result.
 */
import { expect, test } from 'vitest'
import type { InvoiceRecord } from '@/api/trade/invoice'
import { invoicePanels } from './invoicePanels'

const ALWAYS = ['发票类型', '抬头类型', '抬头名称', '电子邮箱', '申请时间']

// The first case has a remark but has not been handled, so the remark must not show. The codes
// come as numbers and as strings, and both have to work.
test.each<[Partial<InvoiceRecord>, string]>([
  [{ remark: '已收到' }, '联系电话'],
  [
    { header_type: '2', is_invoice: '-1', remark: '税号有误' },
    '单位税号 企业电话 开票结果 拒绝原因 操作时间',
  ],
  [
    { is_invoice: 1, invoice_number: '2633', remark: '已发送' },
    '发票编号 联系电话 开票结果 发票备注 操作时间',
  ],
  [
    { type: 2, header_type: 2, is_invoice: 1 },
    '单位税号 开户银行 银行账号 企业地址 企业电话 开票结果 操作时间',
  ],
])('%o adds the rows %s', (fields, added) => {
  const panels = invoicePanels({ type: 1, header_type: 1, ...fields } as InvoiceRecord)
  const labels = Object.values(panels).flatMap((facts) => facts.map(([label]) => label))
  expect(labels.filter((label) => !ALWAYS.includes(label)).join(' ')).toBe(added)
})
