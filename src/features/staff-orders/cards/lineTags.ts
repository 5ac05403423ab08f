import type { Numeric } from '@/api/client/types'
import type { CartItem } from '@/api/trade/cart'
import type { UserOrder } from '@/api/trade/order'
import { REFUND_STAGE } from '@/features/after-sales/refundActions'
import { ORDER_STATUS } from '@/features/order/orderKinds'
import { isOn, toNumber } from '@/utils/values'

export type TaggedOrder = Pick<UserOrder, '_status' | 'delivery_type'> & { refund_type?: Numeric }
type TaggedLine = Pick<CartItem, 'cart_num' | 'refund_num' | 'surplus_num' | 'is_writeoff'>

function writeOffText({ cart_num, surplus_num, is_writeoff }: TaggedLine): string {
  if (isOn(is_writeoff)) return '已核销'
  const done = Math.trunc(toNumber(cart_num)) - Math.trunc(toNumber(surplus_num, NaN))
  if (done > 0) return `已核销${done}件`
  return done === 0 ? '未核销' : ''
}

/** What a goods line says of its refunds and, while a person delivers it, of its write-off. */
export function lineTags(line: TaggedLine, order: TaggedOrder): { refund: string; writeOff: string } {
  const refunding = isOn(line.refund_num)
  const beingDelivered =
    toNumber(order._status?._type) === ORDER_STATUS.shipped && order.delivery_type === 'send'
  return {
    refund:
      refunding && toNumber(order.refund_type) !== REFUND_STAGE.refunded ? `${line.refund_num}件退款中` : '',
    writeOff: beingDelivered ? (refunding ? '，' : '') + writeOffText(line) : '',
  }
}
