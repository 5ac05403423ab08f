import { computed, shallowRef, watch, type Ref } from 'vue'

/** Up to this many rows simply alternate. */
const SHORT_LIST = 7
const SETTLE_MS = 100

type Side = 0 | 1

/**
 * Deals rows into two columns by turns. The last row of a long list waits until the others are drawn,
 * then goes to the shorter column. `position` is a row's place in the list, and its key.
 */
export function useWaterfall<Row>(rows: () => readonly Row[], columns: Readonly<Ref<HTMLElement | null>>) {
  const lastSide = shallowRef<Side>()

  watch(
    [rows, () => rows().length],
    ([, count], [, countBefore], onCleanup) => {
      if (count !== countBefore) lastSide.value = undefined
      if (count <= SHORT_LIST || lastSide.value !== undefined) return
      const timer = setTimeout(() => {
        const [left = 0, right = 0] = Array.from(columns.value?.children ?? [], (each) => each.clientHeight)
        lastSide.value = left > right ? 1 : 0
      }, SETTLE_MS)
      onCleanup(() => clearTimeout(timer))
    },
    { immediate: true },
  )

  return computed(() => {
    const all = rows()
    const dealt: [{ row: Row; position: number }[], { row: Row; position: number }[]] = [[], []]
    all.forEach((row, position) => {
      const measured = all.length > SHORT_LIST && position === all.length - 1
      const side = measured ? lastSide.value : ((position % 2) as Side)
      if (side !== undefined) dealt[side].push({ row, position })
    })
    return dealt
  })
}
