/*
 * Holds the page cases for stock, counts, bookings, reservations and writing off, all seen as the
 * store owner. Rows that need a special state use a function which alters the shop and returns the
 * address; the others use fixed addresses, some with the id of a demo record. Acts for the booking
 * page share one helper that adds a service before anything else is tapped.
 */
import { GOODS, productAtStore } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { COUNTS } from '#demo/staff/inventory/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { RESERVATIONS } from '#demo/trade/reservations/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { asStaff } from '../support/staff'
import { addService, STOCK_ROUTES as PAGES } from '../support/staffStock'
import { useUp } from '../support/writeOff'

function pool(shop: Shop) {
  // Takes one product off the shelf at store 1, which the "pool" row counts as "下架 1".
  productAtStore(shop, GOODS.apple, 1).is_show = 0
  return PAGES.pool
}

function reservations(shop: Shop) {
  // Moves the order to store 2, so that the store owner meets an order of another store and the
  // page says it cannot be written off here.
  orderByNumber(shop, ORDERS.timesCard).store_id = 2
  return PAGES.reservations
}

/**
 * Uses up one of the reservation's two places before the page opens, hence "已核销：1/2". useUp
 * returns an object whose id goes into the address.
 */
const writeOff = (shop: Shop) =>
  `${PAGES.writeOff}?id=${useUp(shop, orderByNumber(shop, ORDERS.reservation), [1]).id}`

async function batch(app: App) {
  await app.tap('批量管理')
  // nth counts from 0, so this ticks the second checkbox on the page.
  await app.screen.getByRole('checkbox').nth(1).click()
}

/**
 * The "booking" row passes this function as its act without further taps; "booking-sku" adds the
 * specification button, tapped after the quantity has been raised.
 */
async function booking(app: App, ...taps: (string | RegExp)[]) {
  await addService(app)
  await app.tap('增加数量', ...taps)
}

// prettier-ignore
const rows: PageCase[] = [
  { name: 'pool', url: pool, shows: '下架 1' },
  { name: 'pool-batch', url: pool, act: batch, shows: '全选本页' },
  { name: 'counts', url: PAGES.counts, shows: '月末例行盘点' },
  { name: 'counts-dates', url: PAGES.counts, act: tapping('创建日期'), shows: '开始时间' },
  { name: 'count-draft', url: `${PAGES.countEditor}?id=${COUNTS.draft}`, shows: '盘亏-3' },
  { name: 'count-new', url: PAGES.countEditor, shows: '-0' },
  { name: 'booking-lookup', url: PAGES.booking, act: (app) => app.textbox('手机号').fill('小'), shows: '13800000001' },
  { name: 'booking', url: PAGES.booking, act: booking, shows: '316' },
  { name: 'booking-sku', url: PAGES.booking, act: (app) => booking(app, /^规格/), shows: '下午场' },
  { name: 'bookable', url: PAGES.bookable, shows: '周末亲子烘焙课' },
  { name: 'reservations', url: reservations, shows: '非本店预约单，无核销权限' },
  { name: 'reservation', url: `${PAGES.reservation}?id=${RESERVATIONS.waiting}`, shows: '花生过敏' },
  { name: 'reservation-in-service', url: `${PAGES.reservation}?id=${RESERVATIONS.homeVisit}`, shows: '陈师傅' },
  { name: 'write-off', url: writeOff, shows: '已核销：1/2' },
]

/**
 * The account is spread after the row and would replace one set there, so a row cannot choose its
 * own, unlike in the refund cases.
 */
export default rows.map((row) => ({ ...row, ...asStaff('storeOwner'), name: `stock-${row.name}` }))
