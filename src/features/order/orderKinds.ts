/** An order's `type`, which the activity that it came from sets. */
export const ORDER_TYPE = {
  plain: 0,
  groupBuy: 3,
  points: 4,
  presale: 6,
  prize: 8,
  shared: 9,
  tableCode: 10,
  cardItem: 11,
  reservation: 12,
  report: 13,
}

/** The codes in an order's `_status._type`. */
export const ORDER_STATUS = {
  refunded: -2,
  cancelled: -1,
  unpaid: 0,
  toShip: 1,
  shipped: 2,
  toReview: 3,
  completed: 4,
  toWriteOff: 5,
  cancellable: 9,
}

/** A reservation's `reservation_type`. */
export const SERVED = { inStore: 2, atHome: 3 }

/** An order's `shipping_type`. */
export const SHIPPING = { unknown: 0, express: 1, pickUp: 2, fromStore: 3, tableCode: 4 }

/** The `store_delivery_type` of an order that the store's own couriers deliver. */
export const BY_STORE_COURIER = 2
