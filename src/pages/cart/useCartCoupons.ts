/*
 * Holds the state of the coupon window and the handlers bound to it. Opening shows the window at
 * once and fills it when the reply arrives; changing the tab loads that type into the same list.
 * Both go through one loader, which updates the counts before the list.
 */
import { reactive } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { getCoupons, type Coupon, type CouponQuery } from '@/api/marketing/coupon'
import { useLatest } from '@/composables/useLatest'
import { listOf, toNumber } from '@/utils/values'

const ALL_GOODS = 0

/** The coupons to receive: `<CouponListWindow v-bind="coupons.popup" />`. A failed load changes nothing. */
export function useCartCoupons() {
  const latest = useLatest()
  const coupon = reactive({ coupon: false, type: -1, list: [] as Coupon[], count: [] as number[] })

  const load = (query: CouponQuery, take: (list: Coupon[]) => void) =>
    latest
      .run(getCoupons({ page: 1, limit: 20, product_id: '', ...query }), ({ data }) => {
        coupon.count = listOf(data?.count)
        take(recordsOf(data?.list))
      })
      .catch(() => {})

  function open() {
    coupon.coupon = true
    void load({ relation_id: 0 }, (list) => {
      coupon.type = ALL_GOODS
      // A missing or unreadable type becomes NaN, which equals nothing; the usual fallback of 0
      // would pass it off as a coupon for all goods.
      coupon.list = list.filter(({ type }) => toNumber(type, NaN) === ALL_GOODS)
    })
  }

  const close = () => void (coupon.coupon = false)

  const popup = {
    coupon,
    onChangCoupons: close,
    onChangCouponsClone: close,
    onTabCouponType(type: number) {
      coupon.type = type
      void load({ type }, (list) => (coupon.list = list))
    },
    onChangCouponsUseState(index: number) {
      const received = coupon.list[index]
      // Marks the coupon in the list locally, without loading it again.
      if (received) received.is_use = true
      close()
    },
  }

  return { popup, open, close }
}
