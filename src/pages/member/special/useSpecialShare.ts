import { reactive, toRef } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { getShareInfo } from '@/api/goods'
import { getEntryStore, getNearbyStoreInfo } from '@/api/goods/store'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { HOME, onShare, pageUrl, usePage } from '@/platform/navigation'
import { sharePage } from '@/services/sharePage'
import { useAppStore } from '@/store'
import { toNumber } from '@/utils/values'

export const MY_STORE = '我的店铺'

async function findOwnStore() {
  const { store_id } = recordOf(await getEntryStore())
  if (!toNumber(store_id)) return null
  return recordOrNull((await getNearbyStoreInfo({ store_id, latitude: '', longitude: '' })).data?.info)
}

/** What sharing a special page sends: the page itself or, as "my store", the home page under the store's name. */
export function useSpecialShare(pageId: string, myStore: boolean) {
  const app = useAppStore()
  const page = usePage()
  const ownStore = useResource(findOwnStore, { immediate: myStore, silent: true })
  const settings = useResource(async () => recordOf(await getShareInfo()), { silent: true })

  function card() {
    const spid = app.uid || 0
    const imageUrl = ownStore.data?.image || settings.data?.img
    if (myStore)
      return {
        title: `${ownStore.data?.name || MY_STORE} · 禾岚食品`,
        path: pageUrl(HOME, { spid }),
        imageUrl,
      }
    const path = pageUrl('/pages/member/special/index', { id: pageId, spid })
    return { title: settings.data?.title ?? '', path, imageUrl }
  }

  const share = useAction(() => sharePage(page))

  onShare(card)
  return reactive({ store: toRef(ownStore, 'data'), share })
}
