/*
 * Answers the workbench's read requests: the caller's staff record and the counts and sums of
 * their work. Except for the first route, each handler resolves the caller through staffOf with
 * the role it needs, then passes that record on to narrow the data.
 */
import type { getOrderTimeStats } from '@/api/staff/statistics'
import type * as api from '@/api/staff/workbench'
import { get } from '../core/routes'
import { periodStats, storeStaging, todoCounts } from './figures'
import { staffOf } from './guard'
import { findStaff, staffRecord } from './state'
import { takingsFor } from './statistics/takings'

export const workbenchRoutes = [
  get<typeof api.getStaffInfo>('store/staff/info', ({ shop, uid }) => {
    const staff = findStaff(shop, uid)
    return staff?.role === 'store' ? staffRecord(shop, staff) : []
  }),

  get<typeof api.getStoreStaging>('store/staff/staging', (call) => {
    const staff = staffOf(call, 'store')
    // Both must hold: a clerk who sends is_manager=1 still gets false.
    return storeStaging(call.shop, staff, Boolean(staff.is_manager && call.number('is_manager')))
  }),

  get<typeof api.getAdminPermissions>('admin/service/info', (call) => ({
    mall_unique_auth: staffOf(call, 'admin').permissions,
  })),

  get<typeof api.getAdminStaging>('admin/order/staging', (call) =>
    todoCounts(call.shop, staffOf(call, 'admin')),
  ),

  get<typeof getOrderTimeStats>('admin/order/time', (call) =>
    periodStats(takingsFor(call.shop, staffOf(call, 'admin')), call.number('type', 1)),
  ),
]
