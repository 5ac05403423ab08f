/*
 * Runs the launch's theme load on mocked server replies and checks the colour in the root style
 * and in storage.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { sendHttp } from '@/platform/network'
import { storage } from '@/platform/storage'
import { loadTheme } from './theme'

vi.mock('@/platform/network')
vi.spyOn(console, 'warn').mockImplementation(() => {})

// The rows share one storage: the failed reply stores no number, so the last row still reads the 5
// of the row before.
test.each([
  [{ status: 200, data: { status: 2, navigation: 1 } }, '#10543C', 2],
  [{ status: 200, data: { status: '2', navigation: 1 } }, '#00B578', '2'],
  [{ status: 200, data: { status: 5, navigation: 1 } }, '#FE5C2D', 5],
  [{ status: 500 }, '#00B578', 5],
])('after the reply %j the theme colour is %s', async (reply, colour, storedNumber) => {
  vi.mocked(sendHttp).mockResolvedValue(JSON.stringify(reply))
  await loadTheme()
  // The root style is written by a `watchEffect`, which reruns only after a tick.
  await nextTick()
  expect(document.documentElement.style.getPropertyValue('--view-theme')).toBe(colour)
  expect(storage.get('viewColor')).toContain(`--view-theme: ${colour};--view-priceColor:`)
  expect(storage.get('statusColor')).toBe(storedNumber)
})
