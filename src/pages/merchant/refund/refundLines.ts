import type { MerchantOrderDetail } from '@/api/staff/orders'
import { splitGifts } from '@/features/order/cartLines'
import type { SplitRow } from '@/features/order/splitRow'
import { $h, formatMoney, sumMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'

type OrderedLine = MerchantOrderDetail['cartInfo'][number]

export interface RefundLine extends SplitRow {
  cart_info: OrderedLine
}

/** The bought lines, each with all the pieces that are not refunded yet. */
export const refundLinesOf = (cartInfo?: OrderedLine[]): RefundLine[] =>
  splitGifts(cartInfo).cartInfo.map((line) => {
    const numShow = Math.max(0, toNumber(line.cart_num) - toNumber(line.refund_num))
    return { id: line.id, checked: false, numShow, surplus_num: numShow, cart_info: line }
  })

/** Divides last and rounds each line to cents, so that all pieces of a line come to exactly its amount. */
export const refundTotal = (lines: RefundLine[]): number =>
  sumMoney(
    lines.map(({ cart_info, surplus_num }) =>
      formatMoney($h.Div($h.Mul(cart_info.refund_price, surplus_num), cart_info.cart_num)),
    ),
  )
