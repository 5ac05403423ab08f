import { computed, reactive, ref } from 'vue'
import { toastFailure } from '@/services/tips'

/**
 * One after the other, for writes of which every tap counts: each starts when the last has ended,
 * so the server hears them in the order they were made. A failure is toasted.
 */
export function useQueue() {
  const waiting = ref(0)
  let last: Promise<unknown> = Promise.resolve()

  /** Tells whether the write succeeded. */
  function add(write: () => Promise<unknown>): Promise<boolean> {
    waiting.value++
    const outcome = last
      .then(write)
      .then(
        () => true,
        (rejection) => {
          toastFailure(rejection)
          return false
        },
      )
      .finally(() => waiting.value--)
    last = outcome
    return outcome
  }

  return reactive({ busy: computed(() => waiting.value > 0), add })
}
