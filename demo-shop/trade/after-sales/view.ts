/*
 * Derives what the pages show from a stored record. `stateOf` folds the withdrawn flag, the stage
 * and the type into one name, which picks the texts and the icon; `saleRecord` lays the request
 * over its order's record, and `returnTrace` makes a delivery trace from the returned parcel. The
 * state is worked out anew on each call, so a changed record shows at once.
 */
import Big from 'big.js'
import type { RefundOrder } from '@/api/trade/afterSales'
import type { OrderExpressInfo } from '@/api/trade/order'
import { storeById } from '../../catalogue/stores/state'
import { refuse } from '../../core/call'
import { dateText, HOUR, now } from '../../core/clock'
import { countOver } from '../../core/lists'
import type { Shop } from '../../core/shop'
import { orderRecord } from '../orders/records'
import { APPLY, piecesAreFree, saleLines, type OrderSale } from './record'
import { STAGE, type AfterSale } from './sale'

/**
 * Title, explanation and icon name, in the order in which `saleRecord` unpacks them. The keys also
 * make up `SaleState`, so a new state starts here.
 */
const STATES = {
  withdrawn: ['已撤销', '您已撤销本次售后申请', 'close-circle-fill'],
  underReview: ['等待商家处理', '商家将在24小时内审核您的申请', 'time-fill'],
  refused: ['商家已拒绝', '商家拒绝了您的申请', 'error-warning-fill'],
  toSend: ['请退回商品', '商家已同意，请寄回商品并填写单号', 'box-3-fill'],
  toBring: ['请到店退货', '商家已同意，请将商品送到门店', 'store-2-fill'],
  goodsSent: ['等待商家收货', '商家收到商品后将为您退款', 'truck-fill'],
  refunded: ['退款成功', '退款已原路退回，请注意查收', 'refund-2-fill'],
} as const

export type SaleState = keyof typeof STATES

const COMPANIES = ['青禾速运', '远山快递', '鲜达冷链']

/**
 * The withdrawn flag is tested first because withdrawing does not reset the stage. Stage 4 is the
 * only one that needs the type: `inStore` gives 'toBring', any other type 'toSend'.
 */
export function stateOf({ withdrawn, stage, apply_type }: AfterSale): SaleState {
  if (withdrawn) return 'withdrawn'
  if (stage === STAGE.awaitingGoods) return apply_type === APPLY.inStore ? 'toBring' : 'toSend'
  // The keys are the numbers in `STAGE`. 4 is missing because the line above has returned for it;
  // a new stage needs an entry here, or the lookup no longer type-checks.
  return ({ 0: 'underReview', 3: 'refused', 5: 'goodsSent', 6: 'refunded' } as const)[stage]
}

/**
 * Serves both as the `is_again_apply` flag on the page and as the guard of the route, so the two
 * agree. The pieces must still be free, as another request may have taken them since the refusal.
 */
export const mayReapply = ({ order, sale }: OrderSale): boolean =>
  stateOf(sale) === 'refused' && piecesAreFree(order, sale.pieces)

/** Goods go back to the store that sold them, and the platform's to its first store. */
function returnPlace(shop: Shop, { order }: OrderSale) {
  // `||` rather than `??`, because a `store_id` of 0 must lead to store 1 as well.
  const { name, phone, address, detailed_address, latitude, longitude } = storeById(shop, order.store_id || 1)
  return {
    refund_name: name,
    refund_phone: phone,
    refund_address: `${address}${detailed_address}`,
    latitude,
    longitude,
  }
}

function refundParts({ order, sale }: OrderSale) {
  const parts = order.combine_pay_info ?? []
  if (sale.stage !== STAGE.refunded) return []
  // With an amount of 50.00 and 20.00 of it to the balance, the rest is 30.00: the 'yue' part
  // shows 20.00 and the other part 30.00. A part that comes to 0.00 is dropped below.
  const rest = Big(sale.amount).minus(sale.toBalance).toFixed(2)
  return parts
    .map(({ pay_type }) => ({ pay_type, refund_price: pay_type === 'yue' ? sale.toBalance : rest }))
    .filter(({ refund_price }) => Big(refund_price).gt(0))
}

