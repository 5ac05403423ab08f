import { computed, reactive, ref, type Ref } from 'vue'
import type { CartItem } from '@/api/trade/cart'
import { isSelectable } from './cartRules'

interface SelectionSource {
  /** The valid lines of all zones. */
  lines: Readonly<Ref<CartItem[]>>
  /** Those of the zone shown. */
  visible: Readonly<Ref<CartItem[]>>
  /** Prices the selected lines. */
  price(lines: CartItem[]): unknown
}

const idOf = (line: CartItem) => String(line.id)

/** The marked lines of the cart. A tap works on the zone shown and leaves the other zone's marks alone. */
export function useCartSelection({ lines, visible, price }: SelectionSource) {
  /** Line ids in the order they were added: the first decides how the checkout delivers. */
  const selectValue = ref<string[]>([])
  /** Follows taps and reloads, but not a change of zone. */
  const isAllSelect = ref(false)
  /** True in settle mode, false in edit mode. */
  const footerswitch = ref(true)

  const isChecked = (line: CartItem) => selectValue.value.includes(idOf(line))
  const canCheck = (line: CartItem) => !footerswitch.value || isSelectable(line)
  const allChecked = (some: CartItem[]) => some.filter(canCheck).every(isChecked)
  const selected = computed(() => lines.value.filter(isChecked))
  const first = computed(() => lines.value.find((line) => idOf(line) === selectValue.value[0]))

  const switchSelect = () => price(selected.value)

  function markVisible(isWanted: (line: CartItem) => boolean) {
    const shown = visible.value.map(idOf)
    selectValue.value = [
      ...selectValue.value.filter((id) => !shown.includes(id)),
      ...visible.value.filter((line) => canCheck(line) && isWanted(line)).map(idOf),
    ]
    switchSelect()
  }

  function checkboxChange(tapped: CartItem) {
    markVisible((line) => (line.id === tapped.id ? !isChecked(line) : isChecked(line)))
    isAllSelect.value = allChecked(visible.value)
  }

  function setAllSelectValue(select: boolean) {
    if (!visible.value.length) return
    markVisible(() => select)
    isAllSelect.value = select
  }

  function manage() {
    footerswitch.value = !footerswitch.value
    selectValue.value = selected.value.filter(canCheck).map(idOf)
    isAllSelect.value = allChecked(lines.value)
    if (footerswitch.value) switchSelect()
  }

  /** After a reload: selects every selectable line or, with `keep`, those that were selected before. */
  function takeLines(keep: boolean) {
    const selectable = lines.value.filter(isSelectable)
    selectValue.value = selectable.filter((line) => !keep || isChecked(line)).map(idOf)
    isAllSelect.value = selectable.length > 0 && selectable.every(isChecked)
    switchSelect()
  }

  function reset() {
    selectValue.value = []
    isAllSelect.value = false
    footerswitch.value = true
  }

  return reactive({
    selectValue,
    isAllSelect,
    footerswitch,
    selected,
    first,
    isChecked,
    canCheck,
    checkboxChange,
    setAllSelectValue,
    manage,
    takeLines,
    reset,
  })
}
