import { BarcodeDetector, prepareZXingModule, purgeZXingModule } from 'barcode-detector/ponyfill'
import wasmAddress from 'zxing-wasm/reader/zxing_reader.wasm?url'
import { createCanvas, fillBox } from '@/platform/media/canvas'
import { loadImage } from '@/platform/media/imageSize'

export interface Decoder {
  /** The text of a code in the camera's present frame, if there is one. */
  readFrame(video: HTMLVideoElement): Promise<string | undefined>
  readPicture(file: File): Promise<string | undefined>
}

/** The longest side that is searched, in px. Frames come many times a second, a picture only once. */
const FRAME_SIDE = 1280
const PICTURE_SIDE = 2400

const locateFile = () => wasmAddress

export async function loadDecoder(barcodesOnly: boolean): Promise<Decoder> {
  try {
    // Left alone, the library would fetch its WebAssembly from a foreign host.
    await prepareZXingModule({ overrides: { locateFile }, fireImmediately: true })
  } catch (error) {
    // It would also remember the failure for good.
    purgeZXingModule()
    throw error
  }
  const detector = new BarcodeDetector({ formats: [barcodesOnly ? 'linear_codes' : 'any'] })
  const pen = createCanvas(1, 1)

  async function read(source: CanvasImageSource, fullWidth: number, fullHeight: number, side: number) {
    if (!fullWidth || !fullHeight) return
    const scale = Math.min(1, side / Math.max(fullWidth, fullHeight))
    const width = (pen.canvas.width = Math.ceil(fullWidth * scale))
    const height = (pen.canvas.height = Math.ceil(fullHeight * scale))
    // What is transparent would read as black.
    fillBox(pen, '#fff', [0, 0, width, height])
    pen.drawImage(source, 0, 0, width, height)
    const [code] = await detector.detect(pen.getImageData(0, 0, width, height))
    return code?.rawValue
  }

  return {
    readFrame: (video) => read(video, video.videoWidth, video.videoHeight, FRAME_SIDE),
    async readPicture(file) {
      const address = URL.createObjectURL(file)
      const image = await loadImage(address).finally(() => URL.revokeObjectURL(address))
      return read(image, image.width, image.height, PICTURE_SIDE)
    },
  }
}
