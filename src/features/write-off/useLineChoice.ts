import { computed, reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { WriteOffLine } from '@/api/staff/writeOff'
import { sameId } from '@/utils/values'
import { cartIdsOf, isWrittenOff, quantityOf, surplusOf, type ChosenLine } from './writeOffLines'

export interface ChoiceRules {
  /** The lines that can be selected. Default: those that are not written off. */
  selectable?: (line: WriteOffLine) => boolean
  /** Lines that fail this start at a quantity of 0, like those without a surplus. */
  startsAtOne?: (line: WriteOffLine) => boolean
  /** Sends the lines in the order in which they were selected, not in the order's own. */
  inOrderOfSelection?: boolean
}

export type LineChoice = ReturnType<typeof useLineChoice>

/** Which of an order's lines are to be written off, and how many of each. */
export function useLineChoice({
  selectable = (line) => !isWrittenOff(line),
  startsAtOne = () => true,
  inOrderOfSelection,
}: ChoiceRules = {}) {
  const lines = ref<ChosenLine[]>([])
  /** The selected lines, in the order of their selection. */
  const checkModel = ref<ChosenLine[]>([])
  /** The select-all flag. */
  const checked = ref(false)

  /** Starts from these lines with none selected. The select-all flag stays as it is. */
  function take(loaded: WriteOffLine[] | null) {
    checkModel.value = []
    lines.value = recordsOf<WriteOffLine>(loaded).map((line) => ({
      ...line,
      checked: false,
      surplus_num_input: surplusOf(line) && startsAtOne(line) ? 1 : 0,
    }))
  }

  /** Takes lines that load again. The choice stays, except where the quantity left has changed. */
  function renew(loaded: WriteOffLine[] | null) {
    const [before, selected] = [lines.value, checkModel.value]
    take(loaded)
    const isSame = (a: ChosenLine, b: ChosenLine) =>
      sameId(a.cart_id, b.cart_id) && surplusOf(a) === surplusOf(b)
    for (const line of lines.value) {
      const known = before.find((old) => isSame(old, line))
      if (known) line.surplus_num_input = known.surplus_num_input
    }
    select(selected.flatMap((old) => lines.value.filter((line) => isSame(old, line))))
    checked.value &&= lines.value.every((line) => line.checked || !selectable(line))
  }

  function select(selected: ChosenLine[]) {
    checkModel.value = selected
    for (const line of lines.value) line.checked = selected.includes(line)
  }

  function selectAll(on: boolean) {
    checked.value = on
    select(on ? lines.value.filter(selectable) : [])
  }

  function toggle(line: ChosenLine) {
    if (!selectable(line)) return
    const others = checkModel.value.filter((other) => other !== line)
    select(line.checked ? others : [...others, line])
    checked.value = lines.value.every((each) => each.checked || isWrittenOff(each))
  }

  const cartIds = computed(() =>
    cartIdsOf(inOrderOfSelection ? checkModel.value : lines.value.filter((line) => line.checked)),
  )
  const numChecked = computed(() => quantityOf(cartIds.value))

  return reactive({ lines, checked, cartIds, numChecked, selectable, take, renew, selectAll, toggle })
}
