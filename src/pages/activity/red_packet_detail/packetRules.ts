import type { RedPacketOption } from '@/api/wallet/wallet'
import { toNumber } from '@/utils/values'

type Terms = Pick<RedPacketOption, 'integral' | 'stock' | 'used_count' | 'per_limit' | 'remain_limit'>

/** How many are left; a `stock` of 0 or less sets no limit. */
const remaining = ({ stock, used_count }: Terms) =>
  toNumber(stock) > 0 ? Math.max(0, toNumber(stock) - toNumber(used_count)) : Infinity

export const stockText = (terms: Terms) =>
  remaining(terms) === Infinity ? '不限量' : `${remaining(terms)} 份`

export const limitText = ({ per_limit }: Terms) => (toNumber(per_limit) > 0 ? `${per_limit} 份` : '不限')

export const isShort = ({ integral }: Terms, myIntegral: number) => myIntegral < toNumber(integral)

/** Why a signed-in user cannot have the packet; empty when nothing stands in the way. */
export function lockReason(terms: Terms, myIntegral: number): string {
  if (toNumber(terms.per_limit) > 0 && toNumber(terms.remain_limit, NaN) === 0) return '已达兑换上限'
  if (!remaining(terms)) return '已兑完'
  return isShort(terms, myIntegral) ? '积分不足' : ''
}
