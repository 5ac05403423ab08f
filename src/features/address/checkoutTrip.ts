import { carriedCheckoutQuery, type CheckoutQuery } from '@/features/checkout/checkoutQuery'
import type { Query } from '@/platform/query'

/** What the address pages hand on: the checkout's query as it came, and a default for each key it lacked. */
export const checkoutKeys = (query: Query, defaultNew: 0 | ''): CheckoutQuery => ({
  new: defaultNew,
  cartId: '',
  addressId: undefined,
  pinkId: 0,
  couponId: 0,
  noCoupon: 0,
  delivery_type: 1,
  store_id: '',
  store_name: '',
  product_id: '',
  is_store: '',
  productType: '',
  ...carriedCheckoutQuery(query),
})
