import type { StaffSide } from '@/api/staff/mode'
import { refuse, type Call } from '../core/call'
import type { Route } from '../core/routes'
import { findStaff, type Staff, type StaffRole } from './state'

/** For the paths that serve both workbenches, although they begin with "admin/" or "store/". */
export const EITHER_SIDE: StaffRole[] = ['admin', 'store']

/** The caller as a staff member. Refuses anybody of another role, or without the permission code. */
export function staffOf(call: Call, roles: StaffRole | StaffRole[], permission?: string): Staff {
  const staff = findStaff(call.shop, call.uid)
  if (!staff || ![roles].flat().includes(staff.role)) refuse('您没有权限访问')
  if (permission && !staff.permissions.includes(permission)) refuse('您没有该操作的权限')
  return staff
}

/** Routes that exist under "admin/" and under "store/". The side is also the role to pass to `staffOf`. */
export const onBothSides = (routesOf: (side: StaffSide) => Route[]): Route[] => [
  ...routesOf('admin'),
  ...routesOf('store'),
]
