/*
 * Checks how an override is laid over defaults, key by key.
 */
import { expect, it } from 'vitest'
import { deepMerge } from './deepMerge'

it('merges records, replaces lists and keeps defaults for null, changing neither input', () => {
  const defaults = { box: { val: 8, type: 1 }, list: [1, 2], title: '标题' }
  expect(deepMerge(defaults, { box: { val: 0 }, list: [3], title: null, extra: false })).toEqual({
    box: { val: 0, type: 1 },
    list: [3],
    title: '标题',
    extra: false,
  })
  // A list is no record, so it overrides nothing. The full defaults also show that the first merge
  // left them alone.
  expect(deepMerge(defaults, [9])).toEqual({ box: { val: 8, type: 1 }, list: [1, 2], title: '标题' })
})
