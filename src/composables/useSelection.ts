import { computed, reactive, ref, shallowRef } from 'vue'
import type { Id } from '@/api/client/types'

interface SelectionOptions {
  /** While "全选" is ticked, rows that arrive later come in selected. */
  selectsArrivals?: boolean
}

/** The edit mode of a list, and the rows ticked in it. */
export function useSelection<Row>(rows: () => Row[], idOf: (row: Row) => Id, options: SelectionOptions = {}) {
  const editing = ref(false)
  const ticked = shallowRef(new Set<Id>())
  const takesAll = ref(false)

  const has = (row: Row) => takesAll.value || ticked.value.has(idOf(row))
  const selected = () => rows().filter(has)
  const isAllSelect = computed(() => rows().length > 0 && rows().every(has))

  function choose(chosen: Row[]) {
    ticked.value = new Set(chosen.map(idOf))
    takesAll.value = Boolean(options.selectsArrivals && chosen.length && chosen.length === rows().length)
  }

  return reactive({
    editing,
    isAllSelect,
    has,
    selected,
    toggle: (row: Row) => choose(rows().filter((other) => (other === row ? !has(row) : has(other)))),
    toggleAll: () => choose(isAllSelect.value ? [] : rows()),
    /** For a list that loads anew. With `selectsArrivals`, a ticked "全选" stays. */
    forgetRows: () => (ticked.value = new Set()),
  })
}
