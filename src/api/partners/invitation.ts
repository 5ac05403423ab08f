import { path } from '@/api/client/path'
import { NO_AUTH, READS, request } from '@/api/client/request'
import type { Flag, Id, OrEmpty } from '@/api/client/types'

export interface Inviter {
  /** Empty when there is no such user. */
  uid?: Id
  avatar?: string
  nickname?: string
  /** Already masked. */
  phone?: string
}

export interface InviteInfo {
  info?: OrEmpty<Inviter>
  attention?: string
  /** The user is bound to somebody else, is bound to this inviter, or is this inviter. */
  bound?: Flag
  already_mine?: Flag
  is_self?: Flag
}

export const getInviteInfo = (uid: Id) =>
  request.get<OrEmpty<InviteInfo>>(path`invite/info/${uid}`, {}, NO_AUTH)

export const confirmInvite = (spread_uid: number) =>
  request.post<OrEmpty<{ msg?: string }>>('invite/confirm', { spread_uid })

export const cancelInvite = (spread_uid: number) => request.post('invite/cancel', { spread_uid }, NO_AUTH)

/** Resolves an invite code, a uid or a whole invite link. */
export const parseInviteCode = (code: string) =>
  request.post<{ invite_path?: string; spread_uid?: Id }>('invite/parse', { code }, READS)
