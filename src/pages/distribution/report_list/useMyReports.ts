import { computed, ref, shallowRef } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { applyReportRefund, getMyReports, takeReport, type ReportOrder } from '@/api/report'
import { messageOf } from '@/features/report/reportTexts'
import { useAction } from '@/composables/useAction'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { showLoading, showModal } from '@/platform/feedback'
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
  /** The keyword that the rows were asked with; typing alone must not change the pages that follow. */
  let searched = keyword.value

  const list = usePagedList(
    (paging) => getMyReports({ ...paging, report_status: reportStatus.value, keyword: searched }),
    {
      limit: 10,
      rows: (data) => recordsOf(data.list),
      onPage: (data) => (hasUpper.value = isOn(data.has_upper ?? 1)),
    },
  )
  onPageReturn(search)

  const heading = computed(
    () => `${STATUS_TABS.find(({ value }) => value === reportStatus.value)?.label ?? '我的'}订单`,
  )

  /** Starts again at page 1, with what the field shows. */
  function search() {
    searched = keyword.value
    void list.reset()
  }

  function selectStatus(status: string) {
    reportStatus.value = status
    search()
  }

  const take = useAction(async ({ id }: ReportOrder) => {
    const content = '确认已收到这批货？确认后整单完成，各级差价结算给批发商。'
    if (!(await showModal({ title: '确认收货', content, confirmText: '确认收货' }))) return
    const closeLoading = showLoading('处理中', { mask: true })
    void Tips(messageOf(await takeReport(id).finally(closeLoading), '收货成功'))
    search()
  })

  const refundTarget = shallowRef<ReportOrder>()
  const applyRefund = useAction(async (reason: string) => {
    const order = refundTarget.value
    if (!order) return
    void Tips(messageOf(await applyReportRefund({ id: order.id, reason }), '退单申请已提交'))
    if (refundTarget.value === order) refundTarget.value = undefined
    search()
  })

  return {
    reportStatus,
    keyword,
    hasUpper,
    list,
    heading,
    search,
    selectStatus,
    take,
    refundTarget,
    applyRefund,
  }
}
