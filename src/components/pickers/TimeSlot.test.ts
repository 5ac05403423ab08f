/*
 * Taps every button of the time filter at a fixed moment and compares all ranges it has reported,
 * in order.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import DateRangeSheet from './DateRangeSheet.vue'
import TimeSlot from './TimeSlot.vue'

/**
 * Both ends are in seconds and belong to the range. The expected days are those of UTC+8, so the
 * test has to run in that zone.
 */
const days = (first: string, last: string) => ({
  start: Date.parse(`${first}T00:00:00+08:00`) / 1000,
  stop: Date.parse(`${last}T23:59:59+08:00`) / 1000,
})

afterEach(() => vi.useRealTimers())

it('reports whole local days, and a custom range only once it is confirmed', async () => {
  // In UTC it is still 1 March then, so days cut in UTC would come out wrong.
  vi.setSystemTime('2026-03-02T01:30:00+08:00')
  const slot = mount(TimeSlot, { global: { stubs: { DateRangeSheet: true } } })
  for (const button of slot.findAll('button')) await button.trigger('click')
  expect(slot.get('[aria-pressed=true]').text()).toBe('自定义时间')
  slot.getComponent(DateRangeSheet).vm.$emit('confirm', new Date(2026, 0, 5, 9), new Date(2026, 0, 7, 9))

  expect(slot.emitted('changeTime')!.flat()).toEqual([
    { start: 0, stop: 0 },
    days('2026-03-02', '2026-03-02'),
    days('2026-03-01', '2026-03-01'),
    days('2026-02-24', '2026-03-02'),
    days('2026-01-05', '2026-01-07'),
  ])
})
