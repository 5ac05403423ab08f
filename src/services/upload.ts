import type { ApiResponse } from '@/api/client/types'
import { IMAGE_UPLOAD, postImage, STAFF_IMAGE_UPLOAD } from '@/api/upload'
import { showLoading, showToast } from '@/platform/feedback'
import { chooseImages, downscaleImage, imageFile } from '@/platform/media/images'
import { readFile } from '@/platform/transfer'
import { errorText } from '@/utils/errorText'

interface UploadTarget {
  /** How many pictures may be chosen; 1 by default. */
  count?: number
  /** The API path; the shopper's by default. */
  url?: string
  /** The form field of the file. */
  name?: string
}

/** The server's reply, with the picture's address under both of the names that it goes by. */
type UploadReply = ApiResponse<{ url: string; src: string }>

interface Callbacks {
  onSuccess?: (reply: UploadReply) => void
  onFailure?: (failure: { msg: string; cancelled?: true }) => void
  onSize?: (size: { w: number; h: number }) => void
}

async function uploadOne(picked: File, { url = IMAGE_UPLOAD, name }: UploadTarget, { onSize }: Callbacks) {
  const { file, size } = await downscaleImage(picked)
  if (size) onSize?.({ w: size.width, h: size.height })
  const reply = await postImage(file, url, name)
  const address = (url === STAFF_IMAGE_UPLOAD && reply.data?.src) || reply.data?.url || reply.data?.src
  if (!address) throw '上传失败'
  return { ...reply, data: { ...reply.data, url: address, src: reply.data?.src || address } }
}

/** Uploads in the order chosen. A picture that fails is reported and left out; the others go on. */
async function upload(
  choice: Promise<File[]>,
  target: UploadTarget,
  callbacks: Callbacks,
): Promise<string[]> {
  function report(failure: unknown) {
    const msg = errorText(failure, '上传失败')
    showToast(msg)
    callbacks.onFailure?.({ msg })
  }

  const files = await choice.catch(report)
  if (files?.length === 0) callbacks.onFailure?.({ msg: '已取消', cancelled: true })

  const addresses: string[] = []
  for (const file of files ?? []) {
    const endLoading = showLoading('图片上传中', { mask: true })
    const reply = await uploadOne(file, target, callbacks).finally(endLoading).catch(report)
    if (!reply) continue
    addresses.push(reply.data.url)
    callbacks.onSuccess?.(reply)
  }
  return addresses
}

/**
 * Lets the user choose pictures, uploads them and resolves with their addresses: none after a cancel.
 * It never rejects, and shows its own loading indicator and failures.
 */
export const pickAndUploadImages = (target: UploadTarget = {}, callbacks: Callbacks = {}) =>
  upload(chooseImages(target.count), target, callbacks)

export const uploadImageChange = (
  target: string | UploadTarget,
  onSuccess: Callbacks['onSuccess'],
  onFailure?: Callbacks['onFailure'],
  onSize?: Callbacks['onSize'],
) =>
  pickAndUploadImages(typeof target === 'string' ? { url: target } : target, { onSuccess, onFailure, onSize })

export const uploadImageOne = (
  url: string,
  onSuccess: Callbacks['onSuccess'],
  onFailure?: Callbacks['onFailure'],
) => pickAndUploadImages({ url }, { onSuccess, onFailure })

/** Uploads a picture that is already on the device. */
export function uploadImgs(
  url: string,
  filePath: string,
  onSuccess: Callbacks['onSuccess'],
  onFailure?: Callbacks['onFailure'],
) {
  const choice = readFile(filePath).then((blob) => [imageFile(blob)])
  return upload(choice, { url }, { onSuccess, onFailure })
}
