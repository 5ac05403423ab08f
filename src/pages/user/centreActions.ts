import { inject, provide, ref, type InjectionKey, type Ref } from 'vue'
import type { UserInfo } from '@/api/account/user'
import { getStaffCode } from '@/api/account/userCentre'
import { recordOf } from '@/api/client/reply'
import { useAction } from '@/composables/useAction'
import { asPageUrl, HOME, openPage, relaunch, type PageUrl } from '@/platform/navigation'
import { getCustomer } from '@/services/customerService'
import { JumpPath } from '@/services/links'
import { ensureLogin, goLoginPage } from '@/services/login'
import { Tips } from '@/services/tips'
import { fixedOutcome, menuOutcome, type LinkOutcome } from './linkRules'

/** All that a block of the user centre can ask of its page. A guest's tap leads to sign-on. */
interface CentreActions {
  intoPage(url: PageUrl): void
  goMenuPage(url: string | undefined, name?: string): void
  goEdit(): void
  bindPhone(): void
  /** Loads the latest unpaid order anew. */
  getMenuData(): void
}

const ACTIONS: InjectionKey<CentreActions> = Symbol('centre actions')

export function useCentreActions(): CentreActions {
  const actions = inject(ACTIONS)
  if (!actions) throw new Error('A block of the user centre was drawn outside it')
  return actions
}

export function provideCentreActions(userInfo: Readonly<Ref<Partial<UserInfo>>>, getMenuData: () => unknown) {
  /** The text of the staff promotion code, while its overlay shows. */
  const staffCode = ref('')
  const showStaffCode = useAction(async () => (staffCode.value = recordOf(await getStaffCode()).url))

  function follow(outcome: LinkOutcome) {
    if (!ensureLogin()) return
    if ('toast' in outcome) Tips(outcome.toast)
    else if ('open' in outcome) JumpPath(outcome.open)
    else if ('relaunch' in outcome) relaunch(asPageUrl(outcome.relaunch) ?? HOME)
    else if (outcome.show === 'chat') getCustomer(userInfo.value)
    else void showStaffCode()
  }

  provide(ACTIONS, {
    intoPage: (url) => follow(fixedOutcome(url, userInfo.value)),
    goMenuPage: (url, name) => follow(menuOutcome(url ?? '', name ?? '', userInfo.value)),
    goEdit: () => (userInfo.value.uid ? openPage('/pages/mine/user_set/index') : goLoginPage()),
    bindPhone: () => openPage('/pages/mine/user_phone/index'),
    getMenuData,
  })

  return { staffCode }
}
