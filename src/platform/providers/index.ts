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
    readonly reason: 'fail' | 'cancel' | 'unknown' | 'unavailable',
    readonly msg: string,
  ) {}
}

const failedWith = (reason: ProviderFailure['reason']) => (rejection: unknown) =>
  rejection instanceof ProviderFailure && rejection.reason === reason

export const isCancelled = failedWith('cancel')
/** The request may have gone through all the same. */
export const isUndecided = failedWith('unknown')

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
  switch (report?.outcome) {
    case 'success':
      return report
    case 'cancel':
      throw new ProviderFailure('cancel', `取消${action}`)
    case 'unknown':
      throw new ProviderFailure('unknown', `${action}结果待确认`)
    default:
      throw new ProviderFailure('fail', `${action}失败`)
  }
}

/** Pays with the server's order data, which is passed on untouched. */
export async function requestPayment(provider: PayProvider, orderInfo: unknown): Promise<void> {
  await ask('payment', provider, (bridge) => bridge.pay({ provider, orderInfo }))
}

/** Resolves with whether WeChat says that it was sent. Whoever stays there afterwards returns without an answer. */
export const shareToWeChat = ({ scene = 'WXSceneSession', ...card }: LinkCard): Promise<boolean> =>
  ask('share', 'weixin', (bridge) => bridge.share({ ...card, provider: 'weixin', scene, type: 0 })).then(
    () => true,
    (failure) => !isUndecided(failure) && Promise.reject(failure),
  )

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
