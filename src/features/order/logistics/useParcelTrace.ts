import { computed, reactive } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { getOrderExpress } from '@/api/trade/order'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { Tips } from '@/services/tips'

export type ParcelTrace = ReturnType<typeof useParcelTrace>

/** The parcel that the page's link names by `orderId`: an order's, or with `type` "refund" a returned one. */
export function useParcelTrace() {
  const query = usePageQuery()
  const orderId = query.text('orderId')
  const isNamed = Boolean(orderId)
  const trace = useResource(() => getOrderExpress(orderId, query.text('type')).then(recordOf), {
    immediate: isNamed,
  })
  if (!isNamed) void Tips('缺少订单号')

  return reactive({
    isNamed,
    trace,
    shipment: computed(() => recordOrNull(trace.data?.order)),
    steps: computed(() => recordsOf(trace.data?.express)),
  })
}
