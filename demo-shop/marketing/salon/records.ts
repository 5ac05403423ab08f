/*
 * Builds the API's records from events and sign-ups, reading the shop's state afresh on each call.
 * The event record is the base: the details add the user's own sign-up to it, and a sign-up record
 * embeds the event it belongs to. Nothing here changes state.
 */
import type { SalonEvent, SalonSignup } from '@/api/marketing/salon'
import { minuteText } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { invoiceablePayments } from '../../trade/invoices/payments'
import { CATEGORIES, type Salon } from './events'
import {
  entryCode,
  OPEN,
  owesFee,
  salonById,
  seatsTaken,
  signupFor,
  signupNumber,
  stateOf,
  STATUS,
  type Signup,
} from './state'

/**
 * Indexed by the values of STATUS, so the order must follow them.
 */
const STATUS_TEXTS = ['待审核', '报名成功', '已拒绝', '已取消', '已核销']

const VENUE = {
  address: '杭州市西湖区文三路 168 号禾岚美食课堂',
  latitude: '30.2765',
  longitude: '120.1302',
  contact_name: '禾老师',
  contact_phone: '13900000088',
}

const description = (title: string) =>
  `<p>「${title}」由禾岚的老师现场带领，从认识食材讲起，边学边尝，零基础也能轻松跟上。</p>
  <p><strong>活动安排</strong></p>
  <p>签到茶点、讲解示范、分组动手、品尝答疑。</p>
  <p>食材和工具均已备好，离场时还有一份伴手礼。</p>`

export function eventRecord(shop: Shop, salon: Salon): SalonEvent {
  const { id, title, quota, price } = salon
  const image = `/uploads/salon/${salon.scene}.png`
  const taken = seatsTaken(shop, salon)
  const status_text = stateOf(shop, salon)
  // A price of "0.00" gives is_free 1. Without a quota surplus_quota is 0 although sign-up may be
  // open, so can_sign is the field that tells.
  return {
    ...{ id, title, image, quota, price, status_text, ...VENUE },
    slider_image: [image, '/uploads/goods/cooking-class-wide.png'],
    category_name: CATEGORIES.find((category) => category.id === salon.categoryId)?.name,
    start_time_str: minuteText(salon.start),
    end_time_str: minuteText(salon.end),
    end_time: salon.end,
    sign_end_time_str: minuteText(salon.closes),
    surplus_quota: Math.max(quota - taken, 0),
    sign_count: taken,
    is_free: Number(!Number(price)),
    is_verify: 1,
    can_sign: status_text === OPEN,
    add_time: salon.added,
  }
}

export function detailsRecord(shop: Shop, uid: number, salon: Salon): SalonEvent {
  const event = eventRecord(shop, salon)
  const own = signupFor(shop, uid, salon)
  // A rejected or cancelled sign-up does not count as the user's own here, so such a user may sign
  // up again while the event is open.
  return {
    ...event,
    content: description(salon.title),
    can_sign: event.can_sign && !own,
    signup_info: own ? signupRecord(shop, own) : [],
  }
}

export function signupRecord(shop: Shop, signup: Signup): SalonSignup {
  const { id, name, phone, company, companions, people_num, status, paid, refusal } = signup
  const sign_no = signupNumber(signup)
  const hasCode = status === STATUS.successful || status === STATUS.writtenOff
  const paidText = status === STATUS.cancelled ? '已退款' : '已支付'
  // Cancelling leaves paid set, so a paid and cancelled sign-up reads as refunded, while one
  // cancelled before payment reads as unpaid. A pending one with a fee shows that it awaits
  // payment, not an audit. The entry code is given only once the sign-up has succeeded.
  return {
    ...{ id, sign_no, name, phone, company, companions, people_num, status, refusal },
    salon_id: signup.salonId,
    salon: eventRecord(shop, salonById(shop, signup.salonId)),
    add_time_str: minuteText(signup.time),
    status_text: owesFee(signup) ? '待支付' : (STATUS_TEXTS[status] ?? ''),
    pay_status: Number(paid),
    pay_status_text: paid ? paidText : '未支付',
    pay_price: signup.price,
    refund_status: Number(paid && status === STATUS.cancelled),
    verify_code: hasCode ? entryCode(signup) : '',
    is_invoiced: invoiceablePayments(shop).some(({ number, request }) => number === sign_no && request),
  }
}
