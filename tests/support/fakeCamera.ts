import { rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { CHROMIUM_FLAGS } from '../../scripts/build/chromium'
import { drawCode, type CodeFormat } from './scanner'

const [WIDTH, HEIGHT] = [1280, 720]
const [INK, PAPER, NO_COLOUR] = [40, 200, 128]
/** The size of a code's smallest element in the film, in px. */
const MODULE = 4

/** Chromium reads the film anew whenever the camera opens. */
const FILM = path.join(tmpdir(), `helan-camera-${process.pid}.y4m`)

/** For `test.use`: a browser whose camera shows what `holdUp` has filmed. */
export const WITH_CAMERA = {
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH,
    args: [
      ...CHROMIUM_FLAGS,
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${FILM}`,
    ],
  },
}

/** Puts a code, or blank paper, before the camera. Call it before the scanner opens. */
export async function holdUp(text?: string, format: CodeFormat = 'QRCode'): Promise<void> {
  const light = Buffer.alloc(WIDTH * HEIGHT, PAPER)
  if (text) {
    const { data, width, height } = (await drawCode(text, format)).symbol
    // A striped code comes as one row.
    const tall = height === 1 ? 200 : height * MODULE
    const [left, top] = [(WIDTH - width * MODULE) / 2, (HEIGHT - tall) / 2]
    for (let y = 0; y < tall; y++) {
      for (let x = 0; x < width * MODULE; x++) {
        const isDark = !data[Math.floor((y / tall) * height) * width + Math.floor(x / MODULE)]
        if (isDark) light[(top + y) * WIDTH + left + x] = INK
      }
    }
  }
  const header = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\nFRAME\n`)
  writeFileSync(FILM, Buffer.concat([header, light, Buffer.alloc(light.length / 2, NO_COLOUR)]))
}

export const discardFilm = () => rmSync(FILM, { force: true })
