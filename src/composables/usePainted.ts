import { onMounted, readonly, ref } from 'vue'
import { afterPaint } from '@/platform/idle'

/**
 * Turns true once the component's first frame is on the screen. What lies behind `v-if="painted"` does not
 * hold up the answer to a tap, and is built while the page's requests are on their way.
 */
export function usePainted() {
  const painted = ref(false)
  onMounted(() => afterPaint(() => (painted.value = true)))
  return readonly(painted)
}
