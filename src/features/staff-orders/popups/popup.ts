import type { Money } from '@/api/client/types'
import type { StaffOrderRow } from '@/api/staff/orders'

export const POPUP_MODE = { price: '0', remark: '1', review: '2' } as const
export type PopupMode = (typeof POPUP_MODE)[keyof typeof POPUP_MODE]

/** An order or an after-sales record, from a list or from its details. */
export type PopupSubject = Omit<StaffOrderRow, '_info'>

/** What `PriceChange` has collected: `type` 1 agrees, 2 refuses. */
export type PopupEntry = { price: Money; refund_price: Money; remark: string; stock_in_type: number } & (
  { type: 1 } | { type: 2; refuse_reason: string }
)
