import { ACCOUNTS } from '#demo/account/users/state'
import { Shop } from '#demo/core/shop'
import { findStaff, staffRecord } from '#demo/staff/state'
import type { OpenOptions } from './app'

/**
 * Starts as a staff member who has been to their workbench, with its mode, record and permission codes stored:
 * `app.open(url, asStaff('clerk'))`, or `...asStaff('admin')` in a row of the all-pages table.
 * Other `permissions` change only what the app shows; the shop's own are in `staffMembers`.
 */
export function asStaff(as: 'admin' | 'storeOwner' | 'clerk', permissions?: string[]): OpenOptions {
  const shop = new Shop('')
  const staff = findStaff(shop, ACCOUNTS[as].uid)!
  const isAdmin = staff.role === 'admin'
  return {
    as,
    storage: {
      STORE_NUM: Number(isAdmin),
      STORE_STAFF_INFO: JSON.stringify(isAdmin ? {} : staffRecord(shop, staff)),
      mall_unique_auth: permissions ?? staff.permissions,
    },
  }
}

/** The staff routes that several test files name. */
export const STAFF_ROUTES = {
  adminWorkbench: 'pages/merchant/work/index',
  storeWorkbench: 'pages/merchant/work/store',
  goods: 'pages/merchant/goods/index',
  orders: 'pages/merchant/orderList/index',
  afterSales: 'pages/merchant/refundOrderList/index',
  customers: 'pages/merchant/user/list',
  customer: 'pages/merchant/user/index',
} as const
