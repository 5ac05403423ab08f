import { computed } from 'vue'
import type { LoadOptions } from '@/composables/loadOptions'
import { useResource } from '@/composables/useResource'
import { $config } from '@/utils/config'
import { listOf } from '@/utils/values'
import type { Settings } from '../settings'

/** More blank rows than these would lie off the screen. */
const MOST_BLANKS = 6

/** The query for as many rows as the block is designed to show. */
export const firstPage = (settings: Settings) => ({
  page: 1,
  limit: Math.min(settings.number('numberConfig'), $config.LIMIT),
})

/** Stand-ins for the rows on their way, to be laid out in a `SpaceHolder`. */
export const blankRows = <Row>(count: number, blank: Row): Row[] =>
  Array.from({ length: Math.min(count, MOST_BLANKS) }, () => blank)

/** A block's list. `rows` is undefined until the first load has ended, and empty when that failed. */
export function useBlockRows<Row>(
  load: () => Promise<Row[] | undefined>,
  options: LoadOptions = { silent: true },
) {
  const list = useResource(async () => listOf(await load()), options)
  return { rows: computed(() => list.data ?? (list.loading ? undefined : [])), reload: list.reload }
}
