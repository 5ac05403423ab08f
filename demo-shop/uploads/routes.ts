/*
 * Keeps uploaded files in the shop's state and serves them again under a number. That number is
 * the file's place in the list, counted from 1, so removing or reordering entries would change
 * what existing addresses show.
 */
import { Hono } from 'hono'
import type { postImage } from '@/api/upload'
import type { ShopEnv } from '../core/api'
import { refuse, type Call } from '../core/call'
import { post } from '../core/routes'
import { defineState } from '../core/shop'

/** The uploaded files, oldest first. */
export const uploads = defineState((): { uid: number; file: File }[] => [])

/** Keeps a file for the caller, and gives its address. */
export const keepUpload = ({ shop, uid }: Call, file: File): string =>
  shop.url(`/uploads/attach/${uploads(shop).push({ uid, file })}`)

export function keepPicture(call: Call): string {
  const { file } = call.input<{ file?: File }>()
  // A missing file yields undefined here and is refused like one that is not an image.
  if (!file?.type?.startsWith('image/')) refuse('请上传图片文件')
  call.msg = '图片上传成功'
  return keepUpload(call, file)
}

export const uploadRoutes = [post<typeof postImage>('upload/image', (call) => ({ url: keepPicture(call) }))]

export const uploadedFiles = new Hono<ShopEnv>().get('/uploads/attach/:number', async (context) => {
  // Number 1 reads index 0. Zero, text or a number past the end finds no entry and gives a 404.
  const file = uploads(context.get('shop'))[Number(context.req.param('number')) - 1]?.file
  return file
    ? context.body(await file.arrayBuffer(), 200, { 'content-type': file.type })
    : context.notFound()
})
