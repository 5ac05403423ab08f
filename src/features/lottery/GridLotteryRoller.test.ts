import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { GridLotteryRoller, type RollerOptions } from './GridLotteryRoller'

beforeEach(() => vi.useFakeTimers({ now: 0 }))
afterEach(() => vi.useRealTimers())

function roll(options: RollerOptions) {
  const steps: { cell: number; at: number; isLast: boolean }[] = []
  const roller = new GridLotteryRoller(options, (cell, isLast) =>
    steps.push({ cell, at: Date.now(), isLast }),
  )
  return { steps, roller }
}

test.each([
  [{ startIndex: 3, totalCount: 3, speed: 100, winingIndex: 5 }, 3, 27, 5730],
  [{ startIndex: 0, totalCount: 3, winingIndex: 0 }, 0, 25, 3880],
  [{}, 1, 48, 6180],
])('%o starts on cell %i and takes %i steps and %i ms', (options: RollerOptions, first, count, at) => {
  const { steps } = roll(options)
  vi.runAllTimers()
  expect([steps[0]?.cell, steps.length]).toEqual([first, count])
  expect(steps.filter((step) => step.isLast)).toEqual([{ cell: options.winingIndex ?? 0, at, isLast: true }])
})

test('never rolls for a cell outside the ring, and can be stopped', () => {
  for (const winingIndex of [-1, 8]) roll({ winingIndex })
  const { roller } = roll({})
  vi.advanceTimersByTime(250)
  roller.stop()
  expect(vi.getTimerCount()).toBe(0)
})
