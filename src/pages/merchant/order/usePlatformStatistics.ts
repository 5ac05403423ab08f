import { ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import { getDailyFigures, getOrderTimeStats, getOrderTrend } from '@/api/staff/statistics'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { onPageReturn } from '@/platform/navigation'

const PERIODS = [
  { label: '今天', days: 1 },
  { label: '近7天', days: 7 },
  { label: '近30天', days: 30 },
]
const QUIETLY = { reloadOnShow: true, silent: true }

export function usePlatformStatistics() {
  const chosen = ref(0)
  const period = () => ({ type: PERIODS[chosen.value]?.days ?? 1 })

  const stats = useResource(() => getOrderTimeStats(period()).then(recordOf), QUIETLY)
  const trend = useResource(async () => {
    const { data } = await getOrderTrend(period())
    return recordsOf(data).map((point) => ({ ...point, number: point.price }))
  }, QUIETLY)
  const days = usePagedList(getDailyFigures, { limit: 15 })
  onPageReturn(days.loadMore)

  function choose(index: number) {
    chosen.value = index
    void stats.reset()
    void trend.reset()
  }

  return { periods: PERIODS.map(({ label }) => label), chosen, stats, trend, days, choose }
}
