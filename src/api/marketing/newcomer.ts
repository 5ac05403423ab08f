import type { ActivityGoods } from './activity'
import type { Coupon } from './coupon'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

/** What a new customer is given. */
export interface NewcomerInfo {
  register_give_coupon?: Coupon[]
  register_give_integral?: Numeric
  register_give_money?: Money
  first_order_status?: Flag
  /** The percentage left to pay: 90 is 9折. */
  first_order_discount?: Numeric
}

export const getNewcomerInfo = () =>
  request.get<OrEmpty<NewcomerInfo>>('marketing/newcomer/info', {}, NO_AUTH)

export const getNewcomerProducts = (query: Paging) =>
  request.get<ActivityGoods[]>('marketing/newcomer/product_list', query, NO_AUTH)
