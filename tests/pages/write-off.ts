/*
 * Sets out the page cases for writing off orders, cards and red packets at the counter, all as the
 * store owner. Many start from one partly used basket: a function builds it in the shop, uses up
 * some pieces and puts its id, or the shopper's member code, into the address. Codes are typed
 * through a shared act. Each call builds another basket, so a row should call for it once.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { packetCode, PACKETS } from '#demo/money/red-packets/state'
import { memberCodeOf, writeOffs } from '#demo/staff/write-off/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { asStaff } from '../support/staff'
import { pickUpOrder, useUp, WRITE_OFF_ROUTES as PAGES } from '../support/writeOff'

// prettier-ignore
const basket = (shop: Shop) =>
  useUp(shop, pickUpOrder(shop, [[GOODS.pickUp, 3], [GOODS.milk, 2], [GOODS.bread, 1]]), [1, 0, 1])

/**
 * Of the 3, 2 and 1 pieces ordered, the counts [1, 0, 1] leave 2, 2 and 0. Two kinds of goods are
 * thus still open when the page is shown.
 */
const goodsPage = (shop: Shop) => `${PAGES.goods}?auth=4&let=1&id=${basket(shop).id}`

function orderList(shop: Shop) {
  // Called only for the order it leaves in the shop; the address finds orders by member code, so
  // the id is not needed.
  basket(shop)
  return `${PAGES.orders}?auth=4&code=${memberCodeOf(ACCOUNTS.shopper.uid)}`
}

/**
 * Counts stand for the items of the order in turn: [0, 3, 0, 1] uses three of the second and one
 * of the fourth, and [2] uses a times card twice.
 */
const usedCard = (shop: Shop, number: string, counts: number[]) =>
  useUp(shop, orderByNumber(shop, number), counts).id

function records(shop: Shop) {
  const order = basket(shop)
  // Moves the write-offs made so far back in time, so that the next one gets a clearly later time.
  // This has to happen between the two: after the second useUp, both would shift and their
  // distance would stay the same.
  for (const entry of writeOffs(shop)) entry.time -= 4000
  return `${PAGES.records}?id=${useUp(shop, order, [0, 2]).id}`
}

/**
 * Returns an act for one code. The tab for typing by hand comes first, then the field is filled
 * and the query sent; the same steps serve a wrong code and a valid packet code.
 */
const typing = (code: string) => async (app: App) => {
  await app.tab('手动输入').click()
  await app.textbox('核销码').fill(code)
  await app.tap('查询')
}

// prettier-ignore
const rows: PageCase[] = [
  { name: 'entry', url: `${PAGES.entry}?auth=4`, shows: '点击扫码' },
  { name: 'entry-typed', url: `${PAGES.entry}?auth=4`, act: typing('5200A'), shows: '请输入正确的核销码' },
  { name: 'packet', url: PAGES.redPacket, shows: '到店尝鲜红包' },
  { name: 'packet-found', url: PAGES.redPacket, act: typing(packetCode(PACKETS.waiting)), shows: '周末加餐红包' },
  { name: 'orders', url: orderList, shows: '部分核销' },
  { name: 'orders-panel', url: orderList, act: (app) => app.text('下单时间').first().click(), shows: '已核销1件' },
  { name: 'goods', url: goodsPage, shows: '一键核销(2)' },
  { name: 'goods-done', url: goodsPage, act: tapping('一键核销(2)', '确认'), shows: '该订单仍有其他待核销商品' },
  { name: 'card', url: (shop) => `${PAGES.cardItem}?auth=4&id=${usedCard(shop, ORDERS.cardItem, [0, 3, 0, 1])}`, shows: '剩余数量：5' },
  { name: 'counted', url: (shop) => `${PAGES.countedCard}?auth=4&id=${usedCard(shop, ORDERS.timesCard, [2])}`, shows: '核销2次' },
  { name: 'records', url: records, shows: '许小禾' },
  { name: 'result', url: `${PAGES.result}?id=${ORDERS.toWriteOff}`, shows: '订单已全部核销' },
  { name: 'result-none', url: PAGES.result, shows: '暂无待核销订单' },
  { name: 'contact', url: PAGES.contactCard, shows: '扫码进店' },
]

/**
 * The spread account overrides any in the row, and the prefix is added last: "goods" becomes
 * "write-off-goods".
 */
export default rows.map((row) => ({ ...row, ...asStaff('storeOwner'), name: `write-off-${row.name}` }))
