import { getUserInfo, type UserInfo } from '@/api/account/user'
import { isLoginRejection } from '@/api/client/envelope'
import { recordOrNull } from '@/api/client/reply'
import { useResource } from '@/composables/useResource'
import { usePage } from '@/platform/navigation'
import { redirectShopApply } from '@/services/gates'
import { toastFailure } from '@/services/tips'
import { isUnanswered } from '@/utils/errorText'
import { toNumber } from '@/utils/values'

/**
 * The user's record, loaded on every show. Whoever has an upper or may spread is admitted; anybody else,
 * and a user whom the server refuses at first, is led to the shop application with `entry`. Without an answer
 * the page stays, and draws the gate's failure.
 */
export function useChainGate(entry: string, onAdmitted: (user: Partial<UserInfo>) => void) {
  const page = usePage()
  const gate = useResource<Partial<UserInfo>>(async () => recordOrNull((await getUserInfo()).data) ?? {}, {
    reloadOnShow: true,
    onLoaded(user) {
      if (toNumber(user.spread_uid) > 0 || toNumber(user.can_spread) === 1) onAdmitted(user)
      else redirectShopApply(entry, page)
    },
    onError(rejection) {
      if (isLoginRejection(rejection)) return
      if (gate.data || isUnanswered(rejection)) toastFailure(rejection)
      else redirectShopApply(entry, page)
    },
  })
  return gate
}
