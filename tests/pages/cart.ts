import { GOODS } from '#demo/goods/state'
import { promotions } from '#demo/goods/offers'
import type { App } from '../support/app'
import { CART, keepCartOpen, putInCart } from '../support/cart'
import type { PageCase } from '../support/pages'

/** Opens the cart again, this time to stay, and taps a button. */
const stay = (button?: string | RegExp) => async (app: App) => {
  await keepCartOpen(app.page)
  await app.open(CART)
  await app.settled()
  if (button) await app.button(button).first().click()
}

export default [
  { name: 'cart', url: CART, as: 'shopper', act: stay(), shows: '失效商品(1)' },
  { name: 'cart-empty', url: CART, act: stay(), shows: '暂无商品，去加点别的吧～' },
  { name: 'cart-breakdown', url: CART, as: 'shopper', act: stay(/查看详情/), shows: '金额明细' },
  { name: 'cart-coupons', url: CART, as: 'shopper', act: stay('优惠券'), shows: /查看用券规则/ },
  { name: 'cart-spec', url: CART, as: 'shopper', act: stay('重选'), shows: '确定' },
  {
    name: 'cart-edit',
    url(shop) {
      promotions(shop)[1]!.productIds.push(GOODS.onPromotion)
      putInCart(shop, GOODS.wholesaleCase, 5)
      return CART
    },
    as: 'shopper',
    act: stay('管理'),
    shows: '部分活动不能叠加',
  },
] satisfies PageCase[]
