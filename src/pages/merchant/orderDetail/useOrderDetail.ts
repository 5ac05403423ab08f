import { recordOf, recordsOf } from '@/api/client/reply'
import type { ApiResponse } from '@/api/client/types'
import type { MerchantOrderDetail } from '@/api/staff/orders'
import { getCardOrderBenefits } from '@/api/trade/order'
import { AFTER_SALES_VIEW } from '@/features/staff-orders/orderPages'
import { useErpLock } from '@/features/staff-orders/useErpLock'
import { useStaffMode } from '@/features/staff/useStaffMode'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource, type Resource } from '@/composables/useResource'
import { isOfType } from './detailRules'

/** The order, or the after-sales record, that the link names. Each show loads it and the ERP switch again. */
export function useOrderDetail() {
  const query = usePageQuery()
  const mode = useStaffMode({ query: 'storeNum', absent: 1 })
  const isAfterSales = query.number('types') === AFTER_SALES_VIEW
  const fetchRecord: (id: string) => Promise<ApiResponse<MerchantOrderDetail>> = isAfterSales
    ? mode.calls.getRefundOrderDetail
    : mode.calls.getOrderDetail

  const order: Resource<MerchantOrderDetail> = useResource(
    async () => recordOf(await fetchRecord(query.text('id'))),
    {
      reloadOnShow: true,
      onLoaded: (loaded) => void (isOfType(loaded, 'cardItem') && cardRelated.reload()),
    },
  )
  const cardRelated = useResource(
    async () => recordsOf((await getCardOrderBenefits(order.data?.id ?? '')).data),
    {
      immediate: false,
      silent: true,
    },
  )
  const erp = useErpLock({ reloadOnShow: true })

  return { mode, erp, order, cardRelated, isAfterSales, readOnly: query.text('goname') === 'look' }
}

export type OrderDetail = ReturnType<typeof useOrderDetail>
