/*
 * Handles the courier's part of an order: finding couriers, handing a delivery to another one,
 * sending the request out again and confirming arrival. Orders are fetched through `orderForStaff`
 * with the caller's staff record. Although most paths begin with "admin/", both workbenches use
 * them.
 */
import type * as api from '@/api/staff/couriers'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import type { Order } from '../../trade/orders/order'
import { statusOf } from '../../trade/orders/records'
import { receiveOrder } from '../../trade/orders/state'
import { EITHER_SIDE, staffOf } from '../guard'
import { byCourier, courierOf, couriersOf } from './couriers'
import { handlingOf, orderForStaff } from './state'

const DISPATCHING = 'mall-admin-order-delivery'

const askedOrder = (call: Call) =>
  orderForStaff(call.shop, staffOf(call, EITHER_SIDE, DISPATCHING), call.text('id'))

function assertOnItsWay(order: Order): void {
  if (statusOf(order) !== 'shipped' || order.delivery_type !== 'send') refuse('订单不在配送中')
}

export const courierRoutes = [
  get<typeof api.searchDeliveryStaff>('store/delivery/search/list', (call) => {
    staffOf(call, EITHER_SIDE)
    // A uid has to match in full, a name or phone number in part. An empty keyword lists every
    // courier of that store.
    const keyword = call.text('keyword').trim()
    return {
      list: couriersOf(call.shop, call.number('relation_id')).filter(
        ({ uid, wx_name, phone }) =>
          String(uid) === keyword || wx_name.includes(keyword) || phone.includes(keyword),
      ),
    }
  }),

  post<typeof api.reassignDelivery>('admin/order/reassign/delivery/:id', (call) => {
    const order = askedOrder(call)
    // This has to pass before the new courier's fields are merged into the order.
    assertOnItsWay(order)
    Object.assign(order, byCourier(call.shop, order, call.number('sh_delivery_uid')))
    call.msg = '改派成功'
  }),

  get<typeof api.reissueOrder>('admin/order/reissue_order/:id', (call) => {
    const handling = handlingOf(call.shop, askedOrder(call))
    if (!handling.mayReissue) refuse('该订单无需重新发单')
    // Clearing the flag makes this work once: a second request is refused until something sets it
    // again.
    handling.mayReissue = false
    call.msg = '重新发单成功'
  }),

  post<typeof api.confirmOrderDelivery>('admin/order/confirm/delivery', (call) => {
    const staff = staffOf(call, [...EITHER_SIDE, 'courier'])
    const order = orderForStaff(call.shop, staff, call.text('order_id'))
    // The order's own courier needs no permission code. Anyone else must be an administrator or
    // store member who has it, so another courier is refused by role.
    if (courierOf(call.shop, order)?.uid !== staff.uid) staffOf(call, EITHER_SIDE, DISPATCHING)
    assertOnItsWay(order)
    const { delivery_voucher = '', delivery_voucher_img = [] } = call.input<api.DeliveryProof>()
    // A single picture becomes a list of one, and a list stays as it is.
    Object.assign(order, { delivery_voucher, delivery_voucher_img: [delivery_voucher_img].flat() })
    receiveOrder(call.shop, order.order_id)
    call.msg = '已确认送达'
  }),
]
