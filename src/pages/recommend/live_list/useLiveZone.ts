import { computed, reactive, ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import { getLiveList, LIVE_KIND, type LiveBooking, type LiveSession } from '@/api/content/live'
import { overtake, useResource } from '@/composables/useResource'
import { listOf, sameId, toNumber } from '@/utils/values'

/** In the order of `LIVE_KIND`. */
const KINDS = [
  { name: '直播中', emptyText: '暂无正在直播的场次' },
  { name: '预告', emptyText: '暂无预约中的场次' },
  { name: '回放', emptyText: '暂无回放' },
]

/** The broadcasts, split into tabs by their kind. */
export function useLiveZone() {
  const zone = useResource(() => getLiveList().then(recordOf), { reloadOnShow: true, silent: true })
  const kind = ref<number>(LIVE_KIND.live)

  const tabs = computed(() => {
    const sent = listOf(zone.data?.counts)
    const counts = sent.length === KINDS.length ? sent : []
    return KINDS.map(({ name }, value) => ({ value, label: `${name} ${toNumber(counts[value])}` }))
  })

  function takeBooking({ id }: LiveSession, booking: LiveBooking) {
    const booked = recordsOf(zone.data?.list).find((broadcast) => sameId(broadcast.id, id))
    if (booked) Object.assign(booked, booking)
    overtake(zone)
  }

  return reactive({
    kind,
    tabs,
    broadcasts: computed(() =>
      recordsOf(zone.data?.list).filter((entry) => Number(entry.kind) === kind.value),
    ),
    emptyText: computed(() => KINDS[kind.value]?.emptyText),
    loading: computed(() => zone.loading),
    takeBooking,
  })
}
