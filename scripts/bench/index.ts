// Measures the production build on a slowed phone and prints medians beside their targets. A missed target
// is no failure. Arguments choose measurements, as in `npm run bench -- start taps`.
import { rmSync } from 'node:fs'
import { availableParallelism, loadavg } from 'node:os'
import { chromium } from '@playwright/test'
import { startShop } from '#demo/server'
import { buildForDemo, serveBuild } from '../build/app-server'
import { CHROMIUM_FLAGS, ensureChromium } from '../build/chromium'
import { buildFloor } from './buildFloor'
import { covered } from './covered'
import { printFigure } from './figures'
import { leaks, staffLeaks } from './leaks'
import { paging, staffPaging } from './paging'
import { CPU_SLOWDOWN } from './phone'
import { shifts } from './shifts'
import { sizes } from './sizes'
import { start } from './start'
import { staffTaps, taps } from './taps'

/**
 * The keys serve both as the names accepted on the command line and as the printed headings.
 * Measurements run in this order, whatever the order of the arguments.
 */
const MEASUREMENTS = {
  sizes,
  start,
  taps,
  staffTaps,
  shifts,
  paging,
  staffPaging,
  leaks,
  staffLeaks,
  covered,
}
/**
 * With these flags Chromium grants the camera without a prompt and feeds it a synthetic picture.
 * The scanner visits of `staffLeaks` wait for a playing video and so depend on them.
 */
const FAKE_CAMERA = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream']

const asked = process.argv.slice(2)
// This comes before the browser and the two builds, so a mistyped name costs no waiting.
if (asked.some((name) => !(name in MEASUREMENTS))) {
  console.error(`The measurements are: ${Object.keys(MEASUREMENTS).join(', ')}.`)
  process.exit(1)
}

const browser = await chromium.launch({
  executablePath: ensureChromium(),
  args: [...CHROMIUM_FLAGS, ...FAKE_CAMERA],
})
const server = await startShop()
const served = async (folder: string) => ({ folder, ...(await serveBuild(folder, server.origin)) })
const app = await served(await buildForDemo())
const floor = await served(await buildFloor())

console.log(`Chromium ${browser.version()} at 375 × 812, CPU slowed ${CPU_SLOWDOWN} times`)
try {
  for (const [name, measure] of Object.entries(MEASUREMENTS)) {
    // With no arguments `asked` is empty, and every measurement runs.
    if (asked.length && !asked.includes(name)) continue
    // Timings taken on a busy machine say little.
    console.log(`\n${name} (load ${loadavg()[0]?.toFixed(1)} on ${availableParallelism()} cores)`)
    // Each measurement is awaited before the next begins, because they share one demo shop, which
    // `withPhone` resets, and one processor.
    for (const figure of await measure({ browser, server, app, floor })) printFigure(figure)
  }
} finally {
  await browser.close()
  server.close()
  // `serveBuild` reads its folder at each request, so the folder goes only after its server has
  // closed.
  for (const { folder, close } of [app, floor]) {
    close()
    rmSync(folder, { recursive: true })
  }
}
