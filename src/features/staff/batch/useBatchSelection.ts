import { computed, reactive, toRefs } from 'vue'
import type { Id } from '@/api/client/types'
import { useSelection } from '@/composables/useSelection'
import { Tips } from '@/services/tips'

const BATCH_LIMIT = 100

/** The batch mode of a staff list. A batch carries at most 100 ids; `label` is for `SelectionBar`. */
export function useBatchSelection<Row, RowId extends Id>(rows: () => Row[], idOf: (row: Row) => RowId) {
  const selection = useSelection(rows, idOf)

  /** What a batch request sends, in list order. */
  const getIds = () => selection.selected().slice(0, BATCH_LIMIT).map(idOf)

  /** After a batch to these. The ticks stay for the next action, unless there are more whose turn it is now. */
  function markSent(ids: readonly Id[]) {
    const ticked = selection.selected()
    const sent = ticked.filter((row) => ids.includes(idOf(row)))
    if (sent.length < ticked.length) sent.forEach(selection.toggle)
  }

  function toggleAll() {
    if (!selection.isAllSelect && rows().length > BATCH_LIMIT) void Tips('每次最多只提交100条数据')
    selection.toggleAll()
  }

  const label = computed(() => `全选(${getIds().length})`)
  return reactive({ ...toRefs(selection), toggleAll, getIds, markSent, label })
}
