/*
 * Serves the cart: adding, changing and removing lines, counting and listing them, and pricing a
 * selection. Lines belong to a user, a store and a place, and are written through the functions of
 * the cart's state. Whether a line is valid is not stored but worked out by `invalidReason` on
 * each call, so a line can drop out and come back as its product changes. Amounts come from
 * `priceOrder`, which `itemsOf` and `bestDeal` call with the lines at hand.
 */
import type * as api from '@/api/trade/cart'
import { userById } from '../../account/users/state'
import { promotionsOf } from '../../catalogue/goods/offers'
import { productById, skuOf, stockOf } from '../../catalogue/goods/state'
import { storeById } from '../../catalogue/stores/state'
import { refuse, type Call } from '../../core/call'
import { countOver } from '../../core/lists'
import { sum } from '../../core/money'
import { get, post } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { obstacleTo } from '../../marketing/coupons/records'
import { openIssues, usableCoupons } from '../../marketing/coupons/state'
import { priceOrder } from '../checkout/pricing'
import { isFirstOrder } from '../orders/state'
import { askedPurchases } from './offers'
import { addLine, buyNow, cartLines, cartOf, changeLine, linesById, removeLines } from './state'
import type { CartLine } from './types'

/**
 * Answered as `cartId` when a quantity change leaves no line whose id could be given.
 */
const REMOVED = 1

/**
 * An empty text means that the line is valid, and callers test for just that. The stock is that of
 * the product as a whole, not of the line's SKU.
 */
function invalidReason(shop: Shop, line: CartLine): string {
  const product = productById(shop, line.productId)
  if (!product.is_show) return '商品已下架'
  return stockOf(product) ? '' : '商品已售罄'
}

const validLines = ({ shop, uid }: Call) => cartOf(shop, uid).filter((line) => !invalidReason(shop, line))

const piecesOf = (lines: CartLine[]) => countOver(lines, (line) => line.num)

/**
 * Lines passed together are priced as one order, so callers choose the set with care: a page, one
 * store's lines, or a single line.
 */
const itemsOf = ({ shop, uid }: Call, lines: CartLine[]) =>
  priceOrder(shop, uid, lines).lines.map(({ item }) => item)

/** The lines, grouped by the promotions that they take part in. */
function groupsOf(call: Call, lines: CartLine[]): api.CartListGroup[] {
  const groups = new Map<string, api.CartListGroup>()
  for (const item of itemsOf(call, lines)) {
    const promotions = promotionsOf(call.shop, productById(call.shop, item.product_id)).map(
      ({ id, title, desc, promotions_type }) => ({
        ...{ id, title, desc, promotions_type },
        ...{ differ_threshold: 0, threshold_type: 1, is_valid: 1 },
      }),
    )
    // Promotions 3 and 5 give the key '3,5', so lines share a group only if their whole lists
    // match. Lines without promotions share the empty key. The map keeps the groups in the order
    // in which they first appear.
    const key = promotions.map(({ id }) => id).join()
    groups.set(key, { promotions, cart: [...(groups.get(key)?.cart ?? []), item] })
  }
  return [...groups.values()]
}

/** Gives the user's line of one SKU a new quantity. The line is made when missing and removed at 0. */
function putSku(
  shop: Shop,
  wanted: Omit<CartLine, 'id' | 'num'>,
  quantity: (present: number) => number,
): CartLine | undefined {
  // The same SKU from another store or in another place is a line of its own, so adding to the
  // cart leaves the 'addOn' lines alone.
  const keys = ['uid', 'unique', 'storeId', 'place'] as const
  const line = cartLines(shop).find((other) => keys.every((key) => other[key] === wanted[key]))
  // `quantity` gets what is there now, 0 for a missing line, so the caller decides whether to add,
  // subtract or replace.
  const num = quantity(line?.num ?? 0)
  if (num > 0) return line ? changeLine(shop, line, { num }) : addLine(shop, { ...wanted, num })
  // Reached at 0 or below. If there was no line, nothing equals undefined and nothing is removed;
  // either way the caller gets undefined.
  removeLines(shop, (other) => other === line)
}

