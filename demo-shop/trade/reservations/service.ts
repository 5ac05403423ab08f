/*
 * The staff's side of reservations: search them, open one, and start or finish its service. Each
 * route first passes staffOf, and the single ones also require that the order belongs to the staff
 * member's store. Starting and finishing share one route, told apart by the status asked for.
 */
import type * as api from '@/api/staff/reservations'
import { refuse, type Call } from '../../core/call'
import { dateText, HOUR, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { staffOf } from '../../staff/guard'
import { reservationRecord, reservations, type Reservation } from './state'

const SERVICE_LENGTH = 2 * HOUR

/**
 * An unknown id and another store's reservation get the same refusal.
 */
function ownReservation(call: Call): Reservation {
  const { store_id } = staffOf(call, 'store')
  const reservation = reservations(call.shop).find(({ id }) => id === call.number('id'))
  return reservation?.order.store_id === store_id ? reservation : refuse('预约单不存在或不属于本门店')
}

/**
 * The spread comes last, so a service_staff_id among the reservation's extras replaces the 0.
 */
const staffsRecord = (call: Call, reservation: Reservation): api.MerchantReservation => ({
  service_staff_id: 0,
  now_staff_id: staffOf(call, 'store').id,
  ...reservationRecord(call.shop, reservation),
})

/** The staff's side of a reservation. The list holds every store's; only a store's own open. */
export const reservationServiceRoutes = [
  get<typeof api.getStoreReservations>('store/reservation/list', (call) => {
    // Called only for its check that the caller is store staff; the result is not needed, as the
    // list is not limited to a store.
    staffOf(call, 'store')
    const search = call.text('search').trim()
    const found = reservations(call.shop)
      .filter(({ status }) => ['', String(status)].includes(call.text('status')))
      .filter(({ order }) => [0, order.id].includes(call.number('oid')))
      .filter(({ order }) =>
        [order.order_id, ...order.cartInfo.map((line) => line.productInfo.store_name)].some((text) =>
          text.includes(search),
        ),
      )
    return call.page(found).map((reservation) => staffsRecord(call, reservation))
  }),

  get<typeof api.reservationOrderDetail>('store/reservation/detail/:id', (call) =>
    staffsRecord(call, ownReservation(call)),
  ),

  post<typeof api.serviceSet>('store/reservation/service/set/:id', (call) => {
    const { status, service_describe, service_images } = call.input<api.ServiceChange>()
    const starts = status === 1
    // Starting and finishing need different permissions.
    staffOf(call, 'store', starts ? 'mall-admin-reservation-start' : 'mall-admin-reservation-end')
    const reservation = ownReservation(call)
    // Status moves one step at a time: a start (1) needs 0 and a finish (2) needs 1. A repeated
    // start finds 1 instead of 0 and is refused.
    if (reservation.status !== status - 1) refuse('预约单状态已变更，请刷新后重试')

    reservation.status = status
    // Merged into the extras, so finishing keeps the start time noted before.
    Object.assign(
      reservation.extras,
      starts
        ? { service_time: dateText(now()), service_stop_time: now() + SERVICE_LENGTH }
        : { service_end_time: dateText(now()), service_describe, service_images },
    )
    call.msg = starts ? '服务已开始' : '服务已完成'
  }),
]
