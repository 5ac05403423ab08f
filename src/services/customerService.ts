import { asPageUrl, openPage } from '@/platform/navigation'
import { ensureLogin } from './login'

export const CHAT = '/pages/share/customer_list/chat'

/**
 * Opens the app's own chat; a guest signs on first. The chat knows the user by the token,
 * and builds its goods or order card from the `productId` or `orderId` in `chatUrl`.
 */
export function getCustomer(_user?: unknown, chatUrl: string = CHAT): void {
  if (ensureLogin()) openPage(asPageUrl(chatUrl) || CHAT)
}
