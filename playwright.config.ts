import { defineConfig } from '@playwright/test'
import { CHROMIUM_FLAGS } from './scripts/build/chromium'

/**
 * A zone in which the run starts soon after seven in the morning, so that no test meets midnight or the
 * end of a flash sale. The demo shop lives in the test's process, and shares the zone with the browser.
 */
function morningZone(): string {
  const hoursWest = ((new Date().getUTCHours() - 7 + 36) % 24) - 12
  return `Etc/GMT${hoursWest < 0 ? '' : '+'}${hoursWest}`
}
process.env.TZ = process.env.TEST_ZONE ??= morningZone()

// Started by scripts/browser-tests.ts, which finds the browser and makes the build.
export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.spec.ts',
  tsconfig: 'tsconfig.json',
  outputDir: `test-results/${(process.env.RUN_ID ??= String(process.pid))}`,
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: '75%',
  reporter: 'dot',
  // Only a failing test waits this long. A crowded machine takes many times as long as an idle one.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    viewport: { width: Number(process.env.WIDTH) || 375, height: 812 },
    deviceScaleFactor: process.env.SCREENSHOTS ? 2 : 1,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: process.env.TEST_ZONE,
    permissions: ['clipboard-read', 'clipboard-write'],
    actionTimeout: 30_000,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: process.env.CHROMIUM_PATH, args: CHROMIUM_FLAGS },
  },
})
