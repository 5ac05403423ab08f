/*
 * Gathers what the store centre shows from seven independent resources, so one that fails or is
 * slow doesn't hold up the others. The user's record feeds the identity, which in turn supplies a
 * name for the share card. A user without store permission is redirected as soon as that record is
 * loaded. The share card is put together from the card, the invitation and the cached user id.
 */
import { computed } from 'vue'
import { getUserInfo, type UserInfo } from '@/api/account/user'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { getAgentUserList, getBusinessCardInfo, getMyInviteCode } from '@/api/partners/distribution'
import type { LevelUpgrade } from '@/api/partners/levels'
import { getReportZone, type LevelEntry } from '@/api/report'
import { getUserLevelInfo } from '@/api/wallet/membership'
import { useTodoCounts } from '@/features/report/todoCounts'
import { shareCardOf } from '@/features/share/cardShare'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { onShare, usePage } from '@/platform/navigation'
import { copyText } from '@/services/copyAndSave'
import { hasStorePermission, redirectShopApply } from '@/services/gates'
import { sharePage } from '@/services/sharePage'
import { Tips } from '@/services/tips'
import { $Cache } from '@/utils/cache'
import { $config } from '@/utils/config'
import { isOn, toNumber } from '@/utils/values'
import { countJoinedThisMonth, identityOf } from './centreRules'

const QUIETLY_ON_SHOW = { silent: true, reloadOnShow: true }
const MOST_MEMBERS = 1000

async function loadTeam() {
  const { data } = await getAgentUserList(0, { page: 1, limit: MOST_MEMBERS })
  const members = recordsOf(data?.list)
  // The total falls back to the number of members received when the server's count is missing or
  // 0. The newcomers are counted among the received members, hence the large page.
  return { teamTotal: toNumber(data?.count) || members.length, teamNew: countJoinedThisMonth(members) }
}

export function useStoreCentre() {
  const page = usePage()

  const user = useResource<Partial<UserInfo>>(async () => recordOrNull((await getUserInfo()).data) ?? {}, {
    ...QUIETLY_ON_SHOW,
    onLoaded(record) {
      // An empty reply becomes `{}`, which has no permission either; the test of `uid` keeps it
      // from causing a redirect.
      if (isOn(record.uid) && !hasStorePermission(record)) redirectShopApply('门店中心', page)
    },
  })
  const todo = useTodoCounts(QUIETLY_ON_SHOW)
  // Either level of the reply may be absent; the result is then an empty record, so readers need
  // no check for null.
  const levelEntry = useResource<LevelEntry>(
    async () => recordOrNull(recordOrNull((await getReportZone()).data)?.level_entry) ?? {},
    QUIETLY_ON_SHOW,
  )
  const team = useResource(loadTeam, QUIETLY_ON_SHOW)
  const upgrade = useResource<LevelUpgrade>(
    async () => recordOrNull((await getUserLevelInfo()).data?.upgrade) ?? {},
    QUIETLY_ON_SHOW,
  )
  const card = useResource(
    async () => recordOrNull((await getBusinessCardInfo()).data?.info),
    QUIETLY_ON_SHOW,
  )
  const invite = useResource(async () => recordOrNull((await getMyInviteCode()).data), QUIETLY_ON_SHOW)

  function loadAll() {
    // All are started together and none is awaited.
    for (const load of [user, todo, levelEntry, team, upgrade, card, invite]) void load.reload()
  }

  const userInfo = computed(() => user.data ?? {})
  const identity = computed(() => identityOf(userInfo.value))

  // Runs when something is shared, so it uses the data loaded by then. `user_name` stands after
  // the spread in order to replace an empty name on the card.
  onShare(() =>
    shareCardOf(
      { ...card.data, user_name: card.data?.user_name || identity.value.name },
      invite.data ?? {},
      toNumber($Cache.get('UID')),
    ),
  )
  const share = useAction(() => sharePage(page))

  function copyStoreAdminUrl() {
    const origin = $config.HTTP_REQUEST_URL.replace(/\/+$/, '')
    // The server's own link wins. Without it the link is built from the configured base, whose
    // trailing slashes were cut to avoid doubling; an empty base gives no link and leads to the
    // tip below.
    const link = userInfo.value.store_admin_url?.trim() || (origin && `${origin}/store.html`)
    if (link) void copyText(link, { success: '链接已复制，请到电脑打开' })
    else void Tips('暂无门店后台链接')
  }

  return { user, userInfo, identity, todo, levelEntry, team, upgrade, loadAll, share, copyStoreAdminUrl }
}
