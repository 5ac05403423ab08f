import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { Worded } from '@/api/report'
import { discountTenths } from '@/features/account/discounts'
import { formatDate } from '@/utils/dates'
import { formatMoney } from '@/utils/money'
import { twoDigits } from '@/utils/texts'
import { isOn, type Numeric } from '@/utils/values'

export const DEFAULT_AVATAR = '/uploads/system/qk_avatar_tree_240.png'
export const NO_ORDERS_PICTURE = '/statics/images/noOrder.gif'
export const OFF_PLATFORM_NOTE = '货款不走平台：请通过微信转账给上级，并由上级确认收单。'
export const CONTACT_NOTE = '扫码或长按识别添加；货款请线下转账，平台不经手'
export const NO_DISCOUNT = '无折扣'

export const orderTime = (seconds?: Numeric) => formatDate(seconds, 'YYYY-MM-DD HH:mm:ss')

/** The minutes have no upper end: an hour reads "60:00". */
export const mmss = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`

/** A whole number as it is, any other with one decimal. */
export const briefly = (figure: number) =>
  Number.isInteger(figure) ? String(figure) : formatMoney(figure, 1)

/** "9折" for 90 percent of the price and "8.5折" for 85; nothing without a discount. */
export function discountText(percent: number): string {
  const tenths = discountTenths(percent)
  return tenths ? `${briefly(tenths)}折` : ''
}

/** The end of an order number that is too long for its row. */
export function shortOrder(orderNo?: Id | null): string {
  const text = String(orderNo ?? '')
  return text.length > 10 ? `…${text.slice(-8)}` : text || '—'
}

/** "东门店（1001）", or the bare name without an id. */
export const nameWithId = (name = '', uid?: Id) => (isOn(uid) ? `${name}（${uid}）` : name)

/** "用户ID 1001", or nothing without an id. */
export const userIdText = (uid?: Id) => (isOn(uid) ? `用户ID ${uid}` : '')

/** What the server says of a write that succeeded, else our own words. */
export const messageOf = ({ data }: { data: Worded }, fallback: string) =>
  recordOrNull(data)?.message || fallback
