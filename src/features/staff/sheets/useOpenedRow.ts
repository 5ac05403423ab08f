import { computed, shallowRef, watch } from 'vue'
import type { Id } from '@/api/client/types'
import type { PagedList } from '@/composables/usePagedList'

/**
 * The row that a list's drawers are about, as the list has it by now: they open at once, also while it is renewed.
 * When it comes back without the row, its figures are not known any more, and `onGone` closes the drawers.
 */
export function useOpenedRow<Row>(
  list: Pick<PagedList<Row>, 'rows' | 'ready'>,
  keyOf: (row: Row) => Id,
  onGone: () => unknown,
) {
  const opened = shallowRef<Row>()
  const listed = computed(() => {
    const row = opened.value
    return row && list.rows.find((each) => keyOf(each) === keyOf(row))
  })
  watch(listed, (row) => row && (opened.value = row))
  watch(
    () => list.ready && opened.value && !listed.value,
    (isGone) => isGone && onGone(),
  )
  return opened
}
