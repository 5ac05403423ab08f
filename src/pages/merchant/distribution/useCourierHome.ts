/*
 * Drives a courier's page with two views, orders and statistics, that share one footer state.
 * showOrders and showStatistics each set their filters, clear the other view's list and reset
 * their own, so filters must be set before the reset that reads them. The store and period chosen
 * for the statistics apply to both the daily list and the totals.
 */
import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import {
  getCourierDays,
  getCourierInfo,
  getCourierOrders,
  getCourierStatistics,
  type DeliveryCounts,
  type DeliveryPeriod,
} from '@/api/staff/deliveryRounds'
import { onceLoaded } from '@/composables/prerequisites'
import { useAction } from '@/composables/useAction'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { onPageReturn, openPage, type PageUrl } from '@/platform/navigation'

const PAGING = { limit: 15, silent: true }

export type CourierHome = ReturnType<typeof useCourierHome>

/** A courier's orders and statistics. Only the list of the visible view is ever filled. */
export function useCourierHome() {
  const user = useResource(async () => recordOf(await getCourierInfo()), { silent: true, reloadOnShow: true })
  const stores = computed(() => [{ id: 0, name: '全部' }, ...recordsOf(user.data?.store_info)])

  const footer = ref<'orders' | 'statistics'>('orders')
  const type = ref('1')
  const count = ref<DeliveryCounts | null>(null)
  const orderlist = usePagedList((paging) => getCourierOrders(paging), {
    ...PAGING,
    // Read through a function, so that a reset asks for the tab chosen by then.
    query: () => ({ type: type.value }),
    rows: (data) => data.list,
    key: (order) => order.order_id,
    // The counts come along with the order pages and are taken from each reply.
    onPage: (reply) => (count.value = recordOrNull(reply.data)),
  })

  // The courier's stores have not loaded yet, so this is the entry with id 0 that stands for all
  // of them.
  const store = ref(stores.value[0])
  const detailtabs = ref<DeliveryPeriod>('today')
  // One source for list and census keeps the daily rows and the totals on the same store and
  // period.
  const scope = () => ({ store_id: store.value?.id ?? 0, data: detailtabs.value })
  const list = usePagedList((paging) => getCourierDays(paging), {
    ...PAGING,
    query: scope,
    immediate: false,
  })
  const census = useResource(async () => recordOrNull((await getCourierStatistics(scope())).data), {
    silent: true,
    immediate: false,
  })

  // Without an argument the current tab is kept, because the default is evaluated at each call.
  function showOrders(tab = type.value) {
    footer.value = 'orders'
    type.value = tab
    list.clear()
    void orderlist.reset()
  }

  function showStatistics(period = detailtabs.value) {
    footer.value = 'statistics'
    detailtabs.value = period
    // Emptying the orders here means that coming back to them needs the reset in showOrders.
    orderlist.clear()
    void list.reset()
    void census.reset()
  }

  // The index counts the leading entry for all stores: 0 is that entry and 1 the first of
  // store_info. An index past the end leaves no store, and scope then falls back to 0.
  function chooseStore(index: number) {
    store.value = stores.value[index]
    showStatistics()
  }

  // A delivery is confirmed under the courier's id, which does not change once it is known.
  const openOrder = useAction(
    (page: PageUrl, order_id: string) => openPage(page, { order_id, delivery_id: user.data?.id }),
    { needs: onceLoaded(user) },
  )

  // Coming back to the page shows the orders again, even if it was left on the statistics.
  onPageReturn(() => showOrders())

  return reactive({
    ...{ user, footer, type, count, orderlist, showOrders, openOrder },
    ...{ stores, store, detailtabs, list, census, showStatistics, chooseStore },
  })
}
