import { computed, reactive, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { getReportReceiveList } from '@/api/report'
import { collectTotals } from '@/features/report/collectTotals'
import { useResource } from '@/composables/useResource'
import { filterGroups, type CollectFilter } from './hubRules'

const NO_FILTER: CollectFilter = { keyword: '', orderKeyword: '', submitter: '' }

/** The lower stores whose money waits for confirmation. They are searched on the device. */
export function useCollectGroups() {
  const filter = reactive({ ...NO_FILTER })
  const filterShow = ref(false)

  const groups = useResource(async () => recordsOf(recordOrNull((await getReportReceiveList()).data)?.list), {
    reloadOnShow: true,
    onLoaded(fresh) {
      if (!fresh.some((group) => group.store_name === filter.submitter)) filter.submitter = ''
    },
  })
  const shown = computed(() => filterGroups(groups.data ?? [], filter))
  const totals = computed(() => collectTotals(shown.value))

  function resetFilter() {
    Object.assign(filter, NO_FILTER)
    filterShow.value = false
    void groups.reload()
  }

  return { groups, filter, filterShow, shown, totals, resetFilter }
}

export type CollectGroups = ReturnType<typeof useCollectGroups>
