/*
 * Lists page cases for customer chat, news, invitations, live streams, ranking, the web view and
 * business cards. Live rows share one address and differ in the tab or button used. One chat row
 * posts messages into the shop first; other rows rely on what the shop already holds.
 */
import { postMessage } from '#demo/account/chat/state'
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { ordersOf } from '#demo/trade/orders/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * Matches by pattern, so a tab is found even when its label holds more than the given word.
 */
const pickTab = (name: RegExp) => (app: App) => app.tab(name).click()

/**
 * Fills the shopper's chat with cards and opens it for the shopper's first order. The row must
 * sign in as the same customer, and an account without orders would throw at the lookup.
 */
function chatWithCards(shop: Shop) {
  const customer = ACCOUNTS.shopper.uid
  const orderId = ordersOf(shop, customer)[0]!.order_id
  // Kind 5 carries a goods id as text. This one is written out, not taken from `GOODS`, unlike the
  // next message.
  postMessage(shop, { customer, kind: 5, msn: '99999' })
  postMessage(shop, { customer, kind: 5, msn: String(GOODS.orange) })
  // Kind 6 carries an order number, the same one that goes into the address.
  postMessage(shop, { customer, kind: 6, msn: orderId })
  return `${ROUTES.chat}?orderId=${orderId}`
}

export default [
  {
    name: 'chat',
    url: `${ROUTES.chat}?productId=${GOODS.strawberry}`,
    as: 'shopper',
    act: tapping('表情'),
    shows: '发送客服',
  },
  { name: 'chat-cards', url: chatWithCards, as: 'shopper', shows: /件商品/ },
  { name: 'chat-feedback', url: ROUTES.feedback, as: 'shopper', shows: /客服在线时间/ },
  { name: 'news-list', url: ROUTES.newsList, as: 'shopper', shows: /年货礼盒/ },
  { name: 'news-details', url: `${ROUTES.article}?id=2`, shows: '从产地到餐桌' },
  { name: 'invite-friend', url: ROUTES.invite, as: 'distributor', shows: '麦子' },
  { name: 'invite-friend-empty', url: ROUTES.invite, as: 'lowerStore', shows: /暂无已邀请好友/ },
  { name: 'live-now', url: ROUTES.live, as: 'shopper', shows: /丹东草莓园/ },
  { name: 'live-previews', url: ROUTES.live, as: 'shopper', act: pickTab(/预告/), shows: '已预约 326' },
  { name: 'live-replays', url: ROUTES.live, as: 'shopper', act: pickTab(/回放/), shows: /时长 1小时42分/ },
  {
    name: 'live-jump',
    url: ROUTES.live,
    as: 'shopper',
    // Several streams may have this button, so the first is taken. The click leads to the jump
    // notice the row expects.
    act: (app) => app.button('去视频号看').first().click(),
    shows: '即将跳转微信视频号直播间',
  },
  { name: 'rank-list', url: ROUTES.ranking, shows: /人买过/ },
  { name: 'web-view-refused', url: `${ROUTES.webView}?url=ftp`, shows: '无法打开该链接' },
  { name: 'business-card', url: ROUTES.businessCard, as: 'distributor', shows: '周青岚' },
  { name: 'business-card-guest', url: ROUTES.businessCard, shows: '登录后查看我的名片' },
  {
    name: 'business-card-share',
    url: ROUTES.businessCard,
    as: 'distributor',
    act: tapping('分享名片'),
    shows: /邀请码 HL0003/,
  },
] satisfies PageCase[]
