import { getUserInfo, type UserInfo } from '@/api/account/user'
import { isLoginRejection } from '@/api/client/envelope'
import { recordOrNull } from '@/api/client/reply'
import { useResource } from '@/composables/useResource'
import { usePage } from '@/platform/navigation'
import { redirectShopApply } from '@/services/gates'
import { toNumber } from '@/utils/values'

/**
 * The user's record, loaded on every show. Whoever has an upper or may spread is admitted; anybody else,
 * and a user whose record fails, is led to the shop application with `entry`.
 */
export function useChainGate(entry: string, onAdmitted: (user: Partial<UserInfo>) => void) {
  const page = usePage()
  return useResource<Partial<UserInfo>>(async () => recordOrNull((await getUserInfo()).data) ?? {}, {
    reloadOnShow: true,
    onLoaded(user) {
      if (toNumber(user.spread_uid) > 0 || toNumber(user.can_spread) === 1) onAdmitted(user)
      else redirectShopApply(entry, page)
    },
    onError: (rejection) => isLoginRejection(rejection) || redirectShopApply(entry, page),
  })
}
