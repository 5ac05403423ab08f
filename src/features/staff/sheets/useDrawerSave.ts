import type { ApiResponse } from '@/api/client/types'
import { announceLateWrite } from '@/composables/lateWrites'
import { useWrite, type WriteOptions } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'

interface DrawerOptions<Args extends unknown[]> extends WriteOptions<Args> {
  onSaved: () => unknown
}

/** The write of a drawer. `send` gives nothing when it refuses the input. The list below the page loads anew too. */
export function useDrawerSave<Args extends unknown[]>(
  send: (...args: Args) => Promise<ApiResponse | undefined> | undefined,
  { onSaved, ...options }: DrawerOptions<Args>,
) {
  const page = usePage()
  return useWrite(async (...args: Args) => {
    const reply = await send(...args)
    if (!reply) return
    void Tips(reply.msg)
    onSaved()
    announceLateWrite({ knownTo: page })
  }, options)
}
