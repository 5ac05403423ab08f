/*
 * Answers a lookup by uid with chosen fields of the user, once `staffOf` has been called for the
 * request.
 */
import type { StaffCalls } from '@/api/staff'
import { get } from '../core/routes'
import { EITHER_SIDE, onBothSides, staffOf } from '../staff/guard'
import { userById, type User } from '../users/state'

function customerRecord(user: User) {
  const { uid, avatar, nickname, phone, integral, now_money, pay_vip_status, vip_name, vip_status } = user
  // Without a `vip_name` the level is 0; otherwise it is one below `vip_status`, so 3 gives 2.
  const level = vip_name ? Number(vip_status) - 1 : 0
  return {
    ...{ uid, avatar, nickname, phone, integral, now_money },
    ...{ isMember: Number(pay_vip_status), level, level_grade: level },
  }
}

export const customerRoutes = onBothSides((side) => [
  get<StaffCalls['getUserDetail']>(`${side}/user/info/:uid`, (call) => {
    staffOf(call, EITHER_SIDE)
    return customerRecord(userById(call.shop, call.number('uid')))
  }),
])
