import { ORDER_HISTORY_KEY } from '@/features/order/searchHistory'
import { closeHiddenTabs, HOME, type PageUrl } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { LOGIN_BACK_KEY } from '@/services/login'
import { $socket } from '@/services/socket'
import { useAppStore } from '@/store'
import { $Cache } from '@/utils/cache'

/**
 * Ends the login on this device, once the server has ended it. `leave` is `switchTab` or `relaunch`.
 * Only the home page outlives it, so no other page keeps anything of the last user.
 */
export function signOut(leave: (home: PageUrl) => unknown): void {
  const app = useAppStore()
  leave(HOME)
  closeHiddenTabs()
  app.LOGOUT()
  app.SET_STORE_STAFF_INFO({})
  $Cache.clear(LOGIN_BACK_KEY)
  storage.remove(ORDER_HISTORY_KEY)
  $socket.close()
}
