/*
 * Words an order's gifts as one phrase, leaving out each kind that is absent.
 */
import type { CartItem } from '@/api/trade/cart'
import { countPieces, type GiveData } from '@/features/order/cartLines'
import { listOf, toNumber } from '@/utils/values'

/** What the order earns, as in "3件商品、100积分和1张优惠券". */
export function giftSentence(giveCartInfo: readonly Pick<CartItem, 'cart_num'>[], giveData: GiveData) {
  const couponCount = listOf(giveData.give_coupon).length
  const goods = giveCartInfo.length > 0 && `${countPieces(giveCartInfo)}件商品`
  const points = toNumber(giveData.give_integral) > 0 && `${giveData.give_integral}积分`
  const coupons = couponCount > 0 && `${couponCount}张优惠券`
  // 、 joins goods and points first, so 和 can only stand before the coupons. With no gifts the
  // result is "".
  return [[goods, points].filter(Boolean).join('、'), coupons].filter(Boolean).join('和')
}
