import { ref, type Ref } from 'vue'
import { onPageScroll } from '@/platform/navigation'

/** True while the page is scrolled further than so many px. */
export function useScrolledPast(distance: number): Readonly<Ref<boolean>> {
  const past = ref(false)
  onPageScroll((top) => (past.value = top > distance))
  return past
}
