import { uploadFile } from '@/platform/transfer'
import { apiUrl, readReply, requestHeaders, requireLogin } from './client/request'

/** The shopper's path answers with `url`, the staff's with `src`. */
interface UploadedImage {
  url?: string
  src?: string
  /** Some replies carry only this, the picture's path. */
  dir?: string
}

export const IMAGE_UPLOAD = 'upload/image'
export const STAFF_IMAGE_UPLOAD = 'store/file/upload'
/** The message of an upload that did not reach the server. */
export const UPLOAD_FAILED = '上传失败'

export async function postImage(file: File, path = IMAGE_UPLOAD, name = 'file') {
  requireLogin()
  // The form sets its own content type, with the boundary.
  const { 'content-type': _json, ...headers } = requestHeaders()
  const body = uploadFile({ url: apiUrl(path), headers, name, file }).then(
    (reply) => reply.body,
    () => Promise.reject({ msg: UPLOAD_FAILED }),
  )
  return readReply<UploadedImage | null>(body)
}
