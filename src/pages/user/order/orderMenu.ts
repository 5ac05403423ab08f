/*
 * Builds the order shortcuts by joining a fixed table of titles, addresses and count fields with
 * the icon set of the chosen style. The two are matched by position alone, and the counts are
 * looked up by field name.
 */
import type { OrderStatusNum } from '@/api/account/user'
import { toNumber } from '@/utils/values'

const SHORTCUTS = [
  ['待支付', '/pages/trade/order_list/index?status=0', 'unpaid_count'],
  ['待发货', '/pages/trade/order_list/index?status=1', 'unshipped_count'],
  ['待收货', '/pages/trade/order_list/index?status=10', 'received_count'],
  ['待评价', '/pages/trade/order_list/index?status=3', 'evaluated_count'],
  ['售后/退款', '/pages/mine/user_return_list/index', 'refunding_count'],
] as const

/**
 * Each set follows the order of `SHORTCUTS`: the icon at index 0 belongs to 待支付, the one at index
 * 4 to 售后/退款. Adding or moving a shortcut means changing all three sets alike.
 */
const ICON_SETS: Record<number, string[]> = {
  1: [
    'icon-ic_daifukuan12',
    'icon-ic_daifahuo11',
    'icon-ic_daishouhuo1',
    'icon-ic_daipingjia1',
    'icon-ic_daituikuan1',
  ],
  2: [
    'icon-ic_daifukuan2',
    'icon-ic_daifahuo2',
    'icon-ic_daishouhuo2',
    'icon-ic_daipingji2',
    'icon-ic_daituikuan2',
  ],
  3: [
    'icon-ic_daifukuan',
    'icon-ic_daifahuo',
    'icon-ic_daishouhuo',
    'icon-ic_daipingjia',
    'icon-ic_daituikuan',
  ],
}

/** The five order shortcuts in a style's icons; none for an unknown style. */
export function orderMenu(style: number, counts: OrderStatusNum | undefined) {
  const icons = ICON_SETS[style]
  if (!icons) return []
  return SHORTCUTS.map(([title, url, count], index) => ({
    title,
    url,
    icon: icons[index],
    num: toNumber(counts?.[count]),
  }))
}
