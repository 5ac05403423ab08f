/**
 * Builds the permission codes of the three staff roles from areas and actions. An area always
 * yields its own code as well: `codes('order', 'take')` gives `mall-admin-order` and
 * `mall-admin-order-take`.
 */
const codes = (area: string, ...actions: string[]) => [
  `mall-admin-${area}`,
  ...actions.map((action) => `mall-admin-${area}-${action}`),
]

/** What the administrator and a store's manager both may do. */
const MANAGING = [
  ...codes('home'),
  ...codes('product', 'add', 'show', 'edit_price_stock', 'edit-stock', 'edit-category', 'edit-label'),
  ...codes('order', 'change_price', 'remark', 'offline', 'delivery', 'take', 'writeoff', 'refund'),
  ...codes('refund_order', 'index', 'refund', 'remark'),
  ...codes('order_cancellation'),
  ...codes('reservation', 'start', 'end'),
  ...codes('user', 'list', 'group', 'label', 'level', 'integral', 'moeny', 'coupon', 'svip'),
  ...['coupon', 'group', 'label'].map((action) => `mall-admin-user-batch_${action}`),
]

/**
 * The clerk's list lacks the order codes for price, offline payment, delivery and refund, which
 * the routes name when they call `staffOf`.
 */
export const PERMISSIONS = {
  admin: [...MANAGING, 'mall-admin-behalf'],
  manager: [...MANAGING, 'mall-store-behalf', 'mall-store-reservation', 'mall-store-inventory-count_add'],
  clerk: [
    ...codes('home'),
    ...codes('order', 'remark', 'writeoff'),
    ...codes('order_cancellation'),
    ...codes('reservation', 'start', 'end'),
  ],
}
