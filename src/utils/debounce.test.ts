/*
 * Checks on fake timers which call of a burst gets through, and that disposing the owning scope
 * cancels a pending one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { debounce } from './debounce'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

it.each([
  [false, ['c', 'd']],
  [true, ['a', 'd']],
])('runs one call per burst (leading: %s)', (leading, expected) => {
  const seen: string[] = []
  const handler = debounce((input: string) => seen.push(input), { leading })
  // With the default wait of 300 ms, b and c each come after 200 and restart the timer. The 300
  // after c ends the burst, so d opens a new one.
  for (const [input, pause] of Object.entries({ a: 200, b: 200, c: 300, d: 300 })) {
    handler(input)
    vi.advanceTimersByTime(pause)
  }
  expect(seen).toEqual(expected)
})

it('drops a waiting call when its component ends', () => {
  const handler = vi.fn()
  const scope = effectScope()
  scope.run(() => debounce(handler)())
  scope.stop()
  vi.runAllTimers()
  expect(handler).not.toHaveBeenCalled()
})
