import type { UserInfo } from '@/api/account/user'
import type { Id } from '@/api/client/types'
import { pageUrl } from '@/platform/navigation'
import { CHAT, getCustomer } from '@/services/customerService'

/** Opens the chat about an order; with `isReturen` 1, `orderId` is the number of an after-sales record. */
export function openOrderService(userInfo: UserInfo | undefined, orderId: Id, isReturen: Id): void {
  getCustomer(userInfo, pageUrl(CHAT, { orderId, isReturen }))
}
