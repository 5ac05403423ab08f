import { recordOf } from '@/api/client/reply'
import type { Numeric } from '@/api/client/types'
import { getAdminOrderDetail } from '@/api/staff/orders'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { toNumber } from '@/utils/values'

export const COURIER_PAGES = {
  home: '/pages/merchant/distribution/index',
  order: '/pages/merchant/distribution/orderDetail/index',
  confirm: '/pages/merchant/delivery_confirm/index',
} as const

export const isToDeliver = (order: { status: Numeric }) => toNumber(order.status) === 1

/** The order of a courier's page, and the two keys that name it in a link and in the confirmation. */
export function useDeliveryOrder() {
  const query = usePageQuery()
  const keys = { order_id: query.text('order_id'), delivery_id: query.text('delivery_id') }
  const order = useResource(async () => recordOf(await getAdminOrderDetail(keys.order_id)), { silent: true })
  return { keys, order }
}
