import { getUserInfo, type UserInfo } from '@/api/user'
import { openPage, pageStack, relaunch, replacePage, topPage, type PageUrl } from '@/platform/navigation'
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

/** Shows the shop application in place of the current page. */
export function redirectShopApply(entry = ''): void {
  const leaveFor = pageStack.value.length > 1 ? replacePage : relaunch
  leaveFor(shopApplyFrom(entry))
}

/** Whether the user may use the distribution screens. On false the user has already been led away. */
export async function requireSpreadRight(entry = ''): Promise<boolean> {
  if (!checkLogin()) {
    goLoginPage()
    return false
  }
  const page = topPage.value
  const allowed = await getUserInfo()
    .then(({ data }) => toNumber(data.can_spread) === 1)
    .catch(() => false)
  // The user may have left meanwhile, or been sent to sign on again; that page is not the one to replace.
  if (!allowed && topPage.value === page) redirectShopApply(entry)
  return allowed
}
