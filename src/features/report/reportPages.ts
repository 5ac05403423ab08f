import type { ReportOrder } from '@/api/report'
import { openPage } from '@/platform/navigation'

export const REPORT_LIST = '/pages/distribution/report_list/index'
export const LEVEL_CENTRE = '/pages/merchant/user_vip/index'

export function openReportLogistics({ order_id }: ReportOrder): void {
  if (order_id) openPage('/pages/trade/goods_logistics/index', { orderId: order_id })
}
