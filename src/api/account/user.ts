import { CHANGES, NO_AUTH, request } from '@/api/client/request'
import type { Flag, Money, Numeric, OrEmpty } from '@/api/client/types'

export interface OrderStatusNum {
  unpaid_count?: Numeric
  unshipped_count?: Numeric
  received_count?: Numeric
  evaluated_count?: Numeric
  refunding_count?: Numeric
}

/** The value that a user saved for one custom field, found by its label `info`. */
export interface ProfileValue {
  info: string
  /** For a "radio" field, the option's index as text. */
  value?: string
  province?: string
  city?: string
  district?: string
}

/** A custom registration field, as the shop defines it. */
export interface ProfileField extends ProfileValue {
  /** The placeholder, and the toast when the field fails its check. */
  tip: string
  format: 'text' | 'num' | 'mail' | 'date' | 'id' | 'phone' | 'radio' | 'address'
  required: Numeric
  singlearr?: string[]
}

interface UserAssets {
  /** The balance. */
  now_money: Money
  /** Points. */
  integral: Numeric
  voucher_balance: Money
  ai_balance: Numeric
  couponCount: Numeric
  collectCount: Numeric
  card_sum: Numeric
  visit_num: Numeric
  orderStatusNum: OrderStatusNum
  /** The totals recharged and spent. */
  recharge: Money
  orderStatusSum: Money
  balance_func_status: Flag
  recharge_switch: Flag
  special_invoice: Flag
}

interface UserMembership {
  /** -1 once a paid membership has run out. */
  vip_status: Numeric
  vip_name: string
  is_money_level: Flag
  svip_open: Flag
  level_status: Flag
  member_func_status: Flag
  pay_vip_status: Flag
  pay_vip_level_name: string
  pay_vip_forever: Flag
  /** Unix seconds. */
  pay_vip_expire_time: Numeric
  /** Percent of the price, as are all the discounts here. */
  pay_vip_discount: Numeric
  pay_vip_min_discount: Numeric
}

interface UserStoreLevel {
  is_store_owner: Numeric
  grade_grade: Numeric
  grade_name: string
  grade_discount: Numeric
  /** 1 still to do, 2 under review, 3 open, 4 rejected. */
  open_store_step: Numeric
  /** Of the last store application: 0 waiting, 2 rejected; absent without one. */
  store_apply_status: Numeric
  store_apply_msg: string
  my_store_name: string
  my_store_image: string
  my_store_introduction: string
  /** Stand in for `my_store_name` and `grade_discount`. */
  store_name: string
  discount: Numeric
  /** 1 when the store centre's business is open to the user. */
  is_biz_user: Numeric
  store_admin_url: string
}

interface UserDistribution {
  can_spread: Numeric
  /** The referrer's id and name. */
  spread_uid: Numeric
  spread_info: string
  spread_open: Flag
  is_promoter: Flag
  /** -1 when the user never applied. */
  promoter_status: Numeric
  spread_user_count: Numeric
  spread_order_count: Numeric
  /** All commission, and the part of it that can be withdrawn. */
  brokerage_price: Money
  commissionCount: Money
  /** The frozen part, and for how many days new commission is frozen. */
  broken_commission: Money
  broken_day: Numeric
  user_extract_bank_status: Flag
  user_extract_balance_status: Flag
  user_extract_wechat_status: Flag
  user_extract_alipay_status: Flag
}

/** The signed-in user's record. The server leaves out what does not apply. */
export interface UserInfo extends Partial<UserAssets & UserMembership & UserStoreLevel & UserDistribution> {
  uid: number
  nickname: string
  avatar: string
  phone?: string
  real_name?: string
  register_extend_info?: ProfileField[]
  extend_info?: ProfileValue[]
}

export interface UserEdit {
  avatar: string
  nickname: string
  extend_info?: ProfileField[]
}

export interface PhoneProof {
  phone: string
  /** The SMS code. */
  captcha: string
}

export const getUserInfo = () => request.get<UserInfo>('user')

export const editUserInfo = (edit: UserEdit) => request.post('user/edit', edit)

/** With `is_bind` the reply's `msg` is a question; `step` 1 answers it with yes. */
export const bindUserPhone = (proof: PhoneProof & { step?: 1 }) =>
  request.post<OrEmpty<{ is_bind?: Flag }> | undefined>('user/binding', proof)

export const updateUserPhone = (proof: PhoneProof) => request.post('user/updatePhone', proof, NO_AUTH)

export const logout = () => request.get('logout', {}, CHANGES)

/** Deletes the account. */
export const cancelUser = () => request.get('cancel/user', {}, CHANGES)
