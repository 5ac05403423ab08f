/*
 * Lets staff list, read, annotate and decide after-sales requests, and refund an order nobody
 * asked to refund. Requests are found through `askedSale`, which searches only those the caller
 * may see. The routes that decide one go through `saleToDecide`, which adds a permission and the
 * ERP check. Stock and money are handled by the functions called from here.
 */
import type { StaffCalls } from '@/api/staff'
import type { MerchantRefund, openRefund } from '@/api/staff/afterSales'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import { APPLY, type OrderSale } from '../../trade/after-sales/record'
import { STAGE } from '../../trade/after-sales/sale'
import { acceptReturn, findSale, refuseSale } from '../../trade/after-sales/state'
import { EITHER_SIDE, onBothSides, staffOf } from '../guard'
import { sourceOf } from '../orders/records'
import { orderForStaff, refuseUnderErp } from '../orders/state'
import { staffRefundDetail, staffRefundRow } from './records'
import { payBack, refundUnasked, saleRemarks, salesForStaff } from './state'

const REFUSAL = 2

/** The stages in each tab. */
const TABS: Record<string, number[] | undefined> = {
  5: [STAGE.underReview, STAGE.awaitingGoods, STAGE.goodsSent],
  0: [STAGE.underReview],
  2: [STAGE.awaitingGoods, STAGE.goodsSent],
  6: [STAGE.refused, STAGE.refunded],
}

function matchesFilters(call: Call, { order, sale }: OrderSale): boolean {
  const texts = [sale.order_id, order.order_id, sale.parcel?.number, order.user_phone]
  // Both kinds of return are filed under `byExpress`, so a filter with that number also finds
  // returns made in a store.
  const isReturn = sale.apply_type === APPLY.byExpress || sale.apply_type === APPLY.inStore
  const tests: Record<string, (value: string) => boolean | undefined> = {
    // An unknown tab gives undefined, which counts as no match, so the list comes back empty.
    refundTypes: (tab) => TABS[tab]?.includes(sale.stage),
    // The shopper's uid must match in full, the other texts in part: "12" does not find uid 122,
    // but does find a phone containing 12.
    order_id: (text) => text === String(order.uid) || texts.some((each) => each?.includes(text)),
    apply_type: (kind) => Number(kind) === (isReturn ? APPLY.byExpress : sale.apply_type),
    plat_type: (source) => [-1, sourceOf(call.shop, order)].includes(Number(source)),
  }
  // Blank filters are skipped. The text "0" is not blank, so tab 0 still filters.
  return Object.entries(tests).every(([key, holds]) => !call.text(key).trim() || holds(call.text(key).trim()))
}

/**
 * Withdrawn requests are not in the searched list, so they can be neither opened nor decided.
 */
const askedSale = (call: Call, key: string, permission?: string) =>
  findSale(salesForStaff(call.shop, staffOf(call, EITHER_SIDE, permission)), call.text(key))

function saleToDecide(call: Call, key: string): OrderSale {
  const found = askedSale(call, key, 'mall-admin-refund_order-refund')
  refuseUnderErp(call.shop)
  return found
}

export const staffRefundRoutes = [
  ...onBothSides((side) => [
    get<StaffCalls['getRefundOrderList']>(`${side}/refund_order/list`, (call) => {
      const found = salesForStaff(call.shop, staffOf(call, side)).filter((each) => matchesFilters(call, each))
      return call.page(found).map((each) => staffRefundRow(call.shop, each))
    }),

    get<StaffCalls['getRefundOrderDetail']>(`${side}/refund_order/detail/:id`, (call) =>
      staffRefundDetail(call.shop, askedSale(call, 'id')),
    ),

    post<StaffCalls['refundOrder']>(`${side}/order/refund`, (call) => {
      const found = saleToDecide(call, 'order_id')
      // Any type other than 2 pays the money back.
      const refuses = call.number('type') === REFUSAL
      // An empty reason is passed on as undefined, not as an empty text.
      if (refuses) refuseSale(call.shop, found.sale.order_id, call.text('refuse_reason') || undefined)
      else payBack(call.shop, found, call.text('price'), call.number('stock_in_type'))
      call.msg = refuses ? '已拒绝退款' : '退款成功'
    }),

    post<StaffCalls['agreeRefund']>(`${side}/order/refund_agree/:id`, (call) => {
      acceptReturn(call.shop, saleToDecide(call, 'id').sale.order_id)
      call.msg = '已同意退货'
    }),
  ]),

  post<StaffCalls['setRefundRemark']>('admin/refund_order/remark', (call) => {
    const { sale } = askedSale(call, 'order_id')
    // An empty remark is refused before `set` runs, so the earlier note stays.
    saleRemarks(call.shop).set(sale.id, call.text('remark') || refuse('请输入备注'))
    call.msg = '备注成功'
  }),

  post<typeof openRefund>('admin/order/open/refund/:id', (call) => {
    const staff = staffOf(call, EITHER_SIDE, 'mall-admin-order-refund')
    refuseUnderErp(call.shop)
    // A package's number leads to its whole order, and the refund is opened on that.
    const order = orderForStaff(call.shop, staff, call.text('id'))
    refundUnasked(call.shop, order, call.input<MerchantRefund>())
    call.msg = '退款成功'
    // The order's number is returned only when `is_split_order` is set; otherwise the answer is an
    // empty list.
    return call.number('is_split_order') ? { order_id: order.order_id } : []
  }),
]
