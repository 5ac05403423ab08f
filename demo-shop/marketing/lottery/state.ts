import { randomInt } from 'node:crypto'
import type { LotteryPrize } from '@/api/marketing/lottery'
import { ACCOUNTS } from '../../account/users/state'
import { GOODS, productById, skuOf } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import { DAY, HOUR, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import { book, type Ledger } from '../../money/ledgers/state'
import { COUPONS, grantCoupon, issueById } from '../coupons/state'

/** The lotteries' ids. They all have the same prizes. */
export const LOTTERIES = { pay: 1, wheel: 2, review: 3 }
export const FREE_SPINS = 3
/** In yuan. */
export const RED_PACKET = '1.00'

/** The prizes' ids, in the order of the board. */
export const PRIZES = {
  points: 1,
  goods: 2,
  nothing: 3,
  coupon: 4,
  balance: 5,
  redPacket: 6,
  morePoints: 7,
  moreGoods: 8,
}

interface Prize extends LotteryPrize {
  /** Hands over what needs no claiming. */
  give?(uid: number): void
}

export interface PrizeRecord {
  id: number
  uid: number
  prize: LotteryPrize
  lotteryId: number
  time: number
  /** The id of the order made for a goods prize; 0 for none. */
  oid: number
  /** Of a red packet that was sent to WeChat and waits to be accepted: the number of its transfer. */
  transfer?: string
}

function seedPrizes(shop: Shop): Prize[] {
  const sign = (id: number, type: number, name: string, icon: string, prompt = name) => ({
    ...{ id, type, name, prompt },
    image: shop.url(`/uploads/icons/${icon}.png`),
  })
  const credit = (ledger: Ledger, amount: number, name: string) => (uid: number) =>
    book(shop, uid, ledger, amount, { kind: 'lottery', mark: `抽奖获得${name}` })
  const points = (id: number, count: number): Prize => ({
    ...sign(id, 2, `${count}积分`, 'star-fill', `${count}积分，已放入您的账户`),
    give: credit('points', count, '积分'),
  })
  const goods = (id: number, name: string, product_id: number): Prize => {
    const product = productById(shop, product_id)
    const { image, store_name: prompt } = product
    return { id, type: 6, name, image, prompt, product_id, unique: skuOf(product).unique }
  }
  return [
    points(PRIZES.points, 20),
    goods(PRIZES.goods, '猕猴桃一份', GOODS.kiwi),
    sign(PRIZES.nothing, 1, '谢谢参与', 'emotion-happy-fill', '差一点就中了，下次再来'),
    {
      ...sign(PRIZES.coupon, 5, '回购优惠券', 'coupon-3-fill'),
      give: (uid) => grantCoupon(shop, uid, issueById(shop, COUPONS.gift)),
    },
    {
      ...sign(PRIZES.balance, 3, '2元余额', 'wallet-3-fill'),
      give: credit('balance', 2, '余额'),
    },
    {
      ...sign(PRIZES.redPacket, 4, '1元红包', 'red-packet-fill'),
      give: credit('voucher', Number(RED_PACKET), '红包'),
    },
    points(PRIZES.morePoints, 100),
    goods(PRIZES.moreGoods, '曲奇一盒', GOODS.cookies),
  ]
}

/** Newest first. Their ids lie far above those of new draws. */
function seedRecords(prizes: Prize[]): PrizeRecord[] {
  const { shopper, distributor, storeOwner } = ACCOUNTS
  const draws = [
    [shopper, PRIZES.moreGoods, 1],
    [distributor, PRIZES.goods, 2],
    [shopper, PRIZES.nothing, 3],
    [storeOwner, PRIZES.coupon, 4],
    [shopper, PRIZES.balance, 6],
    [shopper, PRIZES.morePoints, 6],
    [shopper, PRIZES.redPacket, 12],
    [shopper, PRIZES.coupon, 15],
    [distributor, PRIZES.redPacket, 16],
  ] as const
  return draws.map(([{ uid }, prizeId, daysAgo], index) => ({
    ...{ id: 9000 - index, uid, lotteryId: LOTTERIES.wheel, oid: 0 },
    ...(uid === distributor.uid && prizeId === PRIZES.redPacket && { transfer: `HB${9000 - index}` }),
    prize: prizeById(prizes, prizeId),
    time: now() - daysAgo * DAY - index * HOUR,
  }))
}

const prizeById = (prizes: Prize[], prizeId: number) =>
  prizes.find(({ id }) => id === prizeId) ?? refuse('奖品不存在')

export const lottery = defineState((shop) => {
  const prizes = seedPrizes(shop)
  return {
    prizes,
    /** Set it to decide what the draws win. */
    riggedPrize: 0,
    /** A paid order is worth one draw. These have had theirs. */
    drawnOrders: new Set<number>(),
    /** By user, the paid order whose board was shown last: a draw does not name it. */
    offeredOrder: new Map<number, number>(),
    /** The draws left in the other lotteries, by `chanceKey`. */
    chances: new Map<string, number>(),
    records: seedRecords(prizes),
    lastRecordId: 0,
  }
})

const chanceKey = (uid: number, lotteryId: number) => `${uid}/${lotteryId}`

export function drawsLeft(shop: Shop, uid: number, lotteryId: number): number {
  const { offeredOrder, drawnOrders, chances } = lottery(shop)
  if (lotteryId === LOTTERIES.pay) {
    const orderId = offeredOrder.get(uid)
    return Number(orderId !== undefined && !drawnOrders.has(orderId))
  }
  return chances.get(chanceKey(uid, lotteryId)) ?? (uid && lotteryId === LOTTERIES.wheel ? FREE_SPINS : 0)
}

export function grantDraw(shop: Shop, uid: number, lotteryId: number, count = 1): void {
  lottery(shop).chances.set(chanceKey(uid, lotteryId), drawsLeft(shop, uid, lotteryId) + count)
}

export function drawPrize(shop: Shop, uid: number, lotteryId: number): LotteryPrize {
  const state = lottery(shop)
  if (!drawsLeft(shop, uid, lotteryId)) refuse('抽奖次数已用完')
  const prize = prizeById(state.prizes, state.riggedPrize || randomInt(state.prizes.length) + 1)
  if (lotteryId === LOTTERIES.pay) state.drawnOrders.add(state.offeredOrder.get(uid) ?? 0)
  else grantDraw(shop, uid, lotteryId, -1)
  prize.give?.(uid)
  const id = ++state.lastRecordId
  state.records.unshift({ id, uid, lotteryId, prize, time: now(), oid: 0 })
  return { ...prize, lottery_record_id: id }
}

/** The user's win of this product, as long as it has not been ordered. */
export function unclaimedPrize(shop: Shop, uid: number, recordId: number, productId: number): PrizeRecord {
  const record = lottery(shop).records.find(({ id }) => id === recordId)
  if (record?.uid !== uid || record.prize.product_id !== productId) refuse('中奖记录不存在')
  if (record.oid) refuse('奖品已领取')
  return record
}
