import { getUserInfo, type UserInfo } from '@/api/account/user'
import { isLoginRejection } from '@/api/client/envelope'
import { openPage, pageStack, relaunch, replacePage, type Page, type PageUrl } from '@/platform/navigation'
import { isUnanswered } from '@/utils/errorText'
import { toNumber } from '@/utils/values'
import { checkLogin, goLoginPage } from './login'

const SHOP_APPLY = '/pages/merchant/shop_apply/index'

const shopApplyFrom = (entry: string): PageUrl => `${SHOP_APPLY}?entry=${encodeURIComponent(entry)}`

/** The store pages are for store owners and for users of grade 3 and up. */
export const hasStorePermission = (user?: Partial<UserInfo> | null): boolean =>
  toNumber(user?.is_store_owner) === 1 || toNumber(user?.grade_grade) >= 3

/** Opens the shop application. `entry` names the feature that sends the user there. */
export function goShopApply(entry = ''): void {
  openPage(entry ? shopApplyFrom(entry) : SHOP_APPLY)
}

/** Shows the shop application in place of the caller's page, unless the user is elsewhere by now. */
export function redirectShopApply(entry: string, page: Page): void {
  if (!page.isOnTop) return
  const leaveFor = pageStack.value.length > 1 ? replacePage : relaunch
  leaveFor(shopApplyFrom(entry))
}

/**
 * Whether the user may use the distribution screens. On false they have been led away from `page`,
 * but may come back to it, so the refusal needs drawing; `SpreadGate` does all of that.
 * Whoever `hadRight` keeps it when the question fails. For others it rejects when no answer came.
 */
export async function requireSpreadRight(entry: string, page: Page, hadRight = false): Promise<boolean> {
  if (!checkLogin()) {
    goLoginPage()
    return false
  }
  try {
    if (toNumber((await getUserInfo()).data?.can_spread) === 1) return true
  } catch (rejection) {
    if (isLoginRejection(rejection)) return false
    if (hadRight) return true
    if (isUnanswered(rejection)) throw rejection
  }
  redirectShopApply(entry, page)
  return false
}
