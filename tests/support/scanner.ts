import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer'
import type { App } from './app'
import { expect } from './test'

/** Code 128 takes any plain text; EAN-13 wants thirteen digits with a valid check digit. */
export type CodeFormat = 'QRCode' | 'Code128' | 'EAN13'

const wasm = readFileSync(createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm'))
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })

export async function drawCode(text: string, format: CodeFormat) {
  const { image, symbol, error } = await writeBarcode(text, { format, scale: 4 })
  if (!image) throw new Error(error)
  return { png: Buffer.from(await image.arrayBuffer()), symbol }
}

export const scannerOf = (app: App) => app.page.getByRole('dialog', { name: '扫一扫' })

/** Hands the open scanner a picture of a code. */
async function showCode(app: App, text: string, format: CodeFormat = 'QRCode'): Promise<void> {
  const { png } = await drawCode(text, format)
  const chooser = app.page.waitForEvent('filechooser')
  await app.tap(/^(从相册选择|拍照识别)$/)
  await (await chooser).setFiles({ name: 'code.png', mimeType: 'image/png', buffer: png })
}

/** Has the open scanner read a code, and waits until it has closed. */
export async function scan(app: App, text: string, format?: CodeFormat): Promise<void> {
  await showCode(app, text, format)
  await expect(scannerOf(app)).toBeHidden()
}
