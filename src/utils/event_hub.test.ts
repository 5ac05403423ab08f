/*
 * Checks that the hub stays predictable when listeners throw, unsubscribe or emit while an emit is
 * running.
 */
import { expect, it, vi } from 'vitest'
import { EventHub } from './event_hub'

const newHub = () => new EventHub<{ ping: [depth: number] }>()

it('calls the listeners of the moment, past one that throws', () => {
  const hub = newHub()
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const [removed, added] = [vi.fn(), vi.fn()]
  // The first emit walks the list it started with, so `removed` still gets 1 after being taken
  // off, and `added` first hears 2.
  hub.$on('ping', () => {
    hub.$off('ping')
    hub.$on('ping', added)
    throw new Error('broken')
  })
  hub.$on('ping', removed)
  hub.$emit('ping', 1)
  hub.$emit('ping', 2)
  expect([removed.mock.calls, added.mock.calls]).toEqual([[[1]], [[2]]])
  expect(log).toHaveBeenCalledOnce()
})

it('runs a one-time listener once, even under a nested emit', () => {
  const hub = newHub()
  const listener = vi.fn()
  // The nested emit reaches the one-time listener first. The outer loop still holds its wrapper
  // and calls it again, which must do nothing.
  hub.$on('ping', (depth) => depth === 0 && hub.$emit('ping', 1))
  hub.$once('ping', listener)
  hub.$emit('ping', 0)
  hub.$emit('ping', 2)
  expect(listener).toHaveBeenCalledOnce()
})

it('removes one registration at a time', () => {
  const hub = newHub()
  const listener = vi.fn()
  hub.$on('ping', listener)
  hub.$on('ping', listener)
  hub.$off('ping', listener)
  hub.$emit('ping', 0)
  expect(listener).toHaveBeenCalledOnce()
})
