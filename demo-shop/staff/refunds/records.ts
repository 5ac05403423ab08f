/*
 * Joins an after-sales request with its order for the staff's screens. The detail lays the
 * shopper's record over the staff's view of the order, and the list row is cut from that same
 * detail, so both show the same amounts, notes and state.
 */
import type { StaffRefundDetail, StaffRefundRow } from '@/api/staff/afterSales'
import { dateText } from '../../core/clock'
import { sum } from '../../core/money'
import type { Shop } from '../../core/shop'
import type { OrderSale } from '../../trade/after-sales/record'
import { saleRecord } from '../../trade/after-sales/view'
import { staffOrderDetail, tagsOf } from '../orders/records'
import { saleRemarks } from './state'

/** The shopper's record, with the order's own state and the staff's note in place of the shopper's. */
export function staffRefundDetail(shop: Shop, found: OrderSale): StaffRefundDetail {
  const { order, sale } = found
  const ofOrder = staffOrderDetail(shop, order)
  const record = saleRecord(shop, found)
  // The order of keys matters: `record` overwrites the order's fields, then the keys below restore
  // `split` and `status` from the order and set the staff's own values.
  return {
    ...ofOrder,
    ...record,
    _status: record._status && { ...record._status, _type: ofOrder._status?._type ?? 0 },
    split: ofOrder.split,
    status: ofOrder.status,
    pay_price: sale.amount,
    // Postage comes back only before shipping.
    pay_postage: sum(order.status ? [] : record.cartInfo.map((line) => line.postage_price ?? 0)).toFixed(2),
    remark: saleRemarks(shop).get(sale.id) ?? '',
    refuse_reason: sale.refusal || sale.note,
    _refund_time: dateText(sale.time),
  }
}

export function staffRefundRow(shop: Shop, found: OrderSale): StaffRefundRow {
  // The row carries its lines as `_info`, so `cartInfo` is taken out of the rest.
  const { cartInfo, ...fields } = staffRefundDetail(shop, found)
  return { ...fields, ...tagsOf(shop, found.order), _info: cartInfo.map((cart_info) => ({ cart_info })) }
}
