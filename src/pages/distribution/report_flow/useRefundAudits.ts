import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { auditReportRefund, getReportRefunds, type RefundList, type ReportRefund } from '@/api/report'
import { PURCHASES, useTarget } from '@/features/report/orderWrites'
import { alwaysReady } from '@/composables/prerequisites'
import { useResource, type Resource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'
import { counted, REFUND_STATUSES, VERDICTS, type RefundStatus, type Verdict } from './flowRules'

/** The refunds that reach the store. They come in every status at once, and are sorted into tabs here. */
export function useRefundAudits(flow: Resource<unknown>) {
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
  const auditTarget = useTarget(() =>
    recordsOf(refunds.data?.list).filter(({ can_audit }) => isOn(can_audit)),
  )
  const verdict = ref<Verdict>('agree')

  function openAudit(refund: ReportRefund, chosen: Verdict) {
    verdict.value = chosen
    auditTarget.value = refund
  }

  const submitAudit = useWrite(
    async (remark: string) => {
      if (!auditTarget.value) return
      const { pass, done } = VERDICTS[verdict.value]
      await auditReportRefund({ id: auditTarget.value.id, pass, remark })
      auditTarget.value = undefined
      void Tips(done)
      void refunds.reload()
      void flow.reload()
    },
    { record: PURCHASES, needs: [refunds, alwaysReady(flow.reload, flow.refresh)], refusalIsNews: true },
  )

  return {
    refunds,
    shown,
    todoCount,
    status,
    statusTabs,
    keyword,
    switchStatus,
    auditTarget,
    verdict,
    openAudit,
    submitAudit,
  }
}
