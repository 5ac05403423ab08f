import { setClipboard } from '@/platform/clipboard'
import { showToast } from '@/platform/feedback'
import { serverUrl } from '@/utils/serverUrl'

async function toastOutcome(work: Promise<void>, success: Parameters<typeof showToast>[0], failure: string) {
  const worked = await work.then(
    () => true,
    () => false,
  )
  showToast(worked ? success : failure)
  return worked
}

/** Copies a text, and says whether that worked: in a toast, and to the caller. */
export const copyText = (text: string | number, { success = '复制成功', failure = '复制失败' } = {}) =>
  toastOutcome(setClipboard(String(text)), success, failure)

/** Saves a picture to the album, and says whether that worked: in a toast, and to the caller. */
export function savePicture(address: string, { success = '保存成功', failure = '保存失败' } = {}) {
  const saving = import('@/platform/media/album').then(({ saveImageToAlbum }) =>
    saveImageToAlbum(serverUrl(address)),
  )
  return toastOutcome(saving, { title: success, icon: 'success' }, failure)
}
