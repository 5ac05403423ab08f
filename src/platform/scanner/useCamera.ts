import { useDocumentVisibility } from '@vueuse/core'
import { ref, shallowRef, watch } from 'vue'
import { requirePermission } from '../permissions'

type CameraState = 'starting' | 'live' | 'refused' | 'missing'

const REAR_CAMERA = { video: { facingMode: 'environment', width: 1280, height: 720 } }

const release = (stream?: MediaStream) => stream?.getTracks().forEach((track) => track.stop())

async function openCamera(): Promise<MediaStream | 'refused' | 'missing'> {
  try {
    await requirePermission('camera')
  } catch {
    return 'refused'
  }
  try {
    // Early iOS 14 has no `mediaDevices` at all.
    return await navigator.mediaDevices.getUserMedia(REAR_CAMERA)
  } catch (error) {
    return (error as Error).name === 'NotAllowedError' ? 'refused' : 'missing'
  }
}

/** The rear camera, held while the component lives and the app is in front. */
export function useCamera() {
  const state = ref<CameraState>('starting')
  const stream = shallowRef<MediaStream>()
  const attempt = ref(0)

  watch(
    [useDocumentVisibility(), attempt],
    async ([visibility], _, onCleanup) => {
      // Whoever has refused is asked again only when they wish it.
      if (visibility === 'hidden' || state.value === 'refused') return
      let wanted = true
      onCleanup(() => {
        wanted = false
        release(stream.value)
        stream.value = undefined
      })
      const camera = await openCamera()
      if (typeof camera === 'string') {
        if (wanted) state.value = camera
      } else if (!wanted) release(camera)
      else [stream.value, state.value] = [camera, 'live']
    },
    { immediate: true },
  )

  function retry() {
    state.value = 'starting'
    attempt.value++
  }

  return { state, stream, retry }
}
