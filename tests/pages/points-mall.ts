/*
 * Lists page cases for the points mall: goods, packets, coupons, exchange records, the coupon
 * centre and the newcomer page. Two helpers prepare the shop and return an address, so they can
 * stand directly as a row's `url`. The finished exchange needs no such step, because its figures
 * travel in the query string.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { COUPONS } from '#demo/marketing/coupons/state'
import { buyCoupons, COUPON_OFFERS } from '#demo/marketing/points-mall/state'
import { checkoutSettings } from '#demo/trade/checkout/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const onTab = (name: string) => (app: App) => app.tab(name).click()

/**
 * Buys one of each offer through the shop's own purchase function instead of writing records by
 * hand. The purchases must come before the address is returned, and `tab=2` opens the coupon
 * records.
 */
function couponRecords(shop: Shop) {
  for (const id of [COUPON_OFFERS.small, COUPON_OFFERS.discount])
    buyCoupons(shop, ACCOUNTS.shopper.uid, id, 1)
  return `${ROUTES.exchangeRecords}?tab=2`
}

function newCustomer(shop: Shop) {
  // Changes the checkout settings of the whole shop, not of one customer. The amount is kept as
  // text with two decimals.
  checkoutSettings(shop).firstOrderSaving = '5.00'
  return ROUTES.newCustomer
}

/**
 * Starts without a question mark, which the row adds. `remain=12345` has no separator here; the
 * page is expected to format it as 12,345 分.
 */
const RESULT =
  'order_no=DH20261226000001&qty=2&spent=400&remain=12345&from=2026-12-26&to=2027-01-10' +
  '&title=买菜立减券&face=¥3&type_text=满减券&scope=全场通用&done_time=2026-12-26 09:30:12&pid=0'

const rows: PageCase[] = [
  { name: 'mall-goods', url: ROUTES.pointsMall, shows: '黄油曲奇' },
  { name: 'mall-goods-guest', url: ROUTES.pointsMall, as: undefined, shows: '积分不足，还差 500 分' },
  { name: 'mall-packets', url: ROUTES.pointsMall, act: onTab('红包'), shows: '到店尝鲜红包' },
  { name: 'mall-coupons', url: ROUTES.pointsMall, act: onTab('优惠券'), shows: '积分不足' },
  { name: 'mall-packet', url: `${ROUTES.packetExchange}?id=2`, shows: '消耗 500 积分兑换' },
  { name: 'mall-records-goods', url: ROUTES.exchangeRecords, shows: '500积分' },
  { name: 'mall-records-packets', url: `${ROUTES.exchangeRecords}?tab=1`, shows: '已过期，积分不予退还' },
  { name: 'mall-records-coupons', url: couponRecords, shows: '折扣券' },
  { name: 'mall-exchange', url: `${ROUTES.couponExchange}?id=${COUPON_OFFERS.discount}`, shows: '立即兑换' },
  {
    name: 'mall-exchange-denied',
    url: `${ROUTES.couponExchange}?id=${COUPON_OFFERS.large}`,
    shows: '还差 720 分',
  },
  { name: 'mall-exchange-confirm', url: `${ROUTES.couponExchangeConfirm}?id=1`, shows: '1,080 分' },
  { name: 'mall-exchange-done', url: `${ROUTES.couponExchangeDone}?${RESULT}`, shows: '12,345 分' },
  { name: 'mall-centre', url: ROUTES.couponCentre, shows: '海鲜尝鲜券' },
  { name: 'mall-centre-filter', url: ROUTES.couponCentre, act: tapping('价值', '筛选'), shows: '快过期' },
  { name: 'mall-coupon', url: `${ROUTES.couponDetails}?id=${COUPONS.brand}`, shows: '满100可用' },
  { name: 'mall-coupon-member', url: `${ROUTES.couponDetails}?id=${COUPONS.member}`, shows: '立即领取' },
  { name: 'mall-newcomer', url: newCustomer, shows: '新人即可获得100积分' },
  {
    name: 'mall-newcomer-goods',
    url: newCustomer,
    // Waits for the page to settle before scrolling, since the goods further down may not be there
    // earlier. Returning the chain lets the caller wait for the scroll too.
    act: (app) => app.settled().then(() => app.scroll()),
    shows: '首次下单享9折优惠哦～',
  },
  { name: 'mall-newcomer-rules', url: newCustomer, act: tapping('规则'), shows: '每单限购一件' },
]

/**
 * An `as: undefined` in a row still overwrites the default when spread. That is how
 * `mall-goods-guest` opens the page signed out, and leaving the key out would make it the shopper.
 */
export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
