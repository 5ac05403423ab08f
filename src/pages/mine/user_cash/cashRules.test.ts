/*
 * Table tests for the withdrawal rules: the net amount after a fee, the text an amount field
 * keeps, the body built for a method and the first check that fails. The last two tables start
 * from one filled-in form, so a row states only what matters to its case.
 */
import { expect, test } from 'vitest'
import type { ExtractType } from '@/api/wallet/withdrawal'
import { cashRequest, cutAmount, netAmount, type CashEntries } from './cashRules'

// Fractions of a cent are cut, not rounded: 12.34 less 1% is 12.2166 and gives 12.21, 88.88 less
// 0.5% is 88.4356 and gives 88.43. Empty or non-numeric text counts as 0.
test.each([
  ['100', '0.6', 99.4],
  ['12.34', '1', 12.21],
  ['88.88', '0.5', 88.43],
  ['0.29', '0', 0.29],
  ['0.01', '10', 0],
  ['', '1', 0],
  ['abc', '1', 0],
])('%j less %s%% is cut to %d', (amount, fee, net) => expect(netAmount(amount, fee)).toBe(net))

// The point decides the limit: "1234567.899" has seven characters before it and keeps two
// decimals, ten characters in all, while "12345678.9" has eight before it and is simply cut to
// eight.
test.each([
  ['12.345', '12.34'],
  ['1234567.899', '1234567.89'],
  ['12345678.9', '12345678'],
  ['.5', '.5'],
])('of %s an amount field keeps %s', (text, kept) => expect(cutAmount(text)).toBe(kept))

const FILLED: CashEntries = {
  ...{ cardholder: '周青岚', bank_code: '6222', bankname: '招商银行' },
  ...{ wechat_account: 'qinglan', alipay_name: '青岚', alipay_account: 'q@example.com' },
  amounts: { bank: '10', balance: '20', weixin: '30', alipay: '1,040.50' },
  codes: { weixin: ['/w.png'], alipay: ['/z.png'] },
}
const TERMS = { minPrice: '10.00', needsWeChatAccount: true }

test.each<[ExtractType, boolean, object]>([
  ['bank', true, { name: '周青岚', cardnum: '6222', bankname: '招商银行', money: '10' }],
  ['balance', true, { money: '20' }],
  ['weixin', true, { weixin: 'qinglan', qrcode_url: '/w.png', money: '30' }],
  ['weixin', false, { money: '30' }],
  ['alipay', true, { name: '青岚', alipay_code: 'q@example.com', qrcode_url: '/z.png', money: '1040.50' }],
])('%s (account needed: %s) sends only its own fields', (type, needsWeChatAccount, fields) => {
  const { body } = cashRequest(type, FILLED, { ...TERMS, needsWeChatAccount })
  // Strict equality also rejects keys whose value is undefined, so another method's field may not
  // appear even without a value.
  expect(body).toStrictEqual({ ...fields, extract_type: type, channel_type: 'app' })
})

test.each<[ExtractType, Partial<CashEntries>, string | undefined]>([
  ['bank', {}, undefined],
  ['bank', { amounts: { ...FILLED.amounts, bank: '9.99' } }, '提现金额不能低于：¥10.00'],
  ['bank', { cardholder: '', bank_code: '' }, '请填写持卡人姓名'],
  ['bank', { bank_code: '', bankname: '' }, '请填写卡号'],
  ['balance', { cardholder: '', amounts: { ...FILLED.amounts, balance: '' } }, '请填写提现金额'],
  ['weixin', { wechat_account: '' }, '请填写微信号'],
  ['weixin', { codes: { ...FILLED.codes, weixin: [] } }, '请上传图片'],
  ['alipay', { alipay_name: '', alipay_account: '' }, '请填写姓名'],
  ['alipay', { alipay_account: '' }, '请填写账号'],
])('%s with %j stops at %s', (type, changes, message) => {
  const { checks } = cashRequest(type, { ...FILLED, ...changes }, TERMS)
  // Finds the first check that does not hold, undefined when all of them do. Rows with two empty
  // fields therefore fix the order of the checks too.
  expect(checks.find(([holds]) => !holds)?.[1]).toBe(message)
})
