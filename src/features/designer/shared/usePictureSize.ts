import { onMounted, reactive } from 'vue'
import { getImageInfo, type ImageSize } from '@/platform/media/imageSize'
import { serverUrl } from '@/utils/serverUrl'

/** What has been measured in this run, so that a block that is built anew has its height at once. */
const measured = new Map<string, ImageSize>()

/** The natural size of the picture that gives a block its height, asked for once on mounting. */
export function usePictureSize(address: string | undefined) {
  const source = serverUrl(address)
  const picture = reactive({
    size: measured.get(source),
    failed: !source,
    /** Takes the size of a picture that has loaded, if it has one. */
    take(size: ImageSize) {
      if (size.width > 0 && size.height > 0) picture.size = size
      else picture.failed = true
    },
    /** The same, unless a size is known. */
    offer(size: ImageSize) {
      if (!picture.size) picture.take(size)
    },
  })

  onMounted(async () => {
    if (!source) return
    const size = await getImageInfo(source).catch(() => ({ width: 0, height: 0 }))
    if (size.width && size.height) measured.set(source, size)
    picture.take(size)
  })
  return picture
}

export const heightAt = (width: number, size: ImageSize): number => (size.height * width) / size.width
