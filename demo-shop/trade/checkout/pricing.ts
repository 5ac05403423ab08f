/*
 * Turns purchases into a bill without writing to the shop. `priceLine` works out each line's unit
 * price, savings and totals; `priceOrder` adds them up, takes the deductions off one after another
 * and puts postage on top. `giftsFor` adds what the promotions give away, priced through
 * `priceLine` as well. Sums stay `Big` values until they are shown, so no floating-point error
 * builds up between the steps.
 */
import Big, { type BigSource } from 'big.js'
import type { CartItem } from '@/api/trade/cart'
import type { PromotionDetail } from '@/api/trade/order'
import type { Id } from '@/api/client/types'
import { userById } from '../../account/users/state'
import { promotionsOf, unitSavings } from '../../catalogue/goods/offers'
import type { Product } from '../../catalogue/goods/product'
import { labelRecord } from '../../catalogue/goods/records'
import { productById, skuOf, stockOf } from '../../catalogue/goods/state'
import { storeById } from '../../catalogue/stores/state'
import { countOver } from '../../core/lists'
import { least, sum, ZERO } from '../../core/money'
import type { Shop } from '../../core/shop'
import { couponCovers, couponSaving, issueById, type CouponIssue } from '../../marketing/coupons/state'
import type { Purchase } from '../cart/types'
import { checkoutSettings, ORDER_TYPE, PRODUCT_TYPE } from './state'

interface Choices {
  /** 1 express, 3 a store's order. Without one there is no postage, as in the cart. */
  shippingType?: number
  /**
   * Read only for a store's order, to find the store's minimum amount.
   */
  storeId?: number
  /**
   * Set aside when a first-order saving above zero applies.
   */
  coupon?: CouponIssue
  usePoints?: boolean
  useVoucher?: boolean
  /**
   * Saves nothing while the shop's `firstOrderSaving` is zero.
   */
  isFirstOrder?: boolean
}

export type PricedItem = CartItem & { cart_num: number; sum_true_price: string }

/**
 * Derived from the result of `priceOrder`, so a field added there reaches the users of a bill
 * without a second declaration.
 */
export type Bill = ReturnType<typeof priceOrder>

/**
 * Other types, such as flash sales and group buys, get no first-order saving, coupon, points or
 * red packets.
 */
const TYPES_WITH_DEDUCTIONS = [
  ORDER_TYPE.plain,
  ORDER_TYPE.presale,
  ORDER_TYPE.cardItem,
  ORDER_TYPE.reservation,
]

/**
 * How far the amount falls short of the goal, and zero once it is reached: 60 towards 88 leaves
 * 28, while 100 leaves 0.
 */
const missing = (amount: Big, goal: BigSource) => Big(goal).minus(least(amount, goal))

function priceLine(shop: Shop, isMember: boolean, line: Purchase & { id: Id }) {
  const product = productById(shop, line.productId)
  const sku = skuOf(product, line.unique)
  // A function, because it is asked twice: for the user as they are, and as if they were a member
  // to fill `memberCouldSave`. Goods in an activity save nothing either way.
  const savings = (member: boolean) =>
    line.offer ? { member: 0, promotion: 0 } : unitSavings(shop, product, sku, member)
  const { member, promotion } = savings(isMember)
  // An offer without a price of its own falls back to the SKU's price.
  const price = line.offer?.price ?? sku.price
  // At a price of 20.00 with 1 off for members and 2 off by promotion, the unit costs 17.00, and
  // three of them come to 51.00.
  const truePrice = Big(price).minus(member).minus(promotion)
  const times = (amount: BigSource) => Big(amount).times(line.num)

  const { id, pid, store_name, image, unit_name, limit_num, type, relation_id } = product
  // `sum_price` is the price of one unit before savings; `sum_true_price` is the one multiplied by
  // the number bought.
  const item: PricedItem = {
    id: line.id,
    product_id: id,
    product_attr_unique: sku.unique,
    cart_num: line.num,
    cart_type: 0,
    product_type: product.product_type,
    is_valid: 1,
    attrStatus: sku.stock > 0,
    truePrice: truePrice.toFixed(2),
    sum_price: price,
    sum_true_price: times(truePrice).toFixed(2),
    trueStock: sku.stock,
    productInfo: {
      ...{ id, pid, store_name, image, unit_name, limit_num, type, relation_id, price },
      ot_price: sku.ot_price,
      stock: stockOf(product),
      spec_type: Number(product.attrs.length > 0),
      delivery_type: product.delivery_type,
      freight: product.product_type ? 1 : 2,
      store_label: product.label_ids.map(labelRecord),
      attrInfo: { suk: sku.suk, unique: sku.unique, image: sku.image, price, stock: sku.stock },
    },
  }
  return {
    product,
    item,
    offer: line.offer,
    listTotal: times(price),
    member: times(member),
    memberCouldSave: times(savings(true).member),
    promotion: times(promotion),
    points: sku.integral * line.num,
  }
}

/**
 * The set keeps a promotion that several products share once, so its gifts aren't given again for
 * each product.
 */
