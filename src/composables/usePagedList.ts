import { computed, reactive, ref, toRaw, toValue, type MaybeRef, type Ref } from 'vue'
import { changeCount } from '@/api/client/request'
import type { ApiResponse, OrEmpty, Paging } from '@/api/client/types'
import { dodgeTaps } from '@/platform/navigation'
import { errorText } from '@/utils/errorText'
import { listOf, toNumber, type Numeric } from '@/utils/values'
import { failureHandler, scheduleLoads, type LoadOptions } from './loadOptions'
import { useLatest } from './useLatest'

interface PagedListOptions<Data, Row, Query> extends LoadOptions {
  /** A ref may only change together with a reset. */
  limit: MaybeRef<number>
  /** What is asked for, such as a tab and a keyword. It is read for page 1, and the later pages keep to it. */
  query?: () => Query
  /** Where the total lies, for lists that end by count. Without a total, a list ends on a short page. */
  count?: (data: Data) => Numeric | undefined
  /** What tells a row from the others; by default its `id`. */
  key?: (row: Row) => unknown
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
  /** Loads the next page, unless one is on its way or the list has ended. While the list is loaded anew, it follows. */
  loadMore(): Promise<void>
  /** Empties the list and loads page 1, dropping the reply in flight. */
  reset(): Promise<void>
  /** Loads page 1 in place of the rows, which stay until it arrives. */
  reload(): Promise<void>
  /**
   * Loads anew all that has been read. The rows stay until it arrives, and in their place if it fails. So a user
   * who has asked for it hears of a failure, also where the list is `silent`.
   */
  renew(isAsked?: boolean): Promise<void>
  /** The same, but from a good state a failure changes nothing and says nothing. */
  refresh(): Promise<void>
  /** Renews the rows of page 1 and keeps the later pages. A failure changes nothing and says nothing. */
  refreshFirstPage(): Promise<void>
  /** Empties the list and drops the reply in flight, without loading. */
  clear(): void
}

/** After a write elsewhere, a list with more pages starts again from the first. */
const MOST_RENEWED = 20

type Fetch<Data, Query> = (paging: Paging & Query) => Promise<Pick<ApiResponse<Data>, 'data'>>

/**
 * A list that the server hands out page by page; the `PagedList` component draws it. No load rejects.
 * The list may change while it is read: a row that joins comes once, and one that leaves hides no other.
 */
