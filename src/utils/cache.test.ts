/*
 * Tests the cache together with the storage beneath it: expiry and its table under "QK:TAG", JSON
 * records, defaults and time parsing. Fake timers set the clock, and storage is emptied before
 * each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { $Cache, Cache } from './cache'

beforeEach(() => {
  localStorage.clear()
  // The clock starts at 1000 seconds, so a lifetime of 10 is stored as expiry 1010.
  vi.useFakeTimers({ now: 1_000_000 })
})
afterEach(() => vi.useRealTimers())

it('drops a value and its entry when its time is up, also across a restart', () => {
  $Cache.set('token', 'abc', 60)
  $Cache.set('spid', 7, 60)
  // Setting again without a time replaces the 60-second limit with 0, which means no expiry.
  $Cache.set('spid', 8)
  vi.advanceTimersByTime(59_000)
  expect($Cache.get('token')).toBe('abc')

  vi.advanceTimersByTime(1000)
  // A new instance has to find the value through storage alone.
  expect(new Cache().get('spid')).toBe(8)
  expect(storage.get('token')).toBeUndefined()
  expect(storage.get('QK:TAG')).toEqual([{ key: 'spid', expire: 0 }])

  $Cache.clear('spid')
  expect([$Cache.has('spid'), storage.get('QK:TAG')]).toEqual([false, []])
})

it('keeps records as JSON text and parses them when given a flag', () => {
  $Cache.set('user', { uid: 1 })
  $Cache.set('word', 'no JSON')
  storage.set('direct', { site_name: '禾岚' })
  expect($Cache.get('user')).toBe('{"uid":1}')
  // Passing the flag is enough to parse; false does so too.
  expect($Cache.get('user', false)).toEqual({ uid: 1 })
  expect($Cache.get('direct', true)).toEqual({ site_name: '禾岚' })
  expect($Cache.get('word', true)).toBeNull()
  expect($Cache.get('missing', true)).toBeUndefined()
  expect(localStorage.getItem('missing')).toBeNull()
})

it('stores the default in place of a missing or empty value', () => {
  $Cache.set('count', 0)
  // 0 counts as empty, so 5 is returned and stored; the next call finds that 5 and ignores its own
  // default.
  expect($Cache.get('count', 5)).toBe(5)
  expect($Cache.get('count', () => 9)).toBe(5)
  expect($Cache.get('made', () => 9, 10)).toBe(9)
  expect(storage.get('QK:TAG')).toContainEqual({ key: 'made', expire: 1010 })
})

it('cleans a damaged expiry table', () => {
  // Neither a null entry nor an expiry that is no number survives, and the value of the latter
  // counts as gone.
  storage.set('QK:TAG', [null, { key: 'old', expire: 'soon' }])
  storage.set('old', 'x')
  expect($Cache.has('old')).toBe(false)
  expect(storage.get('QK:TAG')).toEqual([])
})

it('reads a server time as local time', () => {
  // Expects a zone eight hours ahead of UTC: 08:30 local is 00:30 UTC. The result is in whole
  // seconds, without the .123.
  expect($Cache.strTotime('2024-05-01 08:30:00.123')).toBe(Date.UTC(2024, 4, 1, 0, 30) / 1000)
})