function giftsFor(shop: Shop, products: Product[]) {
  const promotions = new Set(products.flatMap((product) => promotionsOf(shop, product)))
  const gifts = [...promotions].flatMap((promotion) => promotion.gifts ?? [])
  const items = gifts
    .flatMap((gift) => gift.products)
    .map(({ id, count }) => {
      // The offer brings the price to zero and also keeps `priceLine` from taking savings off it,
      // which would make it negative.
      const offer = { orderType: ORDER_TYPE.plain, id: 0, price: '0.00' }
      // Product 12 gets the line id 9012, which sets a gift apart from the bought lines beside it.
      const { item } = priceLine(shop, false, { id: 9000 + id, productId: id, unique: '', num: count, offer })
      return { ...item, cart_type: 1 }
    })
  return {
    items,
    coupons: gifts.flatMap((gift) => gift.couponIds).map((id) => issueById(shop, id)),
    points: countOver(gifts, (gift) => gift.integral),
  }
}

/**
 * The type of an order outside any activity. The kind of product wins over presale, and no product
 * at all gives a plain order.
 */
function orderTypeOf(product?: Product): number {
  if (product?.product_type === PRODUCT_TYPE.cardItem) return ORDER_TYPE.cardItem
  if (product?.product_type === PRODUCT_TYPE.reservation) return ORDER_TYPE.reservation
  return product?.is_presale_product ? ORDER_TYPE.presale : ORDER_TYPE.plain
}

/**
 * The one computation behind the cart, the preview, the payable amount and the order. Savings come
 * off in this order: member price, promotions, first order or coupon, points, red packets.
 */
export function priceOrder(
  shop: Shop,
  uid: number,
  purchases: (Purchase & { id: Id })[],
  choices: Choices = {},
) {
  const user = userById(shop, uid)
  const settings = checkoutSettings(shop)
  const isMember = Boolean(user.is_money_level)
  const lines = purchases.map((purchase) => priceLine(shop, isMember, purchase))
  // The first line decides the offer and the types for the whole bill. An empty list is priced as
  // a plain order of physical goods.
  const offer = lines[0]?.offer
  const type = offer?.orderType ?? orderTypeOf(lines[0]?.product)
  const productType = lines[0]?.product.product_type ?? PRODUCT_TYPE.physical
  // Adds up the rounded line totals, so the sum agrees with the amounts shown on the lines.
  const totalOf = (some: typeof lines) => sum(some.map(({ item }) => item.sum_true_price))
  const goods = totalOf(lines)

  // Drops the deductions alone; postage below still reads `choices`.
  const wanted = TYPES_WITH_DEDUCTIONS.includes(type) ? choices : {}
  // Capped at the goods' total, so a large saving can't push the rest below zero.
  const firstOrder = wanted.isFirstOrder ? least(settings.firstOrderSaving, goods) : ZERO
  const issue = firstOrder.eq(0) && wanted.coupon
  // A coupon is worked out on the lines it covers, not on the whole order.
  const covered = totalOf(lines.filter(({ product }) => issue && couponCovers(issue, product)))
  const coupon = issue ? Big(couponSaving(issue, covered.toNumber())) : ZERO
  let rest = goods.minus(firstOrder).minus(coupon)
  // Whole points, rounded down so that they never pay more than is left. At 0.01 a point, 25.50
  // takes at most 2550 points; a user with 300 uses those and saves 3.00.
  const pointsUsed = wanted.usePoints
    ? least(user.integral, rest.div(settings.yuanPerPoint).round(0, Big.roundDown))
    : ZERO
  const pointsSaving = pointsUsed.times(settings.yuanPerPoint)
  rest = rest.minus(pointsSaving)
  // Comes after points, so it covers no more than what they left.
  const voucher = wanted.useVoucher ? least(user.voucher_balance ?? 0, rest) : ZERO
  rest = rest.minus(voucher)

  const isFree = type === ORDER_TYPE.points || type === ORDER_TYPE.prize
  // Postage needs a physical product, whose type is 0, and a shipping type of 1 or 3.
  const isShipped = !isFree && !productType && [1, 3].includes(choices.shippingType ?? 0)
  // Measured on the goods before coupon, points and red packets: 90 in goods less a coupon of 10
  // still ships free from 88.
  const missingForFreePostage = isShipped ? missing(goods, settings.freePostageFrom) : ZERO
  const fullPostage = missingForFreePostage.gt(0) ? Big(settings.postage) : ZERO
  // A postage of 8.00 splits into 4.00 saved and 4.00 paid for a member.
  const postageSaving = isMember ? fullPostage.div(2).round(2) : ZERO
  const postage = fullPostage.minus(postageSaving)
  // Without a store this is falsy, and `missingForStore` below becomes zero.
  const store = isShipped && choices.shippingType === 3 && choices.storeId && storeById(shop, choices.storeId)

  const promoted = sum(lines.map((line) => line.promotion))
  const promotions: PromotionDetail[] = [{ title: '限时折扣', promotions_price: promoted.toFixed(2) }]
  // Postage is added after the deductions, so points and red packets never pay for it. An order in
  // an activity passes no products to `giftsFor` and so earns no gifts.
  return {
    ...{ lines, offer, type, productType, goods, firstOrder, coupon, pointsSaving, voucher },
    ...{ postage, postageSaving, missingForFreePostage, promotions },
    listTotal: sum(lines.map((line) => line.listTotal)),
    member: sum(lines.map((line) => line.member)),
    memberCouldSave: sum(lines.map((line) => line.memberCouldSave)),
    pointsUsed: pointsUsed.toNumber(),
    missingForStore: store ? missing(goods, store.min_delivery_amount) : ZERO,
    gifts: giftsFor(shop, offer ? [] : lines.map((line) => line.product)),
    payable: rest.plus(postage),
    payablePoints: countOver(lines, (line) => line.points),
  }
}
