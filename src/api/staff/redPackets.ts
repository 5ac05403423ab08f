/*
 * Looks up a red packet by its code, writes it off, and reads the staff member's count and
 * records. `getRedPacketByCode` comes first, as its `can_writeoff` tells whether the packet can be
 * written off; the same code then goes to `writeOffRedPacket`.
 */
import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

export interface RedPacketWriteoffInfo {
  name: string
  /** 1 once it is written off. */
  status: Numeric
  status_text: string
  user_nickname?: string
  packet_value?: Money | null
  verify_code: string
  expire_time_str?: string
  can_writeoff: Flag
}

export interface RedPacketWriteoffRecord {
  id: Id
  name: string
  verify_code: string
  packet_value: Money
  writeoff_time_str?: string
  /** The cash that was recorded; may be empty. */
  real_value_text?: string
}

export const getRedPacketStat = () =>
  request.get<OrEmpty<{ today?: Numeric; staff_name?: string }>>('store/redpacket/stat')

/**
 * There is no page number, only `limit`. Both the reply and its `list` can be missing, so check
 * each before reading rows.
 */
export const getRedPacketRecords = (query: { type: 'mine'; limit: number }) =>
  request.get<{ list?: RedPacketWriteoffRecord[] } | null>('store/redpacket/records', query)

export const getRedPacketByCode = (code: string) =>
  request.get<OrEmpty<RedPacketWriteoffInfo>>(path`store/redpacket/writeoff_info/${code}`)

/** An empty `real_value` stands for the face value. */
export const writeOffRedPacket = (data: { code: string; real_value: string }) =>
  request.post('store/redpacket/writeoff', data)
