/*
 * Reads the signed-in courier's details, figures and orders. No call names the courier, so the
 * server has to tell who it is from the request. The totals and the daily rows share one scope of
 * store and period, while the days and the orders are read page by page.
 */
import { request } from '@/api/client/request'
import type { Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { MerchantOrder } from './orders'

/** The signed-in courier. */
export interface DeliveryStaff {
  id: Id
  avatar?: string
  nickname?: string
  phone?: string
  store_info?: { id: Id; name: string }[] | null
}

export type DeliveryPeriod = 'today' | 'yesterday' | 'month'

export interface DeliveryScope {
  /** 0 for all of the courier's stores. */
  store_id: Id
  data: DeliveryPeriod
}

/**
 * Both counts are optional, so a caller needs a fallback for a missing one.
 */
export interface DeliveryCounts {
  unsend?: Numeric
  send?: Numeric
}

export interface DeliveryDay {
  time: string
  count: Numeric
  price: Money
}

export const getCourierInfo = () => request.get<OrEmpty<DeliveryStaff>>('store/delivery/info')

export const getCourierStatistics = (query: DeliveryScope) =>
  request.get<OrEmpty<DeliveryCounts & { send_price?: Money }>>('store/delivery/statistics', query)

/**
 * Replies with a bare array of days, whereas `getCourierOrders` wraps its rows in `list`.
 */
export const getCourierDays = (query: DeliveryScope & Paging) =>
  request.get<DeliveryDay[]>('store/delivery/data', query)

/** `type` "1" lists the orders to deliver, "2" the delivered ones. */
export const getCourierOrders = (query: Paging & { type: string }) =>
  request.get<{ data?: OrEmpty<DeliveryCounts>; list?: MerchantOrder[] }>('store/delivery/order', query)
