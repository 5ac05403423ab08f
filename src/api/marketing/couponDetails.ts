import type { Coupon } from './coupon'
import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Id, OrEmpty } from '@/api/client/types'

/** Takes an issue's id. */
export const getCouponsDetail = (id: Id) =>
  request.get<OrEmpty<Coupon>>(path`v2/coupons/detail/${id}`, {}, NO_AUTH)
