import { ACCOUNTS, users, type User } from '../../account/users/state'
import { refuse } from '../../core/call'
import { DAY, now } from '../../core/clock'
import { sum } from '../../core/money'
import { defineState, type Shop } from '../../core/shop'
import { ordersOf } from '../../trade/orders/state'

/** Somebody who is bound under an inviter. */
interface Invitee {
  uid: number
  inviter: number
  nickname: string
  avatar: string
  /** Unix seconds. */
  joinedAt: number
  orderCount: number
  spent: string
}

const FIRST_FRIEND = 9001

// prettier-ignore
const FRIENDS: [nickname: string, inviter: number, orderCount: number, spent: string][] = [
  ['麦子', ACCOUNTS.distributor.uid, 2, '378.00'],
  ['阿柚', ACCOUNTS.distributor.uid, 0, '0.00'],
  ['南风', ACCOUNTS.distributor.uid, 3, '560.00'],
  ['小鹿', ACCOUNTS.distributor.uid, 0, '0.00'],
  ['半夏', ACCOUNTS.distributor.uid, 4, '1240.00'],
  ['谷雨', ACCOUNTS.distributor.uid, 6, '1400.00'],
  ['青梅', FIRST_FRIEND, 1, '89.90'],
  ['立秋', FIRST_FRIEND + 2, 0, '0.00'],
]

/** The distributor's friends and theirs, who have no account to sign on with. */
const friends = defineState((shop): Invitee[] =>
  FRIENDS.map(([nickname, inviter, orderCount, spent], index) => ({
    ...{ nickname, inviter, orderCount, spent },
    uid: FIRST_FRIEND + index,
    avatar: shop.url(`/uploads/avatars/${((index + 1) % 8) + 1}.png`),
    joinedAt: now() - (index * 12 + 40) * DAY,
  })),
)

/** When users were bound, by uid. The seeded ones count as bound two days ago. */
const bindings = defineState(() => ({ seededAt: now() - 2 * DAY, times: new Map<number, number>() }))

function asInvitee(shop: Shop, { uid, spread_uid, nickname, avatar }: User): Invitee {
  const paid = ordersOf(shop, uid).filter((order) => order.paid)
  const { seededAt, times } = bindings(shop)
  return {
    ...{ uid, nickname, avatar },
    inviter: spread_uid,
    joinedAt: times.get(uid) ?? seededAt,
    orderCount: paid.length,
    spent: sum(paid.map((order) => order.pay_price)).toFixed(2),
  }
}

/** Those bound directly under a user, newest first. */
export const inviteesOf = (shop: Shop, uid: number): Invitee[] =>
  [
    ...users(shop)
      .filter((user) => user.spread_uid === uid)
      .map((user) => asInvitee(shop, user)),
    ...friends(shop).filter(({ inviter }) => inviter === uid),
  ].sort((a, b) => b.joinedAt - a.joinedAt)

export const findUser = (shop: Shop, uid: number) => users(shop).find((user) => user.uid === uid)

const isSelfOrBelow = (shop: Shop, other: User | undefined, user: User): boolean =>
  other !== undefined && (other === user || isSelfOrBelow(shop, findUser(shop, other.spread_uid), user))

/** Binds a user under an inviter, in place of an earlier one. */
export function bind(shop: Shop, user: User, inviter: User): void {
  if (isSelfOrBelow(shop, inviter, user)) refuse('不能绑定自己或自己的下级')
  user.spread_uid = inviter.uid
  bindings(shop).times.set(user.uid, now())
}

/** What a referrer's link does without asking: the first referrer stays, and no chain becomes a circle. */
export function refer(shop: Shop, user: User, referrerUid: number): void {
  const referrer = findUser(shop, referrerUid)
  if (referrer && !user.spread_uid && !isSelfOrBelow(shop, referrer, user)) bind(shop, user, referrer)
}
