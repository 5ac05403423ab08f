/*
 * Mounts the clock at a frozen moment, then moves time by hand to check the boxes and the
 * `endTime` events.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import CountDown from './CountDown.vue'

const NOW = 1_800_000_000

// Date wants milliseconds, `datatime` counts in seconds.
beforeEach(() => vi.useFakeTimers({ now: NOW * 1000, toFake: ['Date', 'setInterval', 'clearInterval'] }))
afterEach(() => vi.useRealTimers())

// 90061 is 86400 + 3600 + 60 + 1, one of each unit. Without days the first box holds 24 + 1 = 25
// hours.
it.each([
  [true, ['1 天', '01', '01', '01']],
  [false, ['25', '01', '01']],
])('splits 90061 seconds with isDay %s', (isDay, boxes) => {
  const clock = mount(CountDown, { props: { datatime: NOW + 90061, isDay } })
  expect(clock.findAll('.box').map((box) => box.text())).toEqual(boxes)
})

it('reports each end once, and keeps one ticker at most', async () => {
  const clock = mount(CountDown, { props: { datatime: NOW - 1 } })
  expect(clock.emitted('endTime')).toEqual([[1]])

  await clock.setProps({ datatime: NOW + 1 })
  // Replaces the end at NOW + 1 before it comes, so two seconds later nothing new may have been
  // reported.
  await clock.setProps({ datatime: NOW + 3 })
  await vi.advanceTimersByTimeAsync(2000)
  expect(clock.emitted('endTime')).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(5000)
  expect(clock.emitted('endTime')).toHaveLength(2)

  await clock.setProps({ datatime: NOW + 100 })
  clock.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
