import type { ProfileField } from '@/api/account/user'
import { request } from '@/api/client/request'
import type { Flag, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { Region } from '@/api/content/site'
import type { Coupon } from '@/api/marketing/coupon'

export interface ActivateField extends ProfileField {
  /** Of an address: the regions picked, top level first. */
  addressInfo?: Region[]
}

export interface ActivateGift {
  level_integral_status?: Flag | Numeric
  level_give_integral?: Numeric
  level_money_status?: Flag | Numeric
  level_give_money?: Money
  level_coupon_status?: Flag | Numeric
  level_give_coupon_price?: Money
}

/** Orders a membership. The pay method is chosen at the cashier, whatever is named here. */
export const createMemberCard = (card: { member_type?: number; price: number; money?: Money }) =>
  request.post<OrEmpty<{ order_id: string }>>('user/member/card/create', {
    pay_type: 'weixin',
    type: '1',
    from: 'weixin',
    ...card,
  })

export const getMemberCoupons = (paging: Paging) => request.get<Coupon[]>('user/member/coupons/list', paging)

export const getActivateInfo = () =>
  request.get<OrEmpty<{ activate_info?: ActivateField[]; activate_gift?: OrEmpty<ActivateGift> }>>(
    'user/level/activate_info',
  )

/** The body is the list itself. */
export const activateLevel = (fields: ActivateField[]) => request.post('user/level/activate', fields)
