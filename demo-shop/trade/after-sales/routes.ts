/*
 * Answers the shopper's after-sales calls: what can be returned and why, a preview, the
 * application itself, the list and detail of records, and the later steps of a record. The
 * handlers look the order or record up under the calling user, refuse when its stage rules the
 * step out, and write through `openSale` or `updateSale`. Records leave through `saleRecord`, so
 * the list and the detail share one shape. Only the return trace also looks among the records open
 * to staff.
 */
import type * as api from '@/api/trade/afterSales'
import type { getOrderExpress } from '@/api/trade/order'
import { refuse, type Call } from '../../core/call'
import { now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { get, post } from '../../core/routes'
import { salesForStaff } from '../../staff/refunds/state'
import { findStaff } from '../../staff/state'
import { orderRecord } from '../orders/records'
import { ownOrder, shownOrder } from '../orders/state'
import {
  APPLY,
  choosePieces,
  cutLines,
  isPending,
  openSale,
  piecesLeft,
  saleLines,
  updateSale,
  type OrderSale,
} from './record'
import { STAGE, type AfterSale } from './sale'
import { findSale, salesOf } from './state'
import { mayReapply, returnTrace, saleRecord } from './view'

const REASONS = ['不想要了', '收货信息填写有误', '商品破损', '商品质量问题', '商品与描述不符', '商家发错货']

/**
 * Tab 5 shows what is pending and tab 4 what is refunded. Another `refund_type` has no entry here,
 * and the list handler's `?? true` then keeps the record.
 */
const TABS: Record<string, ((sale: AfterSale) => boolean) | undefined> = {
  5: isPending,
  4: (sale) => sale.stage === STAGE.refunded,
}

/** An order or a package. */
const askedOrder = (call: Call) => shownOrder(call.shop, call.uid, call.text('id'))
/**
 * Searches only what `salesOf` gives, so another user's record or a removed one ends in the same
 * refusal as an unknown key. `key` names the request field, as some routes carry it in `id`.
 */
const askedSale = (call: Call, key = 'uni') => findSale(salesOf(call.shop, call.uid), call.text(key))
const chosenLines = (call: Call) => call.input<Partial<api.RefundApplication>>().cart_ids
/**
 * Splitting an empty text gives one empty piece; the filter makes that an empty list, and 'a,,b'
 * becomes a and b.
 */
const pictures = (call: Call, key: string) => call.text(key).split(',').filter(Boolean)

const searchTexts = (found: OrderSale) => [
  found.sale.order_id,
  found.order.order_id,
  ...saleLines(found).flatMap((line) => [line.productInfo.store_name, String(line.product_id)]),
]

export const afterSalesRoutes = [
  get<typeof api.getRefundReasons>('order/refund/reason', () => REASONS),

  get<typeof api.getRefundableLines>('order/refund/cart_info/:id', (call) => {
    const order = askedOrder(call)
    // Lines with a `cart_type` are offered at their full `cart_num`; the others only with what
    // `piecesLeft` still allows.
    const left = Object.fromEntries(
      order.cartInfo.map((line) => [line.id, line.cart_type ? line.cart_num : piecesLeft(line)]),
    )
    return cutLines(order, left).map((line) => ({
      ...{ id: line.id, cart_id: line.id, cart_type: line.cart_type, surplus_num: line.cart_num },
      cart_info: line,
    }))
  }),

  post<typeof api.getRefundPreview>('order/refund/cart_info', (call) => {
    const order = askedOrder(call)
    // `cartInfo` is cut to the chosen pieces, while `refund_num` counts over the order's full list
    // of lines.
    return {
      _status: orderRecord(call.shop, order)._status,
      cartInfo: cutLines(order, choosePieces(order, chosenLines(call))),
      refund_num: countOver(order.cartInfo, (line) => line.refund_num),
    }
  }),

  post<typeof api.applyRefund>('order/refund/apply/:id', (call) => {
    const apply_type = call.number('refund_type')
    if (![1, 2, 3].includes(apply_type)) refuse('请选择售后类型')
    if (!call.text('text')) refuse('请选择退款原因')
    const order = ownOrder(call.shop, call.uid, call.text('id'))
    const application = {
      apply_type,
      reason: call.text('text'),
      note: call.text('refund_reason_wap_explain'),
      pictures: pictures(call, 'refund_reason_wap_img'),
    }
    // `openSale` gets the order from `ownOrder` to work on, and the one from `shownOrder`, looked
    // up by the same id, as its last argument.
    openSale(order, chosenLines(call), application, askedOrder(call))
  }),

  get<typeof api.getRefundList>('order/refund/list', (call) => {
    // Both filters run before paging, so a page is filled with matches only. An empty search keeps
    // every record, since any text includes the empty one.
    const rows = salesOf(call.shop, call.uid)
      .filter(({ sale }) => TABS[call.text('refund_type')]?.(sale) ?? true)
      .filter((found) => searchTexts(found).some((text) => text.includes(call.text('search').trim())))
    return call.page(rows).map((found) => saleRecord(call.shop, found))
  }),

  get<typeof api.getRefundOrderDetail>('order/refund/detail/:uni', (call) =>
    saleRecord(call.shop, askedSale(call)),
  ),

  post<typeof api.cancelRefundApply>('order/refund/cancel/:uni', (call) => {
    const found = askedSale(call)
    // A record that is no longer pending was either withdrawn or handled by the merchant; the flag
    // only picks the message.
    if (!isPending(found.sale)) refuse(found.sale.withdrawn ? '该申请已撤销' : '该售后已处理')
    updateSale(found, { withdrawn: true })
  }),

  post<typeof api.reapplyRefund>('order/refund/again/:id', (call) => {
    const found = askedSale(call, 'id')
    if (!mayReapply(found)) refuse('该售后无法再次申请')
    // The same record goes back to review with its id, number and pieces. The old refusal and
    // parcel are cleared so that they no longer show, and the new time moves it up in the
    // newest-first list.
    updateSale(found, { stage: STAGE.underReview, refusal: '', parcel: undefined, time: now() })
    call.msg = '已重新提交申请'
  }),

  get<typeof api.deleteRefundOrder>('order/refund/del/:uni', (call) => {
    const found = askedSale(call)
    if (isPending(found.sale)) refuse('售后处理中，无法删除')
    // Only hides the record: `salesOf` drops it, while it stays in its order.
    updateSale(found, { removed: true })
  }),

  post<typeof api.sendReturnShipment>('order/refund/express', (call) => {
    const found = askedSale(call, 'id')
    // Withdrawing leaves the stage as it was, so a withdrawn record can still say `awaitingGoods`;
    // that is why `isPending` is asked too.
    if (!isPending(found.sale) || found.sale.stage !== STAGE.awaitingGoods) refuse('当前状态无需退回商品')
    if (found.sale.apply_type === APPLY.byExpress && !call.text('refund_express')) refuse('请输入快递单号')
    const parcel = {
      company: call.text('refund_express_name'),
      number: call.text('refund_express'),
      note: call.text('refund_explain'),
      pictures: pictures(call, 'refund_img'),
      time: now(),
    }
    updateSale(found, { stage: STAGE.goodsSent, parcel })
    call.msg = '提交成功'
  }),

  get<typeof getOrderExpress>('order/express/:uni/refund', (call) => {
    const staff = findStaff(call.shop, call.uid)
    // A user who is also staff may trace records of others. The user's own come first, and
    // `findSale` takes the first match.
    const within = [...salesOf(call.shop, call.uid), ...(staff ? salesForStaff(call.shop, staff) : [])]
    return returnTrace(call.shop, findSale(within, call.text('uni')))
  }),
]
