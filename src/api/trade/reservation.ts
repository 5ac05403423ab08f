import type { CartItem } from './cart'
import type { CustomFormField } from './customForm'
import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty, Paging } from '@/api/client/types'

/** One booked service. An order may hold several. */
export interface ReservationOrder {
  id: number
  /** The `id` of its order. */
  oid: Numeric
  /** The reservation's own number; the order's is `store_order_id`. */
  order_id: string
  store_order_id: string
  /** 0 waiting, 1 in service, 2 done, -1 cancelled. */
  status: Numeric
  status_name?: string
  status_msg?: string
  status_pic?: string
  /** 3 for a home visit; anything else is in the store. */
  reservation_type: Numeric
  is_cancel_reservation?: Flag

  /** Heads the card in the list. */
  name?: string
  store_id?: Numeric
  storeInfo?: OrEmpty<{ name: string }>
  cart_info?: OrEmpty<CartItem>

  /** The day. The list shows the slot by its bounds, the details by `reservation_show_time`. */
  reservation_time?: string
  reservation_start?: string
  reservation_end?: string
  reservation_show_time?: string
  reservation_name?: string
  reservation_phone?: string
  reservation_address?: string
  mark?: string
  reservation_create_time?: string
  custom_form_title?: string
  reservation_info?: CustomFormField[] | null

  verify_code?: string
  service_staff_name?: string
  service_staff_phone?: string
  service_time?: string
  service_end_time?: string
  /** The staff's proof of service. */
  service_describe?: string
  service_images?: string[] | null
}

export interface ReservationQuery extends Paging {
  /** "" for all, here and in `oid`. */
  status: Numeric
  search: string
  oid: Id
}

export const getReservationList = (query: ReservationQuery) =>
  request.get<ReservationOrder[]>('reservation/order/list', query)

export const getReservationDetail = (id: Id) =>
  request.get<ReservationOrder>(path`reservation/order/detail/${id}`)

export const cancelReservation = (id: Id) => request.post(path`reservation/order/cancel/${id}`)

export const deleteReservation = (id: Id) => request.delete(path`reservation/order/del/${id}`)
