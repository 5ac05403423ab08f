import type { Numeric } from '@/api/client/types'
import { $h } from '@/utils/money'
import { toNumber } from '@/utils/values'

export const POINTS_MALL = '/pages/activity/points_mall/index'
export const EXCHANGE_RECORDS = '/pages/activity/points_order/index'
export const MY_COUPONS = '/pages/mine/user_coupon/index'

/** The picture of an empty list of things that points buy. */
export const NOTHING_ON_OFFER = '/statics/images/noActivity.gif'

/** "12,345". */
export const formatPoints = (points: Numeric | null | undefined) => toNumber(points).toLocaleString('en-US')

/** How many points are missing for a price; 0 when it can be afforded. */
export const shortfall = (price: Numeric | null | undefined, points: Numeric | null | undefined) =>
  Math.max(0, $h.Sub(price, points))
