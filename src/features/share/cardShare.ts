import type { CardInfo, InviteCode } from '@/api/partners/distribution'
import type { ShareCard } from '@/platform/navigation'
import { withQuery } from '@/platform/query'

export const DEFAULT_NAME = '禾岚食品'

export const inviteLink = (invite: Partial<InviteCode>): string =>
  invite.invite_url || invite.invite_path || ''

/** What sharing the business card sends. Its link names the user as the referrer. */
export function shareCardOf(info: CardInfo, invite: Partial<InviteCode>, uid: number): ShareCard {
  const link = inviteLink(invite) || '/pages/card/index'
  return {
    title: `您好，我是${info.user_name || DEFAULT_NAME}，这是我的名片请惠存`,
    path: uid && !link.includes('spid=') ? withQuery(link, { spid: uid }) : link,
    imageUrl: info.head_photo || undefined,
  }
}
