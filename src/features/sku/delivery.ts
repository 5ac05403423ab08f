import type { RegionNames } from '@/api/account/address'
import type { DeliveryType } from '@/api/goods'
import { listOf, type Numeric } from '@/utils/values'

export const MALL_DELIVERY = '1'
export const PICK_UP = '2'
export const STORE_DELIVERY = '3'

/** Whether a product's or a store's list of delivery types holds one of the given. */
export const offers = (types: readonly Numeric[] | undefined, ...wanted: DeliveryType[]) =>
  listOf(types).some((type) => wanted.includes(String(type)))

export const goesThroughStore = (type: Numeric | undefined) => offers([type ?? ''], PICK_UP, STORE_DELIVERY)

/** The first type; for goods bought through a store, the one after mall delivery, which may be none. */
export const preselectedType = ([first = '', second = '']: readonly DeliveryType[], isStoreBuy: boolean) =>
  isStoreBuy && String(first) === MALL_DELIVERY ? second : first

/** Some provinces are stored without their "省". */
export const addressLine = ({ province, city, district, street, detail }: RegionNames & { detail: string }) =>
  [province, !province || /[省市区]$/.test(province) ? '' : '省', city, district, street, detail].join('')
