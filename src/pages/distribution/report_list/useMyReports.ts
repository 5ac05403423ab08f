import { computed, ref } from 'vue'
import { applyReportRefund, getMyReports, takeReport, type ReportOrder } from '@/api/report'
import { PURCHASES, useTarget } from '@/features/report/orderWrites'
import { reportStatus as statusOf } from '@/features/report/reportStatus'
import { messageOf } from '@/features/report/reportTexts'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { onPageReturn } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { isOn } from '@/utils/values'

const UNCONFIRMED = '1,2,3'

export const STATUS_TABS = [
  { label: '待确认', value: UNCONFIRMED },
  { label: '已进货', value: '4,8' },
  { label: '已退款', value: '7' },
  { label: '已取消', value: '5' },
]

export function useMyReports() {
  const query = usePageQuery()
  const reportStatus = ref(query.text('report_status', UNCONFIRMED))
  const keyword = ref(query.text('keyword'))
  const hasUpper = ref(true)

  const list = usePagedList(getMyReports, {
    limit: 10,
    query: () => ({ report_status: reportStatus.value, keyword: keyword.value }),
    rows: (data) => data.list,
    onPage: (data) => (hasUpper.value = isOn(data.has_upper ?? 1)),
  })

  const heading = computed(
    () => `${STATUS_TABS.find(({ value }) => value === reportStatus.value)?.label ?? '我的'}订单`,
  )

  function selectStatus(status: string) {
    reportStatus.value = status
    void list.reset()
  }

  const writing = { record: PURCHASES, needs: list, refusalIsNews: true }

  const take = useWrite(async ({ id }: ReportOrder) => {
    const content = '确认已收到这批货？确认后整单完成，各级差价结算给批发商。'
    if (!(await showModal({ title: '确认收货', content, confirmText: '确认收货' }))) return
    void Tips(messageOf(await takeReport(id), '收货成功'))
    void list.reset()
  }, writing)

  const refundTarget = useTarget(() => list.rows.filter((order) => statusOf(order).canRefund))
  // An open dialog rests on its order, which may lie on a later page.
  onPageReturn(() => (refundTarget.value ? list.renew() : list.reset()))

  const applyRefund = useWrite(async (reason: string) => {
    if (!refundTarget.value) return
    const { id } = refundTarget.value
    void Tips(messageOf(await applyReportRefund({ id, reason }), '退单申请已提交'))
    refundTarget.value = undefined
    void list.reset()
  }, writing)

  return {
    reportStatus,
    keyword,
    hasUpper,
    list,
    heading,
    selectStatus,
    take,
    refundTarget,
    applyRefund,
  }
}
