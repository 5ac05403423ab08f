/*
 * Finds couriers, hands an order to another one, sends it out again and confirms its delivery. A
 * courier found by the search has to be turned into a `CourierChoice` before `reassignDelivery`
 * can send it.
 */
import { path } from '@/api/client/path'
import { CHANGES, request } from '@/api/client/request'
import type { Id } from '@/api/client/types'

export interface Courier {
  uid: number
  wx_name: string
  phone: string
  avatar?: string
}

/**
 * The field names differ from those of `Courier`, so a search result cannot be passed on as it is:
 * its `phone` goes into `sh_delivery_id`.
 */
export interface CourierChoice {
  sh_delivery_name: string
  /** The courier's phone. */
  sh_delivery_id: string
  sh_delivery_uid: Id
}

export interface DeliveryProof {
  order_id: Id
  delivery_id?: Id
  delivery_voucher?: string
  delivery_voucher_img?: string | string[]
}

export const confirmOrderDelivery = (proof: DeliveryProof) =>
  request.post('admin/order/confirm/delivery', proof)

export const searchDeliveryStaff = (query: { type: Id; relation_id: Id; keyword: string }) =>
  request.get<{ list: Courier[] }>('store/delivery/search/list', query)

export const reassignDelivery = (id: Id, courier: CourierChoice) =>
  request.post(path`admin/order/reassign/delivery/${id}`, courier)

/** Sends an order to delivery again. */
export const reissueOrder = (id: Id, query: { store_id: Id }) =>
  request.get(path`admin/order/reissue_order/${id}`, query, CHANGES)
