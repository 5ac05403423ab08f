import Big from 'big.js'
import { ACCOUNTS } from '../../account/users/state'
import { refuse } from '../../core/call'
import { DAY, HOUR, now } from '../../core/clock'
import { nextId } from '../../core/lists'
import { defineState, type Shop } from '../../core/shop'
import { book } from '../ledgers/state'

/** A cash red packet on sale for points. A `stock` or `per_limit` of 0 means no limit. */
export interface PacketOffer {
  id: number
  name: string
  packet_value: string
  integral: number
  stock: number
  used_count: number
  per_limit: number
  validDays: number
}

/** The cash that a member of staff handed over. */
export interface Payout {
  staffUid: number
  value: string
  time: number
}

export interface HeldPacket {
  id: number
  uid: number
  offer: PacketOffer
  code: string
  /** Unix seconds. */
  addTime: number
  payout?: Payout
}

export const PACKET_STATUS = { waiting: 0, collected: 1, expired: 2 }

/** The ids of the shopper's seeded packets. */
export const PACKETS = { expired: 1, collected: 2, waiting: 3 }

const offer = (id: number, name: string, value: number, fields: Partial<PacketOffer>): PacketOffer => ({
  id,
  name,
  packet_value: value.toFixed(2),
  integral: value * 100,
  stock: 0,
  used_count: 0,
  per_limit: 0,
  validDays: 30,
  ...fields,
})

/** The code of the packet with this id. */
export const packetCode = (id: number): string =>
  `HB${(0x9e3779b1 * id).toString(16).slice(-8).toUpperCase()}`

export const redPackets = defineState(() => {
  const small = offer(1, '到店尝鲜红包', 2, { used_count: 326 })
  const medium = offer(2, '周末加餐红包', 5, { stock: 200, used_count: 87, per_limit: 3 })
  const large = offer(3, '丰收节现金红包', 10, { stock: 100, used_count: 41, per_limit: 1 })
  const grand = offer(4, '年终感恩红包', 50, { stock: 20, used_count: 6, per_limit: 1 })
  const seed = (id: number, offer: PacketOffer, daysAgo: number, payout?: Payout): HeldPacket => ({
    id,
    uid: ACCOUNTS.shopper.uid,
    offer,
    code: packetCode(id),
    addTime: now() - daysAgo * DAY,
    payout,
  })
  const payout = { staffUid: ACCOUNTS.storeOwner.uid, value: '2.00', time: now() - 12 * DAY - HOUR }
  return {
    offers: [small, medium, large, grand],
    /** Newest first. */
    held: [
      seed(PACKETS.waiting, medium, 3),
      seed(PACKETS.collected, small, 14, payout),
      seed(PACKETS.expired, small, 45),
    ],
  }
})

export const expiryOf = (packet: HeldPacket): number => packet.addTime + packet.offer.validDays * DAY

export const statusOf = (packet: HeldPacket): number =>
  PACKET_STATUS[packet.payout ? 'collected' : expiryOf(packet) > now() ? 'waiting' : 'expired']

export const packetsOf = (shop: Shop, uid: number): HeldPacket[] =>
  redPackets(shop).held.filter((packet) => packet.uid === uid)

/** How many more of an offer with a `per_limit` a user may have. */
export const remainingFor = (shop: Shop, uid: number, offer: PacketOffer): number =>
  Math.max(0, offer.per_limit - packetsOf(shop, uid).filter((packet) => packet.offer === offer).length)

/** Takes the points and gives the user a packet with a new code. */
export function buyPacket(shop: Shop, uid: number, offerId: number): HeldPacket {
  const { offers, held } = redPackets(shop)
  const offer = offers.find(({ id }) => id === offerId) ?? refuse('该红包已下架')
  if (offer.per_limit && !remainingFor(shop, uid, offer)) refuse('已达兑换上限')
  if (offer.stock && offer.used_count >= offer.stock) refuse('红包已兑完')
  book(shop, uid, 'points', -offer.integral, { kind: 'exchange', mark: `积分兑换${offer.name}` })
  const id = nextId(held)
  const packet = { id, uid, offer, code: packetCode(id), addTime: now() }
  held.unshift(packet)
  offer.used_count++
  return packet
}

export const packetByCode = (shop: Shop, code: string): HeldPacket =>
  redPackets(shop).held.find((packet) => packet.code === code) ?? refuse('核销码不存在')

/** Plays the staff: records the cash handed over, by default the face value. */
export function writeOffPacket(shop: Shop, code: string, staffUid: number, cash = ''): HeldPacket {
  const packet = packetByCode(shop, code)
  if (packet.payout) refuse('该红包已核销')
  if (statusOf(packet) === PACKET_STATUS.expired) refuse('该红包已过期')
  const value = cash.trim() || packet.offer.packet_value
  if (!/^\d+(\.\d{1,2})?$/.test(value)) refuse('实发金额不正确')
  packet.payout = { staffUid, value: Big(value).toFixed(2), time: now() }
  return packet
}
