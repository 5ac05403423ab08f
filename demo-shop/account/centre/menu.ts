/*
 * Holds the user centre's menu as rows of name, icon, address and audiences, and picks the rows
 * for one user. The groups only set the order, because MENU joins them and menuOf returns a flat
 * list. An account audience is settled by uid, whereas 'promoter' is read from the user's record
 * on each call, so a menu can change while the shop runs.
 */
import type { MenuEntry } from '@/api/account/userCentre'
import type { Shop } from '../../core/shop'
import { ACCOUNTS, users, type AccountName } from '../users/state'

/** One of the accounts, or whoever promotes the shop by now. */
type Audience = AccountName | 'promoter'

/** Without an audience, an entry is everybody's. */
type Row = [name: string, icon: string, url: string, ...audiences: Audience[]]

// prettier-ignore
const STAFF: Row[] = [
  ['平台工作台', 'dashboard-fill', '/pages/merchant/work/index', 'admin'],
  ['门店工作台', 'store-3-fill', '/pages/merchant/work/store', 'storeOwner', 'clerk'],
  ['配送工作台', 'e-bike-2-fill', '/pages/merchant/distribution/index', 'courier'],
  // The app takes an entry named "订单核销" to the red packets, whatever its address.
  ['扫码核销', 'qr-scan-2-fill', '/pages/merchant/order_cancellation/index?auth=1', 'admin'],
  ['扫码核销', 'qr-scan-2-fill', '/pages/merchant/order_cancellation/index?auth=4', 'storeOwner', 'clerk'],
  ['红包核销', 'red-packet-fill', '/pages/merchant/redpacket_writeoff/index', 'storeOwner', 'clerk'],
  ['库存盘点', 'archive-2-fill', '/pages/merchant/inventory/count', 'storeOwner'],
  ['新增盘点', 'barcode-box-fill', '/pages/merchant/inventory/add', 'storeOwner'],
  ['店员推广', 'qr-code-fill', '/pages/store_spread/index', 'storeOwner', 'clerk'],
  ['区域统计', 'pie-chart-2-fill', '/pages/merchant/agent/index', 'admin'],
]

/**
 * Six rows are open to everybody; the two with an audience are for the shopper account alone.
 */
const SHOPPING: Row[] = [
  ['地址管理', 'map-pin-2-fill', '/pages/mine/user_address_list/index'],
  ['我的收藏', 'star-fill', '/pages/mine/user_goods_collection/index'],
  ['浏览记录', 'footprint-fill', '/pages/mine/visit_list/index'],
  ['我的预约', 'calendar-check-fill', '/pages/trade/reservation_list/index'],
  ['售后退款', 'exchange-cny-fill', '/pages/mine/user_return_list/index'],
  ['发票管理', 'bill-fill', '/pages/mine/user_invoice_list/index'],
  ['充值开票', 'file-paper-2-fill', '/pages/mine/user_recharge_invoice/index', 'shopper'],
  ['培训开票', 'coupon-2-fill', '/pages/mine/user_salon_invoice/index', 'shopper'],
]

/**
 * The last two rows depend on the user's is_promoter flag, not on an account, so they appear as
 * soon as the flag is set.
 */
const WALLET: Row[] = [
  ['每日签到', 'calendar-todo-fill', '/pages/mine/user_sign/index'],
  ['积分明细', 'coins-fill', '/pages/mine/user_integral_detail/index'],
  ['我的红包', 'red-packet-fill', '/pages/mine/red_packet/index'],
  ['算力充值', 'flashlight-fill', '/pages/mine/user_payment/index'],
  ['到店付款', 'wallet-3-fill', '/pages/member/offline_pay/index'],
  ['佣金提现', 'bank-card-fill', '/pages/mine/user_cash/index', 'promoter'],
  ['提现记录', 'file-list-3-fill', '/pages/mine/user_withdrawal/index', 'promoter'],
]

/**
 * Several audiences on a row are alternatives, and one match is enough. From this group the
 * newcomer gets the first four rows, and the distributor gets five: the two open ones and the last
 * three.
 */
