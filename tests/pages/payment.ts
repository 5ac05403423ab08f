/*
 * Lists page cases for the cashier, the payment result and goods bundles. Result addresses come
 * from support helpers, some of which need the shop, so those rows pass a function.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { PRIZES } from '#demo/marketing/lottery/state'
import { ORDERS } from '#demo/trade/orders/state'
import { TOP_UPS } from '#demo/trade/payment/topUps'
import { tapping, type PageCase } from '../support/pages'
import { cashierOf, draw, freshResult, reportResult, resultOf } from '../support/payment'
import { ROUTES } from '../support/routes'

const as = 'shopper'
const bundles = `${ROUTES.bundles}?id=${GOODS.inBundles}`

export default [
  { name: 'cashier', url: cashierOf(ORDERS.unpaid), as, shows: '(¥500.00)' },
  {
    name: 'cashier-membership',
    url(shop) {
      // Lowers the balance below the membership price, so the cashier has to report it as
      // insufficient. The expected text repeats this amount.
      userById(shop, ACCOUNTS.shopper.uid).now_money = '30.00'
      return cashierOf(TOP_UPS.vip, 'vip')
    },
    as,
    shows: '可用余额¥30.00（不足，请选其他方式）',
  },
  { name: 'pay-result', url: (shop) => freshResult(shop), as, shows: '获得100积分' },
  {
    name: 'pay-result-prize',
    // The goods prize is passed explicitly, while `pay-result` leaves that argument out. The
    // congratulation is expected after `draw` has run.
    url: (shop) => freshResult(shop, PRIZES.goods),
    as,
    act: draw,
    shows: '恭喜你获得',
  },
  { name: 'pay-result-unpaid', url: resultOf(ORDERS.unpaid), as, shows: '等待支付...' },
  { name: 'pay-result-report', url: reportResult, as, shows: '嘉禾优选' },
  { name: 'bundles', url: bundles, shows: '下午茶随心配' },
  { name: 'bundles-sku', url: bundles, act: tapping('中果,5斤装'), shows: '特大果' },
] satisfies PageCase[]
