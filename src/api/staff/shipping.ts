/*
 * Ships orders, whole or in parts, and fetches what the shipping form needs. `shippingCalls` binds
 * one set of calls to a side, which becomes the first segment of each path; the calls below it
 * have fixed paths. For a split, `getSplitCartInfo` gives the open lines from which the `cart_ids`
 * of `splitDelivery` are made.
 */
import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Numeric } from '@/api/client/types'
import type { StaffSide } from './mode'
import type { Courier, CourierChoice } from './couriers'
import type { LineQuantity, OpenLine } from './orders'

export interface DeliveryOrder {
  id: number
  real_name: string
  user_phone: string
  user_address: string
  config_export_open: Flag
}

/** The sender and the delivery switches. */
export interface DeliveryInfo {
  to_name: string
  to_tel: string
  to_add: string
  weight: Numeric
  self_delivery_status: Flag
  dada_delivery_status: Flag
  uu_delivery_status: Flag
  city_delivery_status: Flag
}

export interface ExpressCompany {
  name: string
  code: string
}

export interface ExpressTemplate {
  temp_id: string
  title: string
  pic: string
}

/** Which further fields go along depends on `type`, the way of shipping. */
export interface Shipment extends Partial<CourierChoice> {
  type: Numeric
  /**
   * Lets any further field through unchecked, so a misspelt name still compiles.
   */
  [field: string]: unknown
}

export const shippingCalls = (side: StaffSide) => ({
  getExpressTemplates: (query: { com: string }) =>
    request.get<{ data: ExpressTemplate[] }>(path`${side}/order/export_temp`, query),
  // Only the administrator's `query` is sent; for a store it is dropped and an empty object goes
  // instead.
  getDeliveryInfo: (query?: { id: Id }) =>
    request.get<DeliveryInfo>(path`${side}/order/delivery_info`, side === 'admin' ? query : {}),
  getDeliveryStaff: () => request.get<Courier[]>(path`${side}/order/delivery`),
  getSplitCartInfo: (id: Id) => request.get<OpenLine[]>(path`${side}/order/split_cart_info/${id}`),
  // Each entry gives a line and how many of it go now: with `surplus_num` 3, a `cart_num` of 2
  // leaves 1 to ship.
  splitDelivery: (id: Id, shipment: Shipment & { cart_ids: LineQuantity[] }) =>
    request.put(path`${side}/order/split_delivery/${id}`, shipment),
})

/** With `status` 1, those that print electronic waybills. */
export const getExpressCompanies = (query: { status?: Numeric }) =>
  request.get<ExpressCompany[]>('logistics', query)

export const getAdminDeliveryOrder = (id: Id) =>
  request.get<DeliveryOrder>(path`admin/order/delivery/gain/${id}`)

/**
 * Unlike `splitDelivery`, its type asks for no `cart_ids`.
 */
export const saveAdminDelivery = (id: Id, shipment: Shipment) =>
  request.post(path`admin/order/delivery/keep/${id}`, shipment)