/** The checkout's steppers. `key` may name several lines, and is empty for those of the cart. */
function lineToSet({ shop, uid }: Call, key: string, unique: string): CartLine {
  const lines = key ? linesById(shop, uid, key) : cartOf(shop, uid)
  return lines.find((line) => line.unique === unique) ?? refuse('购物车商品不存在')
}

/** The selection priced with the coupon that saves most, a held one winning a tie. */
function bestDeal(call: Call, lines: CartLine[]) {
  const { shop, uid } = call
  // Held coupons carry their id in `used`, whereas issues still to be claimed have an empty list.
  // Both get the same shape so that they can be compared as one list.
  const held = usableCoupons(shop, uid).map(({ id, issue }) => ({ issue, used: [{ id }] }))
  const open = openIssues(shop)
    .filter((issue) => !obstacleTo(shop, uid, issue))
    .map((issue) => ({ issue, used: [] }))
  const deal = (coupon?: (typeof held)[number]) => ({
    coupon,
    bill: priceOrder(shop, uid, lines, { coupon: coupon?.issue, isFirstOrder: isFirstOrder(shop, uid) }),
  })
  // Starts from the price without a coupon, and only a strictly larger saving replaces the best so
  // far. Held coupons come first, so of two that save 10.00 the held one stays. If none saves
  // anything, `coupon` is undefined. The lines are priced once more for each candidate.
  return [...held, ...open]
    .map(deal)
    .reduce((best, next) => (next.bill.coupon.gt(best.bill.coupon) ? next : best), deal())
}

