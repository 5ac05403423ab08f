import { computed, reactive, ref } from 'vue'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { filterSection, SOURCE_FILTER } from '@/features/staff-orders/filters'
import { usePagedList } from '@/composables/usePagedList'
import { onPageReturn } from '@/platform/navigation'

export const REFUND_TABS = [
  { label: '待处理', value: 5 },
  { label: '待审核', value: 0 },
  { label: '待退货', value: 2 },
  { label: '已完成', value: 6 },
]

const KIND_FILTER = filterSection('apply_type', '按退货类型', { 全部: '', 退货退款: '2', 仅退款: '1' })

export function useRefundList(mode: StaffMode) {
  const state = ref(5)
  const keyword = ref('')
  const filters = reactive({ apply_type: '', plat_type: '-1' })

  const list = usePagedList((query) => mode.calls.getRefundOrderList(query), {
    limit: 10,
    query: () => ({
      order_id: keyword.value,
      refundTypes: state.value,
      apply_type: filters.apply_type,
      ...(mode.isAdmin && { plat_type: filters.plat_type }),
    }),
    resetOn: state,
  })
  onPageReturn(list.reset)

  return {
    state,
    keyword,
    filters,
    list,
    sections: computed(() => (mode.isAdmin ? [KIND_FILTER, SOURCE_FILTER] : [KIND_FILTER])),
    chooseFilter(key: string, value: string) {
      Object.assign(filters, { [key]: value })
      void list.reset()
    },
  }
}
