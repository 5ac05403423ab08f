/*
 * Keeps favourites, searches and visits as separate lists per user and hands out the live arrays,
 * which callers change in place.
 */
import { ACCOUNTS } from '../../account/users/state'
import { DAY, HOUR, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import { GOODS } from './state'

/** A list for each user, newest first. Only the shopper starts with entries. */
export function perUser<Entry>(shoppers: () => Entry[]) {
  const lists = defineState(() => new Map([[ACCOUNTS.shopper.uid, shoppers()]]))
  return (shop: Shop, uid: number): Entry[] => {
    const list = lists(shop).get(uid) ?? []
    // Stores a newly made list, or later changes to it would be lost.
    lists(shop).set(uid, list)
    return list
  }
}

/** Product ids. */
export const favouritesOf = perUser(() => [GOODS.tea, GOODS.shrimp, GOODS.grape, GOODS.peach])

export const searchesOf = perUser(() => ['牛排', '有机', '酸奶'])

/**
 * Three visits to a day: the fourth, i = 3, lies one day and three hours back.
 */
export const visitsOf = perUser(() =>
  [GOODS.beef, GOODS.grape, GOODS.milk, GOODS.peach, GOODS.rice].map((productId, i) => ({
    productId,
    time: now() - Math.floor(i / 3) * DAY - i * HOUR,
  })),
)
