/*
 * Guards the sending of SMS codes and checks them later for the sign-on routes. A request needs a
 * captcha proof and a key from `verify_code`, each good for one use, and leaves the phone marked
 * as holding a code until that is spent.
 */
import { randomUUID } from 'node:crypto'
import type { getVerifyKey, sendVerifyCode } from '@/api/account/signOn'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { defineState, type Shop } from '../../core/shop'
import { SMS_CODE } from '../users/state'
import { captchas } from './captcha'

const sms = defineState(() => ({
  keys: new Set<string>(),
  /** The phones that hold an unspent code. */
  phones: new Set<string>(),
}))

/** Refuses the call unless this code was sent to this phone. */
export function checkSmsCode(shop: Shop, phone: string, code: string): void {
  if (!sms(shop).phones.has(phone)) refuse('请先获取验证码')
  if (code !== SMS_CODE) refuse('验证码错误')
}

/** Checks a code and uses it up. */
export function spendSmsCode(shop: Shop, phone: string, code: string): void {
  checkSmsCode(shop, phone, code)
  // Reached only after a successful check, so a mistyped code leaves the phone marked and the user
  // can try again.
  sms(shop).phones.delete(phone)
}

export const smsRoutes = [
  get<typeof getVerifyKey>('verify_code', ({ shop }) => {
    const key = randomUUID()
    sms(shop).keys.add(key)
    return { key }
  }),

  post<typeof sendVerifyCode>('register/verify', (call) => {
    if (!captchas(call.shop).proofs.delete(call.text('captchaVerification'))) refuse('请先完成安全验证')
    // `delete` returns whether the key was there, so one step tests it and uses it up. By now the
    // captcha proof is gone, so a failure here costs the user a new captcha as well.
    if (!sms(call.shop).keys.delete(call.text('key'))) refuse('请刷新页面重新获取')
    sms(call.shop).phones.add(call.text('phone'))
    call.msg = '验证码发送成功'
  }),
]
