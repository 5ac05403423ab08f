import { watch } from 'vue'
import type { ApiResponse } from '@/api/client/types'
import { announceLateWrite } from '@/composables/lateWrites'
import { useWrite, type WriteOptions } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'

interface DrawerOptions<Args extends unknown[]> extends WriteOptions<Args> {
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
  /** The last save got no answer, so the figure may still change by its amount. */
  let isUnclear = false

  async function write(...args: Args) {
    const reply = await send(...args)
    if (!reply) return
    isUnclear = false
    void Tips(reply.msg)
    onSaved()
    announceLateWrite({ knownTo: page })
  }

  const save = useWrite(write, {
    ...options,
    onUnclear() {
      isUnclear = true
      onUnclear?.()
    },
  })

  // What was typed again before that would be added twice. A save goes by the figure that it finds itself.
  if (addsTo) watch(addsTo, () => isUnclear && !save.busy && onUnclear?.(), { flush: 'sync' })
  return save
}
