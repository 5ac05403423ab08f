import { computed, reactive, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import { getIntegralList, querySignUser } from '@/api/wallet/wallet'
import { onSignOn } from '@/composables/onSignOn'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { listOf } from '@/utils/values'
import { groupByTimes } from './grouping'

/** The user's points: held, earned, spent and about to expire. */
export function usePointsSummary() {
  const summary = useResource(() => querySignUser({ sign: 1, integral: 1, all: 1 }).then(recordOf), {
    silent: true,
  })
  onSignOn(summary.reload)
  return summary
}

/** The points records by month, for `PointsHistory`. Asking for them sends a guest to sign on. */
export function usePointsHistory() {
  const times = ref<string[]>([])
  const records = usePagedList(getIntegralList, {
    limit: 10,
    silent: true,
    rows: (data) => data.list,
    onPage(data, page) {
      const earlier = page > 1 ? times.value : []
      times.value = [...new Set([...earlier, ...listOf(data.times)])]
    },
  })
  onSignOn(records.reset)
  return reactive({ records, months: computed(() => groupByTimes(records.rows, times.value)) })
}
