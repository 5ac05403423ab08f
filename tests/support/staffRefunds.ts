import type { Order } from '#demo/trade/orders/state'

export const REFUND_ROUTES = {
  details: 'pages/merchant/refundOrderDetail/index',
  refund: 'pages/merchant/refund/index',
  logistics: 'pages/merchant/logistics/index',
} as const

export const STATISTICS_ROUTES = {
  platform: 'pages/merchant/order/index',
  store: 'pages/merchant/order/store',
  region: 'pages/merchant/agent/index',
} as const

export const refundPageOf = ({ id, order_id }: Order) => `${REFUND_ROUTES.refund}?id=${order_id}&listId=${id}`
