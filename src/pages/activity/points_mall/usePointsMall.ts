import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { getPointsProductList } from '@/api/goods'
import { getCouponExchangeList } from '@/api/marketing/couponExchange'
import { getPointsMallIndex, getSignStatus } from '@/api/marketing/pointsMall'
import { onSignOn } from '@/composables/onSignOn'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { onPageShow } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { isOn } from '@/utils/values'

export const TAB = { goods: 0, packets: 1, coupons: 2 }
const limit = 20

export function usePointsMall() {
  const app = useAppStore()
  const tab = ref(TAB.goods)

  const goods = usePagedList((paging) => getPointsProductList({ range: '', ...paging, item_type: 0 }), {
    limit,
  })
  const packets = usePagedList((paging) => getPointsProductList({ ...paging, item_type: 1 }), { limit })
  const account = useResource(() => getPointsMallIndex().then(recordOf), { silent: true })
  const signIn = useResource(async () => isOn(recordOrNull((await getSignStatus()).data)?.sign_status))
  const couponList = useResource(() => getCouponExchangeList({ page: 1, limit }).then(recordOf), {
    immediate: false,
    onError: (): void => (couponList.data = undefined),
  })
  const coupons = computed(() => recordsOf(couponList.data?.list))

  // The coupons need a login, which a guest is asked for only on opening their tab.
  onPageShow(() => app.isLogin && couponList.reload())
  onSignOn(account.reload)

  function chooseTab(chosen: number) {
    tab.value = chosen
    const list = [goods, packets][chosen]
    if (list && !list.rows.length) void list.loadMore()
    if (!list && !coupons.value.length) void couponList.reload()
  }

  return reactive({
    tab,
    chooseTab,
    goods,
    packets,
    coupons,
    couponsLoading: computed(() => couponList.loading),
    integral: computed(() => account.data?.integral || 0),
    signInStatus: computed(() => Boolean(signIn.data)),
  })
}
