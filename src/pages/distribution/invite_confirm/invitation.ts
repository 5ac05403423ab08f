import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { InviteInfo } from '@/api/partners/invitation'
import { isOn } from '@/utils/values'

/** What an invitation comes to for the user who opened it. Without a reply nobody invites. */
export function readInvitation(reply: InviteInfo | null) {
  const info = recordOrNull(reply?.info)
  const inviter = info && isOn(info.uid) ? info : null
  const [isSelf, alreadyMine] = [isOn(reply?.is_self), isOn(reply?.already_mine)]
  return {
    inviter,
    isSelf,
    alreadyMine,
    bound: isOn(reply?.bound),
    attention: reply?.attention ?? '',
    canConfirm: inviter !== null && !isSelf && !alreadyMine,
  }
}

export type Invitation = ReturnType<typeof readInvitation>

export function confirmText({ inviter, isSelf, alreadyMine }: Invitation, loaded: boolean): string {
  if (isSelf) return '这是你自己的邀请码'
  if (alreadyMine) return '已确认绑定'
  return loaded && !inviter ? '邀请人不存在' : '确认'
}

/** Hides all but the last two digits. */
export const maskUid = (uid: Id = ''): string => String(uid).slice(-2).padStart(String(uid).length, '*')