export function usePagedList<Data, Row, Query extends object = object>(
  fetchPage: Fetch<Data, Query>,
  options: PagedListOptions<Data, Row, Query> & {
    /** Where the rows lie in `data`. */ rows: (data: Data) => readonly OrEmpty<Row>[] | null | undefined
  },
): PagedList<Row>
export function usePagedList<Row, Query extends object = object>(
  fetchPage: Fetch<Row[], Query>,
  options: PagedListOptions<Row[], Row, Query>,
): PagedList<Row>
export function usePagedList<Data, Row, Query extends object = object>(
  fetchPage: Fetch<Data, Query>,
  options: PagedListOptions<Data, Row, Query> & {
    rows?: (data: Data) => readonly OrEmpty<Row>[] | null | undefined
  },
): PagedList<Row> {
  const { limit, rows: rowsOf = (data) => data as Row[], count, key, onPage } = options
  const latest = useLatest()
  const refreshing = useLatest()
  const rows = ref([]) as Ref<Row[]>
  const finished = ref(false)
  const failure = ref('')
  const nextPage = ref(1)
  /** A write elsewhere may have changed the rows. */
  const isOutdated = ref(false)
  /** The end of what has been read was reached, and the next page has not come since. */
  let awaitsNext = false
  let query = {} as Query
  /** How many rows each page held, gaps included. */
  let lengths: number[] = []
  let total = NaN
  let changesSeen = 0
  /** How many writes had ended when the last load was sent. */
  let changesBefore = 0

  const servedRows = (data: Data) => listOf(data && rowsOf(data))
  const totalIn = (data: Data) => toNumber(data && count?.(data), NaN)
  const keyOf = (row: Row) => (key ? key(row) : (row as { id?: unknown }).id) || undefined
  const placesByKey = () => new Map(toRaw(rows.value).map((row, place) => [keyOf(row), place]))

  function presentRows(data: Data) {
    return servedRows(data).filter((row): row is Row => row !== null && !Array.isArray(row))
  }

  /** A page that is read again brings only new rows: the others may have been changed here since it was sent for. */
  function add(fresh: Row[], isReadAgain: boolean) {
    const places = placesByKey()
    const next = [...toRaw(rows.value)]
    for (const row of fresh) {
      const place = keyOf(row) && places.get(keyOf(row))
      if (place === undefined) next.push(row)
      else if (!isReadAgain) next[place] = row
    }
    rows.value = next
  }

  function take({ page, data }: { page: number; data: Data }, isReadAgain: boolean) {
    const served = servedRows(data).length
    if (page === 1 && nextPage.value === 1) rows.value = presentRows(data)
    else add(presentRows(data), isReadAgain)
    nextPage.value = page + 1
    lengths = [...lengths.slice(0, page - 1), served]
    total = totalIn(data)
    finished.value =
      served && !Number.isNaN(total)
        ? lengths.reduce((sum, length) => sum + length) >= total
        : served < toValue(limit)
    if (data) onPage?.(data, page)
  }

  /** A list that was loaded anew brings only what had been read, so the next page is still due. */
  function takeAll(pages: { page: number; data: Data }[]) {
    const next = nextPage.value
    pages.forEach((fetched) => take(fetched, fetched.page < next))
    if (next === 1 && awaitsNext) void loadMore()
    else awaitsNext = false
  }

  const fetchAt = async (page: number) => ({
    page,
    data: (await fetchPage({ ...query, page, limit: toValue(limit) })).data,
  })

  /**
   * The next page. When rows have left the list, the later ones have moved up, some of them past the end of
   * what has been read; then it comes with the pages before it, back to a row that is already known.
   */
  async function nextPages(mayHaveChanged: boolean) {
    let earliest = await fetchAt(nextPage.value)
    const pages = [earliest]
    const places = placesByKey()
    const hasShrunk = totalIn(earliest.data) < total
    if (!(mayHaveChanged || hasShrunk) || places.has(undefined)) return pages
    while (earliest.page > 1) {
      earliest = await fetchAt(earliest.page - 1)
      pages.unshift(earliest)
      if (presentRows(earliest.data).some((row) => places.has(keyOf(row)))) break
    }
    return pages
  }

  async function load(onFailure = failureHandler(options)) {
    if (nextPage.value === 1) query = options.query?.() ?? query
    failure.value = ''
    const changes = (changesBefore = changeCount())
    try {
      await latest.run(nextPages(changes !== changesSeen), (pages) => {
        changesSeen = changes
        takeAll(pages)
      })
    } catch (rejection) {
      failure.value = errorText(rejection)
      onFailure(rejection)
    }
  }

  async function loadMore() {
    if (finished.value) return
    awaitsNext = rows.value.length > 0
    if (!latest.pending) await load()
  }

  async function refreshFirstPage() {
    if (nextPage.value === 1) return
    const renew = ({ data }: { data: Data }) => {
      const fresh = presentRows(data)
      const renewed = new Set(fresh.map(keyOf))
      // New rows push others off page 1. They stand after the last one that is still on it.
      const last = fresh[toValue(limit) - 1]
      const lastPlace = (last && placesByKey().get(keyOf(last))) ?? Infinity
      const later = rows.value
        .slice(Math.min(lastPlace + 1, toValue(limit)))
        .filter((row) => !renewed.has(keyOf(row)))
      rows.value = fresh.concat(later)
      const isShort = servedRows(data).length < toValue(limit)
      finished.value = isShort || (finished.value && nextPage.value > 2)
    }
    await refreshing.run(fetchAt(1), renew).catch(() => {})
  }

  function startOver() {
    nextPage.value = 1
    finished.value = false
    isOutdated.value = false
    lengths = []
    total = NaN
  }

  function reload() {
    refreshing.cancel()
    startOver()
    return load()
  }

  function clear() {
    latest.cancel()
    refreshing.cancel()
    rows.value = []
    awaitsNext = false
    startOver()
    failure.value = ''
  }

  function reset() {
    clear()
    return load()
  }

  async function renewOr(onFailure: (rejection: unknown) => unknown) {
    if (nextPage.value === 1) return load(onFailure)
    isOutdated.value = true
    const pages = Array.from({ length: nextPage.value - 1 }, (_, index) => fetchAt(index + 1))
    const order = () => rows.value.map(keyOf).join()
    await latest
      .run(Promise.all(pages), (renewed) => {
        const before = order()
        nextPage.value = 1
        isOutdated.value = false
        failure.value = ''
        takeAll(renewed)
        // A second tap would reach the row that has moved up.
        if (order() !== before) dodgeTaps()
      })
      .catch(onFailure)
  }

  const renew = (isAsked?: boolean) =>
    renewOr(failureHandler(isAsked ? { ...options, silent: false } : options))

  /** A next page that was asked for meanwhile is still due. */
  function keepRows() {
    isOutdated.value = false
    if (awaitsNext) void load(() => {})
  }

  function renewAfterLateWrite() {
    const isBehind = latest.pending && changesBefore !== changeCount()
    if (nextPage.value > MOST_RENEWED) return reload()
    if (nextPage.value > 1 || failure.value || isBehind) return renew()
  }

  scheduleLoads(options, { reset, reload, renew: renewAfterLateWrite })
  const loading = computed(() => latest.pending)
  const empty = computed(() => finished.value && !rows.value.length)
  const ready = computed(() => nextPage.value > 1 && !isOutdated.value)
  const refresh = () => (ready.value ? renewOr(keepRows) : renew())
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
    renew,
    refresh,
    refreshFirstPage,
    clear,
  }) as PagedList<Row>
}
