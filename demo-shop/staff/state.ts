/*
 * Holds the shop's staff, four members built from the fixed accounts, and shapes the record that
 * the app gets for one of them. The list is state kept by shop, and findStaff hands out the list's
 * own entry, not a copy, so callers must not change it by accident.
 */
import type { StaffInfo } from '@/api/staff/workbench'
import { ACCOUNTS, userById, type Account } from '../account/users/state'
import { storeById } from '../catalogue/stores/state'
import { defineState, type Shop } from '../core/shop'
import { qrPicture } from '../pictures/inline'
import { PERMISSIONS } from './permissions'

export type StaffRole = 'admin' | 'store' | 'courier'

export interface Staff {
  id: number
  uid: number
  role: StaffRole
  name: string
  /** 0 for the administrator. */
  store_id: number
  is_manager: number
  /** Set when they may write off cash red packets. */
  verify_status: number
  permissions: string[]
}

/** Everybody who works for the shop. Tests change their permissions in place. */
export const staffMembers = defineState((shop): Staff[] => {
  // Later spreads win, so `fields` overrides the defaults. The clone gives each member a
  // permissions array of their own; without it, a change made in place would reach the shared
  // PERMISSIONS lists.
  const member = ({ uid }: Account, role: StaffRole, fields: Partial<Staff>) => ({
    ...{ uid, role, name: userById(shop, uid).real_name ?? '' },
    ...{ store_id: 1, is_manager: 0, verify_status: 0, permissions: [] },
    ...structuredClone(fields),
  })
  // Ids follow this order from 1: the owner gets 1 and the courier 4. A member inserted in between
  // renumbers those after it.
  return [
    member(ACCOUNTS.storeOwner, 'store', {
      is_manager: 1,
      verify_status: 1,
      permissions: PERMISSIONS.manager,
    }),
    member(ACCOUNTS.clerk, 'store', { verify_status: 1, permissions: PERMISSIONS.clerk }),
    member(ACCOUNTS.admin, 'admin', { store_id: 0, permissions: PERMISSIONS.admin }),
    member(ACCOUNTS.courier, 'courier', {}),
  ].map((each, index) => ({ ...each, id: index + 1 }))
})

export const findStaff = (shop: Shop, uid: number): Staff | undefined =>
  staffMembers(shop).find((staff) => staff.uid === uid)

/** The record of a store's staff member, as the app keeps it. */
export function staffRecord(shop: Shop, staff: Staff): StaffInfo {
  const { id, uid, name, store_id, is_manager, verify_status, permissions } = staff
  const { avatar, phone } = userById(shop, uid)
  return {
    ...{ id, store_id, staff_name: name, avatar, phone, is_manager, verify_status },
    mall_unique_auth: permissions,
    work_member_code: is_manager ? qrPicture(`helan_${uid}`) : '',
    wechat: qrPicture(shop.url(`/pages/index/index?store_id=${store_id}&spid=${uid}`)),
    store_info: { name: storeById(shop, store_id).name, product_category_status: 1 },
  }
}
