import { createCanvas, drawCover, fillBox, loadDrawable, type Box } from '@/platform/media/canvas'
import { WECHAT_ORDER_FIELDS, type WeChatCard, type WeChatOrder } from './plugin'
import type { LinkCard } from './types'

/** In bytes. WeChat drops a card that is over one of them, without a word. */
const LIMITS = { title: 512, summary: 1024, thumbnail: 32_000 }
const THUMBNAIL_SIDE = 200
/** How long a share waits for its picture, in ms. */
const PICTURE_TIMEOUT = 5_000

/** The server's order, whatever the case of its keys, with every value as text. Throws when one is missing. */
export function orderForWeChat(orderInfo: unknown): WeChatOrder {
  const given = new Map(Object.entries(orderInfo ?? {}).map(([key, value]) => [key.toLowerCase(), value]))
  const fields = WECHAT_ORDER_FIELDS.map((field) => {
    if (!given.get(field)) throw new Error(`The order has no ${field}`)
    return [field, String(given.get(field))]
  })
  return Object.fromEntries(fields)
}

/** As many whole characters as fit into so many bytes of UTF-8. */
function clip(text: string, bytes: number): string {
  const start = new TextEncoder().encode(text).slice(0, bytes)
  // As a stream, the decoder holds back a character that was cut.
  return new TextDecoder().decode(start, { stream: true })
}

async function drawThumbnail(address: string): Promise<string | undefined> {
  const pen = createCanvas(THUMBNAIL_SIDE, THUMBNAIL_SIDE)
  const box: Box = [0, 0, THUMBNAIL_SIDE, THUMBNAIL_SIDE]
  fillBox(pen, '#fff', box)
  drawCover(pen, await loadDrawable(address), box)
  return [0.9, 0.6, 0.3]
    .map((quality) => pen.canvas.toDataURL('image/jpeg', quality).replace(/^.*,/, ''))
    .find((base64) => atob(base64).length < LIMITS.thumbnail)
}

/** A picture that fails or is slow is left out. */
const thumbnailOf = (address = '') =>
  new Promise<string | undefined>((resolve) => {
    setTimeout(resolve, PICTURE_TIMEOUT)
    drawThumbnail(address).then(resolve, () => resolve(undefined))
  })

export async function cardForWeChat({
  scene,
  href,
  title,
  summary,
  imageUrl,
}: LinkCard): Promise<WeChatCard> {
  return {
    scene: scene === 'WXSceneTimeline' ? 1 : 0,
    href,
    title: clip(title ?? '', LIMITS.title),
    summary: clip(summary ?? '', LIMITS.summary),
    thumbnail: await thumbnailOf(imageUrl),
  }
}
