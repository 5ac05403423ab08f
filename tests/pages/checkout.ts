/*
 * Page cases for the checkout. An address function prepares the shop where needed, then has
 * `checkoutOf` build the link for the chosen goods. Where that call is given an account, the row
 * names the same one, so the goods and the visitor belong together.
 */
import { GOODS, storeProductId } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { checkoutSettings } from '#demo/trade/checkout/state'
import type { App } from '../support/app'
import { checkoutOf } from '../support/checkout'
import type { PageCase } from '../support/pages'

/**
 * Three goods with different traits share one order, so a single address serves the coupon,
 * address and gift cases.
 */
const basket = (shop: Shop) => checkoutOf(shop, [GOODS.memberPrice, GOODS.withGifts, GOODS.reportGoods])
/**
 * Uses the product id that store 1 has for these goods, not the general one.
 */
const cake = (shop: Shop) => checkoutOf(shop, [storeProductId(GOODS.storeDelivery, 1)])

/**
 * Settles before the tap, so that the button is used after the price has come in and not while it
 * is being worked out.
 */
const tapWhenPriced = (name: RegExp) => async (app: App) => {
  await app.settled()
  await app.button(name).click()
}

export default [
  { name: 'checkout', url: basket, as: 'shopper', shows: '优惠券抵扣' },
  {
    name: 'checkout-coupons',
    url: basket,
    as: 'shopper',
    act: tapWhenPriced(/^优惠券/),
    shows: /查看用券规则/,
  },
  { name: 'checkout-addresses', url: basket, as: 'shopper', act: tapWhenPriced(/林小满/), shows: '林建国' },
  {
    name: 'checkout-gifts',
    url: basket,
    as: 'shopper',
    act: tapWhenPriced(/本单可获得/),
    shows: '回购满49减10',
  },
  { name: 'checkout-store-form', url: cake, as: 'shopper', shows: '祝福语' },
  { name: 'checkout-add-ons', url: cake, as: 'shopper', act: tapWhenPriced(/去凑单/), shows: /红富士/ },
  {
    name: 'checkout-member',
    // The plain goods are marked undeliverable before the checkout is built, so the order holds
    // one item that can be sent and one that cannot.
    url(shop) {
      checkoutSettings(shop).undeliverable.push(GOODS.plain)
      return checkoutOf(shop, [GOODS.memberPrice, GOODS.plain], { as: 'distributor' })
    },
    as: 'distributor',
    shows: '会员运费优惠',
  },
  {
    name: 'checkout-points',
    url: (shop) => checkoutOf(shop, [GOODS.pointsItem], { query: { is_integral: 1 } }),
    as: 'shopper',
    shows: '500积分',
  },
  {
    name: 'checkout-unpriced',
    // Price answers arrive without any content, which has to end in a message instead of an empty
    // total.
    url(shop) {
      shop.spoil(/^order\/computed/, { data: [] })
      return basket(shop)
    },
    as: 'shopper',
    shows: '订单金额计算失败',
  },
  {
    name: 'checkout-unpaid',
    // Refusing just the payment lets the order itself be made, so the page has to say that it
    // exists though it is unpaid.
    url(shop) {
      shop.spoil('order/pay', { refuse: '支付失败' })
      return checkoutOf(shop, [GOODS.pointsItem], { query: { is_integral: 1 } })
    },
    as: 'shopper',
    act: tapWhenPriced(/提交订单/),
    shows: /订单已生成/,
  },
  {
    name: 'checkout-report',
    // Twenty pieces bought by a store owner, the one case here that sets a quantity.
    url: (shop) => checkoutOf(shop, [GOODS.reportGoods], { as: 'storeOwner', num: 20 }),
    as: 'storeOwner',
    shows: /禾岚食品总部/,
  },
  {
    name: 'checkout-card-item',
    url: (shop) => checkoutOf(shop, [GOODS.cardItem]),
    as: 'shopper',
    shows: '展开',
  },
  {
    name: 'checkout-reservation',
    url: (shop) => checkoutOf(shop, [GOODS.reservation], { as: 'newcomer' }),
    as: 'newcomer',
    shows: '联系电话',
  },
  {
    name: 'checkout-failed',
    // The shipping check fails as if offline; the store's name must appear all the same.
    url(shop) {
      shop.spoil('order/check_shipping', { offline: true })
      return cake(shop)
    },
    as: 'shopper',
    shows: '禾岚西湖文三店',
  },
] satisfies PageCase[]
