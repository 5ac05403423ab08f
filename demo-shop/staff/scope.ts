import type { Product } from '../catalogue/goods/product'
import { products, stockOf } from '../catalogue/goods/state'
import type { Shop } from '../core/shop'
import { orders, type Order } from '../trade/orders/state'
import type { Staff } from './state'

const WARNING_STOCK = 70
const STORE_WARNING_STOCK = 10

/** The administrator sees every order, the others their store's. Newest first. */
export const ordersFor = (shop: Shop, staff: Staff): Order[] =>
  orders(shop).filter((order) => staff.role === 'admin' || order.store_id === staff.store_id)

/** The administrator manages the mall's goods, the others their store's. */
export const productsFor = (shop: Shop, staff: Staff): Product[] =>
  products(shop).filter((product) => product.relation_id === staff.store_id)

export const isSoldOut = (product: Product): boolean => stockOf(product) <= 0

export const isLowOnStock = (product: Product): boolean =>
  !isSoldOut(product) && stockOf(product) <= (product.relation_id ? STORE_WARNING_STOCK : WARNING_STOCK)
