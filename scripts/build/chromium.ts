import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import path from 'node:path'
import { chromium } from '@playwright/test'

// The shell without windows comes first: it opens a page several times faster.
const HEADLESS_SHELL = 'chromium-headless-shell'
const NAMES = [HEADLESS_SHELL, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

export const CHROMIUM_FLAGS = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-quic',
]

const run = (command: string) => spawnSync(command, { shell: true, stdio: 'inherit' }).status === 0

function findChromium(names = NAMES): string | undefined {
  const folders = (process.env.PATH ?? '').split(path.delimiter)
  const onPath = names.flatMap((name) => folders.map((folder) => path.join(folder, name)))
  return [process.env.CHROMIUM_PATH ?? '', ...onPath].find(existsSync)
}

const findAny = () => findChromium() ?? [chromium.executablePath()].find(existsSync)

const hasChineseFont = () =>
  process.platform !== 'linux' || Boolean(spawnSync('fc-list', [':lang=zh']).stdout?.length)

/**
 * The path of a Chromium: from CHROMIUM_PATH, else from PATH. Where packages may be installed, the
 * headless shell and a Chinese font are added first, even beside a full browser.
 */
export function ensureChromium(): string {
  const missing = [
    !findChromium([HEADLESS_SHELL]) && HEADLESS_SHELL,
    !hasChineseFont() && 'fonts-noto-cjk',
  ].filter(Boolean)
  if (missing.length && process.getuid?.() === 0 && existsSync('/etc/debian_version')) {
    run(`apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq ${missing.join(' ')}`)
  }
  if (!findAny()) run('npx playwright install chromium')

  const found = findAny()
  if (found) return found
  console.error(
    'The browser tests need Chromium and a Chinese font. On Debian: sudo apt-get install chromium-headless-shell fonts-noto-cjk\n' +
      'Elsewhere, install Chrome or Chromium and set CHROMIUM_PATH to its executable.',
  )
  process.exit(1)
}
