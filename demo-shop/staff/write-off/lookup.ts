/*
 * Resolves a write-off code, trying it as an order's code, then as a reservation's, then as a
 * member's, which stands for all of that member's orders. The search covers only the orders that
 * the caller may write off, and the answer says which kind of code it was.
 */
import type { FoundRecord, verifyOrderCode } from '@/api/staff/writeOff'
import { refuse } from '../../core/call'
import { dateText } from '../../core/clock'
import { post } from '../../core/routes'
import { verifyCodeOf, type Order } from '../../trade/orders/order'
import { orders as allOrders } from '../../trade/orders/state'
import { reservationCode, reservations } from '../../trade/reservations/state'
import { AUTH_OF, ordersToVerify, verifierOf } from './access'
import { memberCodeOf, usesOf } from './state'

/**
 * Partial use shows only in this answer: with 1 of 3 uses written off, it reports status 5 while
 * the order keeps its own status.
 */
function progressOf(order: Order) {
  if (order.status === 2) return { _status: 5, status: 2 }
  return usesOf(order, 'used') ? { _status: 12, status: 5 } : { _status: 11, status: order.status }
}

function foundRecord(order: Order): FoundRecord {
  const { id, order_id, type, pay_price, cartInfo, times } = order
  const image = cartInfo[0]?.productInfo.image
  return { id, order_id, type, pay_price, image, add_time: dateText(times.add), ...progressOf(order) }
}

export const lookupRoutes = [
  post<typeof verifyOrderCode>('admin/order/order_verific', (call) => {
    const staff = verifierOf(call)
    const [auth, code] = [AUTH_OF[staff.role], call.text('code')]
    const orders = ordersToVerify(call, staff)
    const isElsewhere = (order: Order) => verifyCodeOf(order) === code && order.store_id !== staff.store_id

    const order = orders.find((each) => verifyCodeOf(each) === code)
    if (order)
      return { auth, verify_code_type: 'order', product_type: order.product_type, data: [foundRecord(order)] }

    // Comes after the search within reach, so that store staff learn that the code belongs to
    // another store instead of being told that it does not exist.
    if (staff.role === 'store' && allOrders(call.shop).some(isElsewhere)) refuse('该订单不属于本门店')

    const booked = reservations(call.shop).find(({ id }) => reservationCode(id) === code)
    // Compares by identity, so a reservation must point at the very order object in the shop's
    // list.
    if (booked && orders.includes(booked.order))
      return {
        auth,
        verify_code_type: 'reservation',
        data: [{ ...foundRecord(booked.order), id: booked.id }],
      }

    const members = orders.filter(({ uid }) => memberCodeOf(uid) === code)
    if (!members.length) refuse('核销码不存在')
    return { auth, verify_code_type: 'user', product_type: 0, data: members.map(foundRecord) }
  }),
]
