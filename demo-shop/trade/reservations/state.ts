/*
 * Keeps all reservations and turns them into the records that both shoppers and staff see. A
 * reservation stores little itself: its store, goods and contact come from its order when the
 * record is made, so changes to the order show up in it. The shoppers' and the staff's routes
 * change the same objects.
 */
import type { MerchantReservation } from '@/api/staff/reservations'
import { ACCOUNTS } from '../../account/users/state'
import { goodsPicture } from '../../catalogue/goods/state'
import { storeById } from '../../catalogue/stores/state'
import { refuse } from '../../core/call'
import { DAY, dateText, dayText, HOUR, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import { findStaff } from '../../staff/state'
import { orderByNumber, ORDERS, type Order } from '../orders/state'

/**
 * Name, message and icon for each status. Its keys also make up the type of Reservation.status, so
 * a new status starts with a row here.
 */
const STATUSES = {
  [-1]: ['已取消', '预约已取消，您可以重新预约', 'close-circle-fill'],
  0: ['待服务', '请按预约时间到场，并出示核销码', 'calendar-check-fill'],
  1: ['进行中', '服务正在进行中', 'time-fill'],
  2: ['已完成', '服务已完成，期待再次相见', 'checkbox-circle-fill'],
}

export interface Reservation {
  id: number
  order: Order
  status: keyof typeof STATUSES
  /** Any moment of the booked day, in Unix seconds. */
  day: number
  /** What only some reservations have: a form, a message, staff, proof. */
  extras: Partial<MerchantReservation>
  /** Deleted by the shopper. */
  removed: boolean
}

/** The ids of the shopper's reservations. */
export const RESERVATIONS = { waiting: 4, homeVisit: 3, done: 2, cancelled: 1 }

/**
 * Derived from the id, so it need not be stored: id 4 gives 630031676452.
 */
export const reservationCode = (id: number): string => String(630_000_000_000 + id * 7_919_113)

/** Everybody's reservations, newest first. */
export const reservations = defineState((shop): Reservation[] => {
  // Three of the four seeded reservations share this order, so cancelling the waiting one changes
  // the order behind the other two as well.
  const course = orderByNumber(shop, ORDERS.reservation)
  const timesCard = orderByNumber(shop, ORDERS.timesCard)
  const pictures = ['-2', '-3'].map((view) => goodsPicture(shop, 'cake', view))
  // inDays counts from now: 2 is the day after tomorrow, -3 three days ago.
  const seed = (
    id: number,
    order: Order,
    status: Reservation['status'],
    inDays: number,
    extras: Reservation['extras'] = {},
  ): Reservation => ({ id, order, status, day: now() + inDays * DAY, extras, removed: false })

  return [
    seed(RESERVATIONS.waiting, course, 0, 2, {
      mark: '想带孩子一起参加',
      service_staff_id: findStaff(shop, ACCOUNTS.storeOwner.uid)?.id,
      custom_form_title: '学员',
      reservation_info: [
        { name: 'texts', titleConfig: { value: '忌口' }, value: '花生过敏' },
        { name: 'uploadPicture', titleConfig: { value: '想学的菜' }, value: pictures },
      ],
    }),
    seed(RESERVATIONS.homeVisit, timesCard, 1, 0, {
      reservation_type: 3,
      service_staff_name: '陈师傅',
      service_staff_phone: '13900000022',
      service_time: `${dayText(now())} 14:02:00`,
      service_stop_time: now() + HOUR,
    }),
    seed(RESERVATIONS.done, course, 2, -2, {
      service_time: `${dayText(now() - 2 * DAY)} 14:00:00`,
      service_end_time: `${dayText(now() - 2 * DAY)} 16:05:00`,
      service_describe: '课程已完成，作品由学员带回。',
      service_images: pictures,
    }),
    seed(RESERVATIONS.cancelled, course, -1, -3),
  ]
})

/**
 * Ownership comes from the order, as a reservation has no uid of its own.
 */
export const reservationsOf = (shop: Shop, uid: number): Reservation[] =>
  reservations(shop).filter(({ order, removed }) => order.uid === uid && !removed)

/** Frees the booked piece, so its order counts as not booked again. */
export function cancelReservation(reservation: Reservation): void {
  // Only a reservation whose service has not begun can be cancelled, so a second cancel is refused
  // too.
  if (reservation.status !== 0) refuse('该预约无法取消')
  reservation.status = -1
  reservation.order.reservation_status = -1
}

export function reservationRecord(
  shop: Shop,
  { id, order, status, day, extras }: Reservation,
): MerchantReservation {
  const [status_name, status_msg, icon] = STATUSES[status]
  const { name } = storeById(shop, order.store_id)
  // An order without lines leaves cart_info undefined. Otherwise its first line is shown with a
  // quantity of 1, whatever number was bought.
  const [line] = order.cartInfo
  // The extras are spread last, so they replace the defaults above them: the seeded home visit
  // shows type 3 instead of 2. For id 4, order_id is YY260000000004.
  return {
    ...{
      id,
      oid: order.id,
      order_id: `YY2600${String(id).padStart(8, '0')}`,
      store_order_id: order.order_id,
    },
    ...{ status, status_name, status_msg, status_pic: shop.url(`/uploads/icons/${icon}.png`) },
    is_cancel_reservation: Number(status === 0),
    ...{ name, store_id: order.store_id, storeInfo: { name } },
    cart_info: line && { ...line, cart_num: 1 },
    reservation_type: 2,
    reservation_time: dayText(day),
    ...{ reservation_start: '14:00', reservation_end: '16:00', reservation_show_time: '14:00-16:00' },
    reservation_name: order.real_name,
    reservation_phone: order.user_phone,
    reservation_address: order.user_address,
    reservation_create_time: dateText(order.times.pay ?? order.times.add),
    verify_code: reservationCode(id),
    ...extras,
  }
}
