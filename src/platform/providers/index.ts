import { isNative } from '../shell'
import type {
  LinkCard,
  PayProvider,
  ProviderBridge,
  ProviderProfile,
  ProviderReport,
  ProviderService,
  SignOnProvider,
} from './types'

export type * from './types'

/** The rejection of every provider call. */
class ProviderFailure {
  constructor(
    readonly reason: 'fail' | 'cancel' | 'unavailable',
    readonly msg: string,
  ) {}
}

export const isCancelled = (rejection: unknown): boolean =>
  rejection instanceof ProviderFailure && rejection.reason === 'cancel'

const NAMES = { wxpay: '微信', weixin: '微信', alipay: '支付宝', apple: 'Apple' }
const ACTIONS = { payment: '支付', share: '分享', oauth: '登录' }

const findBridge = async (): Promise<ProviderBridge | undefined> =>
  isNative
    ? (await import('./shellBridge')).shellBridge
    : (window as { shopProviders?: ProviderBridge }).shopProviders

/** The providers at hand for a service. Rejects when the platform cannot tell. */
export async function getProviders(service: ProviderService): Promise<string[]> {
  const bridge = await findBridge()
  return bridge ? (await bridge.getProviders({ service })).providers : []
}

/** A phone hides the way in that it cannot serve. A hosting page may bring its providers late, so a browser shows it. */
export const offersWeChatSignOn = async (): Promise<boolean> =>
  !isNative || (await getProviders('oauth')).includes('weixin')

/** Nothing but the provider's explicit word counts as success. */
async function ask<Report extends ProviderReport>(
  service: ProviderService,
  provider: keyof typeof NAMES,
  call: (bridge: ProviderBridge) => Promise<Report>,
): Promise<Report> {
  const action = ACTIONS[service]
  const bridge = await findBridge()
  const offered = await getProviders(service).catch((): string[] => [])
  if (!bridge || !offered.includes(provider))
    throw new ProviderFailure('unavailable', `当前环境不支持${NAMES[provider]}${action}`)

  const report = await call(bridge).catch(() => undefined)
  if (report?.outcome === 'success') return report
  throw report?.outcome === 'cancel'
    ? new ProviderFailure('cancel', `取消${action}`)
    : new ProviderFailure('fail', `${action}失败`)
}

/** Pays with the server's order data, which is passed on untouched. */
export async function requestPayment(provider: PayProvider, orderInfo: unknown): Promise<void> {
  await ask('payment', provider, (bridge) => bridge.pay({ provider, orderInfo }))
}

export async function shareToWeChat({ scene = 'WXSceneSession', ...card }: LinkCard): Promise<void> {
  await ask('share', 'weixin', (bridge) => bridge.share({ ...card, provider: 'weixin', scene, type: 0 }))
}

/** Signs on with a provider, and resolves with its one-time code when it gives one. */
export function providerSignOn(provider: SignOnProvider, { timeout = 0 } = {}): Promise<{ code?: string }> {
  return new Promise((resolve, reject) => {
    const timer = timeout
      ? setTimeout(() => reject(new ProviderFailure('fail', '登录超时')), timeout)
      : undefined
    ask('oauth', provider, (bridge) => bridge.login({ provider }))
      .then(({ code }) => resolve({ code }), reject)
      .finally(() => clearTimeout(timer))
  })
}

/** The profile of the user who has just signed on with the provider. */
export async function getProviderProfile(provider: SignOnProvider): Promise<ProviderProfile> {
  const { userInfo } = await ask('oauth', provider, (bridge) => bridge.getProfile({ provider }))
  if (!userInfo) throw new ProviderFailure('fail', '获取用户信息失败')
  return userInfo
}
