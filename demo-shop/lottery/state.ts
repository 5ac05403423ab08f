import { randomInt } from 'node:crypto'
import type { LotteryPrize } from '@/api/lottery'
import { refuse } from '../core/call'
import { defineState, type Shop } from '../core/shop'
import { COUPONS, grantCoupon, issueById } from '../coupons/state'
import { GOODS, productById, skuOf } from '../goods/state'
import { book, type Ledger } from '../ledgers/state'

export const PAY_LOTTERY_ID = 1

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

interface PrizeRecord {
  id: number
  uid: number
  prize: LotteryPrize
  /** A goods prize has been ordered. */
  claimed: boolean
}

function seedPrizes(shop: Shop): Prize[] {
  const sign = (id: number, type: number, name: string, icon: string, prompt = name) => ({
    ...{ id, type, name, prompt },
    image: shop.url(`/uploads/icons/${icon}.svg`),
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
    { ...sign(PRIZES.redPacket, 4, '1元红包', 'red-packet-fill'), give: credit('voucher', 1, '红包') },
    points(PRIZES.morePoints, 100),
    goods(PRIZES.moreGoods, '曲奇一盒', GOODS.cookies),
  ]
}

export const lottery = defineState((shop) => ({
  prizes: seedPrizes(shop),
  /** Set it to decide what the draws win. */
  riggedPrize: 0,
  /** A paid order is worth one draw. These have had theirs. */
  drawnOrders: new Set<number>(),
  /** By user, the paid order whose board was shown last: a draw does not name it. */
  offeredOrder: new Map<number, number>(),
  records: [] as PrizeRecord[],
}))

export function drawsLeft(shop: Shop, uid: number): number {
  const { offeredOrder, drawnOrders } = lottery(shop)
  const orderId = offeredOrder.get(uid)
  return Number(orderId !== undefined && !drawnOrders.has(orderId))
}

export function drawPrize(shop: Shop, uid: number): LotteryPrize {
  const { prizes, riggedPrize, records, drawnOrders, offeredOrder } = lottery(shop)
  if (!drawsLeft(shop, uid)) refuse('抽奖次数已用完')
  const wonId = riggedPrize || randomInt(prizes.length) + 1
  const prize = prizes.find(({ id }) => id === wonId) ?? refuse('奖品不存在')
  drawnOrders.add(offeredOrder.get(uid) ?? 0)
  prize.give?.(uid)
  const id = records.length + 1
  records.push({ id, uid, prize, claimed: false })
  return { ...prize, lottery_record_id: id }
}

/** The user's win of this product, as long as it has not been ordered. */
export function unclaimedPrize(shop: Shop, uid: number, recordId: number, productId: number): PrizeRecord {
  const record = lottery(shop).records.find(({ id }) => id === recordId)
  if (record?.uid !== uid || record.prize.product_id !== productId) refuse('中奖记录不存在')
  if (record.claimed) refuse('奖品已领取')
  return record
}
