import { nextTick, watch } from 'vue'
import type { ApiResponse } from '@/api/client/types'
import { announceLateWrite } from '@/composables/lateWrites'
import { loadAnew } from '@/composables/useAction'
import { useWrite, type WriteOptions } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { isUnanswered } from '@/utils/errorText'

/**
 * What the last save added an amount to without getting an answer: the `record` of a drawer, or a spec's `unique`. The
 * figure may still change by that amount. What was typed again before it does, on whichever page, would be added twice.
 */
export const inDoubt = new Set<string>()

interface DrawerOptions<Args extends unknown[]> extends WriteOptions<Args> {
  /** A third part, as in `customer/7/积分`, names one of several figures. */
  record: () => string
  onSaved: () => unknown
  /** For an amount that the save adds to a figure: gives that figure. `onUnclear` drops the amount. */
  addsTo?: () => unknown
}

/** The write of a drawer. `send` gives nothing when it refuses the input. The list below the page loads anew too. */
export function useDrawerSave<Args extends unknown[]>(
  send: (...args: Args) => Promise<ApiResponse | undefined> | undefined,
  { onSaved, addsTo, ...options }: DrawerOptions<Args>,
) {
  const page = usePage()
  const needs = [options.needs ?? []].flat()

  async function write(...args: Args) {
    const record = options.record()
    if (inDoubt.has(record)) {
      await Promise.all(needs.map((load) => loadAnew(load, true)))
      // By then the figure has arrived here, and an amount that it has changed by is gone.
      await nextTick()
      if (needs.some((load) => !load.ready)) return
    }
    try {
      const reply = await send(...args)
      if (!reply) return
      inDoubt.delete(record)
      void Tips(reply.msg)
    } catch (rejection) {
      if (addsTo && isUnanswered(rejection)) inDoubt.add(record)
      throw rejection
    }
    onSaved()
    announceLateWrite({ knownTo: page })
  }

  if (addsTo) watch(addsTo, () => inDoubt.has(options.record()) && options.onUnclear?.(), { flush: 'sync' })
  return useWrite(write, options)
}
