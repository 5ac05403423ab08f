import { ACCOUNTS } from '#demo/account/users/state'
import { productById, skuOf } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { buyNow } from '#demo/trade/cart/state'
import { ORDER_TYPE } from '#demo/trade/checkout/state'
import type { AccountName } from './app'
import { ROUTES } from './routes'

interface Buying {
  as?: AccountName
  /** Of each product. */
  num?: number
  /** Further keys of the checkout's query. */
  query?: Record<string, string | number>
}

/** Buys the first SKU of each product at once, and gives the address of that checkout. */
export function checkoutOf(
  shop: Shop,
  productIds: number[],
  { as = 'shopper', num = 1, query }: Buying = {},
) {
  const products = productIds.map((id) => productById(shop, id))
  const purchases = products.map((product) => ({
    productId: product.id,
    unique: skuOf(product).unique,
    num,
    offer: product.integral ? { orderType: ORDER_TYPE.points, id: product.id } : undefined,
  }))
  const storeId = products[0]?.relation_id
  const cartId = buyNow(shop, ACCOUNTS[as].uid, purchases, storeId).join()
  const keys = { new: 1, cartId, product_id: productIds[0], ...(storeId && { store_id: storeId }), ...query }
  return `${ROUTES.checkout}?${new URLSearchParams(Object.entries(keys).map(([key, value]) => [key, String(value)]))}`
}
