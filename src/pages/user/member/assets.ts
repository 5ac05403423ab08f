/*
 * Turns the asset ids of a design into labelled values with the page each one opens. The function
 * walks its own table instead of the ids, so repeated or unknown ids add nothing. The balance also
 * needs its switch on, and the distribution entries need the user's `spread_open`.
 */
import type { UserInfo } from '@/api/account/user'
import type { PageUrl } from '@/platform/navigation'
import { listOf, toNumber, type Numeric } from '@/utils/values'

export interface Asset {
  label: string
  value: Numeric
  url: PageUrl
}

const BALANCE = 0
/**
 * Shared by ids 6, 7 and 8, and also the mark by which they are hidden while `spread_open` is off.
 * A row given another address would escape that check.
 */
const DISTRIBUTION = '/pages/distribution/user_spread_user/index'

/** In the order of display, whatever order a design lists the ids in. */
const ASSETS = [
  [BALANCE, '余额', 'now_money', '/pages/mine/user_money/index'],
  [1, '优惠券', 'couponCount', '/pages/mine/user_coupon/index'],
  [3, '我的收藏', 'collectCount', '/pages/mine/user_goods_collection/index'],
  [2, '积分', 'integral', '/pages/mine/user_integral/index'],
  [11, '购物红包', 'voucher_balance', '/pages/mine/user_voucher/index'],
  [9, '我的卡包', 'card_sum', '/pages/mine/user_card_list/index'],
  [5, '浏览记录', 'visit_num', '/pages/mine/visit_list/index'],
  [6, '推广佣金', 'brokerage_price', DISTRIBUTION],
  [7, '推广人', 'spread_user_count', DISTRIBUTION],
  [8, '推广订单', 'spread_order_count', DISTRIBUTION],
  [10, '算力', 'ai_balance', '/pages/ai/index'],
] as const

/** The designed assets that this user may see, with the user's values. */
export const assetList = (
  ids: Numeric[] | undefined,
  user: Partial<UserInfo>,
  balanceStatus: number,
): Asset[] =>
  ASSETS.filter(([id]) => listOf(ids).map(Number).includes(id) && (id !== BALANCE || balanceStatus))
    .filter(([, , , url]) => url !== DISTRIBUTION || toNumber(user.spread_open))
    .map(([, label, field, url]) => ({ label, value: user[field] || 0, url }))
