import { computed } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import { cancelInvite, confirmInvite, getInviteInfo } from '@/api/partners/invitation'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { HOME, relaunch } from '@/platform/navigation'
import { globalData } from '@/services/globalData'
import { goLoginPage } from '@/services/login'
import { relaunchWith, useTipAndLeave } from '@/services/tips'
import { useAppStore } from '@/store'
import { $Cache } from '@/utils/cache'
import { toNumber } from '@/utils/values'
import { readInvitation } from './invitation'

/** Leaves nothing behind by which a later sign-on would bind the user. */
function forgetInviter() {
  $Cache.clear('spid')
  $Cache.clear('invite_confirmed')
  globalData.spid = 0
}

/** Looks the link's inviter up on every show, and binds or declines. */
export function useInvitation() {
  const app = useAppStore()
  const query = usePageQuery()
  const tipAndLeave = useTipAndLeave()
  const spreadUid = query.integer('spread_uid') || query.integer('spid')
  let autoBound = false
  let declined = false

  async function getInfo() {
    if (!spreadUid) throw '邀请参数错误'
    return recordOrNull((await getInviteInfo(spreadUid)).data)
  }

  const lookup = useResource(getInfo, { reloadOnShow: true, silent: true, onLoaded: actOnInvitation })
  const invitation = computed(() => readInvitation(lookup.failure ? null : (lookup.data ?? null)))

  /** A guest accepts before signing on, which binds them; the lookup afterwards only confirms it. */
  const isMine = () =>
    invitation.value.alreadyMine ||
    (!lookup.data && app.isLogin && toNumber($Cache.get('invite_confirmed')) === spreadUid)

  function actOnInvitation(): void {
    if (declined || invitation.value.isSelf) return
    if (invitation.value.alreadyMine) forgetInviter()
    else if (!app.isLogin) $Cache.set('spid', spreadUid)
    else if (invitation.value.canConfirm && !autoBound) {
      autoBound = true
      void bind()
    }
  }

  const bind = useWrite(
    async () => {
      const { data } = await confirmInvite(spreadUid)
      forgetInviter()
      await tipAndLeave({ title: recordOrNull(data)?.msg || '已确认绑定', delay: 1200 }, relaunchWith(HOME))
    },
    { record: 'inviter', needs: lookup },
  )

  function onConfirm() {
    if (!invitation.value.canConfirm) return
    if (app.isLogin) return void bind()
    $Cache.set('spid', spreadUid)
    $Cache.set('invite_confirmed', spreadUid)
    goLoginPage()
  }

  function onCancel() {
    if (declined || bind.busy) return
    declined = true
    if (!isMine()) cancelInvite(spreadUid).catch(() => {})
    forgetInviter()
    relaunch(HOME)
  }

  return {
    invitation,
    loaded: computed(() => lookup.data !== undefined || Boolean(lookup.failure)),
    errMsg: computed(() => lookup.failure),
    onConfirm,
    onCancel,
  }
}
