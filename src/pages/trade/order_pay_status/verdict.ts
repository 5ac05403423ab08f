import type { UserOrder } from '@/api/trade/order'
import type { Verdict } from '@/features/order/verdict'
import { isOn, toNumber } from '@/utils/values'

export const REPORT_VERDICT: Verdict = {
  isGood: true,
  headline: '订单已提交',
  message: '货款将由上级线下确认收单',
}

/** `mayBePaid`: a provider may have taken the money. */
export function verdictOf({ paid, pay_type }: UserOrder, mayBePaid: boolean): Verdict {
  if (isOn(paid)) return { isGood: true, headline: '订单支付成功' }
  if (pay_type === 'offline') return { isGood: true, headline: '订单创建成功' }
  if (mayBePaid) return { headline: '正在确认支付结果…' }
  return { isGood: false, headline: '等待支付...' }
}

/** The label of the group-buy button, or nothing. `status` is the query's. */
export function groupButtonOf({ pink_id, paid, pinkStatus }: UserOrder, status: number): string {
  if (!toNumber(pink_id) || !isOn(paid) || status === 1 || status === 2) return ''
  return toNumber(pinkStatus) === 2 ? '查看拼团' : '邀请好友参团'
}
