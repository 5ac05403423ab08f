import type { ApiResponse } from '@/api/client/types'
import { useWrite, type WriteOptions } from '@/composables/useWrite'
import { Tips } from '@/services/tips'

interface DrawerOptions<Args extends unknown[]> extends WriteOptions<Args> {
  onSaved: () => unknown
}

/** The write of a drawer. `send` gives nothing when it refuses the input. */
export const useDrawerSave = <Args extends unknown[]>(
  send: (...args: Args) => Promise<ApiResponse | undefined> | undefined,
  { onSaved, ...options }: DrawerOptions<Args>,
) =>
  useWrite(async (...args: Args) => {
    const reply = await send(...args)
    if (!reply) return
    void Tips(reply.msg)
    onSaved()
  }, options)
