import { watch } from 'vue'
import type { ApiResponse } from '@/api/client/types'
import { announceLateWrite } from '@/composables/lateWrites'
import { useWrite, type WriteOptions } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'

/**
 * What the last save added an amount to without getting an answer: records, or specs by their `unique`. The figure may
 * still change by that amount. What was typed again before it does, on whichever page, would be added twice.
 */
export const inDoubt = new Set<string>()

interface DrawerOptions<Args extends unknown[]> extends WriteOptions<Args> {
  record: () => string
  onSaved: () => unknown
  /** For an amount that the save adds to a figure: gives that figure. `onUnclear` drops the amount. */
  addsTo?: () => unknown
}

/** The write of a drawer. `send` gives nothing when it refuses the input. The list below the page loads anew too. */
export function useDrawerSave<Args extends unknown[]>(
  send: (...args: Args) => Promise<ApiResponse | undefined> | undefined,
  { onSaved, addsTo, onUnclear, ...options }: DrawerOptions<Args>,
) {
  const page = usePage()

  async function write(...args: Args) {
    const reply = await send(...args)
    if (!reply) return
    if (addsTo) inDoubt.delete(options.record())
    void Tips(reply.msg)
    onSaved()
    announceLateWrite({ knownTo: page })
  }

  const save = useWrite(write, {
    ...options,
    onUnclear() {
      if (addsTo) inDoubt.add(options.record())
      onUnclear?.()
    },
  })

  // A save goes by the figure that it finds itself.
  if (addsTo)
    watch(addsTo, () => inDoubt.has(options.record()) && !save.busy && onUnclear?.(), { flush: 'sync' })
  return save
}
