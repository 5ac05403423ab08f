import { centreDesign } from '#demo/centre/design'
import type { Shop } from '#demo/core/shop'
import type { PageCase } from '../support/pages'

const CENTRE = '/pages/user/index'
const VISITS = '/pages/mine/visit_list/index'
const FAVOURITES = '/pages/mine/user_goods_collection/index'
const PROFILE = '/pages/mine/user_info/index'

const styled = (member: number, order: number, menu: number, property?: number[]) => (shop: Shop) => {
  const design = centreDesign(shop)
  Object.assign(design.member, { style: member }, property && { property })
  design.order.style = order
  design.menu.style = menu
  return CENTRE
}

const tap =
  (name: string | RegExp): PageCase['act'] =>
  (app) =>
    app.button(name).click()

export default [
  { name: 'centre', url: CENTRE, as: 'shopper', shows: '等待付款' },
  { name: 'centre-guest', url: CENTRE, shows: '请点击授权' },
  { name: 'centre-member', url: CENTRE, as: 'distributor', shows: '推广达人 · 9.5折' },
  { name: 'centre-owner', url: CENTRE, as: 'storeOwner', shows: '店铺管理' },
  { name: 'centre-style-1', url: styled(1, 2, 1, [0, 1, 2, 3, 5]), as: 'shopper', shows: '限量兑神券' },
  { name: 'centre-style-3', url: styled(3, 3, 2), as: 'distributor', shows: /SVIP年卡 · 9\.0折 · \d{4}-/ },
  { name: 'centre-style-4', url: styled(4, 1, 3, [0, 1, 2, 6, 7, 8]), as: 'distributor', shows: '320.00' },
  { name: 'centre-style-5', url: styled(5, 2, 1), as: 'shopper', shows: '13800000001' },
  { name: 'centre-staff-code', url: CENTRE, as: 'storeOwner', act: tap('店员推广'), shows: '店员推广码' },
  { name: 'visits', url: VISITS, as: 'shopper', shows: '售罄' },
  { name: 'visits-editing', url: VISITS, as: 'shopper', act: tap('管理'), shows: '移至收藏' },
  { name: 'visits-empty', url: VISITS, as: 'newcomer', shows: '猜你喜欢' },
  { name: 'favourites', url: FAVOURITES, as: 'shopper', shows: '件商品' },
  {
    name: 'favourites-recipes',
    url: `${FAVOURITES}?active=1`,
    as: 'shopper',
    act: tap('管理'),
    shows: '此菜谱已下架',
  },
  { name: 'settings', url: '/pages/mine/user_set/index', as: 'distributor', shows: 'ID：3' },
  { name: 'settings-agreements', url: '/pages/mine/user_agreement_list/index', shows: '注销协议' },
  {
    name: 'settings-cancellation',
    url: '/pages/mine/user_cancellation/index',
    as: 'shopper',
    shows: '账号注销风险',
  },
  { name: 'messages', url: '/pages/mine/message_center/messageDetail', as: 'shopper', shows: '订单已发货' },
  { name: 'profile', url: PROFILE, as: 'shopper', shows: '青岚' },
  {
    name: 'profile-phone',
    url: PROFILE,
    as: 'shopper',
    act: tap(/^手机号码/),
    shows: '更换已绑定的手机号？',
  },
  { name: 'profile-store-code', url: PROFILE, as: 'shopper', act: tap(/^店铺微信/), shows: '货款不走平台' },
] satisfies PageCase[]
