import type { Coupon } from './coupon'
import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Numeric, OrEmpty, Paging } from '@/api/client/types'

type CouponCounts = Partial<Record<'not_used' | 'used' | 'expired', Numeric>>

export const getCouponsNum = () => request.get<OrEmpty<CouponCounts>>('coupons/user/num', {}, NO_AUTH)

/** `status` is 0 to use, 1 used, 2 expired. `type` is a scope, -1 for those about to expire, or empty for all. */
export const getUserCoupons = (status: number, query: Paging & { type: number | '' }) =>
  request.get<Coupon[]>(path`coupons/user/${status}`, query)
