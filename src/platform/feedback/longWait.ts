import { refDebounced } from '@vueuse/core'
import { computed } from 'vue'

const QUICK_MS = 200

/** Whether a wait lasts long enough to be shown. Drawing one for a quick reply would flicker, and hold up what follows. */
export function useLongWait(isWaiting: () => boolean) {
  const hasLasted = refDebounced(computed(isWaiting), QUICK_MS)
  return computed(() => isWaiting() && hasLasted.value)
}
