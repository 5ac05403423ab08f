/*
 * Gathers the page cases for merchant refunds and for the statistics pages. Rows run as admin
 * unless they name another account, because the export puts that default beneath each row. Refund
 * addresses depend on order ids that are looked up in the shop, so they are functions of it, while
 * the statistics addresses are fixed strings.
 */
import type { Shop } from '#demo/core/shop'
import { saleIn } from '#demo/trade/after-sales/state'
import type { SaleState } from '#demo/trade/after-sales/view'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { asStaff, STAFF_ROUTES } from '../support/staff'
import { REFUND_ROUTES, refundPageOf, STATISTICS_ROUTES } from '../support/staffRefunds'

const { platform, store, region } = STATISTICS_ROUTES
const list = STAFF_ROUTES.afterSales

/**
 * Works in two steps: the row picks the state when the module loads, and the sale in that state is
 * looked up once there is a shop to search.
 */
const details = (state: SaleState) => (shop: Shop) =>
  `${REFUND_ROUTES.details}?id=${saleIn(shop, state).order_id}&storeNum=1`
const refund = (shop: Shop) => refundPageOf(orderByNumber(shop, ORDERS.shipped))

const rows: PageCase[] = [
  { name: 'merchant-refunds-list', url: list, shows: '待退货(到店)' },
  { name: 'merchant-refunds-filters', url: list, act: tapping('筛选'), shows: '按订单来源' },
  {
    name: 'merchant-refunds-review',
    url: list,
    // Playwright refuses to click when several elements match, so the button is sought only inside
    // the article named after the sale under review.
    act: (app) =>
      app.screen
        .getByRole('article', { name: saleIn(app.shop, 'underReview').order_id })
        .getByRole('button', { name: '退款审核' })
        .click(),
    shows: '同意退款',
  },
  { name: 'merchant-refunds-details', url: details('underReview'), shows: '退款凭证：' },
  {
    name: 'merchant-refunds-details-end',
    url: details('refunded'),
    act: async (app) => {
      // Scrolling goes to the end as it is at that moment. Without this wait, details that arrive
      // later would push the end further down and out of view.
      await app.text('联系电话').waitFor()
      await app.scroll()
    },
    shows: /余额: ￥30.00 \+ 微信: ￥/,
  },
  { name: 'merchant-refunds-whole', url: refund, shows: '入残次品库' },
  {
    name: 'merchant-refunds-split',
    url: refund,
    act: async (app) => {
      // Splitting is chosen first, and 苹果 is ticked after that; the expected button then reads
      // 确认(2).
      await app.screen.getByRole('radio', { name: '分单退款' }).click()
      await app.checkbox('苹果').click()
    },
    shows: '确认(2)',
  },
  {
    name: 'merchant-refunds-logistics',
    url: `${REFUND_ROUTES.logistics}?orderId=${ORDERS.shipped}`,
    shows: '商家已发货，快递员已揽收',
  },
  { name: 'statistics-platform', url: platform, shows: /^¥ \d+/ },
  {
    name: 'statistics-store',
    url: `${store}?isManager=1`,
    ...asStaff('storeOwner'),
    act: tapping('本月'),
    shows: '金额',
  },
  { name: 'statistics-region', url: region, shows: '门店排行榜' },
  {
    name: 'statistics-region-ranking',
    url: region,
    act: async (app) => {
      await app.tap('本月', '销量')
      await app.scroll()
    },
    shows: '禾岚滨江星光店',
  },
  { name: 'statistics-region-dates', url: region, act: tapping('自定义'), shows: '开始时间' },
  { name: 'statistics-region-stores', url: region, act: tapping(/^全部门店/), shows: '选择门店' },
]

/**
 * Later spreads win, so "statistics-store" keeps its storeOwner account while the rows without one
 * get admin. Swapping the two spreads would turn that row into an admin case.
 */
export default rows.map((row) => ({ ...asStaff('admin'), ...row })) satisfies PageCase[]
