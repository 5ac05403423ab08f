/*
 * Page cases for pages drawn from a stored design: home, official site and special pages. Some
 * change the shop first, to bring up coupons, an empty design or a failed load.
 */
import { DESIGN } from '#demo/content/designs/ids'
import { publishDesign } from '#demo/content/designs/state'
import { couponPopups } from '#demo/marketing/coupons/routes'
import { COUPONS } from '#demo/marketing/coupons/state'
import type { PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

export default [
  { name: 'home', url: ROUTES.home, shows: /已售/ },
  {
    name: 'home-category',
    url: ROUTES.home,
    // The name can occur more than once on the home page, so the first match is clicked.
    act: (app) => app.text('新鲜果蔬').first().click(),
    shows: '赣南脐橙',
  },
  {
    name: 'home-coupon-popup',
    as: 'newcomer',
    // Replaces today's popup list with four coupons before the newcomer arrives.
    url(shop) {
      couponPopups(shop).today = [COUPONS.produce, COUPONS.brand, COUPONS.gift, COUPONS.bigOrder]
      return ROUTES.home
    },
    shows: '恭喜获得',
  },
  {
    name: 'home-offline',
    url(shop) {
      shop.spoil(/^diy\/get_diy/, { offline: true })
      return ROUTES.home
    },
    shows: '网络连接断开',
  },
  { name: 'official', url: ROUTES.official, shows: '合作农场' },
  {
    name: 'official-empty',
    // An empty block list is still a published design, and the page has to answer it with a
    // notice.
    url(shop) {
      publishDesign(shop, DESIGN.official, [])
      return ROUTES.official
    },
    shows: '官网内容正在建设中',
  },
  { name: 'special', url: `${ROUTES.special}?id=${DESIGN.breakfast}`, shows: '再添一份水果' },
  {
    name: 'special-my-store',
    as: 'storeOwner',
    url: `${ROUTES.special}?id=0&title=我的店铺`,
    shows: '批发代理',
  },
] satisfies PageCase[]
