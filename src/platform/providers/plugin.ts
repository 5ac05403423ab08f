import { registerPlugin, type PluginListenerHandle } from '@capacitor/core'

export const WECHAT_ORDER_FIELDS = [
  'appid',
  'partnerid',
  'prepayid',
  'package',
  'noncestr',
  'timestamp',
  'sign',
] as const

export type WeChatOrder = Record<(typeof WECHAT_ORDER_FIELDS)[number], string>

export interface WeChatCard {
  /** 0 is a chat, 1 is Moments. */
  scene: 0 | 1
  href: string
  title: string
  summary: string
  /** A JPEG in base64. */
  thumbnail?: string
}

export type WeChatRequest =
  | ({ kind: 'pay' } & WeChatOrder)
  | ({ kind: 'share' } & WeChatCard)
  | { kind: 'signOn'; scope: string; state: string }

export interface WeChatAnswer {
  kind?: WeChatRequest['kind']
  errCode: number
  /** A sign-on's one-time code, and the `state` of the request that it answers. */
  code?: string
  state?: string
}

export interface ProvidersStatus {
  /** WeChat is installed, and the app has an id there. */
  wechatReady: boolean
  wechatAppId: string
  /** The address that redeems a sign-on code; empty when there is none. */
  wechatRelay: string
  hasWechatSecret: boolean
  /** Only on iOS, with Alipay installed, does a payment go to another app and perhaps never answer. */
  alipayLeavesApp?: boolean
}

/** The Java and Swift halves in native/providers. They decide nothing, and touch no SDK until they are called. */
interface ShopProvidersPlugin {
  getStatus(): Promise<ProvidersStatus>
  /** Opens WeChat. Its answer, if it gives one, arrives as an event. */
  sendToWeChat(request: WeChatRequest): Promise<{ sent: boolean }>
  addListener(event: 'wechatAnswer', listener: (answer: WeChatAnswer) => void): Promise<PluginListenerHandle>
  /** Asks WeChat's server for a token with the app secret, which so stays out of the web view. */
  redeemWeChatCode(call: { code: string }): Promise<{ body: string }>
  payWithAlipay(call: { order: string }): Promise<{ resultStatus?: string }>
}

export const plugin = registerPlugin<ShopProvidersPlugin>('ShopProviders')
