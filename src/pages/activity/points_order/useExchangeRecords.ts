import { computed, ref } from 'vue'
import { getCouponExchangeRecords } from '@/api/marketing/couponExchange'
import { getOrderList } from '@/api/trade/order'
import { getMyRedPackets } from '@/api/wallet/wallet'
import { ORDER_TYPE } from '@/features/order/orderKinds'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { onPageReturn } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'

/** One list for each tab. A tab loads when it is first chosen, and a return reloads only the current one. */
export function useExchangeRecords() {
  const paged = { limit: 20, immediate: false }
  const onError = (rejection: unknown) => toastFailure(rejection, '加载失败')

  const orders = usePagedList((paging) => getOrderList({ type: ORDER_TYPE.points, ...paging }), paged)
  const packets = usePagedList((paging) => getMyRedPackets({ ...paging, status: -1 }), {
    ...paged,
    onError,
    rows: (data) => data.list,
  })
  const coupons = usePagedList(getCouponExchangeRecords, { ...paged, onError, rows: (data) => data.list })

  const lists = [orders, packets, coupons]
  const asked = usePageQuery().integer('tab')
  const tab = ref(lists[asked] ? asked : 0)
  const current = computed(() => lists[tab.value] ?? orders)

  function chooseTab(chosen: number) {
    if (chosen === tab.value) return
    tab.value = chosen
    if (!current.value.rows.length) void current.value.loadMore()
  }

  void current.value.reset()
  onPageReturn(() => current.value.reset())
  return { tab, chooseTab, current, orders, packets, coupons }
}
