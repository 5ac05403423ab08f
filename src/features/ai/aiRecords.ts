// The pictures of the AI screens, and the badge of a generation record.
import { $config } from '@/utils/config'

/** The AI screens append their picture names, such as "/ai_wallet_bg_orange.jpg". */
export const AI_IMAGE_BASE = $config.HTTP_REQUEST_URL + $config.AI_PICTURE_FOLDER

const badge = (text: string, from: string, to: string) => ({
  text,
  background: `linear-gradient(135deg, ${from} 0%, ${to} 100%)`,
})

const BADGES = new Map([
  ['text', badge('文案', '#10543C', '#0B3D2C')],
  ['image', badge('海报', '#4C9BE8', '#2F6FD0')],
  ['video', badge('视频', '#B06BE8', '#7C3FD0')],
  ['plan', badge('策划', '#F0A63C', '#E07B1F')],
])
const OTHER_BADGE = badge('AI', '#9AA5B1', '#6B7681')

/** The badge of a generation record, by its `ability`. */
export const recordBadge = (ability?: string | null) => BADGES.get(ability ?? '') ?? OTHER_BADGE
