import type { LiveSession } from '@/api/content/live'
import { dotted } from '@/utils/texts'

export const hostCaption = ({ anchor, anchor_role }: LiveSession) => dotted(anchor, anchor_role)

export const previewCaption = (broadcast: LiveSession) => dotted(broadcast.start_text, hostCaption(broadcast))

export function replayCaption(broadcast: LiveSession): string {
  const { date_text, duration } = broadcast
  return dotted(`${date_text ?? ''} 开播`, hostCaption(broadcast), duration ? `时长 ${duration}` : '')
}
