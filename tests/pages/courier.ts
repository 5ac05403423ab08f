/*
 * Page cases for the courier's home, delivery and confirmation pages. Where the seeded orders
 * aren't enough, an address function ships another order by courier first.
 */
import type { Shop } from '#demo/core/shop'
import { BY_COURIER, orderByNumber, ORDERS, shipOrder } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { WRITE_OFF_ROUTES as PAGES } from '../support/writeOff'

/**
 * Ships one more order before the list loads.
 */
function homeWithTwoOrders(shop: Shop) {
  shipOrder(shop, ORDERS.withForm, BY_COURIER)
  return PAGES.courierHome
}

/**
 * Builds one order that has gifts, a custom form and a note, by copying the form from another
 * order. The changes are made before shipping, so the delivery page can show all of them at once.
 */
function withGiftsAndForm(shop: Shop) {
  const { custom_form } = orderByNumber(shop, ORDERS.withForm)
  Object.assign(orderByNumber(shop, ORDERS.withGifts), { store_id: 1, custom_form, mark: '到了请打电话' })
  shipOrder(shop, ORDERS.withGifts, BY_COURIER)
  return `${PAGES.delivery}?order_id=${ORDERS.withGifts}`
}

// prettier-ignore
const rows: PageCase[] = [
  { name: 'orders', url: homeWithTwoOrders, shows: '今天 18:00-19:00' },
  { name: 'delivered', url: PAGES.courierHome, act: (app) => app.tab('已配送').click(), shows: '送达时间：' },
  { name: 'statistics', url: PAGES.courierHome, act: (app) => app.tap('数据统计').then(() => app.tab('本月').click()), shows: '详细数据' },
  { name: 'stores', url: PAGES.courierHome, act: tapping('数据统计', '全部'), shows: '禾岚西湖文三店' },
  { name: 'detail', url: withGiftsAndForm, shows: '妈妈生日快乐' },
  { name: 'detail-proof', url: `${PAGES.delivery}?order_id=${ORDERS.deliveredWithProof}`, shows: '已交给本人' },
  { name: 'confirm', url: `${PAGES.deliveryProof}?order_id=${ORDERS.byCourier}`, shows: '林小满' },
]

/**
 * Here `as` follows the row, so no row can choose another account. `orders` is exported as
 * `courier-orders`.
 */
export default rows.map((row): PageCase => ({ ...row, as: 'courier', name: `courier-${row.name}` }))
