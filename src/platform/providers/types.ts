export type PayProvider = 'wxpay' | 'alipay'
export type SignOnProvider = 'weixin' | 'apple'
export type ProviderService = 'payment' | 'share' | 'oauth'

export interface LinkCard {
  /** A chat (the default), or Moments. */
  scene?: 'WXSceneSession' | 'WXSceneTimeline'
  href: string
  title: string
  summary?: string
  imageUrl?: string
}

/** WeChat fills all but `email`; Apple fills `openId`, and `email` when the user shares it. */
export interface ProviderProfile {
  openId: string
  unionId?: string
  nickName?: string
  avatarUrl?: string
  email?: string
}

export interface ProviderReport {
  /** "unknown" is for a request that may well have gone through, such as one whose answer never came. */
  outcome: 'success' | 'fail' | 'cancel' | 'unknown'
}

/** What the phone shell, or the page that hosts the app, implements. See docs/phone.md. */
export interface ProviderBridge {
  getProviders(call: { service: ProviderService }): Promise<{ providers: string[] }>
  pay(call: { provider: PayProvider; orderInfo: unknown }): Promise<ProviderReport>
  share(call: LinkCard & { provider: 'weixin'; type: 0 }): Promise<ProviderReport>
  login(call: { provider: SignOnProvider }): Promise<ProviderReport & { code?: string }>
  getProfile(call: { provider: SignOnProvider }): Promise<ProviderReport & { userInfo?: ProviderProfile }>
}
