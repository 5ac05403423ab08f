/*
 * Describes a product review as the server sends it, and adds or withdraws the user's praise by
 * the review's id. Neither call returns a typed new count.
 */
import { path } from './path'
import { request } from './request'
import type { Flag, Id, Numeric } from './types'

export interface ProductReview {
  id: number
  avatar?: string
  nickname?: string
  /** Set for a paid member. */
  is_money_level?: Flag
  level_name?: string
  add_time?: string
  star?: Numeric
  /** The SKU that was bought. */
  suk?: string
  /** 3 good, 2 medium, 1 poor. */
  reply_score?: Numeric
  comment?: string
  pics?: string[]
  views_num?: Numeric
  is_praise?: Flag
  praise?: Numeric
  /**
   * May be absent or null, and `sum` may be missing too, so both levels need a guard.
   */
  replyComment?: { sum?: Numeric } | null
}

export const praiseReply = (id: Id) => request.post(path`reply/reply_praise/${id}`)

export const unpraiseReply = (id: Id) => request.post(path`reply/un_reply_praise/${id}`)
