import { computed, shallowRef, watch } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { Id, Money } from '@/api/client/types'
import type { ReportRow } from '@/api/report'
import type { Resource } from '@/composables/useResource'
import { showModal } from '@/platform/feedback'
import { dodgeTaps } from '@/platform/navigation'
import { sameId } from '@/utils/values'
import { moneyLeft } from './amounts'

/** The `record` of every write to purchases. A batch may hold any of them, so one write runs at a time. */
export const PURCHASES = 'purchases'

export const confirmed = (content: string) => showModal({ title: '提示', content })

/** Takes an answered order off its list at once, and loads the list anew. The next order moves up. */
export function dropOrder<Row extends Pick<ReportRow, 'id' | 'amount'>>(
  orders: Resource<{ list?: Row[]; sum?: Money }>,
  { id, amount }: Row,
) {
  const { data } = orders
  if (data) {
    data.list = recordsOf(data.list).filter((order) => !sameId(order.id, id))
    data.sum &&= moneyLeft(data.sum, amount)
  }
  dodgeTaps()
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
