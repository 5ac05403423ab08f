import { recordOrNull } from '@/api/client/reply'
import type { BookableDetail, ReservationTimeSlot } from '@/api/staff/reservations'
import { flaggedFirst, readSkus, type DefaultRule } from '@/features/sku/skuRules'
import type { SkuData } from '@/features/sku/types'
import { compareTime, getCurrentTime, isDateGreaterThanToday } from '@/utils/dates'
import { isOn, listOf, toNumber } from '@/utils/values'

/** The merchant's default or the first in stock. Of sold-out SKUs, the first, unless there is a default. */
export const bookingDefault: DefaultRule = (skus) => {
  const key = flaggedFirst(skus)
  const sku = key === undefined ? undefined : skus[key]
  return sku && isOn(sku.is_default_select) && !toNumber(sku.stock) ? undefined : key
}

/** A product without attribute rows is booked as its default SKU, if it has one: the slots lie there. */
export function skuDataOf({ productInfo, productAttr, productValue }: BookableDetail): SkuData {
  const data = { storeInfo: recordOrNull(productInfo), productAttr, productValue }
  if (listOf(productAttr).length) return data
  const skus = readSkus(productValue)
  const key = bookingDefault(skus)
  const sku = key === undefined ? undefined : skus[key]
  return { ...data, productValue: sku ? { '': sku } : {} }
}

/** Until a date is chosen, slots count as today's. */
export const isExpired = (slot: ReservationTimeSlot, date: string): boolean =>
  !isDateGreaterThanToday(date) && compareTime(slot.end, getCurrentTime()) <= 0
