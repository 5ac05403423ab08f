import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, Paging } from '@/api/client/types'
import type { Coupon } from '@/api/marketing/coupon'
import type { StaffSide } from './mode'

interface CustomerQuery extends Partial<Paging> {
  nickname?: string
  group_id?: Id
  level?: Id
  /** Ids joined by ",". */
  label_id?: Id
}

export interface Customer {
  uid: number
  avatar: string
  nickname: string
  phone: string
  integral: Numeric
  now_money: Money
  isMember: Flag
  level_status?: Numeric
  /** In a list the text of the badge, in the details the level's id. */
  level: Numeric
  level_grade?: Numeric | null
  /** The days left of the paid membership, and its last day. */
  svip_over_day?: Numeric | null
  svip_overdue_time?: Numeric | null
}

export interface CustomerLabel {
  id: Id
  label_name: string
}

export interface CustomerDetail extends Customer {
  order_total_price: Money
  order_total_count: Numeric
  group_id: Id
  group_name: string | null
  level_name: string | null
  label_id: CustomerLabel[] | null
  real_name: string | null
  birthday: Numeric | null
  card_id: string | null
  /** The server spells it so. */
  addres: string | null
  _add_time: string | null
  coupon_num: Numeric
}

interface CustomerGroup {
  id: Id
  group_name: string
}

interface CustomerLevel {
  id: Id
  name: string
}

interface CustomerLabelGroup {
  name: string
  label?: CustomerLabel[] | null
}

/** 1 adds, 2 takes away. */
export type Direction = 1 | 2

interface AssetChange {
  status: Direction
  number: number
  /** 0 points, 1 balance. */
  type: 0 | 1
}

/** The level, the days of paid membership, a coupon, the group or the labels. */
export type CustomerChange =
  | { type: 1; uid: Id; level: Id }
  | { type: 2; uid: Id; days_status: Direction; days: Numeric }
  | { type: 3; uid: Id | Id[]; coupon_id: Id }
  | { type: 4; uid: Id | Id[]; group_id: Id }
  | { type: 5; uid: Id | Id[]; label_id: Id[] }

export const customerCalls = (side: StaffSide) => ({
  getUserList: (query: CustomerQuery) => request.get<{ list: Customer[] }>(path`${side}/user/list`, query),
  getUserGroups: () => request.get<CustomerGroup[]>(path`${side}/user/group/list`),
  getUserLabels: () => request.get<CustomerLabelGroup[]>(path`${side}/user/label/0`),
  getUserLevels: () => request.get<{ list: CustomerLevel[] }>(path`${side}/user/level/list`),
  getUserDetail: (uid: Id) => request.get<CustomerDetail>(path`${side}/user/info/${uid}`),
})

export const updateAdminUser = (change: CustomerChange) => request.post('admin/user/update', change)

export const updateUserAsset = (uid: Id, change: AssetChange) =>
  request.post(path`admin/user/update_other/${uid}`, change)

/** The coupons that a customer holds, or with `uid` 0 those that can be granted. */
export const getGrantCoupons = (query: { coupon_title: string; uid: Id }) =>
  request.get<{ list: Coupon[] }>('admin/user/coupon/grant', query)
