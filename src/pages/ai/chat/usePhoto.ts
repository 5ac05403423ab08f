/*
 * Lets the user pick one photo, shows it from a local object URL and uploads a downscaled copy.
 * Choosing and removing share one lock, closed during an upload or a generation. The picture is
 * there as soon as it is picked, the address only after the upload has succeeded.
 */
import { useObjectUrl } from '@vueuse/core'
import { computed, reactive, ref, shallowRef } from 'vue'
import { postImage, UPLOAD_FAILED } from '@/api/upload'
import { chooseImages, downscaleImage } from '@/platform/media/images'
import { Tips, toastFailure } from '@/services/tips'
import { errorText, SYSTEM_ERROR } from '@/utils/errorText'

async function upload(picked: File): Promise<string> {
  const reply = await postImage((await downscaleImage(picked)).file)
  const address = reply.data?.url || reply.data?.dir
  // A reply without an address counts as a failed upload.
  if (!address) throw reply
  return address
}

function failureText(rejection: unknown) {
  const text = errorText(rejection)
  // The two general messages give way to one that names the photo, and other texts are kept.
  return [SYSTEM_ERROR, UPLOAD_FAILED].includes(text) ? '图片上传失败' : text
}

/** The user's own photo: shown at once, and uploaded without covering the form. */
export function usePhoto({ isOpen, isSending }: Record<'isOpen' | 'isSending', () => boolean>) {
  const file = shallowRef<File>()
  const address = ref('')
  const uploading = ref(false)
  const isLocked = () => uploading.value || isSending()

  async function choose() {
    if (isLocked()) return
    const picked = (await chooseImages().catch(toastFailure))?.[0]
    // Checked again because a generation may have started while the picker was open.
    if (!picked || isLocked()) return
    file.value = picked
    // Emptied before the upload, so a failure can't leave the previous photo's address in place.
    address.value = ''
    uploading.value = true
    try {
      address.value = await upload(picked)
    } catch (rejection) {
      file.value = undefined
      void Tips(failureText(rejection))
    } finally {
      uploading.value = false
    }
  }

  function remove() {
    if (isLocked()) return
    file.value = undefined
    address.value = ''
  }

  return reactive({ open: computed(isOpen), picture: useObjectUrl(file), address, uploading, choose, remove })
}
