/*
 * Seeds three orders for the distributor's account, each left at a different stage. They are
 * priced and then moved on by the same functions as other orders, so their amounts and states fit
 * together. The times count back from now, which keeps their ages the same whenever a shop is
 * made.
 */
import { ACCOUNTS } from '../../account/users/state'
import { GOODS, storeProductId } from '../../catalogue/goods/state'
import { DAY, HOUR, MINUTE, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { giftOrder } from '../../money/membership/gift'
import { seedAfterSales } from '../after-sales/seed'
import { priceOrder } from '../checkout/pricing'
import { BY_EXPRESS, markPaid, markReceived, markShipped, newOrder, type Order } from './order'

const { uid, phone } = ACCOUNTS.distributor

const TO_THE_DOOR = {
  ...{ store_id: 1, shipping_type: 3, real_name: '周青岚', user_phone: phone },
  user_address: '浙江省 杭州市 西湖区 翠苑街道 古翠路76号青竹苑5幢301室',
}

/**
 * `goods` are the ids of the main products, swapped for store 1's own versions, two of each.
 * `details` come after the shared address and may override it.
 */
function storeOrder(shop: Shop, id: number, age: number, goods: number[], details: Partial<Order>): Order {
  const purchases = goods.map((each) => ({
    id: each,
    productId: storeProductId(each, 1),
    unique: '',
    num: 2,
  }))
  const bill = priceOrder(shop, uid, purchases, { shippingType: 3 })
  const order = newOrder(shop, id, uid, bill, { ...TO_THE_DOOR, ...details, times: { add: now() - age } })
  // Paid one minute after it was placed.
  markPaid(order, 'weixin', [], order.times.add + MINUTE)
  return order
}

/** The member's orders, which give the store work: one awaits a courier, one is in after-sales, one is the gift. */
export function seedMemberOrders(shop: Shop, firstId: number): Order[] {
  // The orders take `firstId` and the two ids after it, so the caller must keep three free.
  const toDispatch = storeOrder(shop, firstId, 10 * HOUR, [GOODS.yogurt, GOODS.tomato], {
    store_delivery_type: 2,
    estimate_time: '今天 19:00-20:00',
  })

  const returned = storeOrder(shop, firstId + 1, 3 * DAY, [GOODS.tomato, GOODS.milk, GOODS.apple], {
    store_delivery_type: 1,
  })
  // Shipped after 3 hours and received after a day, before the after-sales case is opened on it.
  markShipped(returned, BY_EXPRESS, returned.times.add + 3 * HOUR)
  markReceived(returned, returned.times.add + DAY)
  seedAfterSales(shop, returned, 'atTheStore')

  const { bill, details } = giftOrder(shop, uid)
  // Placed 165 days ago and paid at the same moment.
  const gift = newOrder(shop, firstId + 2, uid, bill, { ...details, times: { add: now() - 165 * DAY } })
  markPaid(gift, 'yue', [], gift.times.add)
  return [toDispatch, returned, gift]
}
