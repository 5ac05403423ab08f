/*
 * Turns red packet offers and held packets into the shapes that the client reads. Whatever depends
 * on the user or the clock, such as the remaining limit and the status, is worked out anew for
 * each record from the red packet state.
 */
import type { PointsMallItem } from '@/api/goods'
import type { RedPacketOption, UserRedPacket } from '@/api/wallet/wallet'
import { userById } from '../../account/users/state'
import { minuteText } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { expiryOf, remainingFor, statusOf, type HeldPacket, type PacketOffer } from './state'

/** By status: as staff read it, and as the holder does. */
const STATUS_TEXTS = [
  ['待核销', '待领取'],
  ['已核销', '已领取'],
  ['已过期', '已过期'],
]

export function offerRecord(shop: Shop, uid: number, offer: PacketOffer): RedPacketOption {
  // `validDays` is split off so that the reply carries it only as text: 30 becomes '30天'. An offer
  // without a limit has a `remain_limit` of 0 too, so `per_limit` must be read to tell unlimited
  // from used up.
  const { validDays, ...terms } = offer
  return {
    ...terms,
    cover: '',
    remain_limit: remainingFor(shop, uid, offer),
    valid_days_text: `${validDays}天`,
  }
}

/** An offer as a row of the points mall, whose own ids count from 801. */
export const mallRecord = (offer: PacketOffer): PointsMallItem => ({
  id: 800 + offer.id,
  packet_id: offer.id,
  title: offer.name,
  image: '',
  sales: offer.used_count,
  integral: offer.integral,
  packet_value: offer.packet_value,
})

export function packetRecord(shop: Shop, packet: HeldPacket): UserRedPacket {
  const { id, offer, payout } = packet
  // The status isn't stored. A packet of 30 days added 45 days ago without a payout gives 2, which
  // picks the third row of STATUS_TEXTS; the rows must keep the order of PACKET_STATUS.
  const status = statusOf(packet)
  const [status_text = '', user_status_text] = STATUS_TEXTS[status] ?? []
  return {
    id,
    name: offer.name,
    packet_value: offer.packet_value,
    packet_type_text: '现金红包',
    integral: offer.integral,
    status,
    status_text,
    user_status_text,
    verify_code: packet.code,
    real_value_text: payout?.value ?? '',
    writeoff_time_str: payout ? minuteText(payout.time) : '',
    writeoff_admin_name: payout ? userById(shop, payout.staffUid).real_name : '',
    writeoff_attention: '请到任意禾岚门店向店员出示，核销后当场领取现金',
    received_tip: '如对金额有疑问，请联系发放门店',
    add_time_str: minuteText(packet.addTime),
    expire_time_str: minuteText(expiryOf(packet)),
  }
}
