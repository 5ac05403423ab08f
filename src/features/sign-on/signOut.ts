import { HOME, relaunch } from '@/platform/navigation'
import { LOGIN_BACK_KEY } from '@/services/login'
import { $socket } from '@/services/socket'
import { useAppStore, useIndexDataStore } from '@/store'
import { $Cache } from '@/utils/cache'

/**
 * Ends the login on this device, once the server has ended it, and leaves for the home tab.
 * Every page closes, the tabs too, so none keeps anything of the last user.
 */
export function signOut(): void {
  relaunch(HOME)
  useAppStore().LOGOUT()
  useIndexDataStore().setCartNum('')
  $Cache.clear(LOGIN_BACK_KEY)
  $socket.close()
}
