import { ref } from 'vue'
import type { Id } from '@/api/client/types'
import { useBatchSelection } from '@/features/staff/batch/useBatchSelection'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { loadGroups, loadLevels } from '../catalogues'

export interface CustomerFilter {
  /** One id each; 0 for none. */
  groupIds: Id
  levelIds: Id
  /** Joined by ",". */
  labelIds: string
}

/** The customers under the search text and the filter, with the ticks of batch mode. */
export function useCustomerList(mode: StaffMode) {
  const keyword = ref('')
  const filterData = ref<CustomerFilter>({ groupIds: 0, levelIds: 0, labelIds: '' })

  const userLists = usePagedList((query) => mode.calls.getUserList(query), {
    limit: 20,
    query: () => ({
      nickname: keyword.value,
      group_id: filterData.value.groupIds,
      level: filterData.value.levelIds,
      label_id: filterData.value.labelIds,
    }),
    rows: (data) => data.list,
    key: ({ uid }) => uid,
    silent: true,
  })
  const selection = useBatchSelection(
    () => userLists.rows,
    ({ uid }) => uid,
  )
  const groups = useResource(() => loadGroups(mode.calls))
  const levels = useResource(() => loadLevels(mode.calls), { immediate: false })

  function reset() {
    selection.forgetRows()
    void userLists.reset()
  }

  function applyFilter(filter: CustomerFilter) {
    filterData.value = filter
    reset()
  }

  return { keyword, filterData, userLists, selection, groups, levels, reset, applyFilter }
}