const MEMBERSHIP: Row[] = [
  ['激活会员', 'vip-crown-2-fill', '/pages/member/vip_active/index'],
  ['会员中心', 'vip-diamond-fill', '/pages/member/vip_paid_active/index', 'shopper', 'newcomer'],
  ['会员卡激活', 'vip-fill', '/pages/member/vip_grade_active/index', 'newcomer'],
  ['会员优惠券', 'coupon-3-fill', '/pages/member/vip_coupon/index'],
  ['消费记录', 'receipt-fill', '/pages/member/record_list/index', 'shopper', 'distributor'],
  ['会员协议', 'file-text-fill', '/pages/member/vip_clause/index', 'distributor'],
  ['服务协议', 'file-shield-2-fill', '/pages/member/vip_agreement/index', 'distributor'],
]

const ACTIVITIES: Row[] = [
  ['新人专享', 'gift-fill', '/pages/activity/new_customer/index', 'newcomer'],
  ['大转盘', 'gift-2-fill', '/pages/trade/lottery/wheel/index'],
  ['我的奖品', 'award-fill', '/pages/trade/lottery/grids/record'],
]

/**
 * Every row names the same two accounts, so the distributor, the store owner and the other
 * accounts get nothing from this group.
 */
const APPLICATIONS: Row[] = [
  ['开店申请', 'store-2-fill', '/pages/merchant/shop_apply/index', 'shopper', 'newcomer'],
  ['分销员申请', 'user-star-fill', '/pages/distribution/distributor/apply', 'shopper', 'newcomer'],
  ['供应商入驻', 'truck-fill', '/pages/merchant/supplier/index', 'shopper', 'newcomer'],
]

// prettier-ignore
const DISTRIBUTION: Row[] = [
  ['分销中心', 'share-circle-fill', '/pages/distribution/user_spread_user/index', 'promoter'],
  ['我的邀请码', 'mail-send-fill', '/pages/distribution/my_invite/index', 'promoter'],
  ['升级专区', 'vip-diamond-fill', '/pages/distribution/level_upgrade/index', 'promoter'],
]

const SERVICE: Row[] = [
  ['消息中心', 'notification-3-fill', '/pages/mine/message_center/messageDetail'],
  ['商品排行', 'trophy-fill', '/pages/recommend/rank/index'],
  ['新闻动态', 'newspaper-fill', '/pages/share/news_list/index'],
  ['邀请好友', 'user-add-fill', '/pages/share/invite_friend/index'],
  ['意见反馈', 'feedback-fill', '/pages/share/customer_list/feedback'],
  ['联系客服', 'customer-service-2-fill', '/pages/share/customer_list/chat'],
  ['账号设置', 'settings-3-fill', '/pages/mine/user_set/index'],
]

/**
 * flat() removes one level, the groups, and leaves each row an array. Filtering and mapping keep
 * this order, so moving a group here moves it in the answer.
 */
const MENU = [STAFF, SHOPPING, WALLET, MEMBERSHIP, ACTIVITIES, APPLICATIONS, DISTRIBUTION, SERVICE].flat()

/**
 * The user centre's menu for one user. Guests, and whoever has registered since, get the newcomer's.
 * The app itself adds the store centre, the purchase zone and the AI tools.
 */
export function menuOf(shop: Shop, uid: number): MenuEntry[] {
  // The fallback is the ACCOUNTS object itself, because belongsTo compares accounts by identity.
  const account = Object.values(ACCOUNTS).find((each) => each.uid === uid) ?? ACCOUNTS.newcomer
  // Checks the real uid, not that of the fallback account: a promoter who registered later gets
  // the newcomer's rows and the promoter's.
  const isPromoter = users(shop).some((user) => user.uid === uid && user.is_promoter)
  const belongsTo = (audience: Audience) =>
    audience === 'promoter' ? isPromoter : ACCOUNTS[audience] === account
  // The pattern skips name, icon and url, leaving the audiences. The length test is needed because
  // some() is false for an empty list, which would hide the open rows. An icon becomes a picture
  // address: 'store-3-fill' gives /uploads/icons/store-3-fill.png.
  return MENU.filter(([, , , ...audiences]) => !audiences.length || audiences.some(belongsTo)).map(
    ([name, icon, url]) => ({ name, url, pic: shop.url(`/uploads/icons/${icon}.png`) }),
  )
}
