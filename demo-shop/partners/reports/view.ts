/*
 * Turns a purchase order and the report in it into the replies of the report calls. `goodsOf`
 * supplies the goods for both `rowOf`, which shows one leg to its payer or payee, and
 * `reportRecord`, which shows the buyer the whole chain. Status, flow level and margin are worked
 * out from the order at each call, so a reply follows the order's present state and nothing is
 * written back.
 */
import type { BigSource } from 'big.js'
import type { ReportGoods, ReportOrder, ReportRow, ServiceWait } from '@/api/report'
import { dateText, HOUR, minuteText, now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { sum } from '../../core/money'
import type { Shop } from '../../core/shop'
import { COMPANY, nameOf, partner } from './partners'
import { flowLevel, logOf, marginOf, STATUS, statusOf, type ReportedOrder } from './record'
import type { Leg } from './types'

const STATUS_TEXTS = {
  [STATUS.placed]: '待上级确认',
  [STATUS.climbing]: '流转中',
  [STATUS.toShip]: '待公司发货',
  [STATUS.shipped]: '待收货',
  [STATUS.cancelled]: '已取消',
  [STATUS.refunded]: '已退款',
  [STATUS.done]: '已完成',
}

/**
 * Holds a text for `revoked` too, although `reportRecord` leaves the refund fields out for such a
 * refund.
 */
export const REFUND_TEXTS = { pending: '待审核', passed: '已通过', rejected: '已拒绝', revoked: '已撤销' }

/** A total as the report calls send it, with "," between the thousands. */
export const grouped = (amounts: BigSource[]): string =>
  sum(amounts)
    .toFixed(2)
    .replace(/\B(?=(\d{3})+\.)/g, ',')

export function statusText(order: ReportedOrder): string {
  const status = statusOf(order)
  // A rejection changes the text only while the order is still at `placed`. In another status the
  // table decides, even if the report holds a rejection, and a status without an entry gives an
  // empty text.
  return status === STATUS.placed && order.report.rejection ? '已驳回' : (STATUS_TEXTS[status] ?? '')
}

export function goodsOf(order: ReportedOrder): { goods: ReportGoods[]; total_num: number } {
  const goods = order.cartInfo.map(({ productInfo: { store_name, image, attrInfo }, cart_num }) => ({
    name: store_name,
    spec: attrInfo?.suk || '默认',
    image,
    num: cart_num,
  }))
  // Pieces are counted, not lines: two lines of 3 and 2 pieces give 5.
  return { goods, total_num: countOver(goods, ({ num }) => num) }
}

/** An order in the lists of one leg's payer or payee. Customer service opens an hour after the order. */
export const rowOf = (order: ReportedOrder, leg: Leg): ReportRow & ServiceWait => ({
  ...goodsOf(order),
  id: order.id,
  order_no: order.order_id,
  create_at: order.times.add,
  amount: grouped([leg.amount]),
  kefu_left: Math.max(0, order.times.add + HOUR - now()),
  kefu_open: now() >= order.times.add + HOUR,
})

/** An order as its buyer sees it. */
export function reportRecord(shop: Shop, order: ReportedOrder): ReportOrder {
  const { legs, refund } = order.report
  // With one leg, `second` is `first`, and both discounts in the reply are then the buyer's.
  // Otherwise the second leg's payer is the store that receives the buyer's payment. Percentages
  // are divided by ten, so legs at 60 and 50 give 6 for the buyer and 5 for the receiver.
  const [first, second = first] = legs
  return {
    ...goodsOf(order),
    id: order.id,
    order_id: order.order_id,
    report_status: statusOf(order),
    status_text: statusText(order),
    type_text: '进货单',
    pay_price: grouped([order.pay_price]),
    paid: flowLevel(order) > 0,
    store_name: nameOf(shop, order.uid),
    receiver_name: first.payee === COMPANY ? '公司' : nameOf(shop, first.payee),
    receiver_label: partner(shop, first.payee).store_name,
    ...(refund &&
      refund.status !== 'revoked' && {
        refund_state: refund.status,
        refund_state_text: REFUND_TEXTS[refund.status],
      }),
    delivery_id: order.delivery_id ?? '',
    delivery_name: order.delivery_name ?? '',
    delivery_time: order.times.ship ?? 0,
    add_time_str: minuteText(order.times.add),
    chain_names: legs.map((leg) => nameOf(shop, leg.payer)),
    flow_level: flowLevel(order),
    retail_diff: grouped([marginOf(order, first).diff]),
    buyer_discount: first.discount / 10,
    receiver_discount: second.discount / 10,
    status_log: logOf(order).map(({ type, message, time }) => ({
      change_type: type,
      change_message: message,
      change_time: time,
      change_time_str: dateText(time),
    })),
  }
}
