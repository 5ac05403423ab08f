/*
 * Lists page cases for the order list, order details in many states and logistics. Detail
 * addresses are built from the names in `ORDERS`, so a row picks its state by picking an order.
 * Where no order has the wanted state, the row edits one in the demo shop first. The export signs
 * rows in as the shopper unless they say otherwise.
 */
import { MINUTE } from '#demo/core/clock'
import { saleIn } from '#demo/trade/after-sales/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const LOGISTICS = 'pages/trade/goods_logistics/index'
/**
 * Takes the key of an order, not its number, so a misspelt name fails type checking. Further
 * parameters can be appended, as `order-details-invoice` does with `&invoice=1`.
 */
const details = (name: keyof typeof ORDERS) => `${ROUTES.order}?order_id=${ORDERS[name]}`

const rows: PageCase[] = [
  { name: 'order-list', url: ROUTES.orderList, shows: '请在30分钟内完成支付' },
  {
    name: 'order-list-history',
    url: ROUTES.orderList,
    storage: { orderHistoryList: ['苹果', '鲜牛奶', '五常大米', ORDERS.shipped] },
    act: async (app) => {
      // Waits until an order is on screen before the search box is clicked, so that the click does
      // not race the loading list.
      await app.text('请在30分钟内完成支付').waitFor()
      await app.screen.getByRole('searchbox').click()
    },
    shows: '鲜牛奶',
  },
  {
    name: 'order-list-end',
    url: ROUTES.orderList,
    // Scrolling to the closing line brings the end of the list into view, where the cancelled
    // order is expected.
    act: (app) => app.text('没有更多内容啦~').scrollIntoViewIfNeeded(),
    shows: '交易取消',
  },
  { name: 'order-list-empty', url: `${ROUTES.orderList}?status=0&type=3`, shows: '暂无订单信息～' },
  { name: 'order-details-unpaid', url: details('unpaid'), shows: '立即支付' },
  {
    name: 'order-details-timed-out',
    url(shop) {
      // Unpaid orders have 30 minutes, as the list row's text says. Moving the creation time back
      // by just that much uses up the whole allowance, so the order shows as cancelled.
      orderByNumber(shop, ORDERS.unpaid).times.add -= 30 * MINUTE
      return details('unpaid')
    },
    shows: '已取消',
  },
  { name: 'order-details-combined', url: details('toShip'), shows: /余额: ￥30.00 \+ 微信: / },
  {
    name: 'order-details-shipped',
    url: details('shipped'),
    act: tapping('更多'),
    shows: '批量售后',
  },
  { name: 'order-details-gifts', url: details('withGifts'), shows: /^赠品$/ },
  {
    name: 'order-details-gift-drawer',
    url: details('withGifts'),
    act: tapping(/^赠品/),
    shows: '本单可获得以下赠品',
  },
  { name: 'order-details-form', url: details('withForm'), shows: '妈妈生日快乐' },
  { name: 'order-details-courier', url: details('byCourier'), shows: '预计送达时间：今天' },
  { name: 'order-details-proof', url: details('deliveredWithProof'), shows: '已交给本人' },
  { name: 'order-details-pick-up', url: details('toWriteOff'), shows: '未核销' },
  {
    name: 'order-details-code',
    url: details('timesCard'),
    act: tapping('出示核销码'),
    shows: '需要核销',
  },
  { name: 'order-details-card-item', url: details('cardItem'), shows: /剩余\d+次/ },
  { name: 'order-details-virtual', url: details('virtualCards'), shows: '复制全部' },
  {
    name: 'order-details-reservation',
    url: details('reservation'),
    storage: { BASIC_CONFIG: { cross_store_verification: 1 } },
    shows: /[1-9]家适用门店/,
  },
  { name: 'order-details-invoice', url: `${details('toShip')}&invoice=1`, shows: '确认提交' },
  {
    name: 'order-details-refunding',
    url: (shop) => {
      // Sets the refund fields on the order itself, without creating an after-sales record. The
      // explanation gives the page a message to show.
      Object.assign(orderByNumber(shop, ORDERS.toShip), { refund_status: 1, refund_explain: '买重复了' })
      return details('toShip')
    },
    shows: '退款留言',
  },
  {
    name: 'order-logistics',
    url: `${LOGISTICS}?orderId=${ORDERS.shipped}`,
    act: tapping('查看更多物流信息'),
    shows: '快递员已揽收',
  },
  {
    name: 'order-logistics-return',
    // The order number is read from an after-sales record at the `goodsSent` stage, so it has to
    // be looked up in the shop. `type=refund` asks for the return parcel instead of the delivery.
    url: (shop) => `${LOGISTICS}?orderId=${saleIn(shop, 'goodsSent').order_id}&type=refund`,
    shows: '查看更多物流信息',
  },
  { name: 'order-logistics-empty', url: `${LOGISTICS}?orderId=${ORDERS.byCourier}`, shows: '暂无物流信息' },
]

export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
