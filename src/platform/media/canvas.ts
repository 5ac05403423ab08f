import { dataUrlOf, readFile } from '@/platform/transfer'
import { loadImage } from './imageSize'

export type Pen = CanvasRenderingContext2D
export type Box = readonly [x: number, y: number, width: number, height: number]

interface TextStyle {
  size: number
  color: string
  bold?: boolean
  align?: CanvasTextAlign
  /** The text wraps at this width and ends with "…" after `lines` lines. */
  width?: number
  lines?: number
}

const FONT = '"PingFang SC", "Noto Sans CJK SC", "Microsoft YaHei", sans-serif'

/** An off-screen canvas with `density` pixels to each unit drawn. */
export function createCanvas(width: number, height: number, density = 1): Pen {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * density)
  canvas.height = Math.round(height * density)
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas is available')
  pen.scale(density, density)
  pen.imageSmoothingQuality = 'high'
  return pen
}

/** Loads a local or remote picture so that a canvas can still be exported after drawing it. */
export const loadDrawable = async (address: string) => loadImage(await dataUrlOf(await readFile(address)))

function traceBox(pen: Pen, [x, y, width, height]: Box, radius: number) {
  pen.beginPath()
  pen.moveTo(x + radius, y)
  pen.arcTo(x + width, y, x + width, y + height, radius)
  pen.arcTo(x + width, y + height, x, y + height, radius)
  pen.arcTo(x, y + height, x, y, radius)
  pen.arcTo(x, y, x + width, y, radius)
}

export function fillBox(pen: Pen, color: string, box: Box, radius = 0): void {
  traceBox(pen, box, radius)
  pen.fillStyle = color
  pen.fill()
}

/** Fills the box with the picture, cutting what sticks out. */
export function drawCover(pen: Pen, image: HTMLImageElement, box: Box, radius = 0): void {
  const [x, y, width, height] = box
  const scale = Math.max(width / image.width, height / image.height)
  const [fullWidth, fullHeight] = [image.width * scale, image.height * scale]
  pen.save()
  traceBox(pen, box, radius)
  pen.clip()
  pen.drawImage(image, x + (width - fullWidth) / 2, y + (height - fullHeight) / 2, fullWidth, fullHeight)
  pen.restore()
}

function wrapText(pen: Pen, text: string, width: number, limit: number): string[] {
  const lines: string[] = []
  let line: string[] = []
  // A short run of letters and digits, such as "500g", stays on one line.
  for (const piece of text.match(/[\w.]{1,10}|[^]/gu) ?? []) {
    if (pen.measureText(line.join('') + piece).width <= width) line.push(piece)
    else if (lines.length + 1 === limit) return [...lines, `${line.slice(0, -1).join('')}…`]
    else {
      lines.push(line.join(''))
      line = [piece]
    }
  }
  return [...lines, line.join('')]
}

/** Draws text with its first baseline at `y`, and returns the width of its first line. */
export function drawText(pen: Pen, text: string, x: number, y: number, style: TextStyle): number {
  pen.font = `${style.bold ? 600 : 400} ${style.size}px ${FONT}`
  pen.fillStyle = style.color
  pen.textAlign = style.align ?? 'left'
  const lines = wrapText(pen, text, style.width ?? Infinity, style.lines ?? 1)
  lines.forEach((line, index) => pen.fillText(line, x, y + index * style.size * 1.4))
  return pen.measureText(lines[0] ?? '').width
}
