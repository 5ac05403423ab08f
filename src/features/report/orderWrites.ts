import { computed, shallowRef, watch } from 'vue'
import type { Id } from '@/api/client/types'
import { showModal } from '@/platform/feedback'
import { sameId } from '@/utils/values'

/** The `record` of every write to purchases. A batch may hold any of them, so one write runs at a time. */
export const PURCHASES = 'purchases'

export const confirmed = (content: string) => showModal({ title: '提示', content })

/** The order or refund that a dialog is about, as the list has it by now. It goes when it leaves the `rows`. */
export function useTarget<Row extends { id: Id }>(rows: () => Row[]) {
  const id = shallowRef<Id>()
  const target = computed({
    get: () => rows().find((row) => sameId(row.id, id.value)),
    set: (row) => (id.value = row?.id),
  })
  // Else its dialog would open by itself once the row comes back.
  watch(target, (row) => row || (id.value = undefined))
  return target
}
