import { couponPopups } from '#demo/coupons/routes'
import { COUPONS } from '#demo/coupons/state'
import { DESIGN } from '#demo/designs/ids'
import { publishDesign } from '#demo/designs/state'
import type { PageCase } from '../support/pages'

const HOME = '/pages/index/index'
const OFFICIAL = '/pages/official/index'
const SPECIAL = '/pages/member/special/index'

export default [
  { name: 'home', url: HOME, shows: /已售/ },
  {
    name: 'home-category',
    url: HOME,
    act: (app) => app.text('新鲜果蔬').first().click(),
    shows: '赣南脐橙',
  },
  {
    name: 'home-coupon-popup',
    as: 'newcomer',
    url(shop) {
      couponPopups(shop).today = [COUPONS.produce, COUPONS.brand, COUPONS.gift, COUPONS.bigOrder]
      return HOME
    },
    shows: '恭喜获得',
  },
  {
    name: 'home-offline',
    url(shop) {
      shop.spoil(/^diy\/get_diy/, { offline: true })
      return HOME
    },
    shows: '网络连接断开',
  },
  { name: 'official', url: OFFICIAL, shows: '合作农场' },
  {
    name: 'official-empty',
    url(shop) {
      publishDesign(shop, DESIGN.official, [])
      return OFFICIAL
    },
    shows: '官网内容正在建设中',
  },
  { name: 'special', url: `${SPECIAL}?id=${DESIGN.breakfast}`, shows: '再添一份水果' },
  { name: 'special-my-store', as: 'storeOwner', url: `${SPECIAL}?id=0&title=我的店铺`, shows: '批发代理' },
] satisfies PageCase[]
