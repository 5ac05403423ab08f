import { computed, ref, shallowRef } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { auditReportRefund, getReportRefunds, type RefundList, type ReportRefund } from '@/api/report'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { counted, REFUND_STATUSES, VERDICTS, type RefundStatus, type Verdict } from './flowRules'

/** The refunds that reach the store. They come in every status at once, and are sorted into tabs here. */
export function useRefundAudits(onAudited: () => unknown) {
  const status = ref<RefundStatus>('pending')
  const keyword = ref('')

  const refunds = useResource<RefundList>(
    async () =>
      recordOrNull((await getReportRefunds({ status: '', keyword: keyword.value.trim() })).data) ?? {},
  )
  const inStatus = (wanted: string) => recordsOf(refunds.data?.list).filter((each) => each.status === wanted)
  const shown = computed(() => inStatus(status.value))
  const todoCount = computed(() => toNumber(refunds.data?.todo_count))
  const statusTabs = computed(() =>
    (Object.keys(REFUND_STATUSES) as RefundStatus[]).map((value) => ({
      value,
      label: counted(REFUND_STATUSES[value].label, inStatus(value).length),
    })),
  )

  function switchStatus(chosen: RefundStatus) {
    status.value = chosen
    if (keyword.value) void refunds.reload()
  }

  /** The audit dialog is open while there is one. */
  const audit = shallowRef<{ refund: ReportRefund; verdict: Verdict }>()
  const submitAudit = useAction(
    async (remark: string) => {
      const asked = audit.value
      if (!asked) return
      const { pass, done } = VERDICTS[asked.verdict]
      await auditReportRefund({ id: asked.refund.id, pass, remark })
      if (audit.value?.refund.id === asked.refund.id) audit.value = undefined
      void Tips(done)
      void refunds.reload()
      onAudited()
    },
    { needs: refunds },
  )

  return { refunds, shown, todoCount, status, statusTabs, keyword, switchStatus, audit, submitAudit }
}
