/*
 * Serves the desk where a store's staff pay out cash red packets: their own tally and history, the
 * lookup of a code and the write-off itself. Each handler requires the store role, and the tally
 * is worked out from the packets on each call instead of being stored.
 */
import type * as api from '@/api/staff/redPackets'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { dayText, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { packetRecord } from '../../money/red-packets/records'
import {
  PACKET_STATUS,
  packetByCode,
  redPackets,
  statusOf,
  writeOffPacket,
} from '../../money/red-packets/state'
import { staffOf } from '../guard'

/** The packets that the caller has paid out, the latest first. */
function paidOut(call: Call) {
  const { uid } = staffOf(call, 'store')
  // A packet without a payout yields undefined, which matches no uid, so it drops out. flatMap
  // builds a new array, so sorting leaves the order of `held` alone.
  return redPackets(call.shop)
    .held.flatMap((packet) => (packet.payout?.staffUid === uid ? { packet, time: packet.payout.time } : []))
    .sort((a, b) => b.time - a.time)
}

export const packetDeskRoutes = [
  get<typeof api.getRedPacketStat>('store/redpacket/stat', (call) => ({
    today: paidOut(call).filter(({ time }) => dayText(time) === dayText(now())).length,
    staff_name: staffOf(call, 'store').name,
  })),

  get<typeof api.getRedPacketRecords>('store/redpacket/records', (call) => ({
    list: call.page(paidOut(call)).map(({ packet }) => packetRecord(call.shop, packet)),
  })),

  get<typeof api.getRedPacketByCode>('store/redpacket/writeoff_info/:code', (call) => {
    staffOf(call, 'store')
    const packet = packetByCode(call.shop, call.text('code'))
    return {
      ...packetRecord(call.shop, packet),
      user_nickname: userById(call.shop, packet.uid).nickname,
      can_writeoff: statusOf(packet) === PACKET_STATUS.waiting,
    }
  }),

  post<typeof api.writeOffRedPacket>('store/redpacket/writeoff', (call) => {
    const { uid, verify_status } = staffOf(call, 'store')
    // The store role is enough to look a packet up, but not to pay it out: a verify_status of 0
    // ends here with 403, before the packet is touched.
    if (!verify_status) refuse('没有红包核销权限', 403)
    writeOffPacket(call.shop, call.text('code'), uid, call.text('real_value'))
  }),
]
