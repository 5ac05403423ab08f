/*
 * Fetches the records that a canvas repeats over, for designs in goods or coupon mode.
 * `recordsQuery` builds the query from the settings, either from filters or from a list of
 * hand-picked ids, and `fetchData` sends it to the endpoint of the mode. Where no query results,
 * no request is made and the list is empty.
 */
import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getLayoutCoupons, getLayoutGoods, type LayoutQuery, type LayoutRecord } from '@/api/content/diyCards'
import { toNumber } from '@/utils/values'
import type { Settings } from '../../settings'

type Mode = 'goods' | 'coupon'

/** For this `user_type` the way of handing out is no filter. */
const MEMBERS = 2

function couponFilters(settings: Settings): LayoutQuery {
  const user_type = settings.field('couponUserType', 'activeValue')
  const is_min_price = settings.field('couponThreshold', 'tabVal')
  // An empty period leaves both ends undefined, which means no limit in time.
  const [start_time, end_time] = settings.list('couponTime', 'val')
  return {
    type: settings.field('couponType', 'activeValue'),
    user_type,
    send_type: toNumber(user_type) === MEMBERS ? undefined : settings.field('couponSendType', 'activeValue'),
    is_min_price,
    min_price: toNumber(is_min_price) === 1 ? settings.field('couponThresholdValue', 'val') : undefined,
    start_time,
    end_time,
  }
}

/** Nothing where the design names no records. */
export function recordsQuery(settings: Settings, mode: Mode): LayoutQuery | undefined {
  // Must come before the check of the choice: a missing source gives no query, while a source of 0
  // stands for hand-picked records.
  if (!settings.has(`${mode}DataSource`)) return undefined
  const common = {
    limit: settings.field(`${mode}Num`, 'val'),
    order: settings.field(`${mode}Sort`, 'tabVal'),
    sort: settings.field(`${mode}SortRule`, 'tabVal'),
  }
  if (settings.choice(`${mode}DataSource`)) {
    const filters =
      mode === 'goods' ? { cate_ids: settings.ids('goodsClass', 'activeValue') } : couponFilters(settings)
    return { ...common, ...filters }
  }
  const ids = settings
    .list<{ id: Id }>(`${mode}List`)
    .map(({ id }) => id)
    .join(',')
  // An empty list joins to an empty string and gives no query, instead of one without `ids` that
  // would name no particular records.
  return ids ? { ...common, ids } : undefined
}

export async function fetchData(settings: Settings, mode: string): Promise<LayoutRecord[]> {
  // Any other mode makes this false, so it ends in the empty list below.
  const query = (mode === 'goods' || mode === 'coupon') && recordsQuery(settings, mode)
  if (!query) return []
  const { data } = await (mode === 'goods' ? getLayoutGoods : getLayoutCoupons)(query)
  return recordsOf(data)
}
