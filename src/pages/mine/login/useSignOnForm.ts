/*
 * Holds the sign-on form with its three modes, phone, account and register, and the way over to a
 * provider. `submit` checks the agreement, then the fields of the current mode, and then sends
 * that mode's request. When a provider's sign-on needs a phone, the form goes to phone mode and
 * the next submit there completes that sign-on. All modes share one set of fields, so `switchTo`
 * decides what survives a change.
 */
import { computed, reactive, ref } from 'vue'
import { loginByAccount, loginByPhone, register, type Referred } from '@/api/account/signOn'
import { resumable, useCompleteLogin } from '@/features/sign-on/completeLogin'
import { phoneChecks, proofChecks } from '@/features/sign-on/phoneChecks'
import { useAgreement } from '@/features/sign-on/useAgreement'
import { useSmsCode } from '@/features/sign-on/useSmsCode'
import { useAction } from '@/composables/useAction'
import { withLoading } from '@/platform/feedback'
import type { SignOnProvider } from '@/platform/providers'
import { passes, type Check } from '@/services/checks'
import { Tips } from '@/services/tips'
import { $Cache } from '@/utils/cache'
import { isAccount, isMobile, isPassword, isSmsCode } from '@/utils/validators'
import { useProviderSignOn } from './useProviderSignOn'

type Mode = 'phone' | 'account' | 'register'

/**
 * Read anew for each request; an empty value becomes `undefined`.
 */
const referrer = (): Referred => ({ spread_spid: $Cache.get('spid') || undefined })

export function useSignOnForm() {
  const mode = ref<Mode>('phone')
  /** `account` holds the phone too. */
  const form = reactive({ account: '', password: '', captcha: '' })
  const proof = () => ({ phone: form.account, captcha: form.captcha })

  const completeLogin = useCompleteLogin()
  const byPhone = resumable(loginByPhone)
  const byAccount = resumable(loginByAccount)
  const agreement = useAgreement()
  const providers = useProviderSignOn(() => (mode.value = 'phone'))
  const sms = useSmsCode({
    phone: () => form.account,
    type: () => (mode.value === 'register' ? 'register' : 'login'),
    // Without the agreement the phone is not checked and no code is requested.
    check: () => agreement.check() && passes(...phoneChecks(form.account)),
  })

  function switchTo(next: Mode) {
    const leavesRegistration = mode.value === 'register'
    form.captcha = ''
    // The password stays after registration, so that the new user can sign on at once.
    if (!leavesRegistration) form.password = ''
    // A code is requested for either registration or login, so crossing that border resets the SMS
    // state. Going between phone and account does not.
    if (leavesRegistration || next === 'register') sms.reset()
    // Registration needs a phone, so an account name is dropped while a valid number is kept.
    if (next === 'register' && !isMobile(form.account)) form.account = ''
    mode.value = next
  }

  // The checks hold the values of the moment they are built, so they are made again for each
  // submit.
  const codeChecks = (): Check[] => [...proofChecks(proof()), [isSmsCode(form.captcha), '请输入正确的验证码']]

  const ways: Record<Mode, { checks(): Check[]; send(): Promise<void> }> = {
    phone: {
      checks: codeChecks,
      send: () => byPhone({ ...proof(), ...referrer() }).then(completeLogin),
    },
    account: {
      checks: () => [
        [form.account, '请填写账号'],
        [isAccount(form.account), '请输入正确的账号'],
        [form.password, '请填写密码'],
      ],
      send: () =>
        byAccount({ account: form.account, password: form.password, ...referrer() }).then(completeLogin),
    },
    register: {
      checks: () => [
        ...codeChecks(),
        [form.password, '请填写登录密码'],
        [isPassword(form.password), '请输入6-16位数字加字母组合密码'],
      ],
      async send() {
        const { msg } = await register({ ...form, ...referrer() })
        Tips(msg)
        // The user may have left registration while the request ran; then the mode they chose
        // stays.
        if (mode.value === 'register') switchTo('account')
      },
    },
  }

  // The page stays open to taps, so that a second one is told to wait.
  const send = useAction(() => withLoading('请稍候', ways[mode.value].send()))

  function submit() {
    if (!agreement.check() || !passes(...ways[mode.value].checks())) return
    // In phone mode a waiting identity takes the phone and code, in place of an ordinary phone
    // login. The other modes ignore it.
    const identity = mode.value === 'phone' && providers.unbound.value
    if (identity) void providers.submit(identity, proof())
    else if (passes([!send.busy, '请勿重复点击'])) void send()
  }

  function signOnWith(provider: SignOnProvider) {
    const agreed = agreement.check()
    // Apple empties the fields even when the agreement is still missing, but no sign-on starts
    // without it.
    if (agreed || provider === 'apple') form.account = form.captcha = ''
    if (agreed) void providers.start(provider)
  }

  const offersProviders = computed(() => mode.value !== 'register' && !providers.unbound.value)

  return { mode, form, agreement, sms, offersProviders, switchTo, submit, signOnWith }
}
