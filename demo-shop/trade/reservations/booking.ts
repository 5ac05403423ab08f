/*
 * Lets a store's staff book a service for a customer: find a product, see its time slots, compute
 * the price and put it in the customer's cart. Every product comes from onSale, which limits it to
 * what the staff member's store may offer and what is on show. The price and the cart line both
 * pass skuInStock, so they refuse the same quantities.
 */
import Big from 'big.js'
import type * as api from '@/api/staff/reservations'
import type { Product, Sku } from '../../catalogue/goods/product'
import { skusRecord } from '../../catalogue/goods/records'
import { skuOf, stockOf } from '../../catalogue/goods/state'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import { staffOf } from '../../staff/guard'
import { productsFor } from '../../staff/scope'
import { staffMembers } from '../../staff/state'
import { buyNow } from '../cart/state'

/**
 * slot(1, '09:00', '10:30') shows as 09:00-10:30 and keeps 10:30 as its end. The ids run on across
 * both halves of the day, so an id alone tells the slot.
 */
const slot = (id: number, start: string, end: string) => ({ id, show_time: `${start}-${end}`, end })
const MORNING = [slot(1, '09:00', '10:30'), slot(2, '10:30', '12:00')]
const AFTERNOON = [slot(3, '14:00', '16:00'), slot(4, '16:00', '18:00')]

/**
 * The half of the day is read from the SKU's name; one without 上午 gets the afternoon's slots.
 */
const slotsOf = ({ suk }: Sku) => (suk.includes('上午') ? MORNING : AFTERNOON)

const onSale = (call: Call) => productsFor(call.shop, staffOf(call, 'store')).filter(({ is_show }) => is_show)

/**
 * The routes name the product's id differently, as id, product_id or productId, hence the key.
 */
const askedProduct = (call: Call, key: string): Product =>
  onSale(call).find(({ id }) => id === call.number(key)) ?? refuse('商品不存在或已下架')

function skuInStock(product: Product, unique: string, quantity: number): Sku {
  if (!unique || quantity < 1) refuse('请选择商品规格')
  const sku = skuOf(product, unique)
  return sku.stock >= quantity ? sku : refuse('该商品库存不足')
}

/** What staff need to book a service for a customer. */
export const bookingRoutes = [
  get<typeof api.getServiceStaff>('store/staff/list', (call) => {
    const { store_id } = staffOf(call, 'store')
    return staffMembers(call.shop)
      .filter((staff) => staff.role === 'store' && staff.store_id === store_id)
      .map(({ id, name }) => ({ id, staff_name: name }))
  }),

  get<typeof api.storeProductList>('store/product/list', (call) => {
    // An empty keyword matches every name. Otherwise it must be part of the name or the whole id,
    // so 12 does not find id 123 by its id.
    const keyword = call.text('keyword').trim()
    const found = onSale(call)
      .filter(({ product_type }) => product_type === call.number('product_type'))
      .filter(({ id, store_name }) => store_name.includes(keyword) || String(id) === keyword)
    return call.page(found).map((product) => {
      const { id, image, store_name, skus } = product
      return { product_id: id, image, store_name, price: skus[0].price, stock: stockOf(product) }
    })
  }),

  get<typeof api.reservationProductDetail>('store/reservation/product/detail/:id', (call) => {
    const product = askedProduct(call, 'id')
    return {
      productInfo: skusRecord(call.shop, 0, product).storeInfo,
      productAttr: product.attrs,
      productValue: Object.fromEntries(
        product.skus.map((sku) => [sku.suk, { ...sku, reservationTimeData: slotsOf(sku) }]),
      ),
    }
  }),

  post<typeof api.reservationCompute>('store/reservation/product/compute', (call) => {
    const quantity = call.number('cart_num')
    const { price } = skuInStock(askedProduct(call, 'product_id'), call.text('unique'), quantity)
    // A price of 19.90 for 3 pieces gives 59.70, computed in decimals to avoid floating-point
    // error.
    return { computed: { deduction: { sum_price: Big(price).times(quantity).toFixed(2) } } }
  }),

  post<typeof api.addBookingLine>('store/order/cart/add/:uid', (call) => {
    const product = askedProduct(call, 'productId')
    const num = call.number('cartNum')
    const sku = skuInStock(product, call.text('uniqueId'), num)
    // The slot must belong to the chosen SKU: slot 3 is refused for a morning one.
    if (!slotsOf(sku).some(({ id }) => id === call.number('reservation_time_id'))) refuse('预约时段不存在')
    // A uid of 0 falls through to the tourist's id. The line goes to this buyer's cart, not to
    // that of the staff member who calls.
    const buyer = call.number('uid') || call.number('tourist_uid') || refuse('请选择用户')
    const purchase = { productId: product.id, unique: sku.unique, num }
    return { cartId: buyNow(call.shop, buyer, [purchase], product.relation_id).join() }
  }),
]
