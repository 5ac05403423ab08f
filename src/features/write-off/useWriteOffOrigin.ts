import { VERIFY_AUTH } from '@/api/staff/writeOff'
import { COURIER_PAGES } from '@/features/courier/delivery'
import { workbenchOf } from '@/features/staff/staffPages'
import { useStaffMode } from '@/features/staff/useStaffMode'
import { usePageQuery } from '@/composables/usePageQuery'
import { FROM_COURIER } from './verifyCodeRouting'

/** Who writes off, as the link of an order's page tells, and the home that they return to. */
export function useWriteOffOrigin() {
  const query = usePageQuery()
  const mode = useStaffMode({ query: 'storeNum' })
  const auth = query.number('auth', VERIFY_AUTH.admin)
  const isCourier = auth === VERIFY_AUTH.courier || query.text('from') === FROM_COURIER
  return {
    mode,
    auth,
    from: isCourier ? FROM_COURIER : undefined,
    home: isCourier ? COURIER_PAGES.home : workbenchOf(mode.storeNum),
  }
}
