import { createCanvas, drawCover, drawText, fillBox, loadDrawable, type Pen } from '@/platform/media/canvas'
import { serverUrl } from '@/utils/serverUrl'
import type { Numeric } from '@/utils/values'

/** Each picture is a local or a server address. Only the QR code is indispensable. */
type Pictures = readonly string[]
type Done = (path: string) => void

const INK = '#282828'
const FAINT = '#707070'
const WHITE = '#fff'

const loadPictures = (images: Pictures) =>
  Promise.all(images.map((address) => loadDrawable(serverUrl(address)).catch(() => null)))

function finish(pen: Pen, done?: Done): string {
  const path = pen.canvas.toDataURL('image/jpeg', 0.92)
  done?.(path)
  return path
}

/** A price in points, "300积分", is named as it is. */
function drawPrices(pen: Pen, color: string, price: Numeric, otPrice: Numeric | null | undefined) {
  const baseline = 906
  const [, figure = '', points = ''] = /^(.*?)(积分)?$/.exec(String(price)) ?? []
  const small = { size: 34, color, bold: true }
  let x = 76
  if (!points) x += drawText(pen, '¥', x, baseline, small) + 6
  x += drawText(pen, figure, x, baseline, { size: 60, color, bold: true }) + 6
  x += drawText(pen, points, x, baseline, small) + 14
  if (!Number(otPrice)) return
  const width = drawText(pen, `¥${otPrice}`, x, baseline, { size: 28, color: FAINT })
  fillBox(pen, FAINT, [x, baseline - 11, width, 2])
}

/**
 * Draws a goods poster, 750 by 1300, from [background, goods picture, QR code].
 * Resolves with the picture's local address; rejects when there is no QR code.
 */
export async function PosterCanvas(
  fontColor: string,
  themeColor: string,
  siteName: string,
  images: Pictures,
  storeName: string,
  price: Numeric,
  otPrice: Numeric | null | undefined,
  posterTitle: string,
  done?: Done,
): Promise<string> {
  const [background, goods, code] = await loadPictures(images)
  if (!code) throw { msg: '海报二维码生成失败！' }

  const pen = createCanvas(750, 1300)
  fillBox(pen, themeColor, [0, 0, 750, 1300])
  if (background) {
    // The server's picture shows through as a texture, so the theme's colour and white text always hold.
    pen.globalCompositeOperation = 'multiply'
    drawCover(pen, background, [0, 0, 750, 1300])
    pen.globalCompositeOperation = 'source-over'
  }
  const heading = { color: WHITE, align: 'center', width: 640 } as const
  drawText(pen, siteName || '', 375, posterTitle ? 86 : 108, { ...heading, size: 44, bold: true })
  drawText(pen, posterTitle || '', 375, 136, { ...heading, size: 26 })

  fillBox(pen, WHITE, [40, 176, 670, 1084], 32)
  fillBox(pen, '#f5f5f5', [64, 200, 622, 622], 20)
  if (goods) drawCover(pen, goods, [64, 200, 622, 622], 20)
  drawPrices(pen, fontColor, price, otPrice)
  drawText(pen, storeName, 76, 966, { size: 32, color: INK, bold: true, width: 598, lines: 2 })

  fillBox(pen, '#eee', [76, 1042, 598, 2])
  drawCover(pen, code, [496, 1058, 186, 186])
  drawText(pen, '长按识别二维码', 76, 1140, { size: 30, color: themeColor, bold: true })
  drawText(pen, '查看商品详情，立即购买', 76, 1186, { size: 24, color: FAINT })
  return finish(pen, done)
}

/**
 * Draws an invitation poster, `width` by `height` px, from [QR code, background, avatar].
 * Every call has a canvas of its own, so the posters of a set may be drawn at once.
 */
export async function userPosterCanvas(
  images: Pictures,
  nickname: string,
  siteName: string,
  _index: number,
  width: number,
  height: number,
  done?: Done,
): Promise<string> {
  const [code, background, avatar] = await loadPictures(images)
  if (!code) throw { msg: '海报二维码生成失败！' }

  // Laid out 750 wide, and drawn at three pixels to each px.
  const bottom = (750 * height) / width
  const top = bottom - 252
  const pen = createCanvas(750, bottom, (3 * width) / 750)
  fillBox(pen, '#10543c', [0, 0, 750, bottom])
  if (background) drawCover(pen, background, [0, 0, 750, bottom])

  fillBox(pen, WHITE, [32, top, 686, 220], 28)
  if (avatar) drawCover(pen, avatar, [64, top + 36, 84, 84], 42)
  const nameLeft = avatar ? 166 : 64
  drawText(pen, nickname, nameLeft, top + 90, { size: 34, color: INK, bold: true, width: 496 - nameLeft })
  drawText(pen, `邀请您加入${siteName}`, 64, top + 174, { size: 28, color: '#666', width: 432 })
  drawCover(pen, code, [512, top + 18, 184, 184])
  return finish(pen, done)
}
