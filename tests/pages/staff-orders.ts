/*
 * Lists the page cases for the staff order list, order details and shipping pages. Where the demo
 * shop already holds a fitting order, the row has a fixed address. Where it doesn't, the address
 * is a function that first changes the shop it is given and then returns where to go, so setup and
 * address cannot drift apart. Acts then work on the opened app, mostly by tapping a button.
 */
import { staffOrderDetail } from '#demo/staff/orders/records'
import { shipPieces } from '#demo/staff/orders/shipping'
import { erp } from '#demo/staff/orders/state'
import { BY_EXPRESS, orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { asStaff, STAFF_ROUTES } from '../support/staff'
import { awaitingCourier, ORDER_ROUTES, shippingPage } from '../support/staffOrders'

const admin = asStaff('admin')
const manager = asStaff('storeOwner')
const list = STAFF_ROUTES.orders

/**
 * Takes the order number, not the numeric id of a record, although the query calls it id.
 */
const details = (number: string) => `${ORDER_ROUTES.details}?id=${number}`
/**
 * Clicks the radios in the order given. The order counts for "staff-orders-ship-platform", which
 * picks 送货 before 第三方配送.
 */
const choosing =
  (...names: string[]) =>
  async (app: App) => {
    // Playwright matches part of a name by default; exact keeps a longer label that contains this
    // one from matching too.
    for (const name of names) await app.screen.getByRole('radio', { name, exact: true }).click()
  }

export default [
  { name: 'staff-orders-list', url: list, ...admin, shows: ORDERS.toShip },
  {
    name: 'staff-orders-list-store',
    // The call is there for its effect on the shop. && passes the list address on only because the
    // call returns something truthy; a falsy result would itself become the url.
    url: (shop) => awaitingCourier(shop) && list,
    ...manager,
    shows: '今天 17:00-18:00',
  },
  { name: 'staff-orders-filters', url: list, ...admin, act: tapping('筛选'), shows: '按订单来源' },
  { name: 'staff-orders-price', url: list, ...admin, act: tapping('一键改价'), shows: '商品邮费' },
  { name: 'staff-orders-couriers', url: list, ...manager, act: tapping('改派'), shows: '孙立夏' },
  { name: 'staff-orders-unpaid', url: details(ORDERS.unpaid), ...admin, shows: '支付剩余：' },
  {
    name: 'staff-orders-remark',
    url: details(ORDERS.shipped),
    ...admin,
    act: tapping('订单备注'),
    shows: '多放一个冰袋',
  },
  {
    name: 'staff-orders-gifts-locked',
    url: (shop) => {
      // Set before the address is returned, so the page finds the switch already on when it asks
      // for the order.
      erp(shop).open = true
      return details(ORDERS.withGifts)
    },
    ...admin,
    shows: '[赠品]',
  },
  {
    name: 'staff-orders-packages',
    url: (shop) => {
      const order = orderByNumber(shop, ORDERS.toShip)
      // Ships a single piece of the first cart line, which gives the order a first package to
      // show. The order must have at least one cart line, as the ! asserts.
      shipPieces(shop, order, BY_EXPRESS, [{ cart_id: order.cartInfo[0]!.id, cart_num: 1 }])
      return details(order.order_id)
    },
    ...admin,
    shows: '订单包裹1',
  },
  {
    name: 'staff-orders-by-courier',
    url: details(ORDERS.byCourier),
    ...admin,
    act: (app) => app.text('配送员电话').scrollIntoViewIfNeeded(),
    shows: '配送员电话',
  },
  { name: 'staff-orders-card', url: details(ORDERS.cardItem), ...admin, shows: '卡项权益' },
  { name: 'staff-orders-codes', url: details(ORDERS.virtualCards), ...admin, shows: '卡密发货' },
  { name: 'staff-orders-reservation', url: details(ORDERS.reservation), ...admin, shows: '预约人数' },
  {
    name: 'staff-orders-guest-at-table',
    url: (shop) => {
      const order = staffOrderDetail(shop, orderByNumber(shop, ORDERS.done))
      const table_info = { category: { name: '大厅' }, table_number: 8, number_diners: 3 }
      // The overrides follow the spread, so uid 0, type 10 and the table win over the values of
      // the finished order, in a new object that leaves the outer fields of the original alone.
      // Category 大厅 and table 8 give the expected "大厅 (8号)".
      shop.spoil(/^admin\/order\/detail\//, { data: { ...order, uid: 0, type: 10, table_info } })
      return details(order.order_id)
    },
    ...admin,
    shows: '大厅 (8号)',
  },
  { name: 'staff-orders-ship-express', url: shippingPage, ...admin, shows: '青禾速运' },
  {
    name: 'staff-orders-ship-waybill',
    url: shippingPage,
    ...admin,
    act: choosing('电子面单打印'),
    shows: '一联面单',
  },
  {
    name: 'staff-orders-ship-platform',
    url: shippingPage,
    ...admin,
    act: choosing('送货', '第三方配送'),
    shows: 'UU跑腿',
  },
  {
    name: 'staff-orders-ship-split',
    // The other shipping rows hand over shippingPage itself as the url; this one wraps it to pass
    // the two extra query values along with the shop.
    url: (shop) => shippingPage(shop, { orderStatus: '4', productType: '3' }),
    ...admin,
    shows: '实付款',
  },
] satisfies PageCase[]
