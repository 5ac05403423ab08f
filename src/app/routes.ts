import EntryPage from '@/pages/guide/index.vue'
import HomePage from '@/pages/index/index.vue'
import type { RouteRecord } from '@/platform/navigation'
import { ROUTE_TITLES } from './routeTitles'
import { importScreen } from './screens'

type RoutePath = keyof typeof ROUTE_TITLES

const tab = (tabIndex: number) => ({ tabIndex, backLeavesApp: true })

const LIST = '/pages/trade/goods_list/index'
const DETAILS = '/pages/goods_details/index'
const CHECKOUT = '/pages/trade/order_confirm/index'
const STAFF_ORDERS = '/pages/merchant/orderList/index'

const FLAGS: { [Path in RoutePath]?: Partial<RouteRecord> } = {
  // Nearly every launch begins here and goes on to the home tab, so these two come with the app's own script.
  'pages/guide/index': { backLeavesApp: true, scrollOff: true, load: async () => ({ default: EntryPage }) },
  'pages/index/index': {
    ...tab(0),
    pullDown: true,
    leadsTo: [LIST, DETAILS],
    load: async () => ({ default: HomePage }),
  },
  'pages/goods_cate/goods_cate': { ...tab(1), leadsTo: [LIST, DETAILS] },
  'pages/card/index': tab(2),
  'pages/official/index': { ...tab(3), pullDown: true },
  'pages/user/index': {
    ...tab(4),
    pullDown: true,
    noBounce: true,
    leadsTo: ['/pages/trade/order_list/index', '/pages/distribution/report_zone/index'],
  },
  'pages/ai/index': { pullDown: true },
  'pages/ai/records': { pullDown: true },
  'pages/recipe/index': { pullDown: true },
  'pages/train/index': { pullDown: true },
  'pages/activity/salon/index': { pullDown: true },
  'pages/trade/goods_search/index': { leadsTo: [LIST] },
  'pages/trade/goods_list/index': { pullDown: true, leadsTo: [DETAILS] },
  'pages/goods_details/index': { leadsTo: [CHECKOUT] },
  'pages/activity/goods_details/index': { leadsTo: [CHECKOUT] },
  'pages/trade/order_confirm/index': { leadsTo: ['/pages/trade/cashier/index'] },
  'pages/trade/order_list/index': { leadsTo: ['/pages/trade/order_details/index'] },
  'pages/distribution/level_upgrade/index': { pullDown: true },
  'pages/mine/privacy/index': { systemBar: '#FFFFFF' },
  'pages/mine/user_invoice_order/index': { systemBar: '#F5F5F5' },
  'pages/merchant/work/index': { leadsTo: [STAFF_ORDERS] },
  'pages/merchant/work/store': { leadsTo: [STAFF_ORDERS] },
  'pages/merchant/orderList/index': { systemBar: '#f5f5f5' },
  'pages/share/customer_list/chat': { scrollOff: true },
}

/** The routes with the flag `forgetsCartOrigin`. */
const FORGET_CART_ORIGIN = new Set<RoutePath>([
  'pages/activity/points_mall/index',
  'pages/activity/goods_details/index',
  'pages/merchant/logistics/index',
  'pages/distribution/promoter_center/index',
  'pages/distribution/promoter_list/index',
  'pages/distribution/user_spread_code/index',
  'pages/distribution/user_spread_money/index',
  'pages/distribution/user_spread_user/index',
  'pages/merchant/user_distribution_level/index',
  'pages/merchant/user_vip/index',
  'pages/member/vip_active/index',
  'pages/member/vip_coupon/index',
  'pages/mine/user_address/index',
  'pages/mine/user_address_list/index',
  'pages/mine/user_cash/index',
  'pages/mine/user_coupon/index',
  'pages/mine/user_integral/index',
  'pages/mine/user_invoice_form/index',
  'pages/mine/user_invoice_list/index',
  'pages/mine/user_invoice_order/index',
  'pages/mine/user_money/index',
  'pages/mine/user_payment/index',
  'pages/mine/user_return_list/index',
  'pages/mine/user_sign_list/index',
  'pages/mine/user_voucher/index',
  'pages/mine/user_withdrawal/index',
  'pages/trade/goods_comment_con/comment_con',
  'pages/trade/goods_comment_con/index',
  'pages/trade/goods_comment_con/lottery_comment',
  'pages/trade/goods_comment_list/index',
  'pages/trade/goods_list/index',
  'pages/trade/goods_logistics/index',
  'pages/trade/goods_return/index',
  'pages/trade/goods_return_list/index',
  'pages/trade/goods_search/index',
  'pages/trade/order_after_details/index',
  'pages/trade/order_details/index',
  'pages/trade/order_list/index',
  'pages/trade/order_refund_goods/index',
  'pages/trade/reservation_list/index',
])

export const routes: RouteRecord[] = Object.entries(ROUTE_TITLES).map(([path, title]) => ({
  path,
  title,
  load: () => importScreen(path),
  forgetsCartOrigin: FORGET_CART_ORIGIN.has(path as RoutePath),
  ...FLAGS[path as RoutePath],
}))
