import type { CardInfo, InviteCode } from '@/api/distribution'
import type { ShareCard } from '@/platform/navigation'
import { withQuery } from '@/platform/query'
import { copyText } from '@/services/copyAndSave'

export const DEFAULT_NAME = '禾岚食品'

/** Copies a value and names it in the toast. An empty one copies nothing. */
export function copyField(value: string | undefined, label: string): void {
  if (value) void copyText(value, { success: `${label || '内容'}已复制` })
}

export const inviteLink = (invite: Partial<InviteCode>): string =>
  invite.invite_url || invite.invite_path || ''

/** What sharing the card sends. Its link names the user as the referrer. */
export function shareCardOf(info: CardInfo, invite: Partial<InviteCode>, uid: number): ShareCard {
  const link = inviteLink(invite) || '/pages/card/index'
  return {
    title: `您好，我是${info.user_name || DEFAULT_NAME}，这是我的名片请惠存`,
    path: uid && !link.includes('spid=') ? withQuery(link, { spid: uid }) : link,
    imageUrl: info.head_photo || undefined,
  }
}

/** The player's height in px: the video's own proportions, within 80 % of the window. 0 without its size. */
export function playerHeight(
  { videoWidth, videoHeight }: Pick<HTMLVideoElement, 'videoWidth' | 'videoHeight'>,
  boxWidth: number,
  windowHeight: number,
): number {
  if (!videoWidth || !videoHeight) return 0
  return Math.round(Math.min((boxWidth * videoHeight) / videoWidth, 0.8 * (windowHeight || 700)))
}
