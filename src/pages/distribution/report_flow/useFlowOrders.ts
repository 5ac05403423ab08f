import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { getReportFlowList, type FlowList } from '@/api/report'
import { useResource } from '@/composables/useResource'
import { toNumber } from '@/utils/values'

/** The orders in flow that pass through the store. The server filters them. */
export function useFlowOrders() {
  const stuck = ref('all')
  const flowKeyword = ref('')
  const stuckCount = ref(0)

  const flow = useResource<FlowList>(
    async () => {
      const { data } = await getReportFlowList({ keyword: flowKeyword.value.trim(), stuck: stuck.value })
      return recordOrNull(data) ?? {}
    },
    {
      resetOn: stuck,
      // Of all the orders, whatever the filter: it stays while the list changes.
      onLoaded: (reply) => (stuckCount.value = toNumber(reply.stuck_count)),
    },
  )
  const flowList = computed(() => recordsOf(flow.data?.list))

  return { flow, flowList, stuck, stuckCount, flowKeyword }
}
