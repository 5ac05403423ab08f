/*
 * Helps tests of the AI chats with their addresses, sample form values and photo upload. The keys
 * of the samples are field labels, which fillIn looks up exactly, so a renamed label must change
 * here too.
 */
import { AGENTS, type Ability } from '#demo/ai/agents'
import type { App } from './app'
import { addPictures } from './pictures'
import { ROUTES } from './routes'
import { expect } from './test'

export const chatOf = (ability: Ability) => `${ROUTES.aiChat}?id=${AGENTS[ability].id}`

export async function fillIn(app: App, values: Record<string, string>): Promise<void> {
  for (const [label, value] of Object.entries(values)) await app.textbox(label).fill(value)
}

export const STORY = { 门店名称: '陈记烧腊', 经营年限: '12 年', 主打品类: '蜜汁叉烧' }

export async function fillStory(app: App): Promise<void> {
  await fillIn(app, STORY)
  // The form shows before its agent has arrived.
  await app.settled()
}

export const PERSON = { '姓名 / 称呼': '陈嘉禾', 身份职务: '店长', 个人经历: '从业 12 年', 主营品类: '烧腊' }

export async function uploadPhoto(app: App): Promise<void> {
  await addPictures(app, 1, '上传照片')
  await expect(app.button('查看照片')).toBeVisible()
  // A count of 0 also holds before an upload begins, so the visible photo button is awaited first.
  await expect(app.text('上传中')).toHaveCount(0)
}
