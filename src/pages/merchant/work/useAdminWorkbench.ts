/*
 * Gathers the data behind the administrator's workbench. Five resources load side by side and
 * reload on each show; the permissions also go to the app store, where the menu's permission
 * checks find them. The figures and the menu are computed from the loaded data, so they follow
 * each reload by themselves.
 */
import { computed } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { getOrderTimeStats } from '@/api/staff/statistics'
import { getAdminPermissions, getAdminStaging, getStaffInfo } from '@/api/staff/workbench'
import { useResource } from '@/composables/useResource'
import { onPageShow } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { isFilled } from '@/utils/values'
import { adminMenu } from './workbenchMenus'

const QUIETLY = { reloadOnShow: true, silent: true }

/** Each show switches to the administrator's mode and renews the permissions and the figures. */
export function useAdminWorkbench() {
  const app = useAppStore()
  const user = useResource(() => getUserInfo().then(recordOf), QUIETLY)
  const today = useResource(() => getOrderTimeStats({ type: 1 }).then(recordOf), QUIETLY)
  const counts = useResource(() => getAdminStaging().then(recordOf), QUIETLY)
  // Unlike the other four, this one is not silent. `isFooter` stays false until it has data.
  const permissions = useResource(() => getAdminPermissions().then(recordOf), {
    reloadOnShow: true,
    onLoaded: ({ mall_unique_auth }) => app.SET_PERMISSIONS(mall_unique_auth),
  })
  // Only a staff record with a filled id counts. Until the answer is there, the menu is built as
  // for someone who is not store staff.
  const isStoreStaff = useResource(
    async () => isFilled(recordOrNull((await getStaffInfo()).data)?.id),
    QUIETLY,
  )
  // The store's workbench sets 0 here, so each page has to set its own mode again when it is
  // shown.
  onPageShow(() => app.SET_STORE(1))

  return {
    user,
    today,
    counts,
    permissions,
    figures: computed(() => [
      { title: '今日订单数', value: today.data?.after_number },
      { title: '今日支付人数', value: today.data?.after_pay_number },
      { title: '今日浏览量', value: today.data?.today_visits },
    ]),
    menu: computed(() => adminMenu({ isStoreStaff: isStoreStaff.data ?? false })),
    isFooter: computed(() => Boolean(permissions.data)),
    reload: () => [user, today, counts, permissions, isStoreStaff].forEach((load) => load.reload()),
  }
}
