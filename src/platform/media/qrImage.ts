import { createCanvas } from './canvas'

export interface QrOptions {
  /** Error correction, from 1 (7%) to 4 (30%). */
  level?: 1 | 2 | 3 | 4
  foreground?: string
  background?: string
}

const ERROR_CORRECTION = { 1: 'L', 2: 'M', 3: 'Q', 4: 'H' } as const
const LEAST_SIDE = 480

/** The QR code of a text, as the address of a PNG picture that can be shown, drawn or saved. */
export async function qrDataUrl(text: string, options: QrOptions = {}): Promise<string> {
  const { level = 2, foreground = '#000', background = '#fff' } = options
  const { encode } = await import('uqr')
  const { size, data } = encode(text, { ecc: ERROR_CORRECTION[level], border: 2 })
  const pen = createCanvas(size, size, Math.ceil(LEAST_SIDE / size))
  pen.fillStyle = background
  pen.fillRect(0, 0, size, size)
  pen.fillStyle = foreground
  data.forEach((row, y) => row.forEach((dark, x) => dark && pen.fillRect(x, y, 1, 1)))
  return pen.canvas.toDataURL()
}
