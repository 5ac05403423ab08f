/*
 * Derives from a record the lines of its prompt, the text of its footer and the address of its
 * video cover.
 */
import type { AiRecordDetail } from '@/api/ai'
import { recordsOf } from '@/api/client/reply'
import { recordBadge } from '@/features/ai/aiRecords'
import { serverUrl } from '@/utils/serverUrl'
import { dotted } from '@/utils/texts'
import { isOn, toNumber } from '@/utils/values'

/**
 * Separate lines win over the whole prompt, which otherwise becomes one trimmed line without a k.
 * A blank prompt gives an empty list.
 */
export function promptLines({ prompt_lines, prompt }: AiRecordDetail): { k?: string; v: string }[] {
  const lines = recordsOf(prompt_lines)
  const whole = prompt?.trim()
  return lines.length || !whole ? lines : [{ v: whole }]
}

export function footText(record: AiRecordDetail): string {
  const { result_type, ability, duration } = record
  if (result_type === 'image') return `${recordBadge(ability).text}成品图 · 点击可放大`
  // A duration of '0' leaves just 竖版 9:16, and 15 adds 15 秒.
  if (result_type === 'video') return dotted('竖版 9:16', isOn(duration) && `${duration} 秒`)
  const words = toNumber(record.word_count)
  if (ability !== 'plan') return words ? `共 ${words} 字` : ''
  const sections = recordsOf(record.result_blocks).length
  // Zero sections drop out, but the word count stays.
  return dotted(sections && `共 ${sections} 部分`, `约 ${words} 字`)
}

const MP4 = /\.mp4$/i

/** The server keeps a cover beside each of its MP4 files. */
export const videoPoster = (video = '') =>
  MP4.test(video) ? serverUrl(video).replace(MP4, '_cover.jpg') : ''
