/*
 * Turns a stored invoice title into a draft, names what the draft still lacks and turns it into
 * the request that saves it. A person needs a name, a phone and an e-mail address, a company also
 * a tax number, and a company's special invoice also the bank details. The check functions return
 * undefined when satisfied, which lets one hand over to the next.
 */
import type { Id } from '@/api/client/types'
import type { InvoiceTitle, InvoiceTitleSave } from '@/api/trade/invoice'
import { isOrdinary, isPersonal, ORDINARY, PERSON } from '@/features/invoice/titles'
import { hasTaxNumber, isEmail } from '@/utils/validators'
import { isOn, toNumber } from '@/utils/values'

/** An invoice title while it is being typed. */
export const draftOf = (title: Partial<InvoiceTitle>) => ({
  type: toNumber(title.type) || ORDINARY,
  header_type: toNumber(title.header_type) || PERSON,
  name: String(title.name ?? ''),
  duty_number: String(title.duty_number ?? ''),
  drawer_phone: String(title.drawer_phone ?? ''),
  email: String(title.email ?? ''),
  bank: String(title.bank ?? ''),
  card_number: String(title.card_number ?? ''),
  address: String(title.address ?? ''),
  isDefault: isOn(title.is_default),
})

export type TitleDraft = ReturnType<typeof draftOf>

function emailProblem({ email }: TitleDraft) {
  if (!email) return '请输入您的电子邮箱'
  if (!isEmail(email)) return '请正确输入您的电子邮箱'
}

function personProblem(draft: TitleDraft) {
  if (!draft.name) return '请输入发票抬头（开具发票的姓名）'
  if (!draft.drawer_phone) return '请输入您的联系电话（手机号）'
  return emailProblem(draft)
}

function companyProblem(draft: TitleDraft) {
  if (!draft.name) return '请输入发票抬头（开具发票的企业名称）'
  if (!draft.duty_number) return '请输入单位税号（纳税人识别号）'
  // Tested after the empty case, so a missing number and a malformed one get different messages.
  if (!hasTaxNumber(draft.duty_number)) return '请正确输入单位税号（纳税人识别号）'
  // The phone is required for both types of invoice; only the wording differs.
  if (!draft.drawer_phone) return isOrdinary(draft) ? '请输入企业电话（手机号）' : '请输入联系电话（手机号）'
  return emailProblem(draft)
}

function bankProblem({ bank, card_number, address }: TitleDraft) {
  if (!bank) return '请输入您的开户银行'
  if (!card_number) return '请输入您的银行账号'
  if (!address) return '请输入您所在的企业地址'
}

/** The first thing that keeps the draft from being saved. */
export function draftProblem(draft: TitleDraft): string | undefined {
  // A personal title ends here, so its bank details are never asked for, whatever its type.
  if (isPersonal(draft)) return personProblem(draft)
  // The bank details come up only once the company checks give undefined, and an ordinary invoice
  // skips them.
  return companyProblem(draft) ?? (isOrdinary(draft) ? undefined : bankProblem(draft))
}

export function saveBody(draft: TitleDraft, id: Id): InvoiceTitleSave {
  // The bank fields are taken out of `always` and put back only for a special invoice, so details
  // typed before a switch to an ordinary one are not sent. The tax number stays in `always`, for a
  // person too. Spreading the `false` of an ordinary invoice adds nothing.
  const { bank, card_number, address, isDefault, ...always } = draft
  return {
    ...always,
    ...(!isOrdinary(draft) && { bank, card_number, address, tell: draft.drawer_phone }),
    is_default: Number(isDefault),
    id,
  }
}
