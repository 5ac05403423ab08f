import type { Numeric } from '@/utils/values'

export type { Numeric }

/** The envelope of every reply. */
export interface ApiResponse<T = unknown> {
  status: number
  msg: string
  data: T
  /** 1 when `data` arrived packed. */
  gzde?: number
}

/** A record's id, as the server sent it or as a link carried it. */
export type Id = number | string

/** A decimal amount. Calculate with it only through utils/money. */
export type Money = Numeric

/** The server's switches: 0 or 1, also as text, sometimes a boolean. Read one with `isOn`. */
export type Flag = Numeric | boolean

export interface Paging {
  page: number
  limit: number
}

export interface Counted<Row> {
  list: Row[]
  count: number
}

/** The server writes a missing record as an empty list or null. */
export type OrEmpty<T> = T | [] | null
