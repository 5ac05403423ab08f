import { readFile } from 'node:fs/promises'
import { Hono, type Context } from 'hono'

/** The shop's one film: five seconds, upright (9:16), without sound. */
export const CLIP = '/uploads/videos/kitchen.mp4'
export const CLIP_COVER = '/uploads/videos/kitchen_cover.jpg'

/** A player asks for ranges of bytes; without them it cannot seek, and on iOS not even start. */
const serve = (file: string, type: string) => async (context: Context) => {
  const bytes = new Uint8Array(await readFile(new URL(file, import.meta.url)))
  const headers = { 'content-type': type, 'accept-ranges': 'bytes' }
  const range = /^bytes=(\d+)-(\d*)$/.exec(context.req.header('range') ?? '')
  if (!range) return context.body(bytes, 200, headers)
  const first = Number(range[1])
  const part = bytes.slice(first, range[2] ? Number(range[2]) + 1 : undefined)
  const span = `bytes ${first}-${first + part.length - 1}/${bytes.length}`
  return context.body(part, 206, { ...headers, 'content-range': span })
}

export const clipApp = new Hono()
  .get(CLIP, serve('kitchen.mp4', 'video/mp4'))
  .get(CLIP_COVER, serve('kitchen_cover.jpg', 'image/jpeg'))
