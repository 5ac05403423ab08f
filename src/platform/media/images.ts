import { createCanvas, fillBox } from './canvas'
import { showActionSheet } from '@/platform/feedback'
import { pickFiles } from './filePicker'
import { loadImage, type ImageSize } from './imageSize'
import { requirePermission } from '@/platform/permissions'
import { isNative } from '@/platform/shell'
import { readFile } from '@/platform/transfer'

/** A large picture is shrunk to this length, in px, but a long and narrow one only to this breadth. */
const LENGTH = 1600
const BREADTH = 900
/** iOS draws nothing on a canvas of more than 4096 × 4096 px. */
const CANVAS_AREA = 16_000_000

/** A picture under a file name whose ending fits its type; servers judge uploads by it. */
export const imageFile = (blob: Blob): File =>
  new File([blob], `image-${Date.now()}.${/^image\/(png|gif|webp|svg)/.exec(blob.type)?.[1] ?? 'jpg'}`, {
    type: blob.type,
  })

const chooseInBrowser = (count: number) => pickFiles({ accept: 'image/*', multiple: count > 1 })

async function chooseInShell(count: number): Promise<File[]> {
  const source = await showActionSheet(['拍照', '从相册选择'])
  if (source === null) return []
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera')
  try {
    await requirePermission(source === 0 ? 'camera' : 'photos')
    const from = source === 0 ? CameraSource.Camera : CameraSource.Photos
    // On Android, `pickImages` takes a limit of 1 for no limit.
    const photos =
      from === CameraSource.Photos && count > 1
        ? (await Camera.pickImages({ limit: count })).photos
        : [await Camera.getPhoto({ source: from, resultType: CameraResultType.Uri })]
    return await Promise.all(photos.map(async ({ webPath = '' }) => imageFile(await readFile(webPath))))
  } catch (error) {
    if (/cancel|no images? picked/i.test(String(error))) return []
    throw { msg: '无法读取图片，请检查相机与相册权限' }
  }
}

/** Lets the user take or pick up to `count` pictures. Resolves with none when they cancel. */
export async function chooseImages(count = 1): Promise<File[]> {
  return (await (isNative ? chooseInShell : chooseInBrowser)(count)).slice(0, count)
}

/** How far to shrink a large picture. The text in a long one, such as a screenshot of a chat, stays readable. */
export function scaleFor({ width, height }: ImageSize): number {
  const bySides = Math.max(LENGTH / Math.max(width, height), BREADTH / Math.min(width, height))
  return Math.min(1, bySides, Math.sqrt(CANVAS_AREA / (width * height)))
}

/** Draws a large picture anew. A small or animated one, or one that cannot be decoded here, stays as it is. */
export async function downscaleImage(file: File): Promise<{ file: File; size?: ImageSize }> {
  const address = URL.createObjectURL(file)
  const image = await loadImage(address).catch(() => null)
  URL.revokeObjectURL(address)
  if (!image) return { file }

  const isKept = file.type === 'image/gif' || Math.max(image.width, image.height) <= LENGTH
  const scale = isKept ? 1 : scaleFor(image)
  const size = { width: Math.ceil(image.width * scale), height: Math.ceil(image.height * scale) }
  if (isKept) return { file, size }

  const pen = createCanvas(size.width, size.height)
  fillBox(pen, '#fff', [0, 0, size.width, size.height])
  pen.drawImage(image, 0, 0, size.width, size.height)
  const blob = await new Promise<Blob | null>((resolve) => pen.canvas.toBlob(resolve, 'image/jpeg', 0.85))
  return { file: blob ? imageFile(blob) : file, size }
}
