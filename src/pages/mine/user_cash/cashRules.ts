import type { UserInfo } from '@/api/account/user'
import type { ExtractRequest, ExtractType, Payee } from '@/api/wallet/withdrawal'
import type { Check } from '@/services/checks'
import { $h, compareMoney, cutToCents, type Amount } from '@/utils/money'
import { isOn, toNumber, ungrouped } from '@/utils/values'

const METHODS = [
  { value: 'bank', label: '银行卡', caption: '提现至银行卡', flag: 'user_extract_bank_status' },
  { value: 'balance', label: '余额', caption: '提现至余额', flag: 'user_extract_balance_status' },
  { value: 'weixin', label: '微信', caption: '提现至微信', flag: 'user_extract_wechat_status' },
  { value: 'alipay', label: '支付宝', caption: '提现至支付宝', flag: 'user_extract_alipay_status' },
] as const

export const enabledMethods = (user: Partial<UserInfo> = {}) => METHODS.filter(({ flag }) => isOn(user[flag]))

/** What the user has entered in the four forms. */
export interface CashEntries extends Payee {
  /** Empty until a bank is picked. */
  bankname: string
  amounts: Record<ExtractType, string>
  /** The payment code of each wallet: one picture or none. */
  codes: Record<'weixin' | 'alipay', string[]>
}

interface CashTerms {
  minPrice: Amount
  needsWeChatAccount: boolean
}

/** What an amount field keeps of a text: eight characters, or two decimals after a point among them. */
export const cutAmount = (text: string) => /^[^.]{0,7}\..{0,2}/.exec(text)?.[0] ?? text.slice(0, 8)

/** What arrives after a fee in percent. */
export const netAmount = (amount: Amount, fee: Amount) =>
  cutToCents($h.Mul(amount, $h.Div($h.Sub(100, fee), 100)))

function payeeOf(
  type: ExtractType,
  entries: CashEntries,
  terms: CashTerms,
): { checks: Check[]; fields: Partial<ExtractRequest> } {
  if (type === 'bank') {
    const { cardholder: name, bank_code: cardnum, bankname } = entries
    return {
      fields: { name, cardnum, bankname },
      checks: [
        [name, '请填写持卡人姓名'],
        [cardnum, '请填写卡号'],
        [bankname, '请选择银行'],
      ],
    }
  }
  if (type === 'weixin' && terms.needsWeChatAccount) {
    const [qrcode_url] = entries.codes.weixin
    return {
      fields: { weixin: entries.wechat_account, qrcode_url },
      checks: [
        [entries.wechat_account, '请填写微信号'],
        [qrcode_url, '请上传图片'],
      ],
    }
  }
  if (type === 'alipay') {
    const { alipay_name: name, alipay_account: alipay_code } = entries
    const [qrcode_url] = entries.codes.alipay
    return {
      fields: { name, alipay_code, qrcode_url },
      checks: [
        [name, '请填写姓名'],
        [alipay_code, '请填写账号'],
        [qrcode_url, '请上传图片'],
      ],
    }
  }
  return { fields: {}, checks: [] }
}

/** One method's request, and what must hold before it is sent. The upper bound is the server's to check. */
export function cashRequest(
  type: ExtractType,
  entries: CashEntries,
  terms: CashTerms,
): { body: ExtractRequest; checks: Check[] } {
  const { fields, checks } = payeeOf(type, entries, terms)
  const money = ungrouped(entries.amounts[type])
  return {
    body: { ...fields, money, extract_type: type, channel_type: 'app' },
    checks: [
      ...checks,
      [toNumber(money, -1) >= 0, '请填写提现金额'],
      [compareMoney(money, terms.minPrice) >= 0, `提现金额不能低于：¥${terms.minPrice}`],
    ],
  }
}
