import { MESSAGE_KIND, type ChatMessage, type ChatOrder } from '@/api/account/chat'
import { recordOrNull } from '@/api/client/reply'
import type { CartProduct } from '@/api/trade/cart'
import { pageUrl, type PageUrl } from '@/platform/navigation'
import { listOf, toNumber } from '@/utils/values'
import { codesToMarkup, placeReadyEmoji } from './emoji'

/** A pause of so many seconds puts the time above the next message. */
const SEPARATOR_GAP = 300

export interface ShownMessage extends ChatMessage {
  msn: string
  msn_type: number
}

/** Makes a message ready to draw. Codes in markup become emoji only when it comes from the history. */
export function toShown(message: ChatMessage, source: 'history' | 'socket'): ShownMessage {
  const msn_type = toNumber(message.msn_type)
  let msn = String(message.msn ?? '')
  if (msn_type === MESSAGE_KIND.markup) {
    msn = placeReadyEmoji(msn)
    if (source === 'history') msn = codesToMarkup(msn)
  }
  return { ...message, msn, msn_type, _add_time: String(message._add_time ?? '').slice(0, -3) }
}

/** Oldest first. Ids rise with time, and a message without one has only just arrived. */
export function inOrder(messages: ShownMessage[]): ShownMessage[] {
  const place = ({ id }: ShownMessage) => toNumber(id) || Number.MAX_SAFE_INTEGER
  return [...messages].sort((a, b) => place(a) - place(b))
}

type Timed = Pick<ChatMessage, 'add_time'>

export const hasSeparator = (message: Timed, previous?: Timed): boolean =>
  !previous || toNumber(message.add_time) - toNumber(previous.add_time) >= SEPARATOR_GAP

export type CardGoods = Pick<CartProduct, 'store_name' | 'image' | 'price' | 'ot_price'>

/** The goods with the picture and the price of their SKU, where that has its own. */
const withSku = (goods: CardGoods, sku: Partial<CardGoods> | null): CardGoods => ({
  ...goods,
  image: sku?.image || goods.image,
  price: sku?.price ?? goods.price,
})

export function firstGoods(order: ChatOrder | null | undefined): CardGoods | null {
  const product = recordOrNull(listOf(order?.cartInfo)[0]?.productInfo)
  return product && withSku(product, recordOrNull(product.attrInfo))
}

/** The goods on a product or order card; null when they no longer exist. */
export function cardGoods(message: ShownMessage): CardGoods | null {
  if (message.msn_type !== MESSAGE_KIND.product) return firstGoods(recordOrNull(message.orderInfo))
  const product = recordOrNull(message.productInfo)
  return product && withSku(product, recordOrNull(product.cartInfo))
}

/** Where a card leads. With a `userType`, an order opens in the merchant's view. */
export function cardTarget(
  { msn, msn_type }: Pick<ShownMessage, 'msn' | 'msn_type'>,
  userType: string,
): PageUrl {
  if (msn_type === MESSAGE_KIND.product) return pageUrl('/pages/goods_details/index', { id: msn })
  const isReturen = msn_type === MESSAGE_KIND.refund ? 1 : undefined
  return userType
    ? pageUrl('/pages/merchant/orderDetail/index', { id: msn, isReturen })
    : pageUrl('/pages/trade/order_details/index', { order_id: msn, isReturen })
}
