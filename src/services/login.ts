import { watch } from 'vue'
import type { RequestLogin } from '@/api/client/request'
import { onNextTap } from '@/platform/input/input'
import { openPage, pageStack, topPage, type Page } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { TOKEN_KEY } from '@/store/app'
import { $Cache } from '@/utils/cache'

export const LOGIN_PAGE = '/pages/mine/login/index'
/** Where the user returns after signing on. */
export const LOGIN_BACK_KEY = 'login_back_url'

const isLoginPage = (page: Page) => `/${page.route.path}` === LOGIN_PAGE

/** The page whose user has just backed out of signing on. Its reloads must not send them straight back. */
let declinedOn: Page | undefined

watch(
  topPage,
  (page, previous) => {
    declinedOn = page && previous && isLoginPage(previous) && page.id < previous.id ? page : undefined
    if (!declinedOn) return
    onNextTap(() => (declinedOn = undefined))
    // A later sign-on, begun elsewhere, must not return to this page.
    if (!pageStack.value.some(isLoginPage)) $Cache.clear(LOGIN_BACK_KEY)
  },
  { flush: 'sync' },
)

/** True while a login token is held and has not expired. */
export const checkLogin = (): boolean => $Cache.has(TOKEN_KEY)

/** Opens the sign-on page, once however many callers ask, and notes the page to return to. */
export function goLoginPage(): void {
  const from = topPage.value
  if (pageStack.value.some(isLoginPage) || (from && from === declinedOn)) return
  if (openPage(LOGIN_PAGE) && from) $Cache.set(LOGIN_BACK_KEY, from.returnUrl)
}

/** The gate of a guarded action: `if (!ensureLogin()) return`. Sends a guest to sign on. */
export function ensureLogin(): boolean {
  const { isLogin } = useAppStore()
  if (!isLogin) goLoginPage()
  return isLogin
}

export const requestLogin: RequestLogin = {
  token: () => useAppStore().token,
  isQuiet: () => !topPage.value || topPage.value.route.tabIndex !== undefined,
  goLoginPage,
}
