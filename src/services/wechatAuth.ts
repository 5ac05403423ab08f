import { getProviders, providerSignOn } from '@/platform/providers'
import { $Cache } from '@/utils/cache'

const CODE_KEY = 'roution_authorize_state'
const CODE_SECONDS = 10_800

export const wechatAuthHelper = {
  /** The sign-on providers, or false when the platform cannot tell. */
  getProvider: (): Promise<string[] | false> => getProviders('oauth').catch(() => false),

  /** A fresh one-time sign-on code. Rejects with null when the sign-on fails. */
  async getCode(): Promise<string | undefined> {
    const providers = await wechatAuthHelper.getProvider()
    // The server exchanges the code with WeChat, so no other provider's code would do.
    if (!providers || !providers.includes('weixin')) throw null
    const { code } = await providerSignOn('weixin').catch(() => Promise.reject(null))
    if (code) $Cache.set(CODE_KEY, code, CODE_SECONDS)
    return code
  },
}
