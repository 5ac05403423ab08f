/** The staff's pages of one order. The lists are in `STAFF_PAGES`. */
export const STAFF_ORDER_PAGES = {
  details: '/pages/merchant/orderDetail/index',
  shipping: '/pages/merchant/delivery/index',
  refund: '/pages/merchant/refund/index',
  logistics: '/pages/merchant/logistics/index',
} as const

/** The `types` of a link that stands for after-sales records rather than orders. */
export const AFTER_SALES_VIEW = -3

/** The `comeType` of the shipping page: where it was opened from. */
export const CAME_FROM = { list: 1, details: 2 }
