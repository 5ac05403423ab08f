/*
 * Fills in invoice titles step by step to see which problem draftProblem names next, and compares
 * the bodies saveBody builds for the two kinds of invoice. The steps of a case add to one draft,
 * so their order is also the order in which the checks must speak.
 */
import { expect, test } from 'vitest'
import { draftOf, draftProblem, saveBody, type TitleDraft } from './titleDraft'

/**
 * The problem is the one expected after the typed fields are added; undefined means the draft can
 * be saved.
 */
type Step = [typed: Partial<TitleDraft>, problem: string | undefined]

/**
 * `then` is what is asked for once the address is valid, left out where the e-mail is the last
 * check.
 */
const email = (then?: string): Step[] => [
  [{ drawer_phone: '0571' }, '请输入您的电子邮箱'],
  [{ email: 'man@example' }, '请正确输入您的电子邮箱'],
  [{ email: 'man@example.com' }, then],
]
/**
 * The refused tax number has the letter O where the accepted one has a zero. The accepted one also
 * stands between other characters, so the number need only occur in the text.
 */
const company = (type: number, then: string): Step[] => [
  [{ type, header_type: 2 }, '请输入发票抬头（开具发票的企业名称）'],
  [{ name: '小满设计' }, '请输入单位税号（纳税人识别号）'],
  [{ duty_number: '91330106MA2BOX7K4T' }, '请正确输入单位税号（纳税人识别号）'],
  [{ duty_number: '税号91330106MA2B0X7K4T。' }, then],
]

test.each<[string, Step[]]>([
  [
    'a person',
    [
      [{}, '请输入发票抬头（开具发票的姓名）'],
      [{ name: '林小满' }, '请输入您的联系电话（手机号）'],
      ...email(),
    ],
  ],
  ['a company', [...company(1, '请输入企业电话（手机号）'), ...email()]],
  [
    'a special invoice',
    [
      ...company(2, '请输入联系电话（手机号）'),
      ...email('请输入您的开户银行'),
      [{ bank: '青禾银行' }, '请输入您的银行账号'],
      [{ card_number: '6200' }, '请输入您所在的企业地址'],
      [{ address: '文三路' }, undefined],
    ],
  ],
])('the checks for %s ask for one thing after the other', (_, steps) => {
  const draft = draftOf({})
  for (const [typed, problem] of steps) expect(draftProblem(Object.assign(draft, typed))).toBe(problem)
})

test('the bank fields travel only with a special invoice, the tax number always', () => {
  const fields = { name: 'n', duty_number: 'd', drawer_phone: 'p', email: 'e' }
  const bank = { bank: 'b', card_number: 'c', address: 'a' }
  // One number sets both fields: 1 is an ordinary invoice for a person, 2 a special one for a
  // company.
  const body = (kind: number) => saveBody(draftOf({ ...fields, ...bank, type: kind, header_type: kind }), '')
  expect(body(1)).toEqual({ ...fields, type: 1, header_type: 1, is_default: 0, id: '' })
  expect(body(2)).toEqual({ ...fields, ...bank, tell: 'p', type: 2, header_type: 2, is_default: 0, id: '' })
})
