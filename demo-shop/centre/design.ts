/*
 * Supplies the layout of the user centre: the member card, the order block, the service menu and
 * the posters. It is kept as state, not as a constant, so that styles can be changed while the
 * shop runs, and picture paths are turned into addresses of the shop when it is built.
 */
import type { MemberDesign, MenuDesign, OrderDesign, PosterDesign } from '@/api/userCentre'
import { defineState } from '../core/shop'

/**
 * Each row holds the label, the icon's file name without folder or extension, and the page to
 * open. The menu shows them in this order, and an icon needs an svg of that name under
 * /uploads/icons.
 */
const MENU = [
  ['购物车', 'shopping-cart-2-fill', '/pages/cart/index'],
  ['地址管理', 'map-pin-2-fill', '/pages/mine/user_address_list/index'],
  ['我的收藏', 'star-fill', '/pages/mine/user_goods_collection/index'],
  ['浏览记录', 'footprint-fill', '/pages/mine/visit_list/index'],
  ['我的预约', 'calendar-check-fill', '/pages/trade/reservation_list/index'],
  ['售后退款', 'exchange-cny-fill', '/pages/mine/user_return_list/index'],
  ['发票管理', 'bill-fill', '/pages/mine/user_invoice_list/index'],
  ['消息中心', 'notification-3-fill', '/pages/mine/message_center/messageDetail'],
  ['商品排行', 'trophy-fill', '/pages/recommend/rank/index'],
  ['新闻动态', 'newspaper-fill', '/pages/share/news_list/index'],
  ['邀请好友', 'user-add-fill', '/pages/share/invite_friend/index'],
  ['店员推广', 'qr-code-fill', '/pages/store_spread/index'],
  ['意见反馈', 'feedback-fill', '/pages/share/customer_list/feedback'],
  ['联系客服', 'customer-service-2-fill', '/pages/share/customer_list/chat'],
  ['账号设置', 'settings-3-fill', '/pages/mine/user_set/index'],
] as const

/**
 * One object for all four parts, so a change to one style leaves the others as they are.
 */
interface Design {
  member: MemberDesign
  order: OrderDesign
  menu: MenuDesign
  poster: PosterDesign
}

/** The user centre's design. Tests change the styles to draw the other variants. */
export const centreDesign = defineState((shop): Design => ({
  member: { style: 2, per_show_type: 0, property: [0, 1, 2, 3] },
  order: { style: 1 },
  menu: {
    is_show: 1,
    style: 1,
    title: '我的服务',
    copyUrl: 'https://www.helan.example/',
    list: MENU.map(([name, icon, url]) => ({ name, url, pic: shop.url(`/uploads/icons/${icon}.svg`) })),
  },
  poster: {
    is_show: 1,
    list: [
      { pic: shop.url('/uploads/posters/fruit.svg'), url: '/pages/trade/goods_list/index' },
      { pic: shop.url('/uploads/posters/gift.svg'), url: '/pages/trade/goods_search/index' },
    ],
  },
}))
