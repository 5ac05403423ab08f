import { recordOrNull } from '@/api/client/reply'
import { getReportTodoCount, type ReportTodoCount } from '@/api/report'
import type { LoadOptions } from '@/composables/loadOptions'
import { useResource } from '@/composables/useResource'
import { toNumber } from '@/utils/values'

export type ReportTab = 'collect' | 'flow' | 'mine'

/** How many items wait behind each tab of `ReportNav`. */
export const badgesOf = (todo: ReportTodoCount = {}): Record<ReportTab, number> => ({
  collect: toNumber(todo.receive) + toNumber(todo.purchase),
  flow: toNumber(todo.flow) + toNumber(todo.refund),
  mine: toNumber(todo.mine),
})

/** The waiting counts. A failure is silent and keeps the last ones. */
export const useTodoCounts = (options?: LoadOptions) =>
  useResource<ReportTodoCount>(async () => recordOrNull((await getReportTodoCount()).data) ?? {}, {
    ...options,
    silent: true,
  })
