/*
 * Builds phone and captcha checks as pairs of a value and the message for its failure.
 */
import type { PhoneProof } from '@/api/account/user'
import type { Check } from '@/services/checks'
import { isMobile } from '@/utils/validators'

/** `ending` closes both messages. */
export const phoneChecks = (phone: string, ending = ''): Check[] => [
  [phone, `请填写手机号码${ending}`],
  [isMobile(phone), `请输入正确的手机号码${ending}`],
]

/**
 * `ending` reaches the phone's messages only.
 */
export const proofChecks = ({ phone, captcha }: PhoneProof, ending = ''): Check[] => [
  ...phoneChecks(phone, ending),
  [captcha, '请填写验证码'],
]
