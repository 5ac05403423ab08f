import { ref } from 'vue'
import type { ApiResponse, Paging } from '@/api/client/types'
import { usePagedList } from '@/composables/usePagedList'
import { listOf } from '@/utils/values'

/** A tab's status code; "" for all. */
export type TabStatus = number | ''

/** Orders or reservations by status tab and keyword, drawn by `SearchedList`. Nothing loads until `list.reset()`. */
export function useSearchedList<Row>(
  fetchPage: (query: Paging & { status: TabStatus; search: string }) => Promise<ApiResponse<Row[]>>,
  options: { status?: TabStatus; onPage?: () => void } = {},
) {
  const status = ref(options.status ?? '')
  const keyword = ref('')
  let search = ''

  async function fetchRows(paging: Paging) {
    // Later pages keep to the keyword of the first, whatever the field holds by then.
    if (paging.page === 1) search = keyword.value
    const { data } = await fetchPage({ status: status.value, search, ...paging })
    return { data: listOf(data) }
  }

  const list = usePagedList(fetchRows, {
    limit: 20,
    immediate: false,
    silent: true,
    resetOn: status,
    onPage: options.onPage,
  })
  return { status, keyword, list }
}
