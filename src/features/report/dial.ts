import { makePhoneCall } from '@/platform/outside'
import { Tips } from '@/services/tips'
import type { Numeric } from '@/utils/values'

interface DialOptions {
  /** The toast when there is no number. */
  missing?: string
  /** Say nothing when the dialer does not open. */
  quiet?: boolean
}

/** Calls another store. */
export function dial(phone?: Numeric | null, { missing = '暂无联系电话', quiet }: DialOptions = {}): void {
  const number = String(phone ?? '').replace(/[^\d+]/g, '')
  if (!number) void Tips(missing)
  else if (!makePhoneCall(number) && !quiet) void Tips(`请拨打 ${number}`)
}
