import { computed } from 'vue'
import { useAction, type Prerequisite } from '@/mixins/useAction'
import { showModal } from '@/platform/feedback'

export const confirmed = (content: string) => showModal({ title: '提示', content })

/** One lock for all of a page's writes, single and batch, to the orders that `source` has loaded. */
export function useOrderWrites(source: Prerequisite) {
  const write = useAction((work: () => Promise<unknown>) => work(), { needs: source })
  return { write, locked: computed(() => write.busy || write.blocked) }
}
