/*
 * Turns an element's settings and a data record into the text or the picture address to show. For
 * a text, the mode decides which bindings count; an unbound element keeps its own `text` or `url`.
 */
import type { LayoutRecord } from '@/api/content/diyCards'
import { scopeLabel } from '@/features/coupon/couponTexts'
import { toNumber } from '@/utils/values'
import type { ElementProps } from './element'

/** The fields to which a text can be bound, by mode. */
// prettier-ignore
const FIELDS: Partial<Record<string, string[]>> = {
  goods: [
    'store_name', 'id', 'image', 'store_info', 'unit_name', 'cate_name', 'label_name', 'stock', 'price',
    'max_price', 'min_price', 'ot_price', 'max_ot_price', 'min_ot_price', 'min_qty', 'sales', 'browse',
    'add_time',
  ],
  coupon: [
    'coupon_title', 'coupon_price', 'use_min_price', 'coupon_time', 'receive_time', 'use_time',
    'receive_count', 'add_time', 'type', 'status',
  ],
  article: ['title', 'visit', 'add_time', 'synopsis'],
  user: [
    'nickname', 'uid', 'collection_num', 'cart_num', 'order_num', 'integral', 'now_money',
    'brokerage_price', 'unread_msg_num', 'mobile', 'add_time', 'image',
  ],
}

const DEFAULT_AVATAR = '/static/images/f.png'

export function getDisplayText(
  { fieldType = '', text }: ElementProps,
  mode: string,
  record: LayoutRecord,
): string {
  if (!FIELDS[mode]?.includes(fieldType)) return text ?? ''
  if (fieldType === 'coupon_title') return String(record.coupon_title || record.title || '')

  // A user's picture is read from `avatar`, although the binding calls it `image`.
  const value = record[mode === 'user' && fieldType === 'image' ? 'avatar' : fieldType]
  // Only a missing value is blank: a stock of 0 shows as "0".
  if (value === undefined || value === null) return ''
  // A 2 reads "商品券"; a scope without a label reads "通用券".
  if (fieldType === 'type') return scopeLabel(String(value), '通用券')
  if (fieldType === 'status') return toNumber(value) === 1 ? '开启' : '关闭'
  return String(value)
}

export function getPictureUrl({ fieldType, url }: ElementProps, mode: string, record: LayoutRecord): string {
  if (fieldType !== 'image') return url ?? ''
  // An empty `image_input` still wins over `image`: `own` is then undefined and the element's
  // `url` comes next.
  const own: unknown = Array.isArray(record.image_input) ? record.image_input[0] : record.image
  return String(own || url || (mode === 'user' ? DEFAULT_AVATAR : ''))
}
