import type { Coupon } from './coupon'
import { path } from './path'
import { NO_AUTH, request } from './request'
import type { Id, OrEmpty } from './types'

/** Takes an issue's id. */
export const getCouponsDetail = (id: Id) =>
  request.get<OrEmpty<Coupon>>(path`v2/coupons/detail/${id}`, {}, NO_AUTH)
