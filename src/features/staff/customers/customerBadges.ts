import type { Flag, Numeric } from '@/api/client/types'
import { isOn, toNumber } from '@/utils/values'

export interface BadgedCustomer {
  isMember?: Flag
  level_status?: Flag | Numeric
  level?: Numeric | null
  level_grade?: Numeric | null
}

/** Where the customer is shown: a lookup's row, the customer list, the details, or an order. */
export type BadgePlace = 'lookup' | 'list' | 'details' | 'order'

/** The text of the level badge, or none. The calls behind the four places fill the fields differently. */
export function levelText({ level_status, level, level_grade }: BadgedCustomer, place: BadgePlace): string {
  if (place !== 'order' && toNumber(level_status) !== 1) return ''
  if (!isOn(place === 'details' ? level : level_grade)) return ''
  return place === 'list' ? String(level ?? '') : `V${level_grade ?? ''}`
}
