/*
 * Pins the choice of form, the first complaint about an incomplete draft, and fragments of the
 * finished prompt. Drafts start from blankDraft(), so a row names only the values that matter to
 * it.
 */
import { expect, test } from 'vitest'
import { blankDraft, type Draft, type FormKind } from './forms'
import { buildPrompt, formKind, missing, type PhotoState } from './prompt'

const CLOSED = { open: false, address: '' }
const OPEN = { open: true, address: '' }
const UPLOADED = { open: true, address: '/me.jpg' }

type Case = [FormKind, Partial<Draft>, PhotoState, string]

// A name counts only when the kind is neither 2 nor 3: 营销海报 with kind '2' is still an image.
test.each([
  [{ name: '节日营销' }, 'plan'],
  [{ name: '策划师', kind: 1 }, 'plan'],
  [{ name: '文案', kind: 9 }, 'story'],
  [{ name: '营销海报', kind: '2' }, 'image'],
  [{ name: '', kind: '3' }, 'video'],
])('the agent %o shows the %s form', (agent, kind) => {
  expect(formKind({ id: 1, ...agent })).toBe(kind)
})

// Only the first gap is reported, so the rows also fix the order of the checks. Years made of
// spaces count as empty.
test.each<Case>([
  ['story', { storeName: '林记', years: '  ' }, CLOSED, '请填写经营年限'],
  ['plan', { storeName: '林记', category: '粤菜', theme: '暖锅节' }, CLOSED, '请填写活动形式'],
  ['image', { photoAuth: true }, OPEN, '请先上传本人照片'],
  ['image', {}, CLOSED, '请先勾选「我已阅读并单独授权」'],
  ['image', { photoAuth: true }, CLOSED, '请填写姓名 / 称呼'],
  ['video', {}, UPLOADED, '请选择菜品'],
  ['video', { dish: '白切鸡' }, UPLOADED, '请先勾选「已单独授权肖像与 AI 深度合成」'],
  ['video', { dish: '白切鸡' }, OPEN, ''],
])('the %s form with %o and the photo %o says "%s"', (kind, values, photo, message) => {
  expect(missing(kind, { ...blankDraft(), ...values }, photo)).toBe(message)
})

// ' 林记 ' comes out trimmed, a tone of one space is dropped, and goal precedes goalExtra although
// the row gives them the other way round.
test.each<Case>([
  [
    'story',
    { scenario: 'goods', storeName: ' 林记 ', tone: ' ', extra: '现杀' },
    CLOSED,
    '【讲商品 · 食材卖点】门店名称：林记；补充卖点：现杀。请',
  ],
  [
    'plan',
    { budget: '80', goalExtra: '周末', goal: '清库存' },
    CLOSED,
    '投入预算：80；活动目标：清库存；补充说明：周末。请',
  ],
  ['image', { name: '小满' }, UPLOADED, '【个人IP赋能 · 名片海报】姓名/称呼：小满。请'],
  [
    'video',
    { dish: '白切鸡' },
    OPEN,
    '菜品：白切鸡；厨房场景：粤菜后厨；视频时长：30秒；画面规格：单镜头 · 竖版 9:16。请',
  ],
  ['video', {}, OPEN, '短视频。'],
  ['video', {}, UPLOADED, '短视频（参考图照片人物为视频首帧）。'],
])('the %s prompt of %o', (kind, values, photo, part) => {
  // Only a part is compared, but one that ends in 。请 also proves that no further row follows.
  expect(buildPrompt(kind, { ...blankDraft(), ...values }, photo)).toContain(part)
})
