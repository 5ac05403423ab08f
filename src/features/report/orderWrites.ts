import { computed, shallowRef } from 'vue'
import type { Id } from '@/api/client/types'
import type { Prerequisite } from '@/composables/useAction'
import { showModal } from '@/platform/feedback'
import { sameId } from '@/utils/values'

/** The `record` of every write to purchases. A batch may hold any of them, so one write runs at a time. */
export const PURCHASES = 'purchases'

export const confirmed = (content: string) => showModal({ title: '提示', content })

/** For the `needs` of a write: loads anew when no answer came, but never holds the write back. */
export const renewing = (reload: () => unknown): Prerequisite => ({ ready: true, loading: false, reload })

/** The order or refund that a dialog is about, as the list has it by now. It goes when it leaves the `rows`. */
export function useTarget<Row extends { id: Id }>(rows: () => Row[]) {
  const id = shallowRef<Id>()
  return computed({
    get: () => rows().find((row) => sameId(row.id, id.value)),
    set: (row) => (id.value = row?.id),
  })
}
