/*
 * Checks the footers of plans, texts and videos, and which video addresses yield a cover.
 */
import { expect, test } from 'vitest'
import type { AiRecordDetail } from '@/api/ai'
import { footText, videoPoster } from './recordTexts'

// At zero words a plan still shows its count, while a plain text shows nothing.
test.each([
  [{ ability: 'plan', word_count: 850, result_blocks: [{ b: '甲' }, { b: '乙' }] }, '共 2 部分 · 约 850 字'],
  [{ ability: 'plan', result_text: '全文' }, '约 0 字'],
  [{ ability: 'text', word_count: '0' }, ''],
  [{ result_type: 'video', duration: '0' }, '竖版 9:16'],
  [{ result_type: 'video', duration: 15 }, '竖版 9:16 · 15 秒'],
])('the footer of %o', (fields, text) => {
  expect(footText({ result_type: 'text', ...fields } as AiRecordDetail)).toBe(text)
})

// The extension matches in either case, but a query behind it means no cover.
test.each([
  ['https://cdn.test/a.MP4', 'https://cdn.test/a_cover.jpg'],
  ['https://cdn.test/a.mp4?v=1', ''],
])('the cover of %s', (video, cover) => {
  expect(videoPoster(video)).toBe(cover)
})
