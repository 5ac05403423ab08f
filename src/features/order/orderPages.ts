import type { Id } from '@/api/client/types'
import { openPage } from '@/platform/navigation'

export const ORDER_LIST = '/pages/trade/order_list/index'

/** Opens the review form for the line `unique` of the order numbered `uni`. */
export const evaluateTap = (unique: string | undefined, uni: Id) =>
  openPage('/pages/trade/goods_comment_con/index', { unique, uni })

/** Takes the number of an after-sales record. */
export const openRefundDetails = (order_id: Id | undefined) =>
  openPage('/pages/trade/order_after_details/index', { order_id, isReturen: 1 })
