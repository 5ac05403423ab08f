import type { Id, Numeric } from '@/api/client/types'
import { openPage, pageUrl } from '@/platform/navigation'
import type { Query } from '@/platform/query'
import { toNumber } from '@/utils/values'

const CHECKOUT = '/pages/trade/order_confirm/index'

/** What checkout's address may carry. A link keeps the order in which its keys were written. */
export type CheckoutQuery = {
  /** The cart lines to buy; a list is joined by ",". */
  cartId?: Id | readonly Id[]
  /** 1 for lines made by buying at once. */
  new?: Numeric
  addressId?: Id
  /** 1 on the way back from the address list. */
  is_address?: Numeric
  couponId?: Id
  couponTitle?: string
  /** 1 hides the coupon row. */
  noCoupon?: Numeric
  /** The group to join. */
  pinkId?: Id
  /** The lottery record of a prize being claimed. */
  luckRecordId?: Id
  product_id?: Id
  productType?: Numeric
  store_id?: Id
  store_name?: string
  is_store?: Numeric
  delivery_type?: Numeric
  /** 1 for a points order. */
  is_integral?: Numeric
  /** 1 for a purchase report, 0 for none. Left out, the server decides. */
  report?: Numeric
  invoice_id?: Id
  invoice_name?: string
}

const CARRIED_KEYS = [
  'new',
  'cartId',
  'addressId',
  'pinkId',
  'couponId',
  'couponTitle',
  'noCoupon',
  'delivery_type',
  'store_id',
  'store_name',
  'product_id',
  'is_store',
  'productType',
  'luckRecordId',
  'is_integral',
  'report',
  'invoice_id',
] as const

type CarriedCheckoutQuery = Partial<Record<(typeof CARRIED_KEYS)[number], string>>

const flatten = (query: CheckoutQuery) => ({ ...query, cartId: query.cartId?.toString() })

export const checkoutUrl = (query: CheckoutQuery) => pageUrl(CHECKOUT, flatten(query))

/** Pushes the checkout, or gets there by `replacePage` or `relaunch`. */
export const openCheckout = (query: CheckoutQuery, go = openPage) => go(checkoutUrl(query))

/** The address list on behalf of a checkout. That page knows `new` as `news`. */
export const addressListUrl = ({ new: news, ...rest }: CheckoutQuery) =>
  pageUrl('/pages/mine/user_address_list/index', { news, ...flatten(rest) })

/** The address form on behalf of a checkout: for the address `id`, or for a new one. */
export const addressFormUrl = (query: CheckoutQuery, id?: Id) =>
  pageUrl('/pages/mine/user_address/index', { id, ...flatten(query) })

/**
 * The checkout's keys among a page's query, for the pages that it visits and that lead back to it.
 * Spread it into the next link so that nothing is lost on the way. Absent keys stay absent.
 */
export function carriedCheckoutQuery(query: Query): CarriedCheckoutQuery {
  const source: Query = { ...query, new: query.new ?? query.news }
  return Object.fromEntries(
    CARRIED_KEYS.filter((key) => source[key] !== undefined).map((key) => [key, source[key]]),
  )
}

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

/** The checkout's query as the page starts from it. */
export function parseCheckoutQuery(query: Query) {
  const whole = (key: keyof CheckoutQuery) => Math.trunc(toNumber(query[key]))
  // Ids stay the texts they came as, but "0" must not pass for an id.
  const id = (key: keyof CheckoutQuery): Id => (query[key] === '0' ? 0 : query[key] || 0)
  const isIntegralOrder = whole('is_integral')
  return {
    cartId: query.cartId ?? '',
    news: query.new && query.new !== '0' ? 1 : 0,
    isIntegralOrder,
    isReport: isIntegralOrder ? 0 : whole('report'),
    /** The link has decided on the purchase report, even if against it. */
    hasReport: Boolean(query.report),
    isStore: whole('is_store'),
    storeId: whole('store_id'),
    couponId: id('couponId'),
    couponTitle: query.couponTitle || '请选择',
    noCoupon: whole('noCoupon'),
    product_id: id('product_id'),
    pinkId: whole('pinkId'),
    addressId: id('addressId'),
    invChecked: query.invoice_id ?? '',
    luckRecordId: query.luckRecordId ?? '',
    productTypeNum: whole('productType'),
  }
}

export type CheckoutParams = ReturnType<typeof parseCheckoutQuery>
