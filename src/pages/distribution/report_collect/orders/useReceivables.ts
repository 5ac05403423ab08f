import { computed, ref, shallowRef } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import {
  getReportReceiveDetail,
  receiveAllReports,
  receiveReport,
  rejectReport,
  type ReceivableOrder,
  type SubmitterInfo,
} from '@/api/report'
import { asSent, moneySum } from '@/features/report/amounts'
import { batchOutcome, type BatchOutcome } from '@/features/report/batchOutcome'
import { confirmed, onLateOrderWrite, useOrderWrites } from '@/features/report/orderWrites'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { Tips } from '@/services/tips'

const MOST_SHOWN = 50

/** One submitter's orders whose money waits for confirmation, and the receiver's answers to them. */
export function useReceivables() {
  const query = usePageQuery()
  const storeId = query.number('store_id')
  const submitter = ref<SubmitterInfo>({ store_name: query.text('store_name') })
  const sum = ref(query.text('amount'))
  const diff = ref(query.text('diff'))
  /** The link's difference holds until an order has left the list. */
  let hasWritten = false

  const detail = useResource(
    async () => {
      if (!storeId) return {}
      const { data } = await getReportReceiveDetail({ belong_store_id: storeId, page: 1, limit: MOST_SHOWN })
      return recordOrNull(data) ?? {}
    },
    {
      onLoaded(reply) {
        const { store_name, phone } = submitter.value
        const fresh = recordOrNull(reply.submitter)
        submitter.value = {
          ...fresh,
          store_name: fresh?.store_name || store_name,
          phone: fresh?.phone || phone,
        }
        sum.value = asSent(reply.sum, sum.value)
        // The reply has no total of the differences, and a full page may not hold every order.
        const rows = recordsOf(reply.list)
        if (hasWritten)
          diff.value = rows.length < MOST_SHOWN ? moneySum(rows.map((row) => row.diff)) : query.text('diff')
      },
    },
  )
  const orders = computed(() => recordsOf(detail.data?.list))
  if (!storeId) void Tips('缺少提交人门店参数')

  const { write, locked } = useOrderWrites(detail)

  function refresh() {
    hasWritten = true
    void detail.reload()
  }
  onLateOrderWrite(refresh)

  const receiveOne = ({ id }: ReceivableOrder) =>
    write(async () => {
      if (!(await confirmed('是否确认单笔收单？'))) return
      await receiveReport(id)
      void Tips('收单成功')
      refresh()
    })

  const result = shallowRef<BatchOutcome>()
  const receiveAll = () =>
    write(async () => {
      const shown = orders.value
      if (!shown.length || !(await confirmed('是否确认一键收单？'))) return
      const { data } = await receiveAllReports({ order_ids: shown.map(({ id }) => id) })
      result.value = batchOutcome(data, shown)
      refresh()
    })

  const rejectTarget = shallowRef<ReceivableOrder>()
  const reject = (reason: string) =>
    write(async () => {
      const order = rejectTarget.value
      if (!order) return
      const { msg } = await rejectReport(order.id, { reason })
      void Tips(msg || '已驳回')
      if (rejectTarget.value === order) rejectTarget.value = undefined
      refresh()
    })

  return {
    detail,
    submitter,
    sum,
    diff,
    orders,
    locked,
    receiveOne,
    receiveAll,
    result,
    rejectTarget,
    reject,
  }
}
