import type { Coupon } from './coupon'
import { askableAhead } from '@/api/client/askableAhead'
import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Id, Money, Numeric, Paging } from '@/api/client/types'

/** A row of an activity's list. Each activity sends its own choice of the fields. */
export interface ActivityGoods {
  /** The id within the activity; for presale goods, the product's. */
  id: Id
  title?: string
  /** Presale, newcomer and ranked goods have this in place of `title`. */
  store_name?: string
  image?: string
  /** A frame to lay over the picture. */
  activity_image?: string
  price?: Money
  ot_price?: Money
  /** The price outside the activity. */
  product_price?: Money
  /** Flash sale: the share sold, 0 to 100. */
  percent?: Numeric
  /** Bargain: the lowest price that can be reached. */
  min_price?: Money
  /** A bargain's participants, or the size of a group. */
  people?: Numeric
  /** How many were bought in groups. */
  pink_count?: Numeric
  /** 1 not started, 2 running, 3 ended. */
  presale_pay_status?: Numeric
}

export interface SeckillSlot {
  id: Id
  /** 1 while the slot runs. */
  status: Numeric
  /** Its end, in Unix seconds. */
  stop: Numeric
}

export interface NewcomerOffer {
  newcomer_coupon?: Coupon[]
  newcomer_products?: ActivityGoods[]
  /** The points for registering; an empty list for none. */
  newcomer_integral?: Numeric | []
}

type Rankings = Partial<Record<'sales' | 'collect' | 'star', ActivityGoods[]>>

/** `seckillTimeIndex` names the current slot, or is -1. */
export const getSeckillSlots = askableAhead(() =>
  request.get<{ seckillTime?: SeckillSlot[]; seckillTimeIndex?: Numeric }>('seckill/index', {}, NO_AUTH),
)

export const getSeckillList = askableAhead((slotId: Id, query: Paging & { type?: 'index' }) =>
  request.get<ActivityGoods[]>(path`seckill/list/${slotId}`, query, NO_AUTH),
)

export const getBargainList = (query: Paging) => request.get<ActivityGoods[]>('bargain/list', query, NO_AUTH)

export const getCombinationList = (query: Paging) =>
  request.get<ActivityGoods[]>('combination/list', query, NO_AUTH)

/** Some group buyers' avatars, and the number of successful groups. */
export const getPinkSummary = () =>
  request.get<{ avatars?: string[]; pink_count?: Numeric }>('pink', {}, NO_AUTH)

/** `time_type` 0 asks for presales of every status. */
export const getPresaleList = (query: Paging & { time_type: number }) =>
  request.get<{ list?: ActivityGoods[] }>('presale/list', query, NO_AUTH)

export const getNewcomerOffer = (query: Paging) =>
  request.get<NewcomerOffer>('diy/newcomer_list', query, NO_AUTH)

/** The leading goods by sales, favourites and reviews. */
export const getRankings = () => request.get<Rankings>('diy/product_rank', {}, NO_AUTH)
