import { useTimeoutPoll } from '@vueuse/core'
import { ref, type Ref } from 'vue'
import { pickFiles } from '@/platform/media/filePicker'
import type { Decoder } from './decoder'
import type { ScanOptions } from './index'

const PAUSE_BETWEEN_FRAMES = 120

/** Looks for a code in the camera's frames, and in a picture when asked to. */
export function useCodeReader(
  video: Readonly<Ref<HTMLVideoElement | null>>,
  { barcodesOnly = false, cameraOnly }: ScanOptions,
  onRead: (text: string) => void,
) {
  const problem = ref('')
  let loading: Promise<Decoder | undefined> | undefined

  /** Nothing when it cannot be loaded. */
  const decoder = () =>
    (loading ??= import('./decoder')
      .then(({ loadDecoder }) => loadDecoder(barcodesOnly))
      .catch(() => void (problem.value = '扫码组件加载失败，请返回后重试')))

  async function readFrame() {
    const reader = await decoder()
    const text = video.value?.srcObject && (await reader?.readFrame(video.value).catch(() => undefined))
    if (text) onRead(text)
  }

  async function readPicture() {
    const [file] = await pickFiles({ accept: 'image/*', camera: cameraOnly })
    const reader = file && (await decoder())
    if (!reader) return
    const text = await reader.readPicture(file).catch(() => undefined)
    if (text) onRead(text)
    else problem.value = `未识别到${barcodesOnly ? '条形码' : '二维码或条形码'}，请换一张图片`
  }

  useTimeoutPoll(readFrame, PAUSE_BETWEEN_FRAMES, { immediateCallback: true })

  return { problem, readPicture }
}
