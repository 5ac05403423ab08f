import { isAccessDenied } from '@/platform/permissions'
import { downloadFile } from '@/platform/transfer'
import { serverUrl } from '@/utils/serverUrl'

/** "refused" is a save that failed because the user keeps the app out of the album. */
export type AlbumOutcome = 'saved' | 'refused' | 'notSaved' | 'notDownloaded'

/** Downloads a picture or a video and saves it to the album. Tells how far it got, and never rejects. */
export async function downloadToAlbum(
  address: string,
  kind: 'image' | 'video' = 'image',
): Promise<AlbumOutcome> {
  const download = await downloadFile(serverUrl(address)).catch(() => null)
  if (!download?.tempFilePath) return 'notDownloaded'
  try {
    const { saveImageToAlbum, saveVideoToAlbum } = await import('@/platform/media/album')
    await (kind === 'video' ? saveVideoToAlbum : saveImageToAlbum)(download.tempFilePath)
    return 'saved'
  } catch (error) {
    return isAccessDenied(error) ? 'refused' : 'notSaved'
  } finally {
    URL.revokeObjectURL(download.tempFilePath)
  }
}
