import { resolve } from 'node:path'
import type { Page } from '@playwright/test'
import type { Rolldown } from 'vite'

declare global {
  /** In the page, after `exposePlatform`. */
  const platform: typeof import('./exposed')
}

async function bundle(): Promise<string> {
  const { build } = await import('vite')
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    resolve: { alias: { '@': resolve('src') } },
    define: { 'process.env.NODE_ENV': '"production"' },
    build: {
      write: false,
      lib: { entry: 'tests/support/shell/exposed.ts', name: 'platform', formats: ['iife'] },
    },
  })) as [Rolldown.RolldownOutput]
  return output[0].code
}

let script: Promise<string> | undefined

/** Puts platform functions on the open page, for the outcomes that no screen tells apart. */
export async function exposePlatform(page: Page): Promise<void> {
  await page.evaluate(`${await (script ??= bundle())}; window.platform = platform; null`)
}
