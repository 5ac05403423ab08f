import { ref } from 'vue'
import type { ApiResponse, Paging } from '@/api/client/types'
import { usePagedList } from '@/composables/usePagedList'

/** A tab's status code; "" for all. */
export type TabStatus = number | ''

/** Orders or reservations by status tab and keyword, drawn by `SearchedList`. Nothing loads until `list.reset()`. */
export function useSearchedList<Row>(
  fetchPage: (query: Paging & { status: TabStatus; search: string }) => Promise<ApiResponse<Row[]>>,
  options: { status?: TabStatus; key?: (row: Row) => unknown; onPage?: () => void } = {},
) {
  const status = ref(options.status ?? '')
  const keyword = ref('')
  const list = usePagedList(fetchPage, {
    limit: 20,
    query: () => ({ status: status.value, search: keyword.value }),
    key: options.key,
    immediate: false,
    silent: true,
    resetOn: status,
    onPage: options.onPage,
  })
  return { status, keyword, list }
}
