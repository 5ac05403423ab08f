import type { Id } from '@/api/client/types'

/** The activity in which goods are bought. It sets the order's type and rules out other savings. */
export interface Offer {
  orderType: number
  /** The flash sale, group buy, bundle or lottery record. */
  id: number
  /** Replaces the SKU's price. */
  price?: string
}

/** So many of one SKU. */
export interface Purchase {
  productId: number
  unique: string
  num: number
  offer?: Offer
}

export interface CartLine extends Purchase {
  /** A number in the cart, a text otherwise. Never 1, which the app reads as "removed". */
  id: Id
  uid: number
  storeId: number
  /** Only "cart" lines show in the cart; the others live for one checkout. */
  place: 'cart' | 'buyNow' | 'addOn'
}
