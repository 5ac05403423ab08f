/*
 * Turns a password, a phone with its SMS code or a provider's user id into a signed-on user.
 * Sign-on by phone spends the code first, then looks the phone up and creates an account when
 * nobody holds it, and `login` ends a successful sign-on by issuing a token. Registering and
 * resetting a password return no token, so the app must sign on afterwards. The routes share the
 * shop's user list and token map, and rely on a phone belonging to at most one user.
 */
import type {
  bindAuthPhone,
  loginByAccount,
  loginByApple,
  loginByPhone,
  loginByPlatformCode,
  loginByWechat,
  LoginReply,
  ProviderLoginReply,
  register,
  resetPassword,
} from '@/api/account/signOn'
import type { bindUserPhone, updateUserPhone } from '@/api/account/user'
import { refuse, type Call } from '../../core/call'
import { DAY, now } from '../../core/clock'
import { post } from '../../core/routes'
import { grantNewcomerGifts } from '../../marketing/newcomer/gifts'
import { refer } from '../../partners/invitations/state'
import { userRecord } from '../users/record'
import { addUser, issueToken, revokeTokens, userById, userByPhone, users, type User } from '../users/state'
import { captchaRoutes } from './captcha'
import { checkSmsCode, smsRoutes, spendSmsCode } from './sms'

function login(call: Call, user: User): LoginReply {
  refer(call.shop, user, call.number('spread_spid'))
  return { token: issueToken(call.shop, user.uid), expires_time: now() + 7 * DAY }
}

/** The call's phone, once its SMS code has proved it. */
function provedPhone(call: Call, phoneField = 'phone', codeField = 'captcha'): string {
  spendSmsCode(call.shop, call.text(phoneField), call.text(codeField))
  return call.text(phoneField)
}

/**
 * The user is added first because the gifts and the referral need its uid. Nothing here signs the
 * user on; callers that want a token pass the result to `login`.
 */
function signUp(call: Call, fields: Partial<User>): User {
  const user = addUser(call.shop, fields)
  grantNewcomerGifts(call.shop, user.uid)
  refer(call.shop, user, call.number('spread_spid'))
  return user
}

/**
 * Pass only a phone that `provedPhone` returned, since an unknown one creates an account at once.
 */
const ownerOf = (call: Call, phone: string): User => userByPhone(call.shop, phone) ?? signUp(call, { phone })

/** A provider's user signs on at once when known, and must prove a phone otherwise. */
function providerLogin(call: Call, openId: string | undefined, codeField: string): ProviderLoginReply {
  if (!openId) refuse('授权信息有误')
  let user = users(call.shop).find(({ openIds }) => openIds.includes(openId))
  // An unknown id without a phone gets no token, only the request to bind. The app then calls
  // again with a phone and its code.
  if (!user && !call.text('phone')) return { isbind: true }
  if (!user) {
    user = ownerOf(call, provedPhone(call, 'phone', codeField))
    // From now on the search above finds this user by the id alone. The phone may belong to an
    // older account, which then gains the provider as a further way in.
    user.openIds.push(openId)
  }
  return { ...login(call, user), userInfo: userRecord(call.shop, user.uid) }
}

/** The binding page's sign-on, which asks a new user for an avatar and a nickname. */
function bindingLogin(call: Call, authorisationField: string): LoginReply {
  if (!call.text(authorisationField)) refuse('授权已失效，请重新登录')
  const phone = provedPhone(call)
  // This must be read before `ownerOf` runs, because that call adds the missing user and the phone
  // would then look known.
  const isNew = !userByPhone(call.shop, phone)
  return { ...login(call, ownerOf(call, phone)), store_user_avatar: isNew }
}

export const signOnRoutes = [
  ...captchaRoutes,
  ...smsRoutes,

  post<typeof loginByAccount>('login', (call) => {
    const user = userByPhone(call.shop, call.text('account'))
    // Accounts made by phone or provider have an empty password, so the first test keeps an empty
    // input from matching it.
    if (!user?.password || user.password !== call.text('password')) refuse('账号或密码错误')
    return login(call, user)
  }),

  post<typeof loginByPhone>('login/mobile', (call) => login(call, ownerOf(call, provedPhone(call)))),

  post<typeof register>('register', (call) => {
    const phone = provedPhone(call, 'account')
    if (userByPhone(call.shop, phone)) refuse('手机号已注册')
    signUp(call, { phone, password: call.text('password') })
    call.msg = '注册成功'
  }),

  post<typeof resetPassword>('register/reset', (call) => {
    // Checked before the code is spent, so a password that is too short doesn't cost the user a
    // new SMS.
    if (call.text('password').length < 6) refuse('密码不能少于6位')
    const user = userByPhone(call.shop, provedPhone(call, 'account')) ?? refuse('用户不存在')
    user.password = call.text('password')
    revokeTokens(call.shop, user.uid)
    call.msg = '修改成功'
  }),

  post<typeof loginByWechat>('wechat/app_auth', (call) =>
    providerLogin(call, call.input<{ userInfo?: { openId?: string } }>().userInfo?.openId, 'code'),
  ),

  post<typeof loginByApple>('apple_login', (call) => providerLogin(call, call.text('openId'), 'captcha')),

  post<typeof bindAuthPhone>('v2/wechat/auth_binding_phone', (call) => bindingLogin(call, 'key')),

  post<typeof loginByPlatformCode>('v2/routine/phone_login', (call) => bindingLogin(call, 'code')),

  post<typeof bindUserPhone>('user/binding', (call) => {
    const user = userById(call.shop, call.uid)
    const holder = userByPhone(call.shop, call.text('phone'))
    if (holder && holder !== user && !call.number('step')) {
      // The code is checked but not spent, because the confirming call, which sends `step`, has to
      // prove the phone with it again.
      checkSmsCode(call.shop, holder.phone, call.text('captcha'))
      call.msg = '此手机号已绑定其他账号，是否改绑到当前账号？'
      return { is_bind: 1 }
    }
    const phone = provedPhone(call)
    // The former holder loses the number first, which keeps phones unique for `userByPhone`.
    if (holder) holder.phone = ''
    user.phone = phone
    call.msg = '绑定成功'
  }),

  post<typeof updateUserPhone>('user/updatePhone', (call) => {
    const user = userById(call.shop, call.uid)
    // The user's own current number is refused too, and the code stays unspent in either case.
    if (userByPhone(call.shop, call.text('phone'))) refuse('此手机号已被使用')
    user.phone = provedPhone(call)
    call.msg = '修改成功'
  }),
]
