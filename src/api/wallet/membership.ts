import { NO_AUTH, request } from '@/api/client/request'
import type { Money, Numeric, OrEmpty } from '@/api/client/types'
import type { UserLevelInfo } from '@/api/partners/levels'

export interface MemberCardType {
  id: number
  /** The tier's key. */
  type: string
  title: string
  price: Money
  /** The offer price; in force when above 0. */
  pre_price: Money
  gift_amount?: Money
  voucher_amount?: Money
  integral_amount?: Money
}

export interface MemberRight {
  id: number
  pic: string
  title: string
  explain: string
  /** HTML. */
  content?: string
}

/** The membership of whoever asks. */
export interface MemberViewer {
  uid?: Numeric
  is_ever_level?: Numeric
  is_money_level?: Numeric
  /** The tier held; it wins over `vip_type`. */
  current_vip_type?: string
  vip_type?: string
}

export interface MemberCardInfo {
  member_type?: MemberCardType[]
  member_rights?: MemberRight[]
  member_explain?: OrEmpty<{ title?: string; content?: string }>
  member_coupons?: unknown[]
  is_get_free?: OrEmpty<{ user_info?: OrEmpty<MemberViewer> }>
}

export const getUserLevelInfo = () => request.get<UserLevelInfo>('user/level/info', {}, NO_AUTH)

export const getMemberCardInfo = () => request.get<MemberCardInfo>('user/member/card/index', {}, NO_AUTH)

/** Activates a membership card. */
export const drawMemberCard = (card: { member_card_code: string; member_card_pwd: string; from: string }) =>
  request.post('user/member/card/draw', card)
