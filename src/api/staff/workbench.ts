import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

/** A staff permission code, such as "mall-admin-order". */
export type PermissionKey = string

/** The codes as a list, as a record's values, or as a text joined by ",". */
export type PermissionList = PermissionKey[] | Record<string, PermissionKey> | string

export interface StaffInfo {
  /** Absent or empty when the user is no staff member. */
  id?: Id
  store_id?: Id
  staff_name?: string
  avatar?: string
  phone?: string
  is_manager?: Numeric
  /** Set when the staff member may write off cash red packets. */
  verify_status?: Numeric
  mall_unique_auth?: PermissionList | null
  /** The pictures of the staff member's contact code, and of the code that leads into the store. */
  work_member_code?: string
  wechat?: string
  store_info?: {
    name: string
    /** Set when the store keeps categories of its own. */
    product_category_status?: Flag
  } | null
}

export interface TodoCounts {
  unshipped_count: Numeric
  refunding_count: Numeric
  /** Goods that are sold out, and goods that are low on stock. */
  outofstock: Numeric
  policeforce: Numeric
}

export interface StoreStaging {
  todayPrice: Money
  statistics: { title: string; value: Numeric }[]
  staging: OrEmpty<TodoCounts & Record<'recharge_price' | 'svip_price' | 'rate_price', Money>>
}

export const getStaffInfo = () => request.get<OrEmpty<StaffInfo>>('store/staff/info')

export const getAdminPermissions = () =>
  request.get<OrEmpty<Pick<StaffInfo, 'mall_unique_auth'>>>('admin/service/info')

export const getAdminStaging = () => request.get<TodoCounts>('admin/order/staging')

/** With `is_manager` the figures are the whole store's, without it the staff member's own. */
export const getStoreStaging = (query: { is_manager: number }) =>
  request.get<StoreStaging>('store/staff/staging', query)
