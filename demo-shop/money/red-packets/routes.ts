/*
 * Lets a user see the offers, exchange points for a packet and look up the packets held. The
 * exchange and its refusals live in `buyPacket`; these routes pass on the user and shape the
 * replies through the two record functions.
 */
import type { exchangeRedPacket } from '@/api/marketing/pointsMall'
import type * as api from '@/api/wallet/wallet'
import { userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { offerRecord, packetRecord } from './records'
import { buyPacket, PACKET_STATUS, packetsOf, redPackets, statusOf } from './state'

export const redPacketRoutes = [
  get<typeof api.getRedPacketOptions>('marketing/red_packet/options', ({ shop, uid }) => ({
    integral: userById(shop, uid).integral,
    list: redPackets(shop).offers.map((offer) => offerRecord(shop, uid, offer)),
  })),

  post<typeof exchangeRedPacket>('marketing/red_packet/exchange/:id', (call) => ({
    id: buyPacket(call.shop, call.uid, call.number('id')).id,
  })),

  get<typeof api.getMyRedPackets>('marketing/red_packet/my/list', (call) => {
    const packets = packetsOf(call.shop, call.uid)
    // A negative status selects all packets. The same helper fills the three counters below, which
    // therefore cover everything the user holds, whatever status or page was asked for.
    const having = (status: number) => packets.filter((packet) => status < 0 || statusOf(packet) === status)
    return {
      list: call.page(having(call.number('status'))).map((packet) => packetRecord(call.shop, packet)),
      stat: {
        wait: having(PACKET_STATUS.waiting).length,
        used: having(PACKET_STATUS.collected).length,
        expired: having(PACKET_STATUS.expired).length,
      },
    }
  }),

  get<typeof api.getMyRedPacket>('marketing/red_packet/my/info/:id', (call) => {
    // Searches the user's own packets only, so the id of someone else's packet is refused just
    // like one that doesn't exist.
    const packet = packetsOf(call.shop, call.uid).find(({ id }) => id === call.number('id'))
    return packetRecord(call.shop, packet ?? refuse('红包不存在'))
  }),
]
