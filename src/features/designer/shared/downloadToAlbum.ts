import { downloadFile } from '@/platform/transfer'
import { serverUrl } from '@/utils/serverUrl'

/** Downloads a picture and saves it to the album. Tells how far it got, and never rejects. */
export async function downloadToAlbum(address: string): Promise<'saved' | 'notSaved' | 'notDownloaded'> {
  const download = await downloadFile(serverUrl(address)).catch(() => null)
  if (!download?.tempFilePath) return 'notDownloaded'
  try {
    const { saveImageToAlbum } = await import('@/platform/album')
    await saveImageToAlbum(download.tempFilePath)
    return 'saved'
  } catch {
    return 'notSaved'
  } finally {
    URL.revokeObjectURL(download.tempFilePath)
  }
}
