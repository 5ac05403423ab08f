import { searchesOf } from '#demo/goods/history'
import { GOODS } from '#demo/goods/state'
import { ACCOUNTS } from '#demo/users/state'
import type { App } from '../support/app'
import { FREE_STORE_CHOICE, GOODS_LIST, SEARCH, tapCart } from '../support/goodsList'
import type { PageCase } from '../support/pages'

const url = `/${GOODS_LIST}`
const withPopup = {
  url: `${url}?productId=${GOODS.manySkus}`,
  as: 'shopper',
  storage: FREE_STORE_CHOICE,
} as const

const inPopup =
  (...buttons: (string | RegExp)[]) =>
  async (app: App) => {
    await tapCart(app, '红富士')
    for (const name of buttons) await app.button(name).click()
  }

export default [
  { name: 'goods-list', url, shows: /红富士/ },
  {
    name: 'goods-list-rows',
    url: `${url}?sid=11&useMinPrice=满99元可用`,
    act: (app) => app.button('切换为列表').click(),
    shows: /评分/,
  },
  {
    name: 'goods-list-order-menu',
    url: `${url}?source=supplier`,
    act: (app) => app.button('综合排序').click(),
    shows: '好评优先',
  },
  { name: 'goods-list-empty', url: `${url}?searchValue=榴莲`, shows: '猜你喜欢' },
  {
    name: 'goods-list-filter',
    url,
    async act(app) {
      for (const name of ['筛选', '山野集', '有机认证']) await app.button(name).click()
    },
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
      searchesOf(shop, ACCOUNTS.shopper.uid).push('赣南脐橙', '全麦吐司', '蜂蜜', '每日坚果', '水饺', '鸡蛋')
      return `/${SEARCH}`
    },
    as: 'shopper',
    shows: '赣南脐橙',
  },
  { name: 'goods-search-suggestions', url: `/${SEARCH}?searchVal=有机`, shows: /西兰花/ },
] satisfies PageCase[]
