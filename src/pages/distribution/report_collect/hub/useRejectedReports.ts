import { recordOrNull, recordsOf } from '@/api/client/reply'
import { getRejectedReports, resubmitReport, type RejectedReport } from '@/api/report'
import { PURCHASES } from '@/features/report/orderWrites'
import { alwaysReady } from '@/composables/prerequisites'
import { useResource, type Resource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { dodgeTaps } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { sameId, toNumber } from '@/utils/values'

export const rejecterOf = (report: RejectedReport) => report.reject_store_name || '收款方'

async function loadRejected() {
  const data = recordOrNull((await getRejectedReports({ page: 1, limit: 50 })).data)
  const list = recordsOf(data?.list)
  return { list, count: toNumber(data?.count) || list.length }
}

/** A report that is submitted again changes the `sums` as well. */
export function useRejectedReports(sums: Resource<unknown>[]) {
  const rejected = useResource(loadRejected, { reloadOnShow: true })

  function drop(id: number) {
    if (!rejected.data) return
    const { list, count } = rejected.data
    const rest = list.filter((report) => !sameId(report.id, id))
    rejected.data = { list: rest, count: Math.max(0, count - (list.length - rest.length)) }
  }

  const resubmit = useWrite(
    async (report: RejectedReport) => {
      const content = `确认已按驳回理由修改，重新提交给「${rejecterOf(report)}」确认？`
      if (!(await showModal({ title: '重新提交', content }))) return
      const { msg } = await resubmitReport(report.id)
      void Tips(msg || '已重新提交')
      drop(report.id)
      dodgeTaps()
      for (const sum of sums) void sum.reload()
    },
    {
      record: PURCHASES,
      needs: [rejected, ...sums.map(({ reload, refresh }) => alwaysReady(reload, refresh))],
      refusalIsNews: true,
    },
  )

  return { rejected, resubmit }
}
