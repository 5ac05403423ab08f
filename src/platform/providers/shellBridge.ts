import { SignInWithApple } from '@capacitor-community/apple-sign-in'
import { shell } from '../shell'
import { payWithAlipay } from './alipay'
import { plugin } from './plugin'
import type { ProviderBridge, ProviderProfile, ProviderService } from './types'
import { payWithWeChat, shareWithWeChat, signOnWithWeChat, weChatProfile } from './wechat'

/** Apple hands the profile over together with the sign-on. */
let appleProfile: ProviderProfile | undefined

async function signOnWithApple() {
  // The client id and the redirect address matter only to Apple's web flow.
  const { response } = await SignInWithApple.authorize({
    clientId: '',
    redirectURI: '',
    scopes: 'email name',
  })
  appleProfile = response.user ? { openId: response.user, email: response.email ?? '' } : undefined
  return { outcome: 'success', code: response.authorizationCode } as const
}

async function usable(service: ProviderService): Promise<Record<string, boolean>> {
  const { wechatReady, wechatRelay, hasWechatSecret } = await plugin.getStatus()
  return {
    // Without its app, Alipay pays through a web page of its own.
    payment: { wxpay: wechatReady, alipay: true },
    share: { weixin: wechatReady },
    oauth: { weixin: wechatReady && (!!wechatRelay || hasWechatSecret), apple: shell === 'ios' },
  }[service]
}

export const shellBridge: ProviderBridge = {
  async getProviders({ service }) {
    const providers = await usable(service)
    return { providers: Object.keys(providers).filter((name) => providers[name]) }
  },
  pay: ({ provider, orderInfo }) => (provider === 'alipay' ? payWithAlipay : payWithWeChat)(orderInfo),
  share: shareWithWeChat,
  login: ({ provider }) => (provider === 'apple' ? signOnWithApple() : signOnWithWeChat()),
  getProfile: async ({ provider }) => ({
    outcome: 'success',
    userInfo: provider === 'apple' ? appleProfile : await weChatProfile(),
  }),
}
