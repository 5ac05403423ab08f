/*
 * Page cases for asking for a refund, following it and sending goods back. Addresses are built
 * from orders and sales already in the demo shop, found by order name or by sale state, and the
 * rows get a default account on export.
 */
import type { Shop } from '#demo/core/shop'
import { saleIn } from '#demo/trade/after-sales/state'
import type { SaleState } from '#demo/trade/after-sales/view'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * The page needs three values of the same order, so they are read together from the shop instead
 * of being written out. `name` is a key of ORDERS, which keeps a mistyped order from compiling.
 */
const forOrder = (page: string, name: keyof typeof ORDERS) => (shop: Shop) => {
  const { id, order_id, store_id } = orderByNumber(shop, ORDERS[name])
  return `pages/trade/${page}/index?id=${id}&orderId=${order_id}&store_id=${store_id}`
}
/**
 * A sale is picked by its state, so a case depends on that state being present in the shop, not on
 * a fixed order number.
 */
const details = (state: SaleState) => (shop: Shop) =>
  `${ROUTES.refund}?order_id=${saleIn(shop, state).order_id}&isReturen=1`
const sendBack = (state: SaleState) => (shop: Shop) =>
  `${ROUTES.sendBack}?orderId=${saleIn(shop, state).order_id}`

const rows: PageCase[] = [
  {
    name: 'refund-batch',
    url: forOrder('goods_return_list', 'shipped'),
    // Ticks the item whose label contains 苹果 before the total is looked for.
    act: (app) => app.screen.getByRole('checkbox', { name: /苹果/ }).click(),
    shows: '实付款：',
  },
  { name: 'refund-apply', url: forOrder('goods_return', 'inAfterSales'), shows: /有\d个商品已申请售后/ },
  { name: 'refund-apply-times-card', url: forOrder('goods_return', 'timesCard'), shows: '退款次数' },
  {
    name: 'refund-apply-reasons',
    url: forOrder('goods_return', 'toReview'),
    act: tapping(/^申请原因/),
    shows: '商家发错货',
  },
  { name: 'refund-list', url: ROUTES.refundList, shows: '返件信息' },
  { name: 'refund-list-empty', url: ROUTES.refundList, as: 'newcomer', shows: '暂无退款订单～' },
  { name: 'refund-details-review', url: details('underReview'), shows: '有一盒在路上压坏了' },
  { name: 'refund-details-refused', url: details('refused'), shows: '再次申请' },
  { name: 'refund-details-sent', url: details('goodsSent'), shows: '退货信息' },
  { name: 'refund-details-refunded', url: details('refunded'), shows: /余额: ￥30.00 \+ ?微信: ￥/ },
  { name: 'refund-send-back', url: sendBack('toSend'), shows: '快递退回信息' },
  { name: 'refund-bring-back', url: sendBack('toBring'), shows: '查看位置' },
]

/**
 * The default comes before the row, so a row's own `as` wins: `refund-list-empty` stays with the
 * newcomer.
 */
export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
