/*
 * Derives the card pack from the shop's orders instead of storing cards. Paid orders for card
 * products become cards on each read, so a write-off or refund on the order shows up by itself.
 * The one thing kept here is the set of deleted ids.
 */
import type { HeldCardDetail } from '@/api/wallet/cardPack'
import { storeById } from '../../catalogue/stores/state'
import { refuse } from '../../core/call'
import { DAY, dayText, now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { defineState, type Shop } from '../../core/shop'
import { PRODUCT_TYPE } from '../../trade/checkout/state'
import { boughtLines, verifyCodeOf, type Order } from '../../trade/orders/order'
import { orders } from '../../trade/orders/state'

const VALID_FOR = 90 * DAY

/** The ids of the cards that their holders have deleted. */
export const deletedCards = defineState(() => new Set<number>())

/** A card is its order seen from the card pack, and has the order's id. */
function cardOf(shop: Shop, order: Order): HeldCardDetail {
  const lines = boughtLines(order)
  const isItem = order.product_type === PRODUCT_TYPE.cardItem
  // A card item counts its uses in the order's benefits, a times card in the bought lines.
  const count = (key: 'write_times' | 'write_surplus_times') =>
    countOver([...(isItem ? order.benefits : lines)], (each) => Number(each[key]))
  const { productInfo, product_id } = lines[0] ?? refuse('卡项不存在')
  const store = storeById(shop, order.store_id)
  // An order added on 1 January of a common year ends on 1 April, at the same time of day.
  const end = order.times.add + VALID_FOR
  return {
    ...{ id: order.id, oid: order.id, order_id: order.order_id, product_id, pid: 0 },
    status: end < now() ? 2 : 1,
    product_type: order.product_type,
    card_name: productInfo.store_name,
    image: productInfo.image,
    card_cover: 1,
    card_cover_image: shop.url('/statics/images/users/card-harvest.png'),
    store_name: store.name,
    store_image: store.image ?? '',
    write_valid: isItem ? 2 : 3,
    write_start: dayText(order.times.add),
    write_end: dayText(end),
    write_day: '每天 09:00-21:00',
    write_times: count('write_times'),
    write_surplus_times: order.status === 2 ? 0 : count('write_surplus_times'),
    verify_code: verifyCodeOf(order),
  }
}

/**
 * An expired card stays listed with status 2; unpaid, refunded and deleted ones drop out.
 */
export const cardsOf = (shop: Shop, uid: number): HeldCardDetail[] =>
  orders(shop)
    .filter(({ product_type }) => [PRODUCT_TYPE.timesCard, PRODUCT_TYPE.cardItem].includes(product_type))
    .filter((order) => order.uid === uid && order.paid && order.refund_status !== 2)
    .filter(({ id }) => !deletedCards(shop).has(id))
    .map((order) => cardOf(shop, order))
