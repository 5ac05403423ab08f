import type { PageUrl } from '@/platform/navigation'

/** The lists that the workbenches, the tab bar and the quick navigation lead to. */
export const STAFF_PAGES = {
  goods: '/pages/merchant/goods/index',
  orders: '/pages/merchant/orderList/index',
  afterSales: '/pages/merchant/refundOrderList/index',
  customers: '/pages/merchant/user/list',
} as const

export const workbenchOf = (storeNum: number): PageUrl =>
  storeNum ? '/pages/merchant/work/index' : '/pages/merchant/work/store'
