import { refuse, type Call } from '../../core/call'
import type { Order } from '../../trade/orders/order'
import { staffOf } from '../guard'
import { ordersFor } from '../scope'
import type { Staff } from '../state'
import { canBeWrittenOff } from './state'

export const AUTH_OF = { admin: 1, courier: 2, store: 4 }
const ANY_ROLE = 3

/** The caller, who must hold the role that `auth` names. The administrator may act in any. */
export function verifierOf(call: Call): Staff {
  const staff = staffOf(call, ['admin', 'store', 'courier'])
  if (staff.role !== 'admin' && ![AUTH_OF[staff.role], ANY_ROLE].includes(call.number('auth')))
    refuse('您没有核销权限')
  return staff
}

/** The orders that a staff member may write off: a courier only those that are out for delivery. */
export const ordersToVerify = (call: Call, staff: Staff): Order[] =>
  ordersFor(call.shop, staff).filter(
    (order) => canBeWrittenOff(order) && (staff.role !== 'courier' || order.delivery_type === 'send'),
  )
