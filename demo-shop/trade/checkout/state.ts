import { defineState } from '../../core/shop'
import type { CartLine } from '../cart/types'

export const ORDER_TYPE = {
  plain: 0,
  flashSale: 1,
  groupBuy: 3,
  points: 4,
  bundle: 5,
  presale: 6,
  newcomer: 7,
  prize: 8,
  cardItem: 11,
  reservation: 12,
  report: 13,
}

export const PRODUCT_TYPE = { physical: 0, virtual: 1, timesCard: 4, cardItem: 5, reservation: 6 }

/** What the shop's owner sets in the back office. Tests change it in place. */
export const checkoutSettings = defineState(() => ({
  /** Members pay half. */
  postage: '8.00',
  freePostageFrom: '88.00',
  yuanPerPoint: '0.01',
  /** Comes off a user's first order, in place of a coupon. */
  firstOrderSaving: '0.00',
  /** Products that can't be sent to any address. */
  undeliverable: [] as number[],
  /** Addresses that must be saved again. */
  outdatedAddresses: [] as number[],
}))

/** A preview keeps the lines as they were when it was made, so an outdated key orders outdated goods. */
export interface Preview {
  uid: number
  lines: CartLine[]
  /** Set once it has become an order. */
  ordered: boolean
}

/** By `orderKey`. */
export const previews = defineState(() => new Map<string, Preview>())
