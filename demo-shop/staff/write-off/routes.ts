/*
 * Shows what can still be written off of an order, writes it off and lists the records of it. The
 * first two steps find their order through askedOrder, which admits only what the caller may write
 * off; the records use recordedOrder, which has no such filter and also serves the buyer. The
 * counting and the changes are left to the functions in state, so these handlers mostly shape
 * answers.
 */
import type { StaffCalls } from '@/api/staff'
import type { LineQuantity } from '@/api/staff/orders'
import type * as api from '@/api/staff/writeOff'
import { storeById } from '../../catalogue/stores/state'
import { refuse, type Call } from '../../core/call'
import { dateText } from '../../core/clock'
import { post } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { PRODUCT_TYPE } from '../../trade/checkout/state'
import { ordersOf, type Order } from '../../trade/orders/state'
import { reservations } from '../../trade/reservations/state'
import { onBothSides, staffOf } from '../guard'
import { ordersFor } from '../scope'
import { findStaff } from '../state'
import { ordersToVerify, verifierOf } from './access'
import { usablesOf, usesOf, writeOff, writeOffs, type Usable } from './state'

/**
 * verifierOf checks the role named by `auth` before any order is searched. An order outside the
 * caller's reach gets the same refusal as one that does not exist.
 */
const askedOrder = (call: Call): Order =>
  ordersToVerify(call, verifierOf(call)).find(({ id }) => id === call.number('oid')) ??
  refuse('订单不存在或不属于本门店')

function lineRecord(shop: Shop, order: Order, usable: Usable): api.WriteOffLine {
  const { id, goods, product_type, times, used, left } = usable
  // Reservations are tied to their order by object identity, so `order` must be the stored record,
  // not a copy.
  const waiting = reservations(shop).filter((each) => each.order === order && each.status === 0)
  return {
    ...{ cart_id: id, cart_info: goods, cart_num: goods.cart_num, product_type },
    ...{ write_times: times, writeoffed_num: used, write_surplus_times: left, surplus_num: left },
    is_writeoff: Number(!left),
    unservice_num: product_type === PRODUCT_TYPE.reservation ? waiting.length : 0,
  }
}

/** The store's path also answers an order's owner. */
function recordedOrder(call: Call, side: 'admin' | 'store'): Order {
  const isAsked = ({ id }: Order) => id === call.number('id')
  // The buyer is tried first because staffOf admits staff only. Thanks to `??` it is not even
  // called once an own order is found.
  const own = side === 'store' ? ordersOf(call.shop, call.uid).find(isAsked) : undefined
  const roles = side === 'admin' ? (['admin'] as const) : (['admin', 'store', 'courier'] as const)
  return own ?? ordersFor(call.shop, staffOf(call, [...roles])).find(isAsked) ?? refuse('订单不存在')
}

export const writeOffRoutes = [
  post<typeof api.queryWriteOffCartInfo>('store/order/cart_info', (call) => {
    const order = askedOrder(call)
    const { id, order_id, product_type } = order
    // The total is used plus left, so uses taken into after-sales are missing from it: of 10 uses
    // with 3 used and 2 in after-sales, 5 are left and the total is 8.
    return {
      ...{ id, order_id, product_type },
      total_num: usesOf(order, 'used') + usesOf(order, 'left'),
      writeoff_count: String(usesOf(order, 'used')),
      cart_info: usablesOf(order).map((usable) => lineRecord(call.shop, order, usable)),
    }
  }),

  post<typeof api.writeOffOrder>('store/order/writeoff', (call) => {
    // A request without lines passes on an empty list, which writeOff refuses.
    const { cart_ids = [] } = call.input<{ cart_ids?: LineQuantity[] }>()
    // writeOff checks all lines before it changes one, and a refusal leaves the handler, so the
    // message below is set only on success.
    writeOff(call.shop, askedOrder(call), cart_ids, call.uid)
    call.msg = '核销成功'
  }),

  ...onBothSides((side) => [
    post<StaffCalls['queryWriteOffRecords']>(`${side}/order/writeoff/records/:id`, (call) => {
      const order = recordedOrder(call, side)
      // Entries are stored newest first, and filtering keeps that order for the pages.
      const entries = writeOffs(call.shop).filter((entry) => entry.order === order)
      return {
        list: call.page(entries).map(({ id, goods, num, staffUid, time }) => ({
          ...{ id, cartInfo: goods, writeoff_num: num, time: dateText(time), add_time: dateText(time) },
          storeInfo: {
            name: storeById(call.shop, order.store_id).name,
            staff: findStaff(call.shop, staffUid)?.name,
          },
        })),
      }
    }),
  ]),
]
