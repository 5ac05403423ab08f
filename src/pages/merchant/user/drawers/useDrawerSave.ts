import { watch } from 'vue'
import type { ApiResponse } from '@/api/client/types'
import { useAction, type ActionOptions } from '@/composables/useAction'
import { Tips } from '@/services/tips'

interface Drawer extends ActionOptions {
  visible: () => boolean
  close: () => unknown
  onSaved: () => unknown
}

/**
 * The write of a drawer; `send` returns nothing when it refuses the input. A drawer on its way out sends
 * nothing, and one that was opened anew meanwhile, perhaps for another customer, is not closed by the reply.
 */
export function useDrawerSave<Args extends unknown[]>(
  send: (...args: Args) => Promise<ApiResponse> | undefined,
  { visible, close, onSaved, ...options }: Drawer,
) {
  let turn = 0
  watch(visible, () => turn++)

  return useAction(async (...args: Args) => {
    const sentIn = turn
    const reply = visible() && (await send(...args))
    if (!reply) return
    void Tips(reply.msg)
    if (turn === sentIn) close()
    onSaved()
  }, options)
}
