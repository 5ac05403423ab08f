import { ORDER_HISTORY_KEY } from '@/features/order/lists/searchHistory'
import { closeHiddenTabs, HOME, type PageUrl } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { LOGIN_BACK_KEY } from '@/services/login'
import { $socket } from '@/services/socket'
import { useAppStore } from '@/store'
import { $Cache } from '@/utils/cache'

/** Drops all that this device keeps of its user. Signing on does so too, since a login can end by expiring. */
export function forgetUser(): void {
  const app = useAppStore()
  app.LOGOUT()
  // A clerk who follows the administrator must not go on in the administrator's mode.
  if (app.storeNum) app.SET_STORE(0)
  storage.remove(ORDER_HISTORY_KEY)
  $socket.close()
  closeHiddenTabs()
}

/**
 * Ends the login on this device, once the server has ended it. `leave` is `switchTab` or `relaunch`.
 * Only the home page outlives it, so no other page keeps anything of the last user.
 */
export function signOut(leave: (home: PageUrl) => unknown): void {
  leave(HOME)
  forgetUser()
  $Cache.clear(LOGIN_BACK_KEY)
}
