import type { Coupon } from '@/api/marketing/coupon'
import type { CustomerDetail } from '@/api/staff/customers'
import { scopeTitle, validityText } from '@/features/coupon/couponTexts'
import { isFilled, isOn, toNumber } from '@/utils/values'

export const NO_MEMBERSHIP = '已过期/暂未开通'

export const phoneLine = (phone: string | null, uid: string) =>
  phone ? `${phone}（ID：${uid}）` : `ID：${uid}`

export const personalRows = (customer: Partial<CustomerDetail>) =>
  [
    { label: '姓名', value: customer.real_name },
    { label: '出生年月', value: customer.birthday },
    { label: '身份证号', value: customer.card_id },
    { label: '地址', value: customer.addres },
    { label: '注册时间', value: customer._add_time },
  ].filter(({ value }) => isFilled(value))

/** Two labels where the two fields name different scopes. */
export const couponScopes = ({ type, applicable_type }: Partial<Coupon>): string[] =>
  [0, 1, 2, 3]
    .filter((scope) => [type, applicable_type].some((field) => toNumber(field, -1) === scope))
    .map(scopeTitle)

export const couponValidity = (coupon: Partial<Coupon>) =>
  `有效期：${isOn(coupon.coupon_time) ? `${coupon.coupon_time}天` : validityText(coupon)}`
