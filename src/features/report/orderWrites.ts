import { computed, shallowRef, watch } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { Resource } from '@/composables/useResource'
import { showModal } from '@/platform/feedback'
import { sameId } from '@/utils/values'

/** The `record` of every write to purchases. A batch may hold any of them, so one write runs at a time. */
export const PURCHASES = 'purchases'

export const confirmed = (content: string) => showModal({ title: '提示', content })

/**
 * Loads a list anew that an answered order leaves. The order goes at once: with the new list, another one would come
 * under a finger that is on its way.
 */
export function dropOrder<Row extends { id: Id }>(orders: Resource<{ list?: Row[] }>, answered: Id) {
  const { data } = orders
  if (data) data.list = recordsOf(data.list).filter(({ id }) => !sameId(id, answered))
  void orders.reload()
}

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
