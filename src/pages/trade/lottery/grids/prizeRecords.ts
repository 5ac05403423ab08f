import { PRIZE_TYPE, type LotteryRecord } from '@/api/marketing/lottery'
import { pageUrl, type PageUrl } from '@/platform/navigation'
import { isOn, toNumber } from '@/utils/values'

const { points, balance, redPacket, coupon, goods } = PRIZE_TYPE

export const TYPE_LABELS: Record<string, string | undefined> = {
  [points]: '积分',
  [balance]: '余额',
  [redPacket]: '红包',
  [coupon]: '优惠券',
  [goods]: '商品',
}

/** These reach the account by themselves. */
export const isCredited = ({ type }: LotteryRecord) => [points, balance, coupon].includes(toNumber(type))

interface PrizeAction {
  text: string
  /** The page where the prize lives. */
  url?: PageUrl
  /** Goods that have no order yet. */
  claims?: boolean
}

export function actionOf({ type, wechat_state, order_id, is_receive, oid }: LotteryRecord): PrizeAction {
  switch (toNumber(type)) {
    case points:
      return { text: '去查看', url: '/pages/mine/user_integral/index' }
    case balance:
      return { text: '去查看', url: '/pages/mine/user_money/index' }
    case coupon:
      return { text: '去查看', url: '/pages/mine/user_coupon/index' }
    case redPacket:
      return wechat_state === 'WAIT_USER_CONFIRM'
        ? { text: '去领取', url: pageUrl('/pages/mine/user_withdrawal/receiving', { type: 2, id: order_id }) }
        : { text: '已领取' }
    case goods: {
      const text = isOn(is_receive) ? '去查看' : '去领取'
      return toNumber(oid) > 0
        ? { text, url: pageUrl('/pages/trade/order_details/index', { order_id: oid }) }
        : { text, claims: true }
    }
    default:
      return { text: '去查看' }
  }
}
