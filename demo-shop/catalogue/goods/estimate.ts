/*
 * Gathers the offers around a product and estimates what one unit of a SKU costs a given user. The
 * price falls in a fixed order: the member price, then the promotion on what is left, then the
 * best coupon on that result. Each step needs the amount left by the one before, so they cannot be
 * swapped.
 */
import type { PriceEstimate, ProductActivityInfo, ProductBundle, Promotion } from '@/api/goods'
import { userById } from '../../account/users/state'
import { DAY, dayText, now } from '../../core/clock'
import { percentOf, sum } from '../../core/money'
import type { Shop } from '../../core/shop'
import { issueRecord, obstacleTo } from '../../marketing/coupons/records'
import {
  couponCovers,
  couponSaving,
  issueById,
  openIssues,
  usableCoupons,
} from '../../marketing/coupons/state'
import { BUNDLES, promotionsOf, unitSavings, type Bundle, type ShopPromotion } from './offers'
import type { Product, Sku } from './product'
import { mallId, productById } from './state'

/** The coupon that saves most, among those the user holds or may take; a held one wins a tie. */
function bestCoupon(shop: Shop, uid: number, product: Product, amount: number) {
  // For a held coupon `id` is that of the user's own coupon, while for an open one it is the
  // issue's; `used` tells the two apart.
  const held = usableCoupons(shop, uid).map(({ id, issue }) => ({ id, issue, used: true }))
  const open = openIssues(shop)
    .filter((issue) => !obstacleTo(shop, uid, issue))
    .map((issue) => ({ id: issue.id, issue, used: false }))
  // Held coupons must stay in front: the sort is stable, so their place decides a tie. With no
  // coupon left the result is undefined.
  return [...held, ...open]
    .map((coupon) => ({ ...coupon, saving: couponSaving(coupon.issue, amount) }))
    .filter(({ issue, saving }) => saving > 0 && couponCovers(issue, product))
    .sort((a, b) => b.saving - a.saving)[0]
}

function estimate(shop: Shop, uid: number, product: Product, sku: Sku): PriceEstimate {
  // A guest's uid of 0 ends the test before the user is looked up.
  const isMember = Boolean(uid && userById(shop, uid).is_money_level)
  const { member, promotion } = unitSavings(shop, product, sku, isMember)
  // With a price of 100.00, a member price of 90.00 and a discount of 90, the savings are 10 and
  // 9, which leaves 81; a coupon saving 5 then gives "76.00".
  const amount = Number(sku.price) - member - promotion
  const best = bestCoupon(shop, uid, product, amount)
  const saving = best?.saving ?? 0
  const deduction = {
    sum_price: sku.price,
    pay_price: (amount - saving).toFixed(2),
    first_order_price: 0,
    vip_price: member,
    promotions_price: promotion,
    coupon_price: saving,
    coupon_use_min_price: Number(best?.issue.use_min_price ?? 0),
  }
  // Without a coupon the field is an empty list, not an object or null.
  if (!best) return { deduction, coupon: [] }
  const { coupon_title, coupon_type, coupon_price } = best.issue
  return { deduction, coupon: { id: best.id, used: best.used, coupon_title, coupon_type, coupon_price } }
}

function promotionRecord(shop: Shop, { id, promotions_type, title, desc, gifts }: ShopPromotion): Promotion {
  // The dates are counted from the current time, so a promotion reads as running whenever it is
  // asked for.
  return {
    id,
    promotions_type,
    title,
    desc,
    start_time: dayText(now() - 2 * DAY),
    stop_time: dayText(now() + 5 * DAY),
    giveProducts: gifts?.products.map((gift) => {
      const { image, store_name } = productById(shop, gift.id)
      return { image, store_name, once_num: gift.count }
    }),
    giveCoupon: gifts?.couponIds.map((couponId) => ({
      coupon_title: issueById(shop, couponId).coupon_title,
    })),
    give_integral: gifts?.integral,
  }
}

function bundleRecord(shop: Shop, { id, title, productIds, discount }: Bundle): ProductBundle {
  const goods = productIds.map((productId) => productById(shop, productId))
  // The saving is taken on the first SKU of each product. A bundle with 85 left to pay saves 15
  // percent of that sum.
  const total = sum(goods.map(({ skus }) => skus[0].price))
  return {
    id,
    title,
    image: goods[1]?.image,
    products: goods.map(({ store_name }) => ({ store_name })),
    max_discounts_price: percentOf(total, 100 - discount),
  }
}

/** The offers on a product and the price of one SKU, for a user (0 for a guest). */
export function offersRecord(shop: Shop, uid: number, product: Product, sku: Sku): ProductActivityInfo {
  const promotions = promotionsOf(shop, product)
  // A gift promotion has a discount of 100, nothing off, and so does not bring the background
  // picture.
  const isDiscounted = promotions.some((promotion) => promotion.discount < 100)
  return {
    activity_background: isDiscounted
      ? { image: shop.url('/statics/images/product/offer_background.png') }
      : [],
    activity: product.activity ? [{ ...product.activity, type: String(product.activity.type) }] : [],
    discounts_products: BUNDLES.filter((bundle) => bundle.productIds.includes(mallId(product))).map(
      (bundle) => bundleRecord(shop, bundle),
    ),
    promotions: promotions.map((promotion) => promotionRecord(shop, promotion)),
    coupons: openIssues(shop)
      .filter((issue) => couponCovers(issue, product))
      .map((issue) => issueRecord(shop, uid, issue)),
    computed: estimate(shop, uid, product, sku),
  }
}
