import type { App } from './app'
import { expect } from './test'

export async function paste(app: App, text: string): Promise<void> {
  await app.textbox('粘贴地址信息').fill(text)
  await app.textbox('粘贴地址信息').blur()
}

/** Fills in the open address form by pasting 王小麦's address, and waits until its region has been found. */
export async function pasteAddress(app: App): Promise<void> {
  await paste(app, '王小麦，13812345678，浙江杭州滨江区江南大道100号5楼')
  await expect(app.text('浙江省/杭州市/滨江区')).toBeVisible()
  await expect(app.textbox('姓名')).toHaveValue('王小麦')
}
