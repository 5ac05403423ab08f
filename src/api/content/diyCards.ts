import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Numeric, OrEmpty } from '@/api/client/types'

export interface SignDay {
  is_sign?: Flag
  /** 1 or 2; it chooses the day's picture. */
  type?: Numeric
}

export interface SignSummary {
  /** What one sign-in earns. */
  sign_give_point?: Numeric
  nextContinuousSignRewardList?: { days?: Numeric; point?: Numeric }[]
  /** Weeks of days, Monday first. */
  signList?: SignDay[][]
}

export interface StoreChannel {
  /** Only the number 1 means that the store has a video channel. */
  has?: Numeric
  name?: string
  qr?: string
  notice?: string
}

/** A product or a coupon for a free layout, whose elements name the fields they show. */
export type LayoutRecord = Partial<Record<string, unknown>>

/** The values of a design's settings, sent as they are. */
export type LayoutQuery = Record<string, unknown>

export const getSignSummary = () => request.get<OrEmpty<SignSummary>>('diy/sign', {}, NO_AUTH)

export const getStoreChannel = () => request.get<OrEmpty<StoreChannel>>('store/wx_channels', {}, NO_AUTH)

export const getLayoutGoods = (query: LayoutQuery) =>
  request.get<LayoutRecord[]>('diy/theme_product', query, NO_AUTH)

export const getLayoutCoupons = (query: LayoutQuery) =>
  request.get<LayoutRecord[]>('diy/theme_coupon', query, NO_AUTH)
