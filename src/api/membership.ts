import type { UserLevelInfo } from './levels'
import { NO_AUTH, request } from './request'
import type { Money } from './types'

export interface MemberCardType {
  id: number
  type: string
  title: string
  price: Money
  pre_price: Money
  gift_amount?: Money
  voucher_amount?: Money
  integral_amount?: Money
}

export interface MemberCardInfo {
  member_type: MemberCardType[]
  member_rights: unknown[]
  member_explain: unknown
  member_coupons: unknown[]
  is_get_free: { user_info?: Record<string, unknown> }
}

export const getUserLevelInfo = () => request.get<UserLevelInfo>('user/level/info', {}, NO_AUTH)

export const getMemberCardInfo = () => request.get<MemberCardInfo>('user/member/card/index', {}, NO_AUTH)

/** Activates a membership card. */
export const drawMemberCard = (card: { member_card_code: string; member_card_pwd: string; from: string }) =>
  request.post('user/member/card/draw', card)
