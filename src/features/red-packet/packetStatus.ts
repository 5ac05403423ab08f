import type { UserRedPacket } from '@/api/wallet/wallet'

type PacketState = 'waiting' | 'collected' | 'expired'

/** Only the numbers 0 and 1 count: a status in any other form shows no code. */
export const packetState = ({ status }: Pick<UserRedPacket, 'status'>): PacketState =>
  status === 0 ? 'waiting' : status === 1 ? 'collected' : 'expired'

export const packetStatusText = (packet: UserRedPacket) => packet.user_status_text || packet.status_text

/** The cash that a collected packet brought. */
export const paidValue = (packet: UserRedPacket) => packet.real_value_text || packet.packet_value
