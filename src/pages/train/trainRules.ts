import type { SalonEvent } from '@/api/marketing/salon'
import { listedPictures } from '@/features/salon/salonEvents'
import { compareMoney } from '@/utils/money'
import { isOn, toNumber } from '@/utils/values'

export type SortType = 'default' | 'new' | 'price' | 'free'

export interface Sort {
  sortType: SortType
  /** Only the price has an order. */
  sortOrder: 'asc' | 'desc'
}

const BANNER_SIZE = 3
const DATE_LENGTH = 10

export function changeSort({ sortType, sortOrder }: Sort, tapped: SortType): Sort {
  const falls = tapped === 'price' && sortType === 'price' && sortOrder === 'asc'
  return { sortType: tapped, sortOrder: falls ? 'desc' : 'asc' }
}

const priceOf = (event: SalonEvent) => (isOn(event.is_free) ? 0 : event.price)

export function sortEvents(events: readonly SalonEvent[], { sortType, sortOrder }: Sort): SalonEvent[] {
  const rows = [...events]
  if (sortType === 'free') return rows.filter((event) => isOn(event.is_free))
  if (sortType === 'new') return rows.sort((a, b) => toNumber(b.add_time) - toNumber(a.add_time))
  const direction = sortOrder === 'asc' ? 1 : -1
  return sortType === 'price' ? rows.sort((a, b) => direction * compareMoney(priceOf(a), priceOf(b))) : rows
}

export function timeText({ start_time_str: start, end_time_str: end }: SalonEvent): string {
  if (!start) return '时间待定'
  if (!end) return start
  const sameDay = start.slice(0, DATE_LENGTH) === end.slice(0, DATE_LENGTH)
  return sameDay ? `${start} - ${end.slice(DATE_LENGTH + 1)}` : `${start} — ${end}`
}

/** The first events that have a gallery. A gallery that is plain text is one picture's path. */
export const bannersOf = (events: readonly SalonEvent[]) =>
  events
    .flatMap(({ id, title, slider_image }) => {
      const [image] = listedPictures({ slider_image }) ?? [slider_image]
      return image && typeof image === 'string' ? { id, title, image } : []
    })
    .slice(0, BANNER_SIZE)
