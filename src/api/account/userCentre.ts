import { NO_AUTH, READS, request } from '@/api/client/request'
import type { Counted, Flag, Id, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface MemberDesign {
  /** The header variant, 1 to 5. */
  style: Numeric
  /** Shows the user's id in place of the phone. */
  per_show_type?: Flag
  /** The ids of the assets to show. */
  property?: Numeric[]
}

export interface OrderDesign {
  style: Numeric
}

export interface MenuEntry {
  name: string
  url: string
  pic?: string
  /** An icon's class name; the first layout prefers it to `pic`. */
  icon?: string
}

export interface MenuDesign {
  is_show: Numeric
  style: Numeric
  title?: string
  /** A link to open on a computer. */
  copyUrl?: string
  list?: MenuEntry[]
}

export interface PosterDesign {
  is_show: Numeric
  list?: { pic: string; url: string }[]
}

export interface CentreDesign {
  member?: OrEmpty<MemberDesign>
  order?: OrEmpty<OrderDesign>
  menu?: OrEmpty<MenuDesign>
  poster?: OrEmpty<PosterDesign>
}

export interface UnpaidOrder {
  img: string
  /** When it closes by itself, in Unix seconds. */
  stop_time: Numeric
}

export interface OrderAdminData {
  not_pay_order?: OrEmpty<UnpaidOrder>
}

export interface InviterInfo {
  spread_uid?: Numeric
  nickname?: string
  phone?: string
  uid_show?: Id
  store_id?: Numeric
  store_name?: string
  store_phone?: string
  /** The picture of the store's WeChat code, and its contact as text. */
  wechat_qrcode?: string
  store_wechat?: string
}

export interface SystemMessage {
  /** Ready to show. */
  add_time: string
  title: string
  content: string
}

export const getCentreDesign = () =>
  request.get<{ diy_data: OrEmpty<CentreDesign> }>('menu/user', {}, NO_AUTH)

export const getOrderAdminData = () => request.get<OrEmpty<OrderAdminData>>('menu/date')

/** Counts a visit, which shows nowhere in the app. */
export const setVisit = (url: string) => request.post('user/set_visit', { url }, { ...NO_AUTH, ...READS })

export const getStaffCode = () => request.get<{ url: string }>('store/staff/card/code')

export const getMyInviter = () => request.get<OrEmpty<InviterInfo>>('invite/my_inviter')

export const getSystemMessages = (paging: Paging) =>
  request.get<Counted<SystemMessage>>('user/message_system/list', paging)
