import { onNextTap } from '@/platform/input/input'
import { topPage } from '@/platform/navigation/stack'

interface FileChoice {
  /** The media types to offer, such as "image/*". */
  accept: string
  multiple?: boolean
  /** Goes straight to the camera, on a device that has one. */
  camera?: boolean
}

/** Opens the system's file chooser. Call it from a tap. Resolves with none when the user cancels or leaves the page. */
export function pickFiles({ accept, multiple = false, camera }: FileChoice): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), {
    type: 'file',
    accept,
    multiple,
    hidden: true,
  })
  const page = topPage.value
  if (camera) input.setAttribute('capture', 'environment')
  return new Promise((resolve) => {
    function finish() {
      resolve(page === topPage.value ? Array.from(input.files ?? []) : [])
      input.remove()
    }
    input.onchange = input.oncancel = finish
    document.body.appendChild(input).click()
    // Older browsers report no cancel; there, the next tap shows that the chooser has closed. Elsewhere a tap tells
    // nothing, since a large file takes a while to come. `oncancel` exists in both; this newer property does not.
    if (!('popoverTargetElement' in input)) onNextTap(finish)
  })
}