export const cartRoutes = [
  post<typeof api.addToCart>('cart/add', (call) => {
    const { shop, uid } = call
    const purchases = askedPurchases(call)
    const { num, ...goods } = purchases[0] ?? refuse('请选择商品')
    const storeId = call.number('store_id')
    // Sets the line to exactly `num`, where the ordinary path below adds to what is there.
    if (call.number('is_set')) {
      return { cartId: changeLine(shop, lineToSet(call, call.text('key'), goods.unique), { num }).id }
    }
    // Buying at once skips the cart line. A bundle is answered with the list of ids, anything else
    // with the ids joined into one text.
    if (call.number('new')) {
      const ids = buyNow(shop, uid, purchases, storeId)
      return { cartId: call.number('discountId') ? ids : ids.join() }
    }
    const line = putSku(shop, { ...goods, uid, storeId, place: 'cart' }, (present) => present + num)
    // Counts the product's pieces over all its SKUs in the cart, not just the line that was
    // changed.
    const cartNum = piecesOf(cartOf(shop, uid).filter(({ productId }) => productId === goods.productId))
    call.msg = '添加购物车成功'
    // There is no line when the total is not above 0, and the shopper is then asked for a
    // quantity.
    return { cartId: line?.id ?? refuse('请选择购买数量'), cartNum }
  }),

  post<typeof api.setProductCartNum>('v2/set_cart_num', (call) => {
    const product = productById(call.shop, call.number('product_id'))
    const [type, num] = [call.number('type'), call.number('num')]
    const wanted = {
      uid: call.uid,
      productId: product.id,
      unique: skuOf(product, call.text('unique')).unique,
      storeId: call.number('store_id'),
      place: call.number('new') ? 'addOn' : 'cart',
    } as const
    // A negative `type` sets the quantity, 0 subtracts and a positive one adds. With 5 present and
    // a `num` of 2 that gives 2, 3 and 7.
    const line = putSku(call.shop, wanted, (present) => (type < 0 ? num : present + (type ? num : -num)))
    call.msg = type ? '加入购物车成功' : '已减少数量'
    return { cartId: line?.id ?? REMOVED }
  }),

  get<typeof api.getCartCount>('cart/count', (call) => ({
    resultAll: { count: piecesOf(validLines(call)) },
  })),

  get<typeof api.getCartList>('cart/list', (call) => {
    const { shop, uid } = call
    // Paging comes before grouping, so a page counts lines, and lines with the same promotions may
    // be spread over two pages.
    if (call.number('status')) return { valid: groupsOf(call, call.page(validLines(call))), invalid: [] }
    const invalid = call.page(cartOf(shop, uid).filter((line) => invalidReason(shop, line)))
    // Each invalid line is priced by itself, which keeps its reason next to its item.
    return {
      valid: [],
      invalid: invalid.flatMap((line) =>
        itemsOf(call, [line]).map((item) => ({
          ...item,
          is_valid: 0,
          invalid_desc: invalidReason(shop, line),
        })),
      ),
    }
  }),

  get<typeof api.getCateCartList>('v2/cart_list', (call) =>
    itemsOf(
      call,
      validLines(call).filter((line) => !line.storeId),
    ),
  ),

  post<typeof api.getCartStoreList>('cart/store/list', (call) => {
    // Lines without a store are left out here; the `v2/cart_list` route gives those.
    const lines = validLines(call).filter((line) => line.storeId)
    return [...new Set(lines.map((line) => line.storeId))].map((store_id) => {
      // Each store's lines are priced as an order of their own, and `pay_price` is the sum over
      // just these.
      const own = lines.filter((line) => line.storeId === store_id)
      const pay_price = sum(itemsOf(call, own).map((item) => item.sum_true_price)).toFixed(2)
      const { name } = storeById(call.shop, store_id)
      return { store_id, name, pay_price, count: piecesOf(own), valid: groupsOf(call, own) }
    })
  }),

  post<typeof api.setCartItemNum>('cart/num', (call) => {
    // With type 2 the id names a product, and the first of its lines is taken, whatever the SKU.
    const key = call.number('type') === 2 ? 'productId' : 'id'
    const line = cartOf(call.shop, call.uid).find((candidate) => candidate[key] === call.number('id'))
    changeLine(call.shop, line ?? refuse('购物车商品不存在'), { num: call.number('number') })
  }),

  post<typeof api.resetCartItem>('v2/reset_cart', (call) => {
    for (const line of linesById(call.shop, call.uid, call.text('id'))) {
      // The new SKU is looked up within the line's own product, so a line can change its variant
      // but not its product.
      const { unique } = skuOf(productById(call.shop, line.productId), call.text('unique'))
      changeLine(call.shop, line, { unique, num: call.number('num') })
    }
  }),

  post<typeof api.delCartItems>('cart/del', (call) => {
    // The ids are resolved for this user first, because `removeLines` is given the shop and no
    // user. Its test then matches exactly these lines.
    const lines = linesById(call.shop, call.uid, call.text('ids'))
    removeLines(call.shop, (line) => lines.includes(line))
  }),

  post<typeof api.computeCart>('cart/compute', (call) => {
    const { coupon, bill } = bestDeal(call, linesById(call.shop, call.uid, call.text('cartId')))
    // Without a coupon the answer holds an empty list in its place. The amounts leave as texts
    // with two decimals.
    return {
      coupon: coupon
        ? { id: coupon.issue.id, coupon_title: coupon.issue.coupon_title, used: coupon.used }
        : [],
      deduction: {
        sum_price: bill.listTotal.toFixed(2),
        pay_price: bill.payable.toFixed(2),
        coupon_price: bill.coupon.toFixed(2),
        first_order_price: bill.firstOrder.toFixed(2),
        promotions_price: sum(bill.promotions.map((entry) => entry.promotions_price)).toFixed(2),
        vip_price: bill.member.toFixed(2),
      },
      svip_status: Boolean(userById(call.shop, call.uid).is_money_level),
      svip_price: bill.memberCouldSave.toFixed(2),
    }
  }),
]
