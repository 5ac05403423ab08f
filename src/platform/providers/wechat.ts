import { sendHttp } from '../network'
import { withQuery } from '../query'
import { awaitAnswer } from './awaitAnswer'
import { plugin, type WeChatAnswer, type WeChatRequest } from './plugin'
import type { LinkCard, ProviderProfile, ProviderReport } from './types'
import { cardForWeChat, orderForWeChat } from './wechatRequests'

const OUTCOMES: Record<number, ProviderReport['outcome']> = { 0: 'success', [-2]: 'cancel' }

const reportOf = (answer?: WeChatAnswer): ProviderReport => ({
  outcome: answer ? (OUTCOMES[answer.errCode] ?? 'fail') : 'unknown',
})

/** Ends the wait for the last request's answer. */
let giveUpLast = () => {}

/** Rejects when WeChat cannot be opened. Resolves with nothing when no answer comes, or a newer request does. */
async function ask(request: WeChatRequest): Promise<WeChatAnswer | undefined> {
  giveUpLast()
  let hear: (answer?: WeChatAnswer) => void
  const heard = new Promise<WeChatAnswer | undefined>((resolve) => (hear = resolve))
  giveUpLast = () => hear()
  // The late answer to a share must not pass for that of a payment.
  const listener = await plugin.addListener(
    'wechatAnswer',
    (answer) => answer.kind === request.kind && hear(answer),
  )
  async function send() {
    if (!(await plugin.sendToWeChat(request)).sent) throw new Error('WeChat did not open')
    return heard
  }
  return awaitAnswer(send).finally(() => void listener.remove())
}

export const payWithWeChat = async (orderInfo: unknown) =>
  reportOf(await ask({ kind: 'pay', ...orderForWeChat(orderInfo) }))

export const shareWithWeChat = async (card: LinkCard) =>
  reportOf(await ask({ kind: 'share', ...(await cardForWeChat(card)) }))

/** The code of the last sign-on, until its profile is asked for. */
let unredeemed: string | undefined
/** The `state` of the sign-ons that wait for an answer. After a double tap, WeChat may answer either. */
let openState: string | undefined

export async function signOnWithWeChat(): Promise<ProviderReport & { code?: string }> {
  unredeemed = undefined
  const state = (openState ??= crypto.getRandomValues(new Uint32Array(4)).join(''))
  const answer = await ask({ kind: 'signOn', scope: 'snsapi_userinfo', state })
  if (answer?.errCode !== 0) return reportOf(answer)
  // Any app can send an answer. Without our state, the code may be somebody else's.
  if (answer.state !== state || !answer.code) return { outcome: 'fail' }
  openState = undefined
  unredeemed = answer.code
  return { outcome: 'success', code: answer.code }
}

const get = (address: string, query: object) =>
  sendHttp({ url: withQuery(address, query), method: 'GET', headers: {} })

async function redeem(code: string): Promise<string> {
  const { wechatAppId, wechatRelay } = await plugin.getStatus()
  return wechatRelay
    ? get(wechatRelay, { appid: wechatAppId, code, grant_type: 'authorization_code' })
    : (await plugin.redeemWeChatCode({ code })).body
}

type Reply = Record<string, string | undefined>

/** The profile of the user who has just signed on. WeChat refuses with status 200, in a reply that lacks the fields. */
export async function weChatProfile(): Promise<ProviderProfile | undefined> {
  const code = unredeemed
  unredeemed = undefined
  if (!code) return
  const { access_token, openid, unionid }: Reply = JSON.parse(await redeem(code))
  if (!access_token || !openid) return
  const user: Reply = JSON.parse(
    await get('https://api.weixin.qq.com/sns/userinfo', { access_token, openid }),
  )
  if (!user.openid) return
  return {
    openId: user.openid,
    unionId: user.unionid ?? unionid,
    nickName: user.nickname,
    avatarUrl: user.headimgurl,
  }
}
