import { computed, reactive, ref, type Ref } from 'vue'
import { getReportFlow } from '@/api/report'
import type { CheckoutParams } from '@/features/checkout/checkoutQuery'
import { dotted } from '@/utils/texts'

/** Whether the order is a store's purchase report, which is paid offline and takes no deductions. */
export function useReportCheck(params: CheckoutParams, isIntegralOrder: Ref<boolean>) {
  const reports = ref(Boolean(params.isReport))
  const reportJudgeDone = ref(false)
  const reportReceiver = ref('')

  const isReport = computed(() => reports.value && !isIntegralOrder.value)
  const allowsDeductions = computed(() => reportJudgeDone.value && !isReport.value)

  /** Tells whether the order has turned out to be an ordinary one, whose coupons are now due. */
  async function ask(): Promise<boolean> {
    try {
      if (params.isIntegralOrder) return true
      const { data } = await getReportFlow({ product_id: params.product_id })
      if (data?.flow !== 'report') {
        reports.value = false
        return true
      }
      const { receiver_name, receiver_level_name } = data.contact ?? {}
      reportReceiver.value = dotted(receiver_name, receiver_level_name)
      if (!params.hasReport) reports.value = true
      return false
    } catch {
      return !params.hasReport
    }
  }

  /** `onOrdinary` runs in the same turn as the check ends, so that no waiting submit slips in between. */
  async function judge(onOrdinary: () => void) {
    const isOrdinary = await ask()
    reportJudgeDone.value = true
    if (isOrdinary) onOrdinary()
  }

  return reactive({ isReport, reportJudgeDone, reportReceiver, allowsDeductions, judge })
}

export type ReportCheck = ReturnType<typeof useReportCheck>
