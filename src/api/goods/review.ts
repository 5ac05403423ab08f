import { path } from '@/api/client/path'
import { NO_AUTH, READS, request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { CartItem } from '@/api/trade/cart'

export interface Reviewer {
  avatar?: string
  nickname?: string
  /** Set for a paid member. */
  is_money_level?: Flag
  level_name?: string
}

export interface ProductReview extends Reviewer {
  id: number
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
  replyComment?: { sum?: Numeric } | null
}

export interface ReviewSummary {
  sum_count: Numeric
  good_count: Numeric
  in_count: Numeric
  poor_count: Numeric
  /** The share of good reviews, in percent. */
  reply_chance: Numeric
}

export interface ReviewedProduct {
  id: number
  image: string
  store_name: string
  is_presale_product?: Flag
}

/** The stars, the member facts and the viewer's like lie beside the review here, not in it. */
interface ReviewDetail {
  reply?: OrEmpty<ProductReview & { /** The number of replies. */ comment_sum?: Numeric }>
  user?: OrEmpty<Reviewer>
  product?: OrEmpty<ReviewedProduct>
  star?: Numeric
  is_praise?: Flag
}

export interface ReviewReply {
  id: number
  /** 0 for the merchant. */
  uid?: Numeric
  user?: OrEmpty<Reviewer>
  create_time?: string
  content?: string
  praise?: Numeric
  is_praise?: Flag
  /** The merchant's answer to this reply: one record, despite the name. */
  children?: OrEmpty<ReviewReply>
}

export interface OrderLineKey {
  unique: string
  /** The order's number. */
  order_id: string
}

export interface ReviewSubmitRequest extends OrderLineKey {
  /** 3 good, 2 medium, 1 poor. */
  reply_score: number
  /** Stars, 1 to 5. */
  product_score: number
  service_score: number
  delivery_score: number
  pics: string[]
  comment: string
}

export const getReviewSummary = (productId: Id) =>
  request.get<ReviewSummary>(path`reply/config/${productId}`, {}, NO_AUTH)

/** `type`: 0 all, 1 good, 2 medium, 3 poor. */
export const getReviewList = (productId: Id, query: Paging & { type: number }) =>
  request.get<ProductReview[]>(path`v2/reply/list/${productId}`, query, NO_AUTH)

export const getReviewedLine = (line: OrderLineKey) =>
  request.post<Pick<CartItem, 'productInfo'>>('order/product', line, READS)

export const submitReview = (review: ReviewSubmitRequest) =>
  request.post<OrEmpty<{ to_lottery?: Flag }>>('order/comment', review)

export const getReviewDetail = (id: Id) => request.get<ReviewDetail>(path`reply/info/${id}`)

export const getReviewReplies = (id: Id, paging: Paging) =>
  request.get<ReviewReply[]>(path`reply/comment/${id}`, paging)

export const sendReviewReply = (id: Id, content: string) =>
  request.post(path`reply/comment/${id}`, { content })

/** Likes a reply to a review. */
export const praiseComment = (id: Id) => request.post(path`reply/praise/${id}`)

export const unpraiseComment = (id: Id) => request.post(path`reply/un_praise/${id}`)

/** Likes a review, which the server calls a reply. */
export const praiseReply = (id: Id) => request.post(path`reply/reply_praise/${id}`)

export const unpraiseReply = (id: Id) => request.post(path`reply/un_reply_praise/${id}`)
