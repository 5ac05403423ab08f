/*
 * Lets the user pick an mp4, cuts it by `planUpload` and posts the pieces strictly one after
 * another, with the percentage in a ref. The link from the replies goes to `onUploaded`. One flag
 * keeps two uploads from running at once; the other stops the loop and silences the tips after the
 * scope has ended.
 */
import { onScopeDispose, ref } from 'vue'
import { postVideoPiece, VIDEO_FAILED } from '@/api/staff/publishing'
import { showLoading } from '@/platform/feedback'
import { chooseVideo, pieceOf } from '@/platform/media/video'
import { passes } from '@/services/checks'
import { Tips, toastFailure } from '@/services/tips'
import { isMp4, planUpload, VIDEO_CHUNK_SIZE } from './videoPlan'

/** Picks a video and sends it piece by piece. The upload ends with its page. */
export function useVideoUpload(onUploaded: (link: string) => void) {
  const videoUploading = ref(false)
  const videoUploadProgress = ref(0)
  let closeLoading: (() => void) | undefined
  let abandoned = false

  onScopeDispose(() => {
    abandoned = true
    closeLoading?.()
  })

  async function uploadVideoChunks(file: File): Promise<string> {
    let link: string | undefined
    for (const fields of planUpload(file)) {
      // Looked at before each piece: one that is under way is still waited for, but no other
      // follows.
      if (abandoned) break
      // Piece numbers start at 1, offsets at 0: piece 2 begins at byte 5242880.
      const piece = pieceOf(file, (fields.chunkNumber - 1) * VIDEO_CHUNK_SIZE, VIDEO_CHUNK_SIZE)
      // Each reply replaces the link of the one before, so the last piece's reply decides.
      link = (await postVideoPiece(piece, fields)).data?.file_path
      // Rounded down: the first of three pieces gives 33, and only the last gives 100.
      videoUploadProgress.value = Math.floor((fields.chunkNumber * 100) / fields.totalChunks)
    }
    if (!link) throw VIDEO_FAILED
    return link
  }

  async function uploadVideo() {
    if (videoUploading.value) return
    const file = await chooseVideo()
    // Looked at again, since another call may have begun its upload while this one waited for the
    // choice.
    if (!file || videoUploading.value) return
    if (!passes([file.name || file.size, '请选择视频文件'], [isMp4(file.name), '只能上传mp4文件'])) return

    videoUploading.value = true
    closeLoading = showLoading('视频上传中')
    try {
      // The loading closes on success and failure alike, before `onUploaded` or a tip has its
      // turn.
      onUploaded(await uploadVideoChunks(file).finally(closeLoading))
      if (!abandoned) void Tips('视频上传成功')
    } catch (rejection) {
      if (!abandoned) toastFailure(rejection, VIDEO_FAILED)
    } finally {
      videoUploading.value = false
      videoUploadProgress.value = 0
    }
  }

  return { videoUploading, videoUploadProgress, uploadVideo }
}
