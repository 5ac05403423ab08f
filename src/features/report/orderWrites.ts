import { computed } from 'vue'
import { useAction, type Prerequisite } from '@/composables/useAction'
import { useEvent } from '@/composables/useEvent'
import { showModal } from '@/platform/feedback'
import { usePage } from '@/platform/navigation'
import { globalBus } from '@/utils/event_hub'

declare module '@/utils/event_hub' {
  interface GlobalEvents {
    lateOrderWrite: []
  }
}

export const confirmed = (content: string) => showModal({ title: '提示', content })

/** One lock for all of a page's writes, single and batch, to the orders that `source` has loaded. */
export function useOrderWrites(source: Prerequisite) {
  const page = usePage()

  // Also after a failure: a write whose reply was lost may have taken effect.
  function tellOtherPages() {
    if (page.isOnTop) return
    globalBus.$emit('lateOrderWrite')
  }

  const write = useAction((work: () => Promise<unknown>) => work().finally(tellOtherPages), { needs: source })
  return { write, locked: computed(() => write.busy || write.blocked) }
}

/** Runs when a write ends after the user has left its page. The sums loaded on the way here are then outdated. */
export const onLateOrderWrite = (reload: () => unknown) => useEvent(globalBus, 'lateOrderWrite', reload)
