/*
 * Loads the store workbench in two steps: first the staff record, then the figures, because the
 * record tells whether the user manages the store and so which figures to ask for. The chosen view
 * and the manager flag together give `isManager`, which goes into the request, the promotion rows
 * and the menu.
 */
import { computed, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { getStaffInfo, getStoreStaging } from '@/api/staff/workbench'
import { useResource } from '@/composables/useResource'
import { onPageShow } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { isOn } from '@/utils/values'
import { storeMenu } from './workbenchMenus'

/** Each show switches to the store's mode and renews the staff record, the permissions and the figures. */
export function useStoreWorkbench() {
  const app = useAppStore()
  /** The chosen view: 0 the manager's, 1 the clerk's. */
  const current = ref(0)

  const staffInfo = useResource(() => getStaffInfo().then(recordOf), {
    reloadOnShow: true,
    silent: true,
    // Starts the second step. The figures have `immediate: false` and no reload on show, so within
    // this composable they load only from here.
    onLoaded(staff) {
      app.SET_STORE_STAFF_INFO(staff)
      app.SET_PERMISSIONS(staff.mall_unique_auth)
      void figures.reload()
    },
  })
  const managesStore = computed(() => isOn(staffInfo.data?.is_manager))
  // 1 only for a manager who has view 0 chosen. Someone who does not manage the store gets 0
  // whatever `current` says.
  const isManager = computed((): number => Number(managesStore.value && current.value === 0))

  const figures = useResource(
    async () => {
      // The view is kept with its reply. When `current` changes later, the two differ and
      // `unknown` turns true until figures for the new view arrive; nothing here reloads them on
      // that change.
      const view = isManager.value
      return { view, ...recordOf(await getStoreStaging({ is_manager: view })) }
    },
    { immediate: false, silent: true },
  )
  const staging = computed(() => recordOrNull(figures.data?.staging))
  onPageShow(() => app.SET_STORE(0))

  return {
    staffInfo,
    current,
    managesStore,
    isManager,
    figures,
    /** The manager's sales are not the clerk's. */
    unknown: computed(() => figures.data?.view !== isManager.value),
    staging,
    statistics: computed(() => recordsOf(figures.data?.statistics)),
    promotion: computed(() => [
      { title: '充值订单额', value: staging.value?.recharge_price },
      { title: '付费会员额', value: staging.value?.svip_price },
      ...(isManager.value ? [{ title: '返点金额', value: staging.value?.rate_price }] : []),
    ]),
    menu: computed(() =>
      storeMenu({ isManager: isManager.value === 1, paysRedPackets: isOn(staffInfo.data?.verify_status) }),
    ),
    isFooter: computed(() => Boolean(staffInfo.data)),
  }
}
