import { ref, watch } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf } from '@/api/client/reply'
import { getSpreadBanners, type SpreadBanner } from '@/api/partners/commission'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { HOME, pageUrl } from '@/platform/navigation'
import { shareToWeChat } from '@/platform/providers'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { serverUrl } from '@/utils/serverUrl'
import { listOf } from '@/utils/values'

/** Gives the action that sends the user's invitation to a WeChat chat. */
export function useInvitationShare() {
  const app = useAppStore()
  const user = useResource(() => getUserInfo().then(recordOf), { silent: true })
  const userInfo = ref(app.userInfo)
  watch(() => user.data, follow)
  watch(() => app.userInfo, follow)

  function follow(record?: typeof app.userInfo) {
    if (record) userInfo.value = record
  }

  let spreadList: SpreadBanner[] = []
  const loadBanners = useAction(async () => (spreadList = listOf((await getSpreadBanners()).data)), {
    loading: '获取中',
    silent: true,
  })
  void loadBanners()

  function share() {
    const [banner] = spreadList
    const { uid = app.uid, nickname } = userInfo.value
    return shareToWeChat({
      href: serverUrl(pageUrl(HOME, { spid: uid })),
      title: `${nickname ?? ''}-分销海报`,
      imageUrl: serverUrl(typeof banner === 'string' ? banner : banner?.poster),
    })
  }

  return useAction(share, { onError: () => Tips({ title: '分享失败', duration: 2000 }) })
}
