import { nextTick, onMounted, onScopeDispose, ref, type Ref } from 'vue'
import { whenNearScreen } from '@/platform/nearScreen'
import { windowSize } from '@/platform/units'
import { whenAtRest } from '@/services/atRest'
import { isOnFirstScreen } from '../firstScreen'

/** Where a box lies is known only when those above it are filled, so they take turns. */
let lastTurn: Promise<unknown> = Promise.resolve()

/**
 * Tells when to fill a box: before the next paint if it lies on the screen, else when the app is at rest or
 * the user scrolls to it.
 */
export function useFirstScreenFirst(box: Readonly<Ref<Element | null>>) {
  const due = ref(isOnFirstScreen())
  const fill = () => (due.value = true)
  let stopObserving = () => {}

  async function takeTurn() {
    if (!box.value) return
    if (box.value.getBoundingClientRect().top < windowSize().height) {
      fill()
      return nextTick()
    }
    stopObserving = whenNearScreen(box.value, fill)
    whenAtRest(fill)
  }

  if (!due.value) onMounted(() => (lastTurn = lastTurn.then(takeTurn, takeTurn)))
  onScopeDispose(() => stopObserving())
  return due
}
