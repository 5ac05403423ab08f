import { request } from '@/api/client/request'
import type { Id, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { CartItem } from '@/api/trade/cart'

/** The values of `msn_type`. */
export const MESSAGE_KIND = { text: 1, markup: 2, image: 3, product: 5, order: 6, refund: 7 } as const

export interface ChatProduct {
  store_name: string
  image: string
  price: Money
  /** Wins over the product's own picture and price. */
  cartInfo?: OrEmpty<{ image: string; price: Money }>
}

export interface ChatOrder {
  order_id: string
  cartInfo?: Pick<CartItem, 'productInfo'>[]
}

export interface ChatMessage {
  id: Id
  /** The sender. */
  uid: Id
  avatar: string
  /** By kind: a text, a picture's address, a product's id or an order's number. */
  msn: string | number
  msn_type: Numeric
  /** Unix seconds. */
  add_time: Numeric
  /** The same as text, down to the seconds. */
  _add_time: string
  /** Empty when the product no longer exists. */
  productInfo?: OrEmpty<ChatProduct>
  orderInfo?: OrEmpty<ChatOrder>
}

export interface ChatRecord {
  /** Oldest first. */
  serviceList: ChatMessage[]
  /** The agent. */
  uid: Id
  nickname: string
}

export interface Feedback {
  rela_name: string
  phone: string
  content: string
}

/** The messages before the one with the id `uidTo`; with 0, the newest. */
export const getChatRecord = (query: { limit: number; uidTo: Id; toUid: Id }) =>
  request.get<ChatRecord>('v2/user/service/record', query)

export const getFeedbackNotice = () => request.get<{ feedback: string }>('user/service/feedback')

export const postFeedback = (feedback: Feedback) => request.post('user/service/feedback', feedback)
