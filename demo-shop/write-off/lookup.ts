/*
 * Finds the order behind a write-off code for an admin, a courier or store staff, and tells the
 * client which of these roles is asking.
 */
import type { verifyOrderCode } from '@/api/staff/writeOff'
import { refuse } from '../core/call'
import { post } from '../core/routes'
import { hasWriteOffCode, verifyCodeOf } from '../orders/order'
import { staffOf } from '../staff/guard'
import { ordersFor } from '../staff/scope'

const AUTH_OF = { admin: 1, courier: 2, store: 4 }

export const lookupRoutes = [
  post<typeof verifyOrderCode>('admin/order/order_verific', (call) => {
    const staff = staffOf(call, ['admin', 'store', 'courier'])
    // Searches only the orders within this staff member's scope. An unpaid order, or one outside
    // that scope, is refused as if the code did not exist.
    const { id, order_id, status, product_type } =
      ordersFor(call.shop, staff).find(
        (order) => order.paid && hasWriteOffCode(order) && verifyCodeOf(order) === call.text('code'),
      ) ?? refuse('核销码不存在')
    return {
      auth: AUTH_OF[staff.role],
      verify_code_type: 'order',
      product_type,
      data: [{ id, order_id, status }],
    }
  }),
]
