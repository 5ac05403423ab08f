import { request } from '@/api/client/request'
import type { Flag, Id, Numeric } from '@/api/client/types'

/** The values of `kind`, which are also the positions in `counts`. */
export const LIVE_KIND = { live: 0, preview: 1, replay: 2 } as const

export interface LiveBooking {
  booked?: Flag
  booked_count?: Numeric
}

export interface LiveSession extends LiveBooking {
  id: Id
  kind: Numeric
  title: string
  cover: string
  /** The host's name. */
  anchor: string
  /** The text and the background of the host's badge. */
  anchor_initial: string
  ava_bg: string
  anchor_role?: string
  viewers_text?: string
  goods_count?: Numeric
  start_text?: string
  date_text?: string
  duration?: string
}

export const getLiveList = () =>
  request.get<{ list: LiveSession[]; counts: Numeric[] }>('marketing/live/list')

/** `action` 1 books a reminder, 0 cancels it. */
export const bookLive = (id: Id, action: 0 | 1) =>
  request.post<LiveBooking>('marketing/live/book', { id, action })
