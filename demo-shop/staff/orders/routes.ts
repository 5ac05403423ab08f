/*
 * Serves the staff's order list, details and actions, most of them on both sides of the staff
 * area. Each handler first passes `staffOf`, which yields the staff member whose reach then limits
 * the orders. Reading goes through `viewed`, which can return a single package, while changes of
 * price, payment or cancellation go through `orderForStaff`, which returns the whole order even
 * for a package's number.
 */
import type { StaffCalls } from '@/api/staff'
import type * as api from '@/api/staff/orders'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import type { Order } from '../../trade/orders/order'
import { isInTab } from '../../trade/orders/records'
import { cancelOrder, settleOrder } from '../../trade/orders/state'
import { EITHER_SIDE, onBothSides, staffOf } from '../guard'
import { ordersFor } from '../scope'
import { sourceOf, staffOrderDetail, staffOrderRow } from './records'
import { changePrice, erp, handlingOf, orderForStaff, refuseUnderErp, viewedByStaff } from './state'

const PAY_TYPES: Record<string, string> = { 1: 'weixin', 2: 'yue', 3: 'offline', 4: 'alipay' }
const IN_AFTER_SALES = -3

function matchesFilters(call: Call, order: Order): boolean {
  const { shop } = call
  // The range is two dates joined by a hyphen, so the dates themselves need another separator,
  // such as slashes. `Date.parse` gives milliseconds and `times.add` is compared in seconds, hence
  // the division. A missing end leaves the range open.
  const [from = -Infinity, to = Infinity] = call
    .text('data')
    .split('-')
    .filter(Boolean)
    .map((end) => Date.parse(end) / 1000)
  const texts = [
    ...[order.order_id, order.user_phone, order.real_name, userById(shop, order.uid).nickname],
    ...order.cartInfo.map((line) => line.productInfo.store_name),
  ]
  const tests: Record<string, (value: string) => boolean> = {
    // The after-sales tab asks whether the order has refund entries; the other tabs go by its
    // state.
    status: (tab) => (Number(tab) === IN_AFTER_SALES ? order.refund.length > 0 : isInTab(order, Number(tab))),
    keyword: (keyword) => texts.some((text) => text?.includes(keyword.trim())),
    data: () => order.times.add >= from && order.times.add <= to,
    type: (type) => order.type === Number(type),
    pay_type: (code) => order.pay_type === PAY_TYPES[code],
    // A source of -1 matches every order.
    plat_type: (source) => [-1, sourceOf(shop, order)].includes(Number(source)),
  }
  // Only an empty text switches a filter off. A value of "0" is still tested, so tab 0 and source
  // 0 work.
  return Object.entries(tests).every(([key, holds]) => call.text(key) === '' || holds(call.text(key)))
}

const viewed = (call: Call, key: string) => viewedByStaff(call, call.text(key)) ?? refuse('订单不存在')

export const staffOrderRoutes = [
  ...onBothSides((side) => [
    get<StaffCalls['getOrderList']>(`${side}/order/list`, (call) => {
      const found = ordersFor(call.shop, staffOf(call, side)).filter((order) => matchesFilters(call, order))
      return call.page(found).map((order) => staffOrderRow(call.shop, order))
    }),

    get<StaffCalls['getOrderDetail']>(`${side}/order/detail/:id`, (call) => {
      // The admin side also admits couriers here. `viewed` still limits them to orders within
      // their reach.
      staffOf(call, side === 'admin' ? [...EITHER_SIDE, 'courier'] : side)
      return staffOrderDetail(call.shop, viewed(call, 'id'))
    }),

    post<StaffCalls['setOrderPrice']>(`${side}/order/price`, (call) => {
      const staff = staffOf(call, EITHER_SIDE, 'mall-admin-order-change_price')
      refuseUnderErp(call.shop)
      changePrice(orderForStaff(call.shop, staff, call.text('order_id')), call.text('price'))
    }),

    post<StaffCalls['confirmOfflinePay']>(`${side}/order/offline`, (call) => {
      const staff = staffOf(call, EITHER_SIDE, 'mall-admin-order-offline')
      refuseUnderErp(call.shop)
      // The key may be an id or a package's number, so the order's own number is passed on.
      settleOrder(call.shop, orderForStaff(call.shop, staff, call.text('order_id')).order_id)
      call.msg = '已确认付款'
    }),

    post<StaffCalls['cancelOrder']>(`${side}/order/cancel/:id`, (call) =>
      cancelOrder(call.shop, orderForStaff(call.shop, staffOf(call, EITHER_SIDE), call.text('id')).order_id),
    ),
  ]),

  post<StaffCalls['setOrderRemark']>('admin/order/remark', (call) => {
    staffOf(call, EITHER_SIDE)
    // The order is looked up before the remark is checked, and an empty remark is refused before
    // the assignment, so the old one stays. A remark on a package lands on its order.
    handlingOf(call.shop, viewed(call, 'order_id')).remark = call.text('remark') || refuse('请输入备注')
    call.msg = '备注成功'
  }),

  get<typeof api.remindSupplier>('admin/order/delivery/remind/:id', (call) => {
    const order = orderForStaff(call.shop, staffOf(call, EITHER_SIDE), call.text('id'))
    if (!handlingOf(call.shop, order).supplier_id) refuse('该订单不由供应商发货')
    call.msg = '已提醒供应商发货'
  }),

  get<typeof api.getErpConfig>('admin/erp/config', (call) => {
    staffOf(call, EITHER_SIDE)
    return { open_erp: erp(call.shop).open }
  }),
]
