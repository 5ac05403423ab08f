import { path } from '../path'
import { request } from '../request'
import type { Flag, Id, Money, Numeric, Paging } from '../types'
import type { StaffSide } from './mode'

export interface CustomerQuery extends Partial<Paging> {
  nickname?: string
  group_id?: Id
  level?: Id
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
  level: Numeric
}

export interface CustomerLabelGroup {
  name: string
  label: { id: number; label_name: string }[]
}

export type CustomerChange =
  | { type: 1; uid: Id; level: Id }
  | { type: 2; uid: Id; days_status: 1 | 2; days: Numeric }
  | { type: 3; uid: Id | Id[]; coupon_id: Id }
  | { type: 4; uid: Id | Id[]; group_id: Id }
  | { type: 5; uid: Id | Id[]; label_id: Id[] }

export const customerCalls = (side: StaffSide) => ({
  getUserList: (query: CustomerQuery) => request.get<{ list: Customer[] }>(path`${side}/user/list`, query),
  getUserGroups: () => request.get<{ id: number; group_name: string }[]>(path`${side}/user/group/list`),
  getUserLabels: () => request.get<CustomerLabelGroup[]>(path`${side}/user/label/0`),
  getUserLevels: () => request.get<{ list: { id: number; name: string }[] }>(path`${side}/user/level/list`),
  getUserDetail: (uid: Id) => request.get<Customer>(path`${side}/user/info/${uid}`),
})

export const updateAdminUser = (change: CustomerChange) => request.post('admin/user/update', change)
