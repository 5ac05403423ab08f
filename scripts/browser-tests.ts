// Runs the browser tests against a fresh production build. Other arguments go to Playwright.
//   --debug         use a debug build instead, on which Vue's warnings fail a test
//   --screenshots   open every page and save its picture in screenshots/ (WIDTH and THEME vary it)
import { spawnSync } from 'node:child_process'
import { rmSync } from 'node:fs'
import { createRequire } from 'node:module'
import { buildForDemo } from './build/app-server'
import { ensureChromium } from './build/chromium'

const OWN_FLAGS = ['--debug', '--screenshots']
const given = process.argv.slice(2)
const screenshots = given.includes('--screenshots')
const rest = given.filter((argument) => !OWN_FLAGS.includes(argument))

const CHROMIUM_PATH = ensureChromium()
console.log(`Browser: ${CHROMIUM_PATH}`)
const APP_BUILD = await buildForDemo({ debug: given.includes('--debug') })

const playwright = createRequire(import.meta.url).resolve('@playwright/test/cli')
const { status } = spawnSync(
  process.execPath,
  [playwright, 'test', ...(screenshots ? ['all-pages'] : []), ...rest],
  {
    stdio: 'inherit',
    env: { ...process.env, CHROMIUM_PATH, APP_BUILD, SCREENSHOTS: screenshots ? 'screenshots' : '' },
  },
)

rmSync(APP_BUILD, { recursive: true })
process.exit(status ?? 1)
