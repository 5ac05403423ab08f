/*
 * Answers the shopper's calls about orders, several of which accept a package's key as well.
 * Lookups return a package as a copy in the shape of an order, which is enough for reading and for
 * checking its status. A call that changes something must therefore go back to the stored order,
 * by number or through `ownOrder`, or the change is lost.
 */
import type * as api from '@/api/trade/order'
import { refuse, type Call } from '../../core/call'
import { HOUR, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { qrPicture } from '../../pictures/inline'
import { viewedByStaff } from '../../staff/orders/state'
import { buyNow } from '../cart/state'
import { boughtLines, type Order } from './order'
import { isInTab, orderCounts, orderRecord, statusOf } from './records'
import { receivePackage } from './packages'
import { cancelOrder, listedOrders, ownOrder, receiveOrder, shownOrder } from './state'

/** An order or a package. */
const askedOrder = (call: Call, key = 'uni') => shownOrder(call.shop, call.uid, call.text(key))

/** For the calls that serve staff as well as the buyer. */
const viewedOrder = (call: Call, key = 'uni') => viewedByStaff(call, call.text(key)) ?? askedOrder(call, key)

/** The user's orders of the asked `type` whose number or goods match `search`. */
function filteredOrders(call: Call): Order[] {
  // Gift lines are searched too. An empty search matches every order, as any text includes the
  // empty one.
  const texts = (order: Order) => [
    order.order_id,
    ...order.cartInfo.map((line) => line.productInfo.store_name),
  ]
  return listedOrders(call.shop, call.uid)
    .filter((order) => call.text('type') === '' || order.type === call.number('type'))
    .filter((order) => texts(order).some((text) => text.includes(call.text('search').trim())))
}

export const orderRoutes = [
  get<typeof api.getOrderList>('order/list', (call) => {
    // The empty status is tested first because 0 is a tab of its own, that of unpaid orders.
    const inTab = (order: Order) => call.text('status') === '' || isInTab(order, call.number('status'))
    return call.page(filteredOrders(call).filter(inTab)).map((order) => orderRecord(call.shop, order))
  }),

  get<typeof api.getOrderCounts>('order/data', (call) => orderCounts(filteredOrders(call))),

  get<typeof api.getOrderDetail>('order/detail/:uni', (call) => orderRecord(call.shop, askedOrder(call))),

  post<typeof api.cancelOrder>('order/cancel', (call) =>
    cancelOrder(call.shop, askedOrder(call, 'id').order_id),
  ),

  post<typeof api.deleteOrder>('order/del', (call) => {
    const order = askedOrder(call)
    // Only orders that are over can be deleted; `toReview` counts as over, since the goods have
    // been received.
    if (!['cancelled', 'refunded', 'toReview', 'done'].includes(statusOf(order))) refuse('该订单无法删除')
    const stored = ownOrder(call.shop, call.uid, order.order_id)
    // `order` may be a copy, so the flag goes on the stored package with that number or, when none
    // has it, on the stored order. Removing an order also hides its packages, because `ordersOf`
    // drops it before they are listed.
    const meant = stored.packages.find(({ order_id }) => order_id === order.order_id) ?? stored
    meant.removed = true
  }),

  post<typeof api.takeOrder>('order/take', (call) => {
    const order = askedOrder(call)
    // An order that left in packages can't be received as a whole: `receivePackage` completes it
    // with the last one.
    if (statusOf(order) !== 'shipped' || order.packages.length) refuse('订单状态错误')
    // A package's copy carries its order's id as `pid`, while `newOrder` starts an order with 0.
    if (order.pid) receivePackage(ownOrder(call.shop, call.uid, order.order_id), order.order_id)
    else receiveOrder(call.shop, order.order_id)
  }),

  post<typeof api.buyOrderAgain>('order/again', (call) => {
    const order = askedOrder(call)
    // Only orders of the plain type pass, as the others were priced under an offer.
    if (!orderRecord(call.shop, order).is_again_buy) refuse('活动商品不支持再次购买')
    // Gift lines are left out, since they were not bought.
    const purchases = boughtLines(order).map((line) => ({
      productId: line.product_id,
      unique: line.product_attr_unique,
      num: line.cart_num,
    }))
    return { cateId: buyNow(call.shop, call.uid, purchases, order.store_id).join(',') }
  }),

  get<typeof api.getOrderExpress>('order/express/:uni', (call) => {
    const {
      delivery_name = '',
      delivery_id = '',
      real_name,
      user_phone,
      user_address,
      cartInfo,
      trace,
    } = viewedOrder(call)
    // The city is the second part of an address separated by spaces; without a second part it is
    // undefined.
    const cities = { user_city: user_address?.split(' ')[1], send_city: '杭州市' }
    return {
      order: { delivery_name, delivery_id, user_name: real_name, user_phone, ...cities, cartInfo },
      express: trace,
    }
  }),

  get<typeof api.getCardOrderBenefits>('card/order/benefits/:id', (call) => viewedOrder(call, 'id').benefits),

  get<typeof api.getQrcode>('get_qrcode/:type/:id', (call) => ({
    code: qrPicture(call.text('order_id') || call.shop.url(`/?id=${call.text('id')}&spid=${call.uid}`)),
  })),

  get<typeof api.checkOrderService>('report/kefu_check/:uni', (call) => {
    // Gives 1 once the order is paid or an hour old, otherwise 0: unpaid after 59 minutes gives 0,
    // after 60 it gives 1.
    const { paid, times } = askedOrder(call)
    return { allowed: Number(paid || now() - times.add >= HOUR), tips: '' }
  }),
]
