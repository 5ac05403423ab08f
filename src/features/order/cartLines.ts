import { recordsOf } from '@/api/client/reply'
import type { Money, Numeric } from '@/api/client/types'
import type { ProductLabel } from '@/api/goods'
import type { CartItem } from '@/api/trade/cart'
import type { GiftCoupon } from '@/api/trade/order'
import { toNumber } from '@/utils/values'

interface Looks {
  image?: string
  price?: Money
  suk?: string
}

/** As much of a line as drawing it takes. The lines of carts, orders, after-sales and reviews all fit. */
export interface GoodsLine {
  productInfo?: Looks & { store_name?: string; store_label?: ProductLabel[]; attrInfo?: Looks }
}

/** What an order earns besides gift goods. */
export interface GiveData {
  give_integral?: Numeric
  give_coupon?: readonly GiftCoupon[]
}

/** A row may come without its line. */
type MaybeLine = GoodsLine | null | undefined

export const lineName = (line: MaybeLine) => line?.productInfo?.store_name ?? ''

/** The SKU's picture wins over the product's, and so do its price and its text. */
export const lineImage = (line: MaybeLine) =>
  line?.productInfo?.attrInfo?.image || line?.productInfo?.image || ''

export const linePrice = (line: MaybeLine) =>
  line?.productInfo?.attrInfo?.price ?? line?.productInfo?.price ?? 0

export const lineSpec = (line: MaybeLine) => line?.productInfo?.attrInfo?.suk ?? line?.productInfo?.suk ?? ''

/** The line with the product's own picture in place of the SKU's. */
export const withProductImage = (line: GoodsLine): GoodsLine => ({
  productInfo: { ...line.productInfo, attrInfo: { ...line.productInfo?.attrInfo, image: '' } },
})

export const isGift = (line: Pick<CartItem, 'cart_type'>) => toNumber(line.cart_type) === 1

/** The bought lines and the gift lines, each in their order. */
export function splitGifts<Line extends Pick<CartItem, 'cart_type'>>(
  lines: readonly Line[] | null | undefined,
) {
  const all = recordsOf<Line>(lines)
  return { cartInfo: all.filter((line) => !isGift(line)), giveCartInfo: all.filter(isGift) }
}

export const countPieces = (lines: readonly Pick<CartItem, 'cart_num'>[]) =>
  lines.reduce((sum, line) => sum + Math.trunc(toNumber(line.cart_num)), 0)

/** Every gift piece and every coupon counts, and all the points together count as one. */
export const countGifts = (giveCartInfo: readonly Pick<CartItem, 'cart_num'>[], giveData: GiveData) =>
  countPieces(giveCartInfo) +
  recordsOf(giveData.give_coupon).length +
  (toNumber(giveData.give_integral) > 0 ? 1 : 0)
