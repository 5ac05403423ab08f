import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { CartDeduction, CartItem, CartListGroup, CartPromotion, SuggestedCoupon } from '@/api/trade/cart'
import { isStoreGoods } from '@/features/goods/productTypes'
import { isGift } from '@/features/order/cartLines'
import { SHIPPING } from '@/features/order/orderKinds'
import { $h, isPositive } from '@/utils/money'
import { phrase } from '@/utils/texts'
import { isOn, listOf, toNumber } from '@/utils/values'

export interface CartGroup {
  valid: CartItem[]
  promotions: CartPromotion[]
}

export const ZONE_NAMES = { all: '全部', retail: '零售', wholesale: '批发' }
export type Zone = keyof typeof ZONE_NAMES

export const readGroups = (entries?: CartListGroup[]): CartGroup[] =>
  recordsOf(entries).map(({ cart, promotions }) => ({
    valid: recordsOf(cart),
    promotions: recordsOf(promotions),
  }))

export const linesOf = (groups: readonly CartGroup[]) => groups.flatMap((group) => group.valid)

export const hasSpec = (line: CartItem) => isOn(line.attrStatus)

/** Only these lines can be settled; edit mode marks any line. */
export const isSelectable = (line: CartItem) => hasSpec(line) && !isGift(line)

const zoneOf = (line: CartItem): Zone => (toNumber(line.productInfo?.type) ? 'wholesale' : 'retail')

/** The groups with only the zone's lines. A group keeps all its promotions. */
export function groupsInZone(groups: CartGroup[], zone: Zone): CartGroup[] {
  if (zone === 'all') return groups
  return groups
    .map((group) => ({ ...group, valid: group.valid.filter((line) => zoneOf(line) === zone) }))
    .filter((group) => group.valid.length)
}

export const isAtStock = ({ cart_num, productInfo }: CartItem) =>
  [productInfo?.attrInfo?.stock, productInfo?.stock].some(
    (stock) => toNumber(stock, NaN) === toNumber(cart_num),
  )

export function promotionText({ desc = '', differ_threshold, threshold_type }: CartPromotion): string {
  if (!isPositive(differ_threshold)) return desc
  return phrase`${desc} 还差${differ_threshold}${toNumber(threshold_type) === 1 ? '元' : '件'}`
}

/** The id of the shopper's own copy of a suggested coupon, if there is one. */
export const heldCopyId = ({ used }: SuggestedCoupon): Id | undefined => [used].flat()[0]?.id

/** The way of delivery and the store with which a line opens the checkout. */
export function deliveryOf(line?: CartItem) {
  const { delivery_type, type, relation_id = 0 } = line?.productInfo ?? {}
  const types = listOf(delivery_type).map(Number)
  return {
    delivery_type: types.length ? Math.min(...types) : SHIPPING.express,
    store_id: isStoreGoods(type) ? relation_id : 0,
  }
}

export const savingsOf = ({ sum_price, pay_price }: CartDeduction) => $h.Sub(sum_price, pay_price)

/** The rows of the price breakdown. The sum of the savings shows only with a member discount. */
export function breakdownRows(deduction: CartDeduction, couponTitle = '优惠券') {
  const { sum_price, coupon_price, first_order_price, promotions_price, vip_price } = deduction
  const savings = [
    { label: couponTitle, amount: coupon_price },
    { label: '新人首单优惠', amount: first_order_price },
    { label: '优惠活动', amount: promotions_price },
    { label: '会员优惠', amount: vip_price },
  ].filter(({ amount }) => isPositive(amount))
  if (isPositive(vip_price)) savings.push({ label: '优惠合计', amount: savingsOf(deduction) })
  return [
    { label: '商品总价', text: phrase`￥${sum_price}` },
    ...savings.map(({ label, amount }) => ({ label, text: `-￥${amount}` })),
  ]
}
