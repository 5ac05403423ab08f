import Big from 'big.js'
import type { MerchantOrder, MerchantOrderDetail } from '@/api/staff/orders'
import type { Shop } from '../../core/shop'
import { isPending } from '../../trade/after-sales/record'
import { STAGE } from '../../trade/after-sales/sale'
import type { Order, OrderLine } from '../../trade/orders/order'
import { orderRecord, payDeadline, statusOf } from '../../trade/orders/records'
import { usesOf } from '../write-off/state'
import { handlingOf } from './state'

/** The list's codes and texts. */
const LIST_STATUSES: Record<ReturnType<typeof statusOf>, [number, string]> = {
  cancelled: [-1, '已取消'],
  unpaid: [1, '待付款'],
  offline: [1, '待确认收款'],
  toShip: [2, '待发货'],
  partlyShipped: [2, '部分发货'],
  shipped: [4, '待收货'],
  toReview: [5, '待评价'],
  done: [6, '已完成'],
  refunded: [7, '已退款'],
  toWriteOff: [11, '未核销'],
}

const SOURCES = ['平台', '门店', '供应商']
const TYPE_TAGS: Record<number, string> = {
  1: '秒杀',
  3: '拼团',
  4: '积分',
  5: '套餐',
  11: '卡项',
  12: '预约',
}
const DELIVERY_NAMES = { express: '快递', send: '配送', fictitious: '无需物流', '': '' }

/** The raw `status` of an order that is shipped in part, and of one that is written off in part. */
const PARTLY = { shipped: 4, writtenOff: 5 }

/** Every demo address lies here. */
const RECEIVER_POSITION = { latitude: '30.279412', longitude: '120.126871' }

/** The `plat_type`: 0 the platform, 1 a store, 2 a supplier. */
export const sourceOf = (shop: Shop, order: Order): number =>
  handlingOf(shop, order).supplier_id ? 2 : Number(order.store_id > 0)

/** The tags beside a number, which after-sales records take from their order. */
export const tagsOf = (shop: Shop, order: Order) => ({
  plat_name: SOURCES[sourceOf(shop, order)],
  pink_name: TYPE_TAGS[order.type] ?? '',
})

function rawStatus(order: Order): number {
  if (order.status) return order.status
  if (order.packages.length) return PARTLY.shipped
  return usesOf(order, 'used') ? PARTLY.writtenOff : 0
}

function commonFields(shop: Shop, order: Order) {
  const { remark, supplier_id } = handlingOf(shop, order)
  return {
    ...orderRecord(shop, order),
    ...{ uid: order.uid, remark, supplier_id, status: rawStatus(order) },
    ...(order.user_address && RECEIVER_POSITION),
    refund_type: order.refund_status === 2 ? STAGE.refunded : (order.afterSales.find(isPending)?.stage ?? 0),
  }
}

function listStatus(order: Order): [number, string] {
  const [code, name] = LIST_STATUSES[statusOf(order)]
  if (code === 11 && rawStatus(order) === PARTLY.writtenOff) return [12, '部分核销']
  return [code, code === 4 && order.delivery_type === 'send' ? '配送中' : name]
}

/** An order as a row of the staff's list. */
export function staffOrderRow(shop: Shop, order: Order): MerchantOrder {
  const { cartInfo, ...fields } = commonFields(shop, order)
  const [_status, status_name] = listStatus(order)
  return {
    ...fields,
    ...tagsOf(shop, order),
    _status,
    status_name: { status_name, is_reissue_order: Number(handlingOf(shop, order).mayReissue) },
    is_all_refund: order.refund_status > 0,
    _info: cartInfo.map((cart_info) => ({ cart_info })),
  }
}

const staffLine = (order: Order, line: OrderLine) => ({
  ...line,
  // Postage comes back only before shipping.
  refund_price: Big(line.sum_true_price)
    .plus(order.status ? 0 : line.postage_price)
    .toFixed(2),
  surplus_num: Math.ceil((line.write_surplus_times * line.cart_num) / line.write_times),
  is_writeoff: Number(line.write_surplus_times === 0),
})

/** An order, or a package in the shape of one, in the staff's details. */
export function staffOrderDetail(shop: Shop, order: Order): MerchantOrderDetail {
  const fields = commonFields(shop, order)
  return {
    ...fields,
    _status: fields._status && {
      ...fields._status,
      is_reissue_order: Number(handlingOf(shop, order).mayReissue),
      _deliveryType: order.shipping_type === 2 ? '到店自提' : DELIVERY_NAMES[order.delivery_type ?? ''],
    },
    cartInfo: order.cartInfo.map((line) => staffLine(order, line)),
    pinkStatus: order.pinkStatus ?? null,
    stop_time: payDeadline(order),
    store: fields.system_store,
  }
}
