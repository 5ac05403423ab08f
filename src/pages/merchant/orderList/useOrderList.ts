import { reactive, watch } from 'vue'
import type { Paging } from '@/api/client/types'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { onPageReturn } from '@/platform/navigation'
import { ALL_TAB, timeRange } from './listFilters'

/** The orders under the chosen tab, search text and filters. Each show starts again at page 1. */
export function useOrderList(mode: StaffMode) {
  const query = usePageQuery()
  const filters = reactive({
    state: query.number('types', ALL_TAB),
    status: query.text('types'),
    keyword: '',
    chosen: { dateSelected: '', pay_type: '', plat_type: '0', type: '' },
  })
  // Later pages keep to the search text of the first, whatever the field holds by then.
  const where = { keyword: '', data: '' }

  function fetchPage(paging: Paging) {
    if (paging.page === 1) where.keyword = filters.keyword
    const { type, pay_type, plat_type } = filters.chosen
    return mode.calls.getOrderList({
      ...paging,
      ...where,
      status: filters.status,
      type,
      pay_type,
      ...(mode.isAdmin && { plat_type }),
    })
  }

  const list = usePagedList(fetchPage, { limit: 10 })
  onPageReturn(list.reset)

  watch(
    () => filters.state,
    (state) => {
      filters.status = state === ALL_TAB ? '' : String(state)
      void list.reset()
    },
  )

  function choose(key: string, value: string) {
    Object.assign(filters.chosen, { [key]: value })
    if (key === 'dateSelected') where.data = timeRange(value)
    void list.reset()
  }

  return { filters, list, choose }
}

export type OrderList = ReturnType<typeof useOrderList>
