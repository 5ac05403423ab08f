import { computed } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { LoadOptions } from '@/composables/loadOptions'
import { useResource } from '@/composables/useResource'

/** More blank rows than these would lie off the screen. */
const MOST_BLANKS = 6

/** Stand-ins for the rows on their way, to be laid out in a `SpaceHolder`. */
export const blankRows = <Row>(count: number, blank: Row): Row[] =>
  Array.from({ length: Math.min(count, MOST_BLANKS) }, () => blank)

/** A block's list. `rows` is undefined until the first load has ended, and empty when that failed. */
export function useBlockRows<Row extends object>(
  load: () => Promise<Row[] | undefined>,
  options: LoadOptions = { silent: true },
) {
  const list = useResource(async () => recordsOf(await load()), options)
  const rows = computed(() => list.data ?? (list.loading ? undefined : []))
  return { rows, reload: list.reload, list }
}
