import { SignInWithApple } from '@capacitor-community/apple-sign-in'
import { Capacitor, registerPlugin } from '@capacitor/core'
import { shell } from '../shell'
import type { ProviderBridge, ProviderProfile } from './types'

const PLUGIN = 'ShopProviders'
const plugin = Capacitor.isPluginAvailable(PLUGIN) ? registerPlugin<ProviderBridge>(PLUGIN) : null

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

const absent = Promise.resolve({ outcome: 'fail' } as const)

export const shellBridge: ProviderBridge = {
  async getProviders(call) {
    const providers = (await plugin?.getProviders(call))?.providers ?? []
    return { providers: call.service === 'oauth' && shell === 'ios' ? [...providers, 'apple'] : providers }
  },
  pay: (call) => plugin?.pay(call) ?? absent,
  share: (call) => plugin?.share(call) ?? absent,
  login: (call) => (call.provider === 'apple' ? signOnWithApple() : (plugin?.login(call) ?? absent)),
  getProfile: async (call) =>
    call.provider === 'apple'
      ? { outcome: 'success', userInfo: appleProfile }
      : (plugin?.getProfile(call) ?? absent),
}
