import type { SalonEvent } from '@/api/marketing/salon'
import { hasQuota } from '@/features/salon/salonEvents'
import { $h, formatMoney } from '@/utils/money'
import { isOn } from '@/utils/values'

const MOST_PEOPLE = 20

/** The most people on one sign-up. A full event still allows one: the server has the last word. */
export function maxNumOf(event: SalonEvent): number {
  const left = event.surplus_quota
  const isKnown = hasQuota(event) && typeof left === 'number' && left >= 0
  return isKnown ? Math.min(MOST_PEOPLE, Math.max(1, left)) : MOST_PEOPLE
}

export const feeFor = (event: SalonEvent, people: number): string =>
  formatMoney(isOn(event.is_free) ? 0 : $h.Mul(event.price, people))

/** Why nobody can sign up; empty when they can, or when the server does not say. */
export const closedReason = (event: SalonEvent): string =>
  isOn(event.can_sign ?? true) ? '' : event.status_text || '当前不可报名'
