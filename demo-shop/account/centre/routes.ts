/*
 * Answers the user centre's own requests and adds the list routes to them. Most answers are put
 * together on the spot from the state of orders, users, staff and stores; the system messages are
 * generated from three templates.
 */
import type * as api from '@/api/account/userCentre'
import { storeById } from '../../catalogue/stores/state'
import { refuse } from '../../core/call'
import { DAY, dateText, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { qrPicture } from '../../pictures/inline'
import { findStaff } from '../../staff/state'
import { boughtLines } from '../../trade/orders/order'
import { payDeadline, statusOf } from '../../trade/orders/records'
import { ordersOf } from '../../trade/orders/state'
import { userById } from '../users/state'
import { centreDesign } from './design'
import { listRoutes } from './listRoutes'
import { menuOf } from './menu'

const MESSAGES = [
  ['订单已发货', '您的订单已由冷链发出，请留意物流动态，签收后记得及时冷藏。'],
  ['优惠券到账', '一张新的优惠券已放入您的账户，下单时即可使用。'],
  ['本周上新', '当季果蔬已经上架，产地直采，欢迎尝鲜。'],
] as const

const MESSAGE_COUNT = 23

const messages = () =>
  Array.from({ length: MESSAGE_COUNT }, (_, index) => {
    // The remainder repeats the templates in turn: index 4 gives 4 % 3 = 1, the coupon. The
    // fallback only satisfies the type of an indexed read.
    const [title, content] = MESSAGES[index % MESSAGES.length] ?? MESSAGES[0]
    // Each message is a day older than the one before, so the list runs from newest to oldest.
    return { title, content, add_time: dateText(now() - index * DAY, 'YYYY-MM-DD 09:30') }
  })

export const centreRoutes = [
  ...listRoutes,

  get<typeof api.getCentreDesign>('menu/user', ({ shop, visitor }) => {
    const design = centreDesign(shop)
    // Copies the design and its menu before adding the entries, so one user's list never ends up
    // in the shop's stored design.
    return { diy_data: { ...design, menu: { ...design.menu, list: menuOf(shop, visitor) } } }
  }),

  get<typeof api.getOrderAdminData>('menu/date', (call) => {
    // Both tests must hold: an order past its deadline would give the page a countdown that has
    // already ended.
    const order = ordersOf(call.shop, call.uid).find(
      (each) => statusOf(each) === 'unpaid' && payDeadline(each) > now(),
    )
    if (!order) return {}
    return {
      not_pay_order: { img: boughtLines(order)[0]?.productInfo.image ?? '', stop_time: payDeadline(order) },
    }
  }),

  post<typeof api.setVisit>('user/set_visit', () => null),

  get<typeof api.getStaffCode>('store/staff/card/code', ({ shop, uid }) =>
    findStaff(shop, uid)?.role === 'store'
      ? { url: shop.url(`/pages/index/index?spid=${uid}`) }
      : refuse('您还不是门店店员'),
  ),

  get<typeof api.getMyInviter>('invite/my_inviter', ({ shop, uid }) => {
    const { spread_uid } = userById(shop, uid)
    // Zero or a missing spread_uid means nobody invited the user, and the lookup below needs a
    // real uid.
    if (!spread_uid) return []
    const { nickname, phone } = userById(shop, spread_uid)
    const store = storeById(shop, 1)
    return {
      spread_uid,
      nickname,
      phone,
      uid_show: spread_uid,
      store_id: store.id,
      store_name: store.name,
      store_phone: store.phone,
      store_wechat: 'helan_xihu',
      wechat_qrcode: qrPicture('helan_xihu'),
    }
  }),

  get<typeof api.getSystemMessages>('user/message_system/list', (call) => {
    // A user without orders has no messages, and the count is then 0 as well.
    const all = ordersOf(call.shop, call.uid).length ? messages() : []
    return { count: all.length, list: call.page(all) }
  }),
]
