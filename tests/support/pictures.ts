import type { App } from './app'

/** Taps an uploader's tile and picks so many pictures. */
export async function addPictures(app: App, count: number, tile = '上传图片'): Promise<void> {
  const chooser = app.page.waitForEvent('filechooser')
  await app.button(tile).click()
  await (await chooser).setFiles(Array<string>(count).fill('public/static/images/qk_logo.png'))
}
