import { recordsOf } from '@/api/client/reply'
import type { StoreNum } from '@/api/staff/mode'
import type { VerifyLookupResult } from '@/api/staff/writeOff'
import { PRODUCT_TYPE } from '@/features/goods/productTypes'
import { pageUrl, type PageUrl } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

/** Where a code is looked up: the write-off entry page, the store workbench or the courier's home. */
export type LookupPlace = 'entry' | 'workbench' | 'delivery'

export const WRITE_OFF_PAGES = {
  orders: '/pages/merchant/distribution/scanning/index',
  goods: '/pages/merchant/distribution/scanning/detail/index',
  cardItem: '/pages/merchant/distribution/scanning/detail/card',
  countedCard: '/pages/merchant/writeOffCard/index',
  reservation: '/pages/merchant/reservation_write/index',
  records: '/pages/merchant/writeRecordList/index',
  result: '/pages/merchant/offOrderResult/index',
} as const

/** The `from` of links on a way that began at the courier's home. */
export const FROM_COURIER = 'delivery'

const WRITTEN_OFF = 2

interface Lookup {
  place: LookupPlace
  code: string
  storeNum: StoreNum
}

/** The page that writes off what a code stands for, if there is one. The first rule that holds decides. */
export function verifyCodeRouting(
  reply: VerifyLookupResult,
  { place, code, storeNum }: Lookup,
): PageUrl | undefined {
  const { auth, verify_code_type: kind } = reply
  const records = recordsOf(reply.data)
  const [first] = records
  const productType = toNumber(reply.product_type)
  const nothingFound = pageUrl(WRITE_OFF_PAGES.result, { storeNum })

  if (place === 'delivery') return pageUrl(WRITE_OFF_PAGES.orders, { from: FROM_COURIER, auth, code })
  if (kind === 'reservation')
    return first ? pageUrl('/pages/merchant/reservation_details/index', { id: first.id }) : nothingFound

  if (kind === 'order') {
    if (!first) return nothingFound
    const { id } = first
    // A counted card shows its own page even when it is used up.
    if (productType === PRODUCT_TYPE.timesCard)
      return pageUrl(WRITE_OFF_PAGES.countedCard, { id, storeNum, auth })
    if (toNumber(first.status) === WRITTEN_OFF)
      return pageUrl(WRITE_OFF_PAGES.result, { id: first.order_id, storeNum })
    if (productType === PRODUCT_TYPE.reservation) return pageUrl(WRITE_OFF_PAGES.reservation, { id })
    const page = productType === PRODUCT_TYPE.cardItem ? WRITE_OFF_PAGES.cardItem : WRITE_OFF_PAGES.goods
    return pageUrl(page, { auth, id, let: records.length, code, storeNum })
  }

  const orderList = pageUrl(WRITE_OFF_PAGES.orders, { auth, code })
  if (kind === 'user' && place === 'entry') return orderList
  if (productType) return undefined
  return first ? orderList : nothingFound
}
