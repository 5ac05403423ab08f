import { computed, reactive, ref, toValue, type MaybeRef, type Ref } from 'vue'
import type { ApiResponse, Paging } from '@/api/client/types'
import { errorText } from '@/utils/errorText'
import { listOf, toNumber, type Numeric } from '@/utils/values'
import { failureHandler, scheduleLoads, type LoadOptions } from './loadOptions'
import { useLatest } from './useLatest'

interface PagedListOptions<Data> extends LoadOptions {
  /** A ref may only change together with a reset. */
  limit: MaybeRef<number>
  /** Where the total lies, for lists that end by count. Without a total, a list ends on a short page. */
  count?: (data: Data) => Numeric | undefined
  /** Called for each page that is taken in, with the reply's `data`. */
  onPage?: (data: Data, page: number) => unknown
}

export interface PagedList<Row> {
  rows: Row[]
  readonly loading: boolean
  /** The first page has arrived and is not being loaded anew, so a write may rest on the rows. */
  readonly ready: boolean
  /** The last page has arrived. */
  readonly finished: boolean
  /** The list has ended without a row. */
  readonly empty: boolean
  /** The message of the last load when it failed, else empty. */
  readonly failure: string
  /** Loads the next page, unless one is on its way or the list has ended. */
  loadMore(): Promise<void>
  /** Empties the list and loads page 1, dropping the reply in flight. */
  reset(): Promise<void>
  /** Loads page 1 in place of the rows, which stay until it arrives. */
  reload(): Promise<void>
  /** Renews the rows of page 1 and keeps the later pages. A failure changes nothing and says nothing. */
  refreshFirstPage(): Promise<void>
  /** Empties the list and drops the reply in flight, without loading. */
  clear(): void
}

type Fetch<Data> = (paging: Paging) => Promise<Pick<ApiResponse<Data>, 'data'>>

/** A list that the server hands out page by page; the `PagedList` component draws it. No load rejects. */
export function usePagedList<Data, Row>(
  fetchPage: Fetch<Data>,
  options: PagedListOptions<Data> & {
    /** Where the rows lie in `data`. */ rows: (data: Data) => Row[] | undefined
  },
): PagedList<Row>
export function usePagedList<Row>(fetchPage: Fetch<Row[]>, options: PagedListOptions<Row[]>): PagedList<Row>
export function usePagedList<Data, Row>(
  fetchPage: Fetch<Data>,
  options: PagedListOptions<Data> & { rows?: (data: Data) => Row[] | undefined },
): PagedList<Row> {
  const { limit, rows: rowsOf = (data) => data as Row[], count, onPage } = options
  const latest = useLatest()
  const refreshing = useLatest()
  const rows = ref([]) as Ref<Row[]>
  const finished = ref(false)
  const failure = ref('')
  const nextPage = ref(1)

  function take(data: Data, page: number) {
    const fresh = listOf(data && rowsOf(data))
    // A gap in the page is not drawn, but counts towards its length.
    const present = fresh.filter((row) => row !== null)
    rows.value = page === 1 ? present : rows.value.concat(present)
    nextPage.value = page + 1
    const total = fresh.length ? toNumber(count?.(data), NaN) : NaN
    finished.value = Number.isNaN(total) ? fresh.length < toValue(limit) : rows.value.length >= total
    if (data) onPage?.(data, page)
  }

  async function load() {
    const page = nextPage.value
    failure.value = ''
    try {
      await latest.run(fetchPage({ page, limit: toValue(limit) }), ({ data }) => take(data, page))
    } catch (rejection) {
      failure.value = errorText(rejection)
      failureHandler(options)(rejection)
    }
  }

  async function loadMore() {
    if (!latest.pending && !finished.value) await load()
  }

  async function refreshFirstPage() {
    if (nextPage.value === 1) return
    const renew = ({ data }: { data: Data }) => {
      const fresh = listOf(data && rowsOf(data))
      rows.value = fresh.concat(rows.value.slice(toValue(limit)))
      finished.value = fresh.length < toValue(limit) || (finished.value && nextPage.value > 2)
    }
    await refreshing.run(fetchPage({ page: 1, limit: toValue(limit) }), renew).catch(() => {})
  }

  function reload() {
    refreshing.cancel()
    nextPage.value = 1
    finished.value = false
    return load()
  }

  function clear() {
    latest.cancel()
    refreshing.cancel()
    rows.value = []
    nextPage.value = 1
    finished.value = false
    failure.value = ''
  }

  function reset() {
    clear()
    return load()
  }

  scheduleLoads(options, { reset, reload })
  const loading = computed(() => latest.pending)
  const empty = computed(() => finished.value && !rows.value.length)
  const ready = computed(() => nextPage.value > 1)
  return reactive({
    rows,
    loading,
    ready,
    finished,
    empty,
    failure,
    loadMore,
    reset,
    reload,
    refreshFirstPage,
    clear,
  }) as PagedList<Row>
}
