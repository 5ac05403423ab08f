/*
 * Lists page cases for the reservation list, its details in several states and the booked page,
 * run as the shopper by default.
 */
import { RESERVATIONS } from '#demo/trade/reservations/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * Accepts a key of `RESERVATIONS`, so the state is chosen by name and an unknown one fails type
 * checking.
 */
const details = (name: keyof typeof RESERVATIONS) =>
  `pages/trade/reservation_details/index?id=${RESERVATIONS[name]}`

const rows: PageCase[] = [
  { name: 'reservation-list', url: ROUTES.reservationList, shows: '14:00~16:00' },
  { name: 'reservation-waiting', url: details('waiting'), shows: '花生过敏' },
  { name: 'reservation-home-visit', url: details('homeVisit'), shows: '陈师傅' },
  { name: 'reservation-proof', url: details('done'), shows: '作品由学员带回' },
  {
    name: 'reservation-delete',
    url: details('cancelled'),
    act: tapping('删除预约单'),
    shows: '确定删除该预约单?',
  },
  { name: 'reservation-booked', url: `${ROUTES.reservationDone}?orderId=7`, shows: '猜你喜欢' },
]

export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
