/*
 * Page cases for the personal centre and the pages reached from it: visits, favourites, settings,
 * messages and profile. The style cases change the centre's design in the shop before the page
 * opens; the others vary the account or tap something first. Several rows differ in the account
 * alone, because the same address shows a guest, a member and a store owner different things.
 */
import { centreDesign } from '#demo/account/centre/design'
import type { Shop } from '#demo/core/shop'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * Edits the shop's design object in place and returns the plain centre route, so the style comes
 * from the shop's data and not from the link. `styled(3, 3, 2)` sets member style 3, order style 3
 * and menu style 2.
 */
const styled = (member: number, order: number, menu: number, property?: number[]) => (shop: Shop) => {
  const design = centreDesign(shop)
  // Without `property` the last argument is undefined, which Object.assign skips, so the design
  // keeps the list it had.
  Object.assign(design.member, { style: member }, property && { property })
  design.order.style = order
  design.menu.style = menu
  return ROUTES.centre
}

export default [
  { name: 'centre', url: ROUTES.centre, as: 'shopper', shows: '等待付款' },
  { name: 'centre-guest', url: ROUTES.centre, shows: '请点击授权' },
  { name: 'centre-member', url: ROUTES.centre, as: 'distributor', shows: '创业团长 · 9.5折' },
  { name: 'centre-owner', url: ROUTES.centre, as: 'storeOwner', shows: '店铺管理' },
  { name: 'centre-style-1', url: styled(1, 2, 1, [0, 1, 2, 3, 5]), as: 'shopper', shows: '限量兑神券' },
  { name: 'centre-style-3', url: styled(3, 3, 2), as: 'distributor', shows: 'SVIP合伙人 · 9.0折' },
  { name: 'centre-style-4', url: styled(4, 1, 3, [0, 1, 2, 6, 7, 8]), as: 'distributor', shows: '320.00' },
  { name: 'centre-style-5', url: styled(5, 2, 1), as: 'shopper', shows: '13800000001' },
  {
    name: 'centre-staff-code',
    url: ROUTES.centre,
    as: 'storeOwner',
    act: tapping('店员推广'),
    shows: '店员推广码',
  },
  { name: 'visits', url: ROUTES.visits, as: 'shopper', shows: '售罄' },
  { name: 'visits-editing', url: ROUTES.visits, as: 'shopper', act: tapping('管理'), shows: '移至收藏' },
  { name: 'visits-empty', url: ROUTES.visits, as: 'newcomer', shows: '猜你喜欢' },
  { name: 'favourites', url: ROUTES.favourites, as: 'shopper', shows: '件商品' },
  {
    name: 'favourites-recipes',
    url: `${ROUTES.favourites}?active=1`,
    as: 'shopper',
    act: tapping('管理'),
    shows: '此菜谱已下架',
  },
  { name: 'settings', url: ROUTES.settings, as: 'distributor', shows: 'ID：3' },
  { name: 'settings-agreements', url: ROUTES.agreementList, shows: '注销协议' },
  {
    name: 'settings-cancellation',
    url: 'pages/mine/user_cancellation/index',
    as: 'shopper',
    shows: '账号注销风险',
  },
  { name: 'messages', url: ROUTES.messages, as: 'shopper', shows: '订单已发货' },
  { name: 'profile', url: ROUTES.profile, as: 'shopper', shows: '青岚' },
  {
    name: 'profile-phone',
    url: ROUTES.profile,
    as: 'shopper',
    act: tapping(/^手机号码/),
    shows: '更换已绑定的手机号？',
  },
  {
    name: 'profile-store-code',
    url: ROUTES.profile,
    as: 'shopper',
    act: tapping(/^店铺微信/),
    shows: '货款不走平台',
  },
] satisfies PageCase[]
