import { makePhoneCall } from '@/platform/outside'
import { Tips } from '@/services/tips'
import type { Numeric } from '@/utils/values'

type Phone = Numeric | null | undefined

/** Calls the digits of another store's number. `missing` is the toast when there are none. */
export function dial(phone: Phone, missing = '暂无联系电话'): void {
  const number = String(phone ?? '').replace(/[^\d+]/g, '')
  if (!number) void Tips(missing)
  else if (!makePhoneCall(number)) void Tips(`请拨打 ${number}`)
}

/** Calls a number with its dashes, and with the pause before an extension. */
export function dialAsWritten(phone: Phone, missing: string): void {
  if (!makePhoneCall(phone)) void Tips(missing)
}