/** A record as the shopper's pages see it: its order, with what belongs to the request laid over. */
export function saleRecord(shop: Shop, found: OrderSale): RefundOrder {
  const { order, sale } = found
  const base = orderRecord(shop, order)
  const [_msg, desc, icon] = STATES[stateOf(sale)]
  const lines = saleLines(found)
  const count = countOver(lines, (line) => Number(line.cart_num))
  // The order of the spreads matters: `base` comes first, so that the request's id, number, lines
  // and status replace the order's. The order's own number lives on in `store_order_sn`. A refusal
  // text takes the place of the standard explanation. `refund_phone` appears twice: within
  // `_status` it is the store's, at the top level the order's `user_phone`.
  return {
    ...base,
    ...{ id: sale.id, order_id: sale.order_id, store_order_sn: order.order_id },
    ...{ cartInfo: lines, cart_info: lines, total_num: count, refund_num: count },
    // Never 0, not even for a part of an order: that tells the order details that this is no order.
    refund_status: sale.stage === STAGE.refunded ? 2 : 1,
    _status: {
      ...base._status,
      ...{ _type: sale.withdrawn ? -1 : sale.stage, _title: _msg, _msg, desc: sale.refusal || desc },
      ...returnPlace(shop, found),
      pic: shop.url(`/uploads/icons/${icon}.png`),
    },
    apply_type: sale.apply_type,
    refund_goods_type: sale.apply_type === APPLY.byMerchant ? APPLY.refundOnly : sale.apply_type,
    refund_type: sale.stage,
    is_cancel: Number(sale.withdrawn),
    is_again_apply: Number(mayReapply(found)),
    refund_price: sale.amount,
    refunded_price: sale.stage === STAGE.refunded ? sale.amount : '0.00',
    refund_pay_info: refundParts(found),
    refund_price_type: order.pay_type === 'yue' ? '退回余额' : '原路退回',
    refund_reason: sale.reason,
    remark: sale.note,
    refuse_reason: sale.refusal,
    refund_img: sale.pictures,
    _add_time: dateText(sale.time),

    express_list: COMPANIES.map((name) => ({ name })),
    refund_express_name: sale.parcel?.company ?? '',
    refund_express: sale.parcel?.number ?? '',
    refund_explain: sale.parcel?.note ?? '',
    refund_goods_img: sale.parcel?.pictures ?? [],
    refund_phone: order.user_phone,
  }
}

export function returnTrace(shop: Shop, found: OrderSale): OrderExpressInfo {
  // Without a parcel there is nothing to trace, so the call is refused here.
  const { company, number, time } = found.sale.parcel ?? refuse('暂无返件信息')
  // The goods travel back, so the store stands as the receiver and the city in the order's address
  // as the sender's.
  const { refund_name, refund_phone } = returnPlace(shop, found)
  const steps = ['买家已寄出，快递员已揽收', '快件已到达杭州转运中心', '快件正在派送至商家']
  // The steps lie six hours apart, from the time the parcel was entered, and only those already
  // reached are shown, newest first. Seven hours after sending, the steps at 0 and 6 hours show
  // and the one at 12 does not.
  return {
    order: {
      ...{ delivery_name: company, delivery_id: number, user_name: refund_name, user_phone: refund_phone },
      ...{ send_city: found.order.user_address?.split(' ')[1], user_city: '杭州市' },
      cartInfo: saleLines(found),
    },
    express: steps
      .map((status, i) => ({ status, at: time + i * 6 * HOUR }))
      .filter(({ at }) => at <= now())
      .map(({ status, at }) => ({ status, time: dateText(at) }))
      .reverse(),
  }
}
