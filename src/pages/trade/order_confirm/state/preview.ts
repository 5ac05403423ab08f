import { recordOrNull } from '@/api/client/reply'
import type { CheckoutReservation, CheckoutUser, OrderConfirmInfo, PriceGroup } from '@/api/trade/checkout'
import { PRODUCT_TYPE } from '@/features/goods/productTypes'
import { splitGifts } from '@/features/order/cartLines'
import { ORDER_TYPE, SERVED } from '@/features/order/orderKinds'
import { compareMoney, formatMoney, isPositive } from '@/utils/money'
import { isOn, toNumber } from '@/utils/values'

const TYPES_WITH_STEPPERS = [ORDER_TYPE.plain, ORDER_TYPE.presale]
const TYPES_WITH_DEDUCTIONS = [
  ...TYPES_WITH_STEPPERS,
  ORDER_TYPE.tableCode,
  ORDER_TYPE.cardItem,
  ORDER_TYPE.reservation,
  ORDER_TYPE.report,
]

/** A preview's reply as the page uses it. Of an empty reply it makes the state before the first preview. */
export function readPreview(reply: Partial<OrderConfirmInfo>) {
  const { cartInfo, giveCartInfo } = splitGifts(reply.cartInfo)
  const type = toNumber(reply.type)
  const productTypeNum = toNumber(reply.product_type)
  const userInfo: Partial<CheckoutUser> = recordOrNull(reply.userInfo) ?? {}
  const priceGroup: Partial<PriceGroup> = recordOrNull(reply.priceGroup) ?? {}
  const reservationInfo: CheckoutReservation = recordOrNull(reply.reservationInfo) ?? {}
  const hasDeductions = TYPES_WITH_DEDUCTIONS.includes(type)
  const isReservation = productTypeNum === PRODUCT_TYPE.reservation
  return {
    type,
    productTypeNum,
    isReservation,
    cartInfo,
    giveCartInfo,
    userInfo,
    priceGroup,
    reservationInfo,
    orderKey: reply.orderKey ?? '',
    valid_count: toNumber(reply.valid_count),
    seckillId: toNumber(reply.seckill_id),
    BargainId: toNumber(reply.bargain_id),
    combinationId: toNumber(reply.combination_id),
    discountId: toNumber(reply.discount_id),
    voucher_balance: reply.voucher_balance || '0.00',
    /** The choices that have a row on the page. One without a row does not apply. */
    offers: {
      coupon: hasDeductions && !isPositive(priceGroup.firstOrderPrice),
      points: hasDeductions && toNumber(reply.integral_ratio_status) === 1,
      voucher: hasDeductions && toNumber(reply.voucher_status) === 1 && isPositive(reply.voucher_balance),
    },
    svip_status: isOn(reply.svip_status),
    svip_price: reply.svip_price ?? 0,
    whole_free_shipping: isOn(reply.whole_free_shipping),
    isPoints: type === ORDER_TYPE.points,
    hasSteppers: TYPES_WITH_STEPPERS.includes(type),
    contactShow: isReservation && toNumber(reservationInfo.reservation_type) === SERVED.inStore,
    /** Something has to be sent, if only a gift. */
    needsAddress:
      [PRODUCT_TYPE.ordinary, PRODUCT_TYPE.timesCard].includes(productTypeNum) ||
      giveCartInfo.some((line) => toNumber(line.product_type, -1) === PRODUCT_TYPE.ordinary),
  }
}

export type Preview = ReturnType<typeof readPreview>

/** What the member level has saved, or "" when it has saved nothing. */
export function levelSaveLabel({ userInfo: { level_name, level_discount }, priceGroup }: Preview): string {
  const discounts = isPositive(level_discount) && compareMoney(level_discount, 100) < 0
  if (!level_name || !discounts || !isPositive(priceGroup.vipPrice)) return ''
  return `${level_name} ${level_discount}折已省 ¥${formatMoney(priceGroup.vipPrice)}`
}

/** The platform, each store and each supplier send a parcel of their own. */
export function parcelGroupCount({ cartInfo }: Preview): number {
  const owners = cartInfo
    .filter((line) => isOn(line.is_valid))
    .map(({ productInfo }) =>
      toNumber(productInfo?.type) ? `s_${toNumber(productInfo.relation_id)}` : 'platform',
    )
  return new Set(owners).size
}
