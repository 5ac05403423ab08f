import type { App } from './app'

/** Taps a button that uploads, and picks so many pictures. */
export async function addPictures(
  app: App,
  count: number,
  button: string | RegExp = '上传图片',
): Promise<void> {
  const [chooser] = await Promise.all([app.page.waitForEvent('filechooser'), app.button(button).click()])
  await chooser.setFiles(Array<string>(count).fill('public/static/images/qk_logo.png'))
}
