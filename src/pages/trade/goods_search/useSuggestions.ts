import { recordsOf } from '@/api/client/reply'
import { reactive, shallowRef, type Ref } from 'vue'
import { getSearchSuggestions, type SearchSuggestions } from '@/api/goods'
import { useLatest } from '@/composables/useLatest'
import { useTimers } from '@/composables/useTimers'
import { usePage } from '@/platform/navigation'
import { debounce } from '@/utils/debounce'
import { brightKeyword, type NameSegment } from './brightKeyword'

export interface Suggestion {
  id: number
  keyword: NameSegment[]
}

const FIRST_QUERY_AFTER_MS = 1000

const suggestionsOf = (found: SearchSuggestions | null): Suggestion[] =>
  recordsOf(found?.list).map(({ id, store_name }) => ({
    id,
    keyword: brightKeyword(String(store_name ?? ''), String(found?.keyword ?? '')),
  }))

/** The goods whose names fit the text of the search field. A failure leaves them as they are. */
export function useSuggestions(searchValue: Readonly<Ref<string>>) {
  const { shown } = usePage()
  const latest = useLatest()
  const newPartyList = shallowRef<Suggestion[]>([])

  const newPartySearch = () =>
    latest
      .run(getSearchSuggestions(searchValue.value), ({ data }) => (newPartyList.value = suggestionsOf(data)))
      .catch(() => {})

  const afterTyping = debounce(newPartySearch)
  const cancelFirstQuery = useTimers().after(FIRST_QUERY_AFTER_MS, () => shown.value && newPartySearch())

  /** Empties the panel; nothing that was under way fills it again. */
  function dismiss() {
    cancelFirstQuery()
    afterTyping.cancel()
    latest.cancel()
    newPartyList.value = []
  }

  return reactive({ newPartyList, afterTyping, dismiss })
}
