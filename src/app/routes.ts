import type { Component } from 'vue'
import type { RouteRecord } from '@/platform/navigation'
import { ROUTE_TITLES } from './routeTitles'

type RoutePath = keyof typeof ROUTE_TITLES

const tab = (tabIndex: number) => ({ tabIndex, backLeavesApp: true })

const FLAGS: { [Path in RoutePath]?: Partial<RouteRecord> } = {
  'pages/guide/index': { backLeavesApp: true, scrollOff: true },
  'pages/index/index': { ...tab(0), pullDown: true },
  'pages/goods_cate/goods_cate': tab(1),
  'pages/card/index': tab(2),
  'pages/official/index': { ...tab(3), pullDown: true },
  'pages/user/index': { ...tab(4), pullDown: true, noBounce: true },
  'pages/ai/index': { pullDown: true },
  'pages/ai/records': { pullDown: true },
  'pages/recipe/index': { pullDown: true },
  'pages/train/index': { pullDown: true },
  'pages/activity/salon/index': { pullDown: true },
  'pages/trade/goods_list/index': { pullDown: true },
  'pages/distribution/level_upgrade/index': { pullDown: true },
  'pages/mine/privacy/index': { systemBar: '#FFFFFF' },
  'pages/mine/user_invoice_order/index': { systemBar: '#F5F5F5' },
  'pages/merchant/orderList/index': { systemBar: '#f5f5f5' },
  'pages/share/customer_list/chat': { scrollOff: true },
  'pages/merchant/spread/index': { whiteTitle: true },
}

// A page's file begins with a small letter; the components beside it begin with a capital.
const screens = import.meta.glob<{ default: Component }>('/src/pages/**/[a-z]*.vue')

export const routes: RouteRecord[] = Object.entries(ROUTE_TITLES).map(([path, title]) => ({
  path,
  title,
  load: screens[`/src/${path}.vue`] ?? (() => import('./EmptyScreen.vue')),
  ...FLAGS[path as RoutePath],
}))
