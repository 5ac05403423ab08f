import { onScopeDispose, shallowRef } from 'vue'
import { loginByApple, loginByWechat } from '@/api/account/signOn'
import type { PhoneProof } from '@/api/account/user'
import { recordOrNull } from '@/api/client/reply'
import { resumable, useCompleteLogin } from '@/features/sign-on/completeLogin'
import { useAction } from '@/composables/useAction'
import { useLatest } from '@/composables/useLatest'
import { showLoading, showModal, withLoading } from '@/platform/feedback'
import { usePage } from '@/platform/navigation'
import {
  getProviderProfile,
  providerSignOn,
  type ProviderProfile,
  type SignOnProvider,
} from '@/platform/providers'
import { silentBindSpread } from '@/services/referrer'
import { toastFailure } from '@/services/tips'
import { errorText } from '@/utils/errorText'
import { isOn } from '@/utils/values'

interface Identity {
  provider: SignOnProvider
  profile: ProviderProfile
}

const APPLE_TIMEOUT = 10_000

async function identify(provider: SignOnProvider): Promise<Identity> {
  await providerSignOn(provider, { timeout: provider === 'apple' ? APPLE_TIMEOUT : 0 }).catch(() =>
    Promise.reject('登录失败'),
  )
  const profile = await getProviderProfile(provider).catch(() => Promise.reject('获取用户信息失败'))
  return { provider, profile }
}

const postIdentity = ({ provider, profile }: Identity, { phone, captcha }: PhoneProof) =>
  provider === 'weixin'
    ? loginByWechat({ userInfo: profile, phone, code: captcha })
    : loginByApple({ openId: profile.openId, email: profile.email || '', phone, captcha })

/** Signing on with WeChat or Apple, and binding a phone when the shop asks for one. */
export function useProviderSignOn(onPhoneNeeded: () => void) {
  const page = usePage()
  const completeLogin = useCompleteLogin()
  const signOn = resumable(postIdentity)
  /** The identity that waits for a phone; the next phone sign-on is its second try. */
  const unbound = shallowRef<Identity>()

  const submit = useAction(
    async (identity: Identity, proof: PhoneProof) => {
      const reply = await withLoading('登录中', signOn(identity, proof))
      // Unlike the other ways in, these calls don't name the referrer.
      if (!isOn(reply.isbind))
        return completeLogin(reply, recordOrNull(reply.userInfo)).finally(silentBindSpread)
      if (!page.isOnTop) return
      if (!(await showModal({ title: '提示', content: '请绑定手机号后，继续操作', showCancel: false })))
        return
      unbound.value = identity
      onPhoneNeeded()
    },
    { onError: (rejection) => showModal({ title: '提示', content: `错误信息${errorText(rejection)}` }) },
  )

  // No lock and no mask here: a provider's app may never answer, and the other ways must stay open.
  const latest = useLatest({ outlives: true })
  let closeLoading: (() => void) | undefined
  onScopeDispose(() => closeLoading?.())

  async function start(provider: SignOnProvider) {
    closeLoading?.()
    closeLoading = showLoading('登录中')
    const identity = identify(provider).finally(closeLoading)
    await latest.run(identity, (known) => submit(known, { phone: '', captcha: '' })).catch(toastFailure)
  }

  return { unbound, start, submit }
}
