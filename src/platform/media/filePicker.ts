import { onNextTap } from '@/platform/input/input'

interface FileChoice {
  /** The media types to offer, such as "image/*". */
  accept: string
  multiple?: boolean
  /** Goes straight to the camera, on a device that has one. */
  camera?: boolean
}

/** Opens the system's file chooser. Call it from a tap. Resolves with none when the user cancels. */
export function pickFiles({ accept, multiple = false, camera }: FileChoice): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), {
    type: 'file',
    accept,
    multiple,
    hidden: true,
  })
  if (camera) input.setAttribute('capture', 'environment')
  return new Promise((resolve) => {
    function finish() {
      resolve(Array.from(input.files ?? []))
      input.remove()
    }
    input.onchange = input.oncancel = finish
    document.body.appendChild(input).click()
    // Older browsers report no cancel; the user's next tap shows that the chooser has closed.
    onNextTap(finish)
  })
}
