import { defineConfig } from '@playwright/test'
import base from './playwright.config'

/** A step whose button a missing field has taken away is given up after this long. */
const BRIEFLY = 3000

export default defineConfig(base, {
  testDir: 'tests/loose',
  projects: [
    { name: 'numbers as text', testMatch: 'numbers-as-text.ts' },
    {
      name: 'missing fields',
      testMatch: 'missing-fields.ts',
      expect: { timeout: BRIEFLY },
      use: { actionTimeout: BRIEFLY, navigationTimeout: 45_000 },
    },
  ],
})
