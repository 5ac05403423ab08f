/*
 * Turns an agent and a filled form into the text sent for generation. The agent decides between
 * four forms, the draft is checked for its first gap, and the same draft is then written out as a
 * header, labelled values and an instruction. Nothing here keeps state. Building a prompt does not
 * check for gaps, so missing has to be asked first.
 */
import type { AiAgent } from '@/api/ai'
import { toNumber } from '@/utils/values'
import {
  EVENT_FIELDS,
  FORMS,
  REMARK_FIELD,
  SHOP_FIELDS,
  type Draft,
  type Field,
  type FormKind,
} from './forms'

/**
 * The agent's kind wins over its name. Without an agent the form is 'story'.
 */
export function formKind(agent?: AiAgent): FormKind {
  const kind = toNumber(agent?.kind)
  if (kind === 2) return 'image'
  if (kind === 3) return 'video'
  return /策划|营销/.test(agent?.name ?? '') ? 'plan' : 'story'
}

export interface PhotoState {
  /** The agent takes a photo. */
  open: boolean
  /** Where the uploaded photo lies, or empty. */
  address: string
}

/** What the form still lacks, as the text to show; empty when it may be sent. */
export function missing(kind: FormKind, draft: Draft, photo: PhotoState): string {
  if (kind === 'video') {
    if (!draft.dish) return '请选择菜品'
    // A video can go without a photo, so consent is asked for only once one is uploaded.
    if (photo.address && !draft.photoAuth) return '请先勾选「已单独授权肖像与 AI 深度合成」'
  }
  if (kind === 'image') {
    if (photo.open && !photo.address) return '请先上传本人照片'
    // Consent is needed for an image even when the agent takes no photo.
    if (!draft.photoAuth) return '请先勾选「我已阅读并单独授权」'
  }
  // Fields are reported one at a time, in the form's order. A value of spaces counts as empty.
  const empty = FORMS[kind].fields.find(({ key, required }) => required && !draft[key].trim())
  return empty ? `请填写${empty.label}` : ''
}

type Row = [label: string, value: string]

function compose(header: string, rows: Row[], instruction: string) {
  // A blank value takes its label with it, so the prompt never shows a label with nothing behind
  // it.
  const filled = rows.filter(([, value]) => value.trim()).map(([label, value]) => `${label}：${value.trim()}`)
  return `${header}${filled.join('；')}。${instruction}`
}

export function buildPrompt(kind: FormKind, draft: Draft, photo: PhotoState): string {
  // Labels lose their spaces on the way: 姓名 / 称呼 becomes 姓名/称呼.
  const rowsOf = (fields: Field[]) =>
    fields.map(({ key, label }): Row => [label.replace(/ /g, ''), draft[key]])
  switch (kind) {
    case 'story':
      return draft.scenario === 'goods'
        ? compose(
            '【讲商品 · 食材卖点】',
            rowsOf(FORMS.story.fields),
            '请围绕食材卖点写一篇带货文案，约 200 字。',
          )
        : compose(
            '【讲品牌 · 门店故事】',
            rowsOf(FORMS.story.fields),
            '请为这家门店写一篇品牌故事文案，约 200 字。',
          )
    case 'plan':
      // The goal is no part of the field lists used here, so it is slotted in by hand between the
      // event fields and the remark.
      return compose(
        '【营销策划方案】',
        [...rowsOf([...SHOP_FIELDS, ...EVENT_FIELDS]), ['活动目标', draft.goal], ...rowsOf([REMARK_FIELD])],
        '请写一份可落地的活动营销策划方案，包含方案概要、执行排期、预算分配和风险提示。',
      )
    case 'image':
      return compose(
        '【个人IP赋能 · 名片海报】',
        rowsOf(FORMS.image.fields),
        '请根据以上信息制作一张个人名片海报，参考图为本人照片。画面中不要绘制二维码、条形码、扫码框或任何可扫描的图案。',
      )
    case 'video':
      return compose(
        '【AI厨房视频】',
        [
          ['菜品', draft.dish],
          ['厨房场景', draft.videoTpl],
          ['视频时长', `${draft.duration}秒`],
          ['画面规格', '单镜头 · 竖版 9:16'],
        ],
        `请生成一段在厨房里做这道菜的短视频${photo.address ? '（参考图照片人物为视频首帧）' : ''}。`,
      )
  }
}
