import { READS, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { ProductLabel } from '@/api/goods/label'

/** The chosen SKU of a line. Its picture and price win over the product's. */
export interface CartSku {
  suk: string
  unique: string
  image: string
  price: Money
  ot_price?: Money
  stock: Numeric
}

/** The product as it was when the line was read, or when the order was made. */
export interface CartProduct {
  id: number
  /** The source of a store's product, 0 when it has none. */
  pid?: number
  store_name: string
  image: string
  price: Money
  ot_price?: Money
  stock: Numeric
  /** The purchase limit, 0 for none. */
  limit_num?: Numeric
  unit_name?: string
  /** Set when the product has several SKUs. */
  spec_type?: Flag
  /** The owner: 0 the platform, 1 the store in `relation_id`, 2 a supplier. */
  type?: Numeric
  relation_id?: Numeric
  delivery_type?: Numeric[]
  /** 1 when it ships free. */
  freight?: Numeric
  store_label?: ProductLabel[]
  attrInfo?: CartSku
}

/** One line of the cart, of a preview, of an order or of an after-sales record. */
export interface CartItem {
  /** A buy-now line's id is a text. */
  id: Id
  product_id: number
  product_attr_unique: string
  cart_num: Numeric
  /** 1 for a gift that comes with the order. */
  cart_type: Numeric
  product_type: Numeric
  productInfo: CartProduct
  /** The unit price actually charged. */
  truePrice: Money

  /** The line can be delivered; if not, `invalid_desc` says why. */
  is_valid?: Flag
  invalid_desc?: string
  /** The SKU is still on sale. */
  attrStatus?: Flag
  /** The price that the cart shows for the line. */
  sum_price?: Money
  trueStock?: Numeric

  /** The amount paid for the whole line, without its share of the postage. */
  sum_true_price?: Money
  postage_price?: Money
  /** The line's key for a review. The per-line button of the order details sends `sku_unique` instead. */
  unique?: string
  sku_unique?: string
  is_reply?: Flag
  is_support_refund?: Flag
  /** Pieces taken into after-sales. */
  refund_num?: Numeric
  /** Pieces still open for a refund or a split delivery. */
  surplus_num?: Numeric
  is_writeoff?: Flag
  writeoffed_num?: Numeric
  write_times?: Numeric
  write_surplus_times?: Numeric
}

export interface CartAddRequest {
  /** 1 buys at once, 0 puts the goods into the cart. */
  new: number
  productId?: Id
  cartNum?: Numeric
  /** The SKU's `unique`; without attributes the product's own, or "". */
  uniqueId?: string
  store_id?: Id
  addressId?: Id
  delivery_type?: Numeric
  storeIntegralId?: Id
  secKillId?: Id
  combinationId?: Id
  newcomerId?: Id
  /** The lottery record of a prize being claimed; goes with `is_new` 1. */
  luckRecordId?: Id
  is_new?: number
  /** With `is_set` 1, `cartNum` replaces the quantity of a line; `key` names the buy-now line, else it is "". */
  is_set?: number
  key?: Id
  discountId?: Id
  discountInfos?: { id: Id; unique: string; product_id: Id }[]
}

export interface CartAddReply {
  /** The new line; a list of lines for a bundle. */
  cartId: Id | Id[]
  /** The product's quantity now in the cart. */
  cartNum?: Numeric
}

interface SetCartNumRequest {
  product_id: Id
  num: Numeric
  /** 1 adds `num`, 0 takes it away, -1 makes it the quantity. */
  type: number
  /** "" for a single step on a product without SKUs. */
  unique: string
  store_id: Id
  /** The checkout's buy-now flag, sent by the steps of its add-on drawer only. */
  new?: number
}

interface ResetCartRequest {
  /** The line that gets another SKU. */
  id: Id
  product_id: Id
  unique: string
  num: Numeric
  store_id: Id
}

export interface CartPromotion {
  id: number
  title: string
  desc: string
  promotions_type: Numeric
  /** What is missing to reach it: yuan when `threshold_type` is 1, else pieces. */
  differ_threshold: Numeric
  threshold_type: Numeric
  /** 1 once it is reached. */
  is_valid: Flag
}

export interface CartListGroup {
  cart: CartItem[]
  promotions?: CartPromotion[]
}

interface CartListQuery extends Paging {
  /** 1 fills the reply's `valid`, 0 its `invalid`. */
  status: number
  store_id?: Id
  latitude?: Numeric
  longitude?: Numeric
}

export interface StoreCart {
  store_id: number
  name: string
  pay_price: Money
  count: Numeric
  valid: CartListGroup[]
}

export interface CartDeduction {
  sum_price: Money
  pay_price: Money
  coupon_price: Money
  first_order_price: Money
  promotions_price: Money
  vip_price: Money
}

export interface SuggestedCoupon {
  id: number
  coupon_title: string
  /** The shopper's own copy, as a record or in a list; empty until the coupon has been received. */
  used?: { id: number } | { id: number }[] | null
}

interface CartComputation {
  deduction: CartDeduction
  coupon?: OrEmpty<SuggestedCoupon>
  /** Whether the shopper holds the paid membership, and what it would save. */
  svip_status?: Flag
  svip_price?: Money
}

/** The `cartId` with which `setProductCartNum` reports that the line is gone. */
export const REMOVED_CART_ID = 1

export const addToCart = (data: CartAddRequest) => request.post<CartAddReply>('cart/add', data)

export const setProductCartNum = (data: SetCartNumRequest) =>
  request.post<{ cartId?: Id }>('v2/set_cart_num', data)

export const getCartCount = (numType = 0, store_id?: Id) =>
  request.get<{ resultAll: { count: Numeric } }>('cart/count', { numType, store_id })

export const getCartList = (query: CartListQuery) =>
  request.get<{ valid?: CartListGroup[]; invalid?: CartItem[] }>('cart/list', query)

/** With `type` 1 the id is a cart line's, with 2 a product's. */
export const setCartItemNum = (id: Id, number: Numeric, type = 1) =>
  request.post('cart/num', { id, number, type })

export const resetCartItem = (data: ResetCartRequest) => request.post('v2/reset_cart', data)

export const delCartItems = (ids: Id | Id[], store_id?: Id) =>
  request.post('cart/del', { ids: Array.isArray(ids) ? ids.join(',') : ids, store_id })

/** The lines of the mall cart. */
export const getCateCartList = () => request.get<CartItem[]>('v2/cart_list')

export const getCartStoreList = () => request.post<StoreCart[]>('cart/store/list', { status: 1 }, READS)

export const computeCart = (ids: Id[]) =>
  request.post<CartComputation>('cart/compute', { cartId: ids.join(',') }, READS)
