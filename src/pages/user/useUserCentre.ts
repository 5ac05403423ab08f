import { computed, ref, watch } from 'vue'
import type { UserInfo } from '@/api/account/user'
import { getCentreDesign, getOrderAdminData, setVisit, type OrderAdminData } from '@/api/account/userCentre'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { onLateWrite } from '@/composables/lateWrites'
import { useLatest } from '@/composables/useLatest'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { onPageShow, onPullDown } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { refreshCartCount } from '@/services/cartCount'
import { loadFooterTexts } from '@/services/footerTexts'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { toNumber } from '@/utils/values'

/**
 * A fixed time for the pull-down, which is not tied to the end of the requests.
 */
const PULL_DOWN_MS = 1000

const ignore = () => {}

async function loadDesign() {
  const design = recordOrNull(recordOf(await getCentreDesign()).diy_data)
  // An empty design counts as a failure, so it is not handed on as a design without parts.
  if (!design || !Object.keys(design).length) throw SYSTEM_ERROR
  return design
}

function useCopyright() {
  const stored = () => ({
    text: storage.get<string>('copyNameInfo'),
    image: storage.get<string>('copyImageInfo'),
  })
  const copyright = ref(stored())

  async function loadCopyright() {
    copyright.value = stored()
    // A stored text spares the request. Otherwise the footer texts are loaded and storage is read
    // again, since that is where the result is picked up.
    if (copyright.value.text) return
    await loadFooterTexts()
    copyright.value = stored()
  }

  return { copyright, loadCopyright }
}

/** The page's data. Every show and pull-down loads all of it side by side; a part that fails stays as it was. */
export function useUserCentre() {
  const app = useAppStore()
  const { wait } = useTimers()
  const { copyright, loadCopyright } = useCopyright()

  const diyData = useResource(loadDesign, { immediate: false, silent: true })
  const userInfo = computed<Partial<UserInfo>>(() => (app.isLogin ? app.userInfo : {}))
  // Guests get 1, so the balance is not hidden from them for want of a user record.
  const balanceStatus = computed(() => (app.isLogin ? toNumber(userInfo.value.balance_func_status) : 1))

  const orderAdminData = ref<OrderAdminData>({})
  const orderLoads = useLatest()
  const getMenuData = () =>
    orderLoads
      .run(getOrderAdminData(), ({ data }) => (orderAdminData.value = recordOrNull(data) ?? {}))
      .catch(ignore)

  // The tab outlives a login, and one user's order is not the next one's to see.
  watch(
    () => app.token,
    () => {
      // Cancelled along with the reset, since a reply still under way for the former token could
      // fill the data again.
      orderLoads.cancel()
      orderAdminData.value = {}
    },
  )

  function loadShopData() {
    refreshCartCount()
    loadCopyright().catch(toastFailure)
    void diyData.reload()
  }

  function loadAccount() {
    void app.USERINFO(true).then((user) => user?.uid && app.SETUID(user.uid))
    void getMenuData()
  }
  onLateWrite(() => app.isLogin && loadAccount())

  // The visit is recorded here and not in `loadAccount`, so a refresh after a late write does not
  // count as another visit. A failed record is ignored.
  function loadUserData() {
    loadAccount()
    setVisit('/pages/user/index').catch(ignore)
  }

  onPageShow(() => {
    loadShopData()
    if (app.isLogin) loadUserData()
  })

  onPullDown(() => {
    loadShopData()
    loadUserData()
    return wait(PULL_DOWN_MS)
  })

  return { diyData, userInfo, balanceStatus, orderAdminData, copyright, getMenuData }
}
