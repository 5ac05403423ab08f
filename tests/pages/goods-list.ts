/*
 * Lists page cases for the goods list, its filter, the cart popup and the search page. The popup
 * rows share one base that prepares the cart and address, and differ in the buttons tapped after
 * the popup is opened. Plain list rows steer the page through query parameters instead.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { searchesOf } from '#demo/catalogue/goods/history'
import { GOODS } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import type { App } from '../support/app'
import { FREE_STORE_CHOICE, offerCart, tapCart } from '../support/goodsList'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const url = ROUTES.goodsList
/**
 * Spread into the popup rows before their own `act` and `shows`. `as const` keeps `as` the literal
 * 'shopper' instead of widening it to string, which the `satisfies` check at the end depends on.
 */
const withPopup = {
  url(shop: Shop) {
    offerCart(shop)
    return `${url}?productId=${GOODS.manySkus}`
  },
  as: 'shopper',
  storage: FREE_STORE_CHOICE,
} as const

/**
 * Builds an action in two stages: open the cart for 红富士, then tap the given buttons. `inPopup()`
 * passes no buttons, so that row looks at the popup as it first opens.
 */
const inPopup =
  (...buttons: (string | RegExp)[]) =>
  async (app: App) => {
    await tapCart(app, '红富士')
    await app.tap(...buttons)
  }

export default [
  { name: 'goods-list', url, shows: /红富士/ },
  {
    name: 'goods-list-rows',
    url: `${url}?sid=11&useMinPrice=满99元可用`,
    act: tapping('切换为列表'),
    shows: /评分/,
  },
  {
    name: 'goods-list-order-menu',
    url: `${url}?source=supplier`,
    act: tapping('综合排序'),
    shows: '好评优先',
  },
  { name: 'goods-list-empty', url: `${url}?searchValue=榴莲`, shows: '猜你喜欢' },
  {
    name: 'goods-list-filter',
    url,
    act: tapping('筛选', '山野集', '有机认证'),
    shows: '商品标签',
  },
  { name: 'goods-list-popup', ...withPopup, act: inPopup(), shows: /林小满/ },
  { name: 'goods-list-popup-pick-up', ...withPopup, act: inPopup('到店核销'), shows: /西湖文三店/ },
  {
    name: 'goods-list-popup-stores',
    ...withPopup,
    act: inPopup('到店核销', /西湖文三店/),
    shows: /滨江星光店/,
  },
  { name: 'goods-list-popup-addresses', ...withPopup, act: inPopup(/林小满/), shows: /林建国/ },
  {
    name: 'goods-search',
    url(shop) {
      // `push` has to reach the shopper's own stored history, so the uid here and the row's `as`
      // must name the same account.
      searchesOf(shop, ACCOUNTS.shopper.uid).push('赣南脐橙', '全麦吐司', '蜂蜜', '每日坚果', '水饺', '鸡蛋')
      return ROUTES.search
    },
    as: 'shopper',
    shows: '赣南脐橙',
  },
  { name: 'goods-search-suggestions', url: `${ROUTES.search}?searchVal=有机`, shows: /西兰花/ },
] satisfies PageCase[]
