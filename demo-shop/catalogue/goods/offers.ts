import { defineState, type Shop } from '../../core/shop'
import { COUPONS } from '../../marketing/coupons/state'
import type { Product, Sku } from './product'
import { GOODS, mallId } from './state'

export interface ShopPromotion {
  id: number
  /** 1 a discount for a limited time, 4 gifts. */
  promotions_type: number
  title: string
  desc: string
  productIds: number[]
  /** The percentage left to pay. */
  discount: number
  gifts?: { products: { id: number; count: number }[]; couponIds: number[]; integral: number }
}

export const promotions = defineState((): ShopPromotion[] => [
  {
    id: 1,
    promotions_type: 1,
    title: '限时折扣',
    desc: '限时9折',
    productIds: [GOODS.orange, GOODS.corn, GOODS.juice, GOODS.dumplings],
    discount: 90,
  },
  {
    id: 2,
    promotions_type: 4,
    title: '满送',
    desc: '下单送好礼',
    productIds: [GOODS['gift-box'], GOODS.tea],
    discount: 100,
    gifts: {
      products: [
        { id: GOODS.cookies, count: 1 },
        { id: GOODS.noodles, count: 2 },
      ],
      couponIds: [COUPONS.gift],
      integral: 100,
    },
  },
])

export const promotionsOf = (shop: Shop, product: Product): ShopPromotion[] =>
  promotions(shop).filter((promotion) => promotion.productIds.includes(mallId(product)))

/** What one unit saves, in yuan: first the member price, then the promotions on what is left. */
export function unitSavings(shop: Shop, product: Product, sku: Sku, isMember: boolean) {
  const cents = (amount: string) => Math.round(Number(amount) * 100)
  const price = (isMember && cents(sku.vip_price)) || cents(sku.price)
  const discount = Math.min(100, ...promotionsOf(shop, product).map((promotion) => promotion.discount))
  return {
    member: (cents(sku.price) - price) / 100,
    promotion: Math.round((price * (100 - discount)) / 100) / 100,
  }
}

export interface Bundle {
  id: number
  title: string
  /** A fixed bundle is bought whole; of an optional one, the first product and any of the others. */
  optional: boolean
  productIds: number[]
  /** The percentage left to pay. */
  discount: number
}

export const BUNDLES: Bundle[] = [
  {
    id: 1,
    title: '元气早餐组合',
    optional: false,
    productIds: [GOODS.milk, GOODS.bread, GOODS.banana],
    discount: 85,
  },
  {
    id: 2,
    title: '下午茶随心配',
    optional: true,
    productIds: [GOODS.milk, GOODS.yogurt, GOODS.cookies, GOODS.apple],
    discount: 90,
  },
]

/** What the card item entitles to. */
export const CARD_BENEFITS = [
  { productId: GOODS.milk, times: 2 },
  { productId: GOODS.bread, times: 8 },
  { productId: GOODS.yogurt, times: 4 },
  { productId: GOODS.juice, times: 1 },
]
