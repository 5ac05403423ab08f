import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { ProductActivity, ProductListItem } from '@/api/goods'
import { openPage, pageUrl, type PageUrl } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'

export const ACTIVITY_PAGE = '/pages/activity/goods_details/index'
export const FLASH_SALE = 1
const BARGAIN = 2
export const GROUP_BUY = 3
export const POINTS_GOODS = 4
export const PRESALE = 6
export const NEWCOMER_GOODS = 7

export type GoodsLink = Pick<ProductListItem, 'is_presale_product' | 'activity'> & { id: Id }

/** The page of a flash sale or a group buy. Other activities have none. */
export function activityPageUrl({ type, id, time }: ProductActivity): PageUrl | undefined {
  const kind = toNumber(type)
  if (kind === FLASH_SALE) return pageUrl(ACTIVITY_PAGE, { id, type: kind, time_id: time ?? '', status: 1 })
  if (kind === GROUP_BUY) return pageUrl(ACTIVITY_PAGE, { id, type: kind })
}

/** Opens a row of any goods list: presale and activity goods on the activity page, the rest on their own. */
export function toGoodsDetail(item: GoodsLink, { fromType }: { fromType?: number } = {}): void {
  if (isOn(item.is_presale_product)) return void openPage(ACTIVITY_PAGE, { id: item.id, type: PRESALE })

  const activity = recordOrNull(item.activity)
  if (toNumber(activity?.type) === BARGAIN) void Tips('砍价活动已下线')
  const activityUrl = activity && activityPageUrl(activity)
  openPage(activityUrl ?? pageUrl('/pages/goods_details/index', { id: item.id, fromType }))
}
