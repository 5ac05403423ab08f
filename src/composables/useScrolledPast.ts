import { ref, type Ref } from 'vue'
import { onPageScroll } from '@/platform/navigation'

/** True while the page is scrolled further than so many px. Stopping right on the line changes nothing. */
export function useScrolledPast(distance: number): Readonly<Ref<boolean>> {
  const past = ref(false)
  onPageScroll((top) => top !== distance && (past.value = top > distance))
  return past
}
