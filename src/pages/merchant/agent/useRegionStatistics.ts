/*
 * Feeds a region's sales page from separate loads for the stores, the headline figures, the trend
 * and the store ranking. The requests read the chosen period and store when they start, so a
 * choice has to be written before its reload. A new period renews all but the stores, a new store
 * leaves the ranking alone, and another figure touches only the trend.
 */
import { computed, ref, shallowRef } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import {
  getRegionFigures,
  getRegionRanking,
  getRegionStores,
  getRegionTrend,
  type RankedStore,
  type RegionStore,
  type SalesShare,
} from '@/api/staff/statistics'
import type { Chart } from '@/components/chart/types'
import { useResource } from '@/composables/useResource'
import { getCurrentTodayRange, type DateRange } from '@/utils/dates'

const ALL_STORES: RegionStore = { id: 0, name: '全部门店' }
/** The place of the one figure that is a count. */
const COUNT_FIGURE = 1

const rangeText = ({ start, end }: DateRange) => `${start}-${end}`

/** A column sorts upwards, then downwards, and then sends its bare key. */
function nextOrder(orderby: string, key: string): string {
  // For the key 'num' an empty order gives 'num asc', then 'num desc', then 'num', and then 'num
  // asc' again. An order by another key matches neither test, so a newly chosen column starts
  // upwards.
  if (orderby === `${key} desc`) return key
  return orderby === `${key} asc` ? `${key} desc` : `${key} asc`
}

/** The ranking and the shares, which always cover the whole region. */
function useStoreRanking(range: () => string) {
  const orderby = ref('')
  const ranking = shallowRef<RankedStore[]>([])
  const slices = shallowRef<SalesShare[]>([])
  const roundCake = ref(0)
  /** Sorting leaves the ring alone, unless its reply is the first one for the period. */
  let ringIsDue = true
  /** The period has changed, and its reply has not come. */
  const isOutdated = ref(false)

  const load = useResource(() => getRegionRanking({ orderby: orderby.value, data: range() }), {
    onLoaded({ data }) {
      isOutdated.value = false
      const figures = recordOrNull(data)
      if (!figures) return
      const shares = recordsOf(recordOrNull(figures.chart)?.bing_data)
      ranking.value = recordsOf(figures.ranking)
      // The count follows each reply, even when a sort leaves the slices as they were.
      roundCake.value = shares.length
      if (ringIsDue) slices.value = shares
      ringIsDue = false
    },
  })

  return {
    orderby,
    ranking: computed(() => (isOutdated.value ? [] : ranking.value)),
    roundCake: computed(() => (isOutdated.value ? 0 : roundCake.value)),
    ring: computed((): Chart => ({ type: 'ring', data: slices.value })),
    // Does not mark the rows as outdated, so the old order stays visible until the new one
    // arrives.
    sortBy(key: string) {
      orderby.value = nextOrder(orderby.value, key)
      void load.reload()
    },
    // Both flags are set before the reload: the rows vanish at once, while the ring keeps its old
    // slices until the reply replaces them.
    renew() {
      ringIsDue = true
      isOutdated.value = true
      void load.reload()
    },
  }
}

export function useRegionStatistics() {
  const dataRange = ref(rangeText(getCurrentTodayRange()))
  const store = shallowRef(ALL_STORES)
  const currentHeader = ref(0)
  const scope = () => ({ store_id: store.value.id, data: dataRange.value })

  const stores = useResource(async () => [ALL_STORES, ...recordsOf((await getRegionStores()).data)])
  const headerData = useResource(async () => {
    // The question is kept with its answer, because the period or store may change while the
    // request runs. isAnswered compares this copy with the current choice.
    const asked = scope()
    return { asked, figures: recordsOf((await getRegionFigures(asked)).data) }
  })
  const isAnswered = computed(() => {
    const asked = headerData.data?.asked
    return asked?.data === dataRange.value && asked.store_id === store.value.id
  })
  // The type sent is one above the index of the chosen figure: index 1 asks for type 2.
  const trend = useResource(async () =>
    recordOrNull((await getRegionTrend({ type: currentHeader.value + 1, ...scope() })).data),
  )
  const { renew: renewRanking, ...ranking } = useStoreRanking(() => dataRange.value)

  function renewFigures() {
    // Reloaded, not reset, since the old figures still supply the titles shown beside '--'.
    void headerData.reload()
    void trend.reset()
  }

  return {
    ...ranking,
    store,
    /** The figures of another period or store leave only their titles. */
    headerData: computed(() =>
      headerData.data?.figures.map((figure) =>
        isAnswered.value ? figure : { ...figure, number: '--', growth_rate: '--' },
      ),
    ),
    hasFailed: computed(() => Boolean(headerData.failure) && !isAnswered.value),
    currentHeader,
    storeData: computed(() => stores.data ?? []),
    area: computed((): Chart => ({
      type: 'area',
      data: trend.data,
      axisTitle: currentHeader.value === COUNT_FIGURE ? '' : '单位(元)',
    })),
    chooseRange(range: DateRange) {
      dataRange.value = rangeText(range)
      renewFigures()
      renewRanking()
    },
    // The ranking is not renewed, as its request carries only the period.
    chooseStore(chosen: RegionStore) {
      store.value = chosen
      renewFigures()
    },
    chooseFigure(index: number) {
      currentHeader.value = index
      void trend.reset()
    },
    // The stores depend on neither period nor store, so they are asked for again only if their own
    // load failed.
    retry() {
      if (stores.failure) void stores.reload()
      renewFigures()
      renewRanking()
    },
  }
}
