import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty } from '@/api/client/types'
import type { PhoneProof, UserInfo } from './user'

export const CAPTCHA_TYPE = 'clickWord'

/** The size in which a puzzle's points are measured, however large it is drawn. */
export const CAPTCHA_SIZE = { width: 330, height: 155 }

export interface CaptchaPuzzle {
  token: string
  /** An address, or a data address. */
  image: string
  /** The words to click, in order. */
  words: string[]
}

export interface CaptchaPoint {
  x: number
  y: number
}

export interface CaptchaAnswer {
  token: string
  points: CaptchaPoint[]
}

export type SmsType = 'register' | 'login' | 'reset' | 'supplier' | 'agent'

interface SmsRequest {
  phone: string
  type: SmsType
  key: string
  captchaType: typeof CAPTCHA_TYPE
  captchaVerification: string
}

export interface LoginReply {
  token: string
  /** The token's end: Unix seconds, or a date text. */
  expires_time: Numeric
  /** The binding page only: ask for an avatar and a nickname. */
  store_user_avatar?: Flag
}

/** With `isbind` there is no login yet: the call is to be repeated with a phone and its code. */
export type ProviderLoginReply = Partial<LoginReply> & { isbind?: Flag; userInfo?: OrEmpty<UserInfo> }

export interface Referred {
  spread_spid?: Id
}

interface Credentials {
  /** An account name or a phone. */
  account: string
  password: string
}

export const getCaptcha = () =>
  request.get<CaptchaPuzzle>('ajcaptcha', { captchaType: CAPTCHA_TYPE }, NO_AUTH)

export const checkCaptcha = (answer: CaptchaAnswer) =>
  request.post<OrEmpty<{ captchaVerification?: string }>>(
    'ajcheck',
    { captchaType: CAPTCHA_TYPE, ...answer },
    NO_AUTH,
  )

/** The key that the next request for an SMS code must carry. */
export const getVerifyKey = () => request.get<{ key: string }>('verify_code', {}, NO_AUTH)

export const sendVerifyCode = (sms: SmsRequest) => request.post('register/verify', sms, NO_AUTH)

// Some screens know the same two requests by these names.
export { getVerifyKey as getSmsKey, sendVerifyCode as sendSmsCode }

export const loginByAccount = (body: Credentials & Referred) =>
  request.post<LoginReply>('login', body, NO_AUTH)

/** Registers a phone that the shop doesn't know yet. */
export const loginByPhone = (body: PhoneProof & Referred) =>
  request.post<LoginReply>('login/mobile', body, NO_AUTH)

export const register = (body: Credentials & Referred & { captcha: string }) =>
  request.post('register', body, NO_AUTH)

export const resetPassword = (body: Credentials & { captcha: string; code?: '' }) =>
  request.post('register/reset', body, NO_AUTH)

/** Here `code` is the SMS code. */
export const loginByWechat = (body: { userInfo: object; phone: string; code: string }) =>
  request.post<ProviderLoginReply>('wechat/app_auth', body, NO_AUTH)

export const loginByApple = (body: PhoneProof & { openId: string; email: string }) =>
  request.post<ProviderLoginReply>('apple_login', body, NO_AUTH)

/** Finishes the WeChat authorisation that `key` names. */
export const bindAuthPhone = (body: PhoneProof & { key?: string }) =>
  request.post<LoginReply>('v2/wechat/auth_binding_phone', body, NO_AUTH)

/** Here `code` is the platform's sign-on code. */
export const loginByPlatformCode = (body: PhoneProof & Referred & { code?: string; spread_code?: Id }) =>
  request.post<LoginReply>('v2/routine/phone_login', body, NO_AUTH)
