/*
 * Page cases for the cart, from empty to a mixed one being edited. Every row gets `keepCartOpen`
 * as its `before` step.
 */
import { promotions } from '#demo/catalogue/goods/offers'
import { GOODS } from '#demo/catalogue/goods/state'
import type { App } from '../support/app'
import { keepCartOpen, putInCart } from '../support/cart'
import type { PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const tapFirst = (name: string | RegExp) => async (app: App) => {
  // Waits for the cart to settle, then takes the first match, since several rows can offer the
  // same button.
  await app.settled()
  await app.button(name).first().click()
}

const rows: PageCase[] = [
  { name: 'cart', url: ROUTES.cart, as: 'shopper', shows: '失效商品(1)' },
  { name: 'cart-empty', url: ROUTES.cart, shows: '暂无商品，去加点别的吧～' },
  { name: 'cart-breakdown', url: ROUTES.cart, as: 'shopper', act: tapFirst(/查看详情/), shows: '金额明细' },
  { name: 'cart-coupons', url: ROUTES.cart, as: 'shopper', act: tapFirst('优惠券'), shows: /查看用券规则/ },
  { name: 'cart-spec', url: ROUTES.cart, as: 'shopper', act: tapFirst('重选'), shows: '确定' },
  {
    name: 'cart-edit',
    // Both changes are made before the cart opens: one more product joins the second promotion,
    // and five wholesale cases go in.
    url(shop) {
      promotions(shop)[1]!.productIds.push(GOODS.onPromotion)
      putInCart(shop, GOODS.wholesaleCase, 5)
      return ROUTES.cart
    },
    as: 'shopper',
    act: tapFirst('管理'),
    shows: '部分活动不能叠加',
  },
]

export default rows.map((row) => ({ before: keepCartOpen, ...row })) satisfies PageCase[]
