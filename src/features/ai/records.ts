// What several AI screens do with a generation record: open it, take out its result, copy its text.
import type { AiRecord, AiRecordDetail, AiSection } from '@/api/ai'
import { recordsOf } from '@/api/client/reply'
import { openPage } from '@/platform/navigation'
import { copyText } from '@/services/copyAndSave'
import { Tips } from '@/services/tips'
import { serverUrl } from '@/utils/serverUrl'
import { toNumber } from '@/utils/values'

/** What `ResultView` draws. */
export interface ResultContent {
  sections?: AiSection[]
  pictures?: string[]
  video?: string
}

export const isSuccess = (record: Pick<AiRecord, 'status'>) => toNumber(record.status) === 1

export const openRecord = ({ id }: AiRecord) => openPage('/pages/ai/record', { id })

export function contentOf(
  record: Pick<AiRecordDetail, 'result_type' | 'media_url' | 'result_blocks' | 'result_text'>,
): Required<ResultContent> {
  const media = serverUrl(record.media_url)
  const pictures = record.result_type === 'image' && media ? [media] : []
  const video = record.result_type === 'video' ? media : ''
  const blocks = recordsOf(record.result_blocks)
  const wholeText = record.result_text && !pictures.length && !video ? [{ b: record.result_text }] : []
  return { pictures, video, sections: blocks.length ? blocks : wholeText }
}

/** `label` names the text in the toast. */
export const copyResult = (text: string | undefined, label: string) =>
  text ? copyText(text, { success: `${label}已复制` }) : Tips('暂无可复制的内容')
