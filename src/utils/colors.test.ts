/*
 * Checks that short and long hex colours become rgba text, while a named colour is only
 * lowercased.
 */
import { expect, it } from 'vitest'
import { colorToRgba } from './colors'

it.each([
  ['#F0a', 0.2, 'rgba(255,0,170, 0.2)'],
  ['#10543C', 0, 'rgba(16,84,60, 0)'],
  ['Red', 0.2, 'red'],
])('thins %s by %d to %s', (color, opacity, thinned) => expect(colorToRgba(color, opacity)).toBe(thinned))
