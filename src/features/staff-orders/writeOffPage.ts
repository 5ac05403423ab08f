import type { StoreNum } from '@/api/staff/mode'
import type { MerchantOrder } from '@/api/staff/orders'
import { isKind } from '@/features/goods/productTypes'
import { ORDER_TYPE, SHIPPING } from '@/features/order/orderKinds'
import { WRITE_OFF_PAGES } from '@/features/write-off/verifyCodeRouting'
import { pageUrl, type PageUrl } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

/** An order's raw `status`, as far as write-off goes. */
export const WRITTEN_OFF = { not: 0, wholly: 2, partly: 5 }

/** Paid, to be collected in a store, and not all written off. */
export const awaitsWriteOff = (order: Pick<MerchantOrder, 'shipping_type' | 'status' | 'paid'>): boolean =>
  toNumber(order.shipping_type) === SHIPPING.pickUp &&
  [WRITTEN_OFF.not, WRITTEN_OFF.partly].includes(toNumber(order.status, NaN)) &&
  toNumber(order.paid) === 1

/** The page that writes an order off. */
export function writeOffPage(
  order: Pick<MerchantOrder, 'id' | 'type' | 'product_type' | 'verify_code'>,
  { auth, storeNum }: { auth: number; storeNum?: StoreNum },
): PageUrl {
  const { id, verify_code: code } = order
  if (isKind(order, 'timesCard')) return pageUrl(WRITE_OFF_PAGES.countedCard, { auth, id, storeNum })
  if (isKind(order, 'reservation')) return pageUrl(WRITE_OFF_PAGES.reservation, { id })
  const page = toNumber(order.type) === ORDER_TYPE.cardItem ? WRITE_OFF_PAGES.cardItem : WRITE_OFF_PAGES.goods
  return pageUrl(page, { auth, id, let: 1, code, storeNum })
}
