/*
 * Builds the demo shopper's orders from a table, so that the pages have one for many situations.
 * Each entry is priced and created like a real purchase, then taken through the steps of
 * `order.ts` up to its stage, with times counted back from now. Its position in the table decides
 * both its id and its age, so moving an entry changes more than the display order. Invoices and
 * after-sales are added last, on the finished order.
 */
import Big from 'big.js'
import type { CustomFormField, CustomFormKind, CustomFormValue } from '@/api/trade/customForm'
import { ACCOUNTS } from '../../account/users/state'
import { GOODS, goodsPicture, storeProductId } from '../../catalogue/goods/state'
import { DAY, dayText, HOUR, MINUTE, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { seedAfterSales } from '../after-sales/seed'
import { priceOrder } from '../checkout/pricing'
import { ORDER_TYPE } from '../checkout/state'
import { seedInvoice, type SeededInvoice } from '../invoices/seed'
import {
  BY_COURIER,
  BY_EXPRESS,
  markCancelled,
  markPaid,
  markReceived,
  markShipped,
  newOrder,
  orderNumber,
  type Order,
} from './order'

/**
 * The order matters, as `seedOrder` compares positions: an order passes through each step up to
 * its own stage. `cancelled` stands before `paid`, so such an order is never paid.
 */
const STAGES = ['cancelled', 'unpaid', 'paid', 'shipped', 'received', 'reviewed'] as const

interface Seed {
  stage: (typeof STAGES)[number]
  /** Each product's id and quantity. */
  goods: [number, number][]
  /**
   * A function, because some details need the shop for picture addresses or the current time for
   * dates. They override the defaults of `newOrder`.
   */
  details?: (shop: Shop) => Partial<Order>
}

/**
 * The spaces in the address matter: the express route takes its second part as the city.
 */
const RECIPIENT = {
  real_name: '林小满',
  user_phone: ACCOUNTS.shopper.phone,
  user_address: '浙江省 杭州市 西湖区 翠苑街道 文三路388号桂花苑3幢602室',
}

/**
 * For the entries whose details set `store_id` to 1.
 */
const atStore = (productId: number) => storeProductId(productId, 1)

const filled = (name: CustomFormKind, label: string, value: CustomFormValue): CustomFormField => ({
  name,
  titleConfig: { value: label },
  value,
})

/**
 * The dates are one and three days after seeding, so they lie ahead whenever the demo starts.
 */
const cakeForm = (shop: Shop) => [
  filled('texts', '祝福语', '妈妈生日快乐'),
  filled('radios', '甜度', '少糖'),
  filled(
    'dateranges',
    '可收货日期',
    [1, 3].map((days) => dayText(now() + days * DAY)),
  ),
  filled('uploadPicture', '参考图片', [goodsPicture(shop, 'cake', '-2'), goodsPicture(shop, 'cake', '-3')]),
]

/**
 * Sets `delivery_type` before the order is shipped, which is how `seedOrder` knows to ship it by
 * courier rather than express.
 */
const byCourier = () => ({ store_id: 1, shipping_type: 3, store_delivery_type: 2, ...BY_COURIER })

/** The shopper's orders, newest first. */
// prettier-ignore
const SEEDS = {
  unpaid: { stage: 'unpaid', goods: [[GOODS.plain, 2]] },
  toShip: { stage: 'paid', goods: [[GOODS.beef, 1], [GOODS.broccoli, 2]], details: () => ({ mark: '请放在小区门口的保鲜柜' }) },
  withGifts: { stage: 'paid', goods: [[GOODS.withGifts, 1]] },
  withForm: { stage: 'paid', goods: [[atStore(GOODS.cake), 2]], details: (shop) => ({ store_id: 1, shipping_type: 3, store_delivery_type: 1, custom_form: [cakeForm(shop)] }) },
  byCourier: { stage: 'shipped', goods: [[atStore(GOODS.milk), 2], [atStore(GOODS.bread), 1]], details: () => ({ ...byCourier(), estimate_time: '今天 18:00-19:00' }) },
  shipped: { stage: 'shipped', goods: [[GOODS.apple, 2], [GOODS.onPromotion, 1], [GOODS.nuts, 1]] },
  toWriteOff: { stage: 'paid', goods: [[atStore(GOODS.pickUp), 1]], details: () => ({ store_id: 1, shipping_type: 2 }) },
  timesCard: { stage: 'paid', goods: [[GOODS.service, 1]] },
  cardItem: { stage: 'paid', goods: [[GOODS.cardItem, 1]] },
  virtualCards: { stage: 'paid', goods: [[GOODS.virtualCard, 2]] },
  reservation: { stage: 'paid', goods: [[GOODS.reservation, 2]], details: () => ({ reservation_status: 0 }) },
  toReview: { stage: 'received', goods: [[GOODS.strawberry, 2]] },
  toReviewSeveral: { stage: 'received', goods: [[GOODS.shrimp, 1], [GOODS.fish, 2]] },
  deliveredWithProof: { stage: 'received', goods: [[atStore(GOODS.apple), 4]], details: (shop) => ({ ...byCourier(), delivery_voucher: '已交给本人', delivery_voucher_img: ['-2', '-3'].map((view) => goodsPicture(shop, 'apple', view)) }) },
  done: { stage: 'reviewed', goods: [[GOODS.rice, 1], [GOODS.egg, 2]] },
  points: { stage: 'reviewed', goods: [[GOODS.pointsItem, 1]] },
  cancelled: { stage: 'cancelled', goods: [[GOODS.watermelon, 1]] },
  inAfterSales: { stage: 'reviewed', goods: [[GOODS.strawberry, 2], [GOODS.beef, 2], [GOODS.nuts, 1], [GOODS.rice, 1], [GOODS.apple, 2]] },
  refunded: { stage: 'received', goods: [[GOODS.shrimp, 2]] },
} satisfies Record<string, Seed>

type Name = keyof typeof SEEDS

const INVOICES: Partial<Record<Name, SeededInvoice>> = {
  toReviewSeveral: 'waiting',
  deliveredWithProof: 'refused',
  done: 'issued',
}

const NAMES = Object.keys(SEEDS) as Name[]

/**
 * Counts down, so newer orders have higher ids: of 19 entries the first gets 19 and the last 1. A
 * new entry at the top leaves the other ids alone; one further down raises those above it, which
 * also swaps how most of them were paid.
 */
const idOf = (name: Name) => NAMES.length - NAMES.indexOf(name)

/** The numbers of the shopper's orders. */
export const ORDERS = Object.fromEntries(NAMES.map((name) => [name, orderNumber(idOf(name))])) as Record<
  Name,
  string
>

function payAsSeeded(order: Order, name: Name, time: number): void {
  // Odd ids pay from the balance and even ones by WeChat, which gives the list a mix of both.
  if (name !== 'toShip' && name !== 'refunded')
    return markPaid(order, name === 'points' ? 'integral' : order.id % 2 ? 'yue' : 'weixin', [], time)
  // The balance pays 30.00 and WeChat the rest, so 88.00 leaves 58.00. The price must exceed 30,
  // or the second part would be zero or negative.
  const rest = Big(order.pay_price).minus(30).toFixed(2)
  markPaid(
    order,
    'combination',
    [
      { pay_type: 'yue', pay_price: '30.00' },
      { pay_type: 'weixin', pay_price: rest },
    ],
    time,
  )
}

function seedOrder(shop: Shop, name: Name, place: number): Order {
  const { stage, goods, details }: Seed = SEEDS[name]
  const { uid } = ACCOUNTS.shopper
  // The first five are two hours apart, the others a day: places 0, 1 and 4 are 5 minutes, 2:05
  // and 8:05 hours old, place 5 a day and 5 minutes. The unpaid entry must stay first, since at
  // place 1 it would be past its 30 minutes and get closed on the first read.
  const add = now() - 5 * MINUTE - (place < 5 ? place * 2 * HOUR : (place - 4) * DAY)
  // `times` comes last, and `newOrder` lets it replace its own, which would make every order start
  // now.
  const fields = { ...RECIPIENT, ...details?.(shop), times: { add } }
  const offer = name === 'points' ? { orderType: ORDER_TYPE.points, id: GOODS.pointsItem } : undefined
  const purchases = goods.map(([productId, num]) => ({ id: productId, productId, unique: '', num, offer }))
  const bill = priceOrder(shop, uid, purchases, { shippingType: fields.shipping_type ?? 1 })
  const order = newOrder(shop, idOf(name), uid, bill, fields)

  // For a `received` entry, `paid` and `shipped` are reached too, so the steps below run in turn.
  const reached = (wanted: Seed['stage']) => STAGES.indexOf(stage) >= STAGES.indexOf(wanted)
  if (stage === 'cancelled') markCancelled(order)
  // For a virtual product `markPaid` also ships the order, so a `paid` entry can end up as
  // shipped.
  if (reached('paid')) payAsSeeded(order, name, add + MINUTE)
  // Shipping falls 3 hours after the order and receipt a day after it. Shipped entries thus need
  // place 2 or later and received ones place 5 or later, or these times would lie in the future.
  if (reached('shipped')) markShipped(order, order.delivery_type ? BY_COURIER : BY_EXPRESS, add + 3 * HOUR)
  if (reached('received')) markReceived(order, add + DAY)
  if (reached('reviewed')) for (const line of order.cartInfo) line.is_reply = 1
  if (INVOICES[name]) order.invoice = seedInvoice(order, INVOICES[name])
  seedAfterSales(shop, order, name)
  return order
}

export const seedOrders = (shop: Shop): Order[] => NAMES.map((name, place) => seedOrder(shop, name, place))
