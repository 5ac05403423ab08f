/*
 * The shopper's side of reservations: list, open, cancel and delete. Everything starts from
 * reservationsOf, which leaves out other users' reservations and deleted ones, so a deleted one
 * can no longer be opened or cancelled here.
 */
import type * as api from '@/api/trade/reservation'
import { refuse, type Call } from '../../core/call'
import { del, get, post } from '../../core/routes'
import { cancelReservation, reservationRecord, reservationsOf } from './state'

const askedReservation = (call: Call) =>
  reservationsOf(call.shop, call.uid).find(({ id }) => id === call.number('id')) ?? refuse('预约单不存在')

export const reservationRoutes = [
  get<typeof api.getReservationList>('reservation/order/list', (call) => {
    // An empty status means any; it is tested as text because 0 is a status of its own. An oid of
    // 0 means any order.
    const search = call.text('search').trim()
    const found = reservationsOf(call.shop, call.uid)
      .filter(({ status }) => call.text('status') === '' || status === call.number('status'))
      .filter(({ order }) => !call.number('oid') || order.id === call.number('oid'))
      .filter(({ order }) => order.cartInfo.some((line) => line.productInfo.store_name.includes(search)))
    return call.page(found).map((reservation) => reservationRecord(call.shop, reservation))
  }),

  get<typeof api.getReservationDetail>('reservation/order/detail/:id', (call) =>
    reservationRecord(call.shop, askedReservation(call)),
  ),

  post<typeof api.cancelReservation>('reservation/order/cancel/:id', (call) =>
    cancelReservation(askedReservation(call)),
  ),

  del<typeof api.deleteReservation>('reservation/order/del/:id', (call) => {
    const reservation = askedReservation(call)
    // Only a cancelled reservation can be deleted.
    if (reservation.status !== -1) refuse('该预约单无法删除')
    // Only a flag, so the staff's list, which reads all reservations, still shows it.
    reservation.removed = true
  }),
]
