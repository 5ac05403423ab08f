import { computed, reactive } from 'vue'
import { staffCalls, type StaffCalls } from '@/api/staff'
import type { StoreNum } from '@/api/staff/mode'
import { VERIFY_AUTH } from '@/api/staff/writeOff'
import { usePageQuery } from '@/composables/usePageQuery'
import { useAppStore } from '@/store'

export interface StaffMode {
  /** To be passed on in links. */
  readonly storeNum: StoreNum
  readonly isAdmin: boolean
  /** The calls under "admin/" or "store/". */
  readonly calls: StaffCalls
  /** The `auth` of a write-off that begins in this mode. */
  readonly verifyAuth: number
}

/** For a page whose link names the mode. Any number but 0 means the administrator. */
interface ModeInQuery {
  query: string
  /** The mode of a link that names none. Default: that of the workbench shown last. */
  absent?: StoreNum
}

/** The mode of the workbench that was shown last, or the one in the page's query. */
export function useStaffMode(link?: ModeInQuery): StaffMode {
  const app = useAppStore()
  const linked = link && usePageQuery().number(link.query, link.absent ?? app.storeNum)
  const isAdmin = computed(() => (linked ?? app.storeNum) !== 0)
  const storeNum = computed(() => (isAdmin.value ? 1 : 0))
  return reactive({
    storeNum,
    isAdmin,
    calls: computed(() => staffCalls(storeNum.value)),
    verifyAuth: computed(() => (isAdmin.value ? VERIFY_AUTH.admin : VERIFY_AUTH.storeStaff)),
  })
}
