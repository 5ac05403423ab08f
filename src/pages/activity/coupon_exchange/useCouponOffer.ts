/*
 * Finds one coupon to offer and the user's points. It reads the first 20 rows of the list, picks
 * one, and lays its details over the row. This is repeated when the page shows again.
 */
import { computed } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import {
  getCouponExchangeDetail,
  getCouponExchangeList,
  type CouponExchangeDetail,
  type CouponExchangeItem,
} from '@/api/marketing/couponExchange'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { toastFailure } from '@/services/tips'
import { toNumber } from '@/utils/values'

/** A row of the list, with its details if they could be had. */
export type CouponOffer = CouponExchangeItem & Partial<CouponExchangeDetail>

/** The coupon that the link names, or else the first on sale. */
export function useCouponOffer() {
  // Overwritten with the id of the picked row, so a reload looks for the same coupon first, even
  // if another now leads the list.
  let id = usePageQuery().integer('id')

  async function load() {
    const listed = recordOrNull((await getCouponExchangeList({ page: 1, limit: 20 })).data)
    const rows = recordsOf(listed?.list)
    const row = rows.find((row) => id && toNumber(row.id) === id) ?? rows[0]
    if (!row) return {}
    id = toNumber(row.id)
    const detail = await getCouponExchangeDetail(id).then(recordOf).catch(toastFailure)
    // `id` comes last so that it is the number, whatever form the row or the details hold.
    const item: CouponOffer = { ...row, ...detail, id }
    return { item, points: toNumber(item.my_integral) || toNumber(listed?.my_integral) }
  }

  const offer = useResource(load, { reloadOnShow: true })
  return {
    item: computed(() => offer.data?.item),
    points: computed(() => offer.data?.points),
    loading: computed(() => offer.loading),
  }
}
