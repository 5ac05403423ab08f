import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { codeCountdown } from './codeCountdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('counts from 60 to 0, ignores a second start, and frees the button a second later', () => {
  const { text, disabled, sendCode } = codeCountdown()
  sendCode()
  expect(text.value).toBe('剩余 60s')
  vi.advanceTimersByTime(30_000)
  sendCode()
  vi.advanceTimersByTime(30_000)
  expect([text.value, disabled.value]).toEqual(['剩余 0s', true])
  vi.advanceTimersByTime(1000)
  expect([text.value, disabled.value, vi.getTimerCount()]).toEqual(['重新获取', false, 0])
})

test('counts the time in which timers stood still, and begins again when the clock is set back', () => {
  const { text, sendCode } = codeCountdown()
  sendCode()
  vi.setSystemTime(Date.now() + 44_000)
  vi.advanceTimersByTime(1000)
  expect(text.value).toBe('剩余 15s')
  vi.setSystemTime(Date.now() - 1_200_000)
  vi.advanceTimersByTime(1000)
  expect(text.value).toBe('剩余 60s')
})
