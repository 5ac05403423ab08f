import { reactive, ref, type Ref } from 'vue'
import { ORDER_HISTORY_KEY } from '@/features/order/lists/searchHistory'
import { storage } from '@/platform/storage'
import { listOf } from '@/utils/values'

const SAVE_DELAY = 1000

/** The keywords that orders were searched for, newest first, and the panel that offers them. */
export function useOrderHistory() {
  const isOpen = ref(false)
  const entries = ref<string[]>([])

  function open() {
    entries.value = [...new Set(listOf(storage.get<string[]>(ORDER_HISTORY_KEY)))]
    isOpen.value = true
  }

  function store(keywords: string[]) {
    entries.value = [...new Set(keywords)]
    storage.set(ORDER_HISTORY_KEY, entries.value)
  }

  function rememberSoon(keyword: Ref<string>) {
    // Not a page timer: the keyword is saved even when the shopper leaves at once.
    setTimeout(() => keyword.value && store([keyword.value, ...entries.value]), SAVE_DELAY)
  }

  const close = () => (isOpen.value = false)
  return reactive({ isOpen, entries, open, close, rememberSoon, clear: () => store([]) })
}
