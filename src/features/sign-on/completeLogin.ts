import { ref, watch } from 'vue'
import type { LoginReply } from '@/api/account/signOn'
import { getUserInfo, type UserInfo } from '@/api/account/user'
import { isLoginRejection } from '@/api/client/envelope'
import { recordOf } from '@/api/client/reply'
import type { ApiResponse } from '@/api/client/types'
import { asPageUrl, HOME, relaunch, usePage, type PageUrl } from '@/platform/navigation'
import { LOGIN_BACK_KEY, LOGIN_PAGE } from '@/services/login'
import { useAppStore } from '@/store'
import { $Cache } from '@/utils/cache'
import { sameId, toNumber } from '@/utils/values'
import { forgetUser } from './signOut'

const BINDING_PAGE = '/pages/mine/binding_phone/index'

/**
 * Seconds until a new token ends, or 0 for "never". When it seems to have ended already, this device's
 * clock is wrong, and only the server can tell.
 */
export function tokenLifetime(end: LoginReply['expires_time'] | undefined): number {
  const seconds = toNumber(end, $Cache.strTotime(String(end ?? '')))
  return Number.isNaN(seconds) ? 0 : Math.max(0, seconds - $Cache.time())
}

/** A page to open after signing on: a route of the app, and never one that signs on. */
export function asReturnPage(address: unknown): PageUrl | null {
  const url = asPageUrl(address)
  return [LOGIN_PAGE, BINDING_PAGE].some((page) => url?.includes(page)) ? null : url
}

/**
 * For a sign-on that is tried again with the same entries because only the user's record is missing: it gives the
 * login that is stored already, and sends nothing. An SMS code works only once.
 */
export function resumable<Entries extends unknown[], Reply extends Partial<LoginReply>>(
  signOn: (...entries: Entries) => Promise<ApiResponse<Reply>>,
) {
  const app = useAppStore()
  let last: { entries: string; reply: Reply } | undefined

  return async (...entries: Entries): Promise<Reply> => {
    const key = JSON.stringify(entries)
    const isStored = app.isLogin && last?.reply.token === app.token
    if (!last || !isStored || last.entries !== key)
      last = { entries: key, reply: recordOf(await signOn(...entries)) }
    return last.reply
  }
}

/** The last known user, whose place a sign-on takes. Kept until one has brought its own. */
let former:
  Pick<ReturnType<typeof useAppStore>, 'uid' | 'storeNum' | 'storeStaffInfo' | 'permissions'> | undefined

/** Stores a login and its user, who is fetched unless the caller has the record. */
export async function storeLogin(
  { token, expires_time }: Partial<LoginReply>,
  known?: UserInfo | null,
): Promise<void> {
  if (!token) throw '登录失败'
  const app = useAppStore()
  /** The next try must sign on anew. */
  function dropIfRefused(rejection: unknown): never {
    if (isLoginRejection(rejection) && app.token === token) app.LOGOUT()
    throw rejection
  }
  if (app.token !== token) {
    const { uid, storeNum, storeStaffInfo, permissions } = app
    if (uid || !former) former = { uid, storeNum, storeStaffInfo, permissions }
    forgetUser()
  }
  app.LOGIN({ token, time: tokenLifetime(expires_time) })
  const user = known ?? recordOf(await getUserInfo().catch(dropIfRefused))
  // Somebody else may have signed on meanwhile.
  if (app.token !== token) return
  app.SETUID(user.uid)
  app.UPDATE_USERINFO(user)
  const last = former
  former = undefined
  if (!last || !sameId(user.uid, last.uid)) return

  // Staff whose login has run out return to their screen, past the workbench that would renew these.
  app.SET_STORE(last.storeNum)
  app.SET_STORE_STAFF_INFO(last.storeStaffInfo)
  app.SET_PERMISSIONS(last.permissions)
}

/**
 * Gives a function that stores the login and starts afresh at the page that asked for it. A failure keeps
 * that page for the next try, and a user who has left the calling page meanwhile stays where they are.
 */
export function useCompleteLogin() {
  const page = usePage()
  const isStored = ref(false)

  // The agreement may lie over the page; the way on then waits for the return from it.
  watch(
    () => isStored.value && page.isOnTop,
    () => {
      const destination = asReturnPage($Cache.get(LOGIN_BACK_KEY)) ?? HOME
      $Cache.clear(LOGIN_BACK_KEY)
      relaunch(destination)
    },
    { once: true, flush: 'sync' },
  )

  return async (reply: Partial<LoginReply>, known?: UserInfo | null): Promise<void> => {
    await storeLogin(reply, known)
    isStored.value = true
  }
}
