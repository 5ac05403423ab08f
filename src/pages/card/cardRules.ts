import { copyText } from '@/services/copyAndSave'

/** Copies a value and names it in the toast. An empty one copies nothing. */
export function copyField(value: string | undefined, label: string): void {
  if (value) void copyText(value, { success: `${label || '内容'}已复制` })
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
