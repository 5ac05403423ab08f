import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface OrderTimeStats {
  after_price: Money
  after_number: Numeric
  after_pay_number: Numeric
  today_visits: Numeric
  growth_rate: Numeric
  increase_time: Numeric
  /** 1 for a rise. */
  increase_time_status: Numeric
}

/** `type` is the length of the period: 1, 7 or 30 days. */
export const getOrderTimeStats = (query: { type: number }) =>
  request.get<OrderTimeStats>('admin/order/time', query)

export interface TrendPoint {
  time: string
  price: Money
  /** The orders. */
  num: Numeric
}

interface DailyFigures {
  time: string
  count: Numeric
  price: Money
  visit: Numeric
}

export const getOrderTrend = (query: { type: number }) =>
  request.get<TrendPoint[]>('admin/order/time/chart', query)

export const getDailyFigures = (paging: Paging) => request.get<DailyFigures[]>('admin/order/data', paging)

export type StorePeriod = 'today' | 'yesterday' | 'month'

export interface StoreFigures {
  price: Money
  send_price: Money
  cashier_price: Money
  writeoff_price: Money
  send_count: Numeric
  svip_price: Money
  recharge_price: Money
  refund_price: Money
  spread_count: Numeric
  card_count: Numeric
}

export interface StoreTrendPoint extends Partial<TrendPoint> {
  /** The value of the figure that was asked for. */
  number: Numeric
}

interface StoreDay {
  day: string
  count: Numeric
  price: Money
}

interface StoreQuery {
  is_manager: number
  time: StorePeriod
}

/** This call takes the period as `data`; the next two take it as `time`. */
export const getStoreFigures = (query: { is_manager: number; data: StorePeriod }) =>
  request.get<StoreFigures>('store/staff/statistics', query)

/** `type` names one of the store's figures. */
export const getStoreTrend = (type: number, query: StoreQuery) =>
  request.get<StoreTrendPoint[]>(path`store/staff/chart/${type}`, query)

export const getStoreDays = (type: number, query: StoreQuery) =>
  request.get<StoreDay[]>(path`store/staff/data/${type}`, query)

export interface RegionStore {
  id: Numeric
  name: string
}

export interface RegionFigure {
  title: string
  number: Numeric
  /** In percent; negative for a fall. */
  growth_rate: Numeric
}

interface RegionTrend {
  categories: string[]
  series: { name: string; data: Numeric[] }[]
}

export interface RankedStore {
  name: string
  /** The turnover. */
  number: Money
  sales: Numeric
  unit_price: Money
}

export interface SalesShare {
  name: string
  value: Numeric
}

interface RegionRanking {
  ranking: RankedStore[]
  chart?: OrEmpty<{ bing_data: SalesShare[] }>
}

interface RegionQuery {
  /** 0 for all stores. */
  store_id: Numeric
  /** The first and the last day as YYYY/MM/DD, joined by "-". */
  data: string
}

export const getRegionStores = () => request.get<RegionStore[]>('agent/store/list')

export const getRegionFigures = (query: RegionQuery) =>
  request.get<RegionFigure[]>('agent/home/header', query)

/** `type` is the figure's place among the region's figures, from 1. */
export const getRegionTrend = (query: RegionQuery & { type: number }) =>
  request.get<OrEmpty<RegionTrend>>('agent/home/order', query)

export const getRegionRanking = (query: { orderby: string; data: string }) =>
  request.get<OrEmpty<RegionRanking>>('agent/home/store', query)
